#include "lessons/data/pieces/bar_graph.h"

#include "lesson/pieces/lively.h"

COMPONENT(GraphColumn)

TwoCounts BarGraph::drawCounts(Random& random, int columns, int most) {
  TwoCounts counts;
  for (int i = 0; i < columns; ++i) {
    int count = random.between(0, most);
    while (i > 0 && count == counts.table.back()) count = random.between(0, most);  // neighbours differ
    counts.table.push_back(count);
  }
  counts.graph = counts.table;
  for (int column : random.distinct(random.between(1, 3), 0, columns - 1)) {
    int real = counts.table[column], fake = real;
    while (fake == real) fake = random.between(std::max(real - 3, 0), std::min(real + 3, most) - 1);
    counts.graph[column] = fake;
  }
  return counts;
}

void BarGraph::buildStage() {
  table = question.table;
  graph = question.graph;
  for (int i = 0; i < columns.count(); ++i) {
    columns[i]->thing->picture = things[i];
    columns[i]->cell->colour = style::white;
    columns[i]->count->text = std::to_string(table[i]);
    raise(i, 0);
    number().from(0).to(graph[i]).in(0.8).after(0.05 * i).each([this, i](double things) { raise(i, things); });
  }
}

void BarGraph::raise(int column, double things) {
  SceneObject& bar = columns[column]->bar->object();
  bar.size.y = static_cast<float>(things * step);
  columns[column]->bar->setEnabled(things > 0.01);
}

void BarGraph::mend(int column) {
  lively::note(column);
  lively::hop(columns[column]->thing);
  if (mendsGraph()) {
    int from = std::exchange(graph[column], table[column]);
    number().from(from).to(table[column]).in(1).ease(Ease::CubicOut).each([this, column](double things) { raise(column, things); });
  } else {
    int from = std::exchange(table[column], graph[column]);
    number().from(from).to(graph[column]).in(1).ease(Ease::CubicOut).each([this, column](double count) {
      columns[column]->count->text = std::to_string(static_cast<int>(std::lround(count)));
    });
    punchScale(columns[column]->cell, 1.15).in(0.4);
  }
}

// What was wrong is shown; what was overlooked rights itself.
Routine BarGraph::showAnswer(bool right) {
  co_await seconds(right ? 1.1 : 0.5);
  for (int i = 0; i < columns.count(); ++i) {
    if (question.table[i] == question.graph[i]) continue;
    prove(columns[i]);
    if (!agrees(i)) {
      columns[i]->cell->colour = style::wrong;
      mend(i);
      co_await seconds(1);
    }
  }
  co_await seconds(0.5);
}
