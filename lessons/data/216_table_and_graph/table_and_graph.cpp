// Lesson 216, tables and graphs: a greengrocer's crates are counted in a table and drawn as bars; the child taps the bars, or the numbers, that
// don't agree.
#include "engine/ui/button.h"
#include "lesson/pieces/lively.h"
#include "lessons/data/pieces/bar_graph.h"

class GameController_216 : public BarGraph {
 public:
  void CheckResult() override { judge(allAgree()); }

 protected:
  TwoCounts draw(Random& random) const override { return drawCounts(random, columns.count(), 11); }
  TwoCounts forShow() const override { return {{3, 6, 4, 8, 2, 5}, {3, 9, 4, 8, 2, 5}}; }

  void prepare() override { btnCheckResult->setShown(!mendsGraph()); }
  bool mendsGraph() const override { return difficulty == Easy; }  // then it ends by itself with the last bar

  void tapped(int column, bool bar) override {
    if (agrees(column)) {
      if (difficulty == Hard) return CheckResult();  // who taps on means to be ready
      lively::hop(columns[column]->thing);
    } else if (bar == mendsGraph()) {
      mend(column);
      if (mendsGraph() && allAgree()) judge(true);
    }
  }
};
COMPONENT(GameController_216)
