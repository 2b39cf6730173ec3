// Lesson 47, bar graphs: the graph of eight fruits is right, some numbers below it are not; the child taps those.
#include "lesson/pieces/lively.h"
#include "lessons/data/pieces/bar_graph.h"

class GameController_47 : public BarGraph {
 protected:
  TwoCounts draw(Random& random) const override {
    TwoCounts counts = drawCounts(random, columns.count(), 13);
    std::swap(counts.table, counts.graph);
    return counts;
  }
  TwoCounts forShow() const override { return {{3, 9, 4, 8, 2, 5, 7, 10}, {3, 6, 4, 8, 2, 5, 7, 10}}; }

  // It ends by itself with the last mended number; a tap on a right one says "ready".
  void tapped(int column, bool bar) override {
    if (agrees(column)) return judge(allAgree());
    if (bar) return lively::hop(columns[column]->thing);
    mend(column);
    if (allAgree()) judge(true);
  }
};
COMPONENT(GameController_47)
