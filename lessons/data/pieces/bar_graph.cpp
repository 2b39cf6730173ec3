#include "lessons/data/pieces/bar_graph.h"

#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"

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

void BarGraph::tap(int column, bool bar) {
  last_ = agrees(column) && question.table[column] == question.graph[column] ? column : -1;
  tapped(column, bar);
}

void BarGraph::buildStage() {
  last_ = -1;
  table = question.table;
  graph = question.graph;
  for (int i = 0; i < columns.count(); ++i) {
    columns[i]->thing->picture = things[i];
    columns[i]->cell->colour = style::white;
    columns[i]->object().opacity = 1;
    columns[i]->count->text = std::to_string(table[i]);
    raise(i, 0);
    number().from(0).to(graph[i]).in(0.8).after(0.05 * i).each([this, i](double things) { raise(i, things); });
  }
}

void BarGraph::raise(int column, double things) {
  const GraphColumn& c = *columns[column];
  c.bar->object().size.y = static_cast<float>(things * step);
  c.bar->setEnabled(things > 0.01);
  // From the thing's lower edge to the bar's top: paper above it is no answer.
  double low = c.thing->object().at.y - c.thing->object().size.y / 2, high = std::max<double>(c.bar->object().at.y + things * step, low + 1.3);
  c.touch->object().at.y = static_cast<float>((low + high) / 2);
  c.touch->size.y = static_cast<float>(high - low);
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

// A number that was tapped though it fits shows that it does. What was overlooked rights itself. What agreed from the start pales.
Routine BarGraph::showAnswer(bool right) {
  co_await seconds(right ? 1.1 : 0.5);
  prove(board);
  if (!right && last_ >= 0) {
    const GraphColumn& c = *columns[last_];
    const Vec2 top = c.bar->position() + Vec2(c.bar->object().size.x / 2, graph[last_] * step);
    proof::level({leftEnd(), top.y}, top, style::right);
    c.cell->colour = style::chosen;
    lively::hop(c.cell);
    lively::note(graph[last_] / 2);
    co_await seconds(1);
    proof::clearMarks();
    c.cell->colour = style::white;
  }
  for (int i = 0; i < columns.count(); ++i)
    if (question.table[i] == question.graph[i]) fade(columns[i]).to(0.35).in(0.4);
  for (int i = 0; i < columns.count(); ++i) {
    if (agrees(i)) continue;
    columns[i]->cell->colour = style::wrong;
    if (mendsGraph()) {
      mend(i);
      co_await seconds(1);
    } else
      co_await readOff(i);
  }
  co_await seconds(0.5);
}

// A line climbs from the axis to the bar's top, and the number grows with it.
Routine BarGraph::readOff(int column) {
  constexpr double kTime = 1.2;
  const GraphColumn& c = *columns[column];
  const Vec2 foot = c.bar->position();
  const double left = leftEnd(), right = foot.x + c.bar->object().size.x / 2;
  Ref<LineVisual> line = proof::markLine({foot, foot}, style::adding, 0.09);
  line->dash = 0.2f, line->gap = 0.12f;
  table[column] = graph[column];
  co_await finished(number().from(0).to(graph[column]).in(kTime).ease(Ease::SineOut).each([=, this, said = -1](double things) mutable {
    const double y = foot.y + things * step;
    line->setPoint(0, {left, y});
    line->setPoint(1, {right, y});
    if (int whole = static_cast<int>(std::lround(things)); whole != std::exchange(said, whole)) {
      columns[column]->count->text = std::to_string(whole);
      if (whole % 2 == 0) lively::note(whole / 2);
    }
  }));
  columns[column]->cell->colour = style::chosen;  // now it agrees
  lively::hop(columns[column]->cell);
  co_await seconds(0.3);
}
