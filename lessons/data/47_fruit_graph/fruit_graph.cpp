// Lesson 47, bar graphs: the graph of eight fruits is right, some numbers of the table are not; the child taps those.
#include "lessons/data/pieces/bar_graph.h"

class GameController_47 : public BarGraph {
 protected:
  TwoCounts draw(Random& random) const override {
    TwoCounts counts = drawCounts(random, columns.count(), 13);
    std::swap(counts.table, counts.graph);
    return counts;
  }
  TwoCounts forShow() const override { return {{3, 9, 4, 8, 2, 5, 7, 10}, {3, 6, 4, 8, 2, 5, 7, 10}}; }

  void buildStage() override {
    BarGraph::buildStage();
    animatingTargetCount = 0;
  }

  // It ends by itself with the last mended number; a tap on something right says "ready".
  void tapped(int column, bool bar) override {
    if (agrees(column)) return CheckResult();
    if (bar) return;
    ++animatingTargetCount;
    mendCell(column).then([this] { AnimateComplete(); });
  }

 private:
  void AnimateComplete() {
    if (--animatingTargetCount <= 0 && allAgree()) CheckResult();
  }

  int animatingTargetCount = 0;  // numbers that still count
};
COMPONENT(GameController_47)
