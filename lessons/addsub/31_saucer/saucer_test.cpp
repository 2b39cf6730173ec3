// Both lessons build the hidden number with a slider.
#include "engine/base/numbers.h"
#include "engine/ui/button.h"
#include "lesson/test_lesson.h"

namespace {
struct Saucer {
  std::string root;
  int number(const char* name) const {
    std::string text = world().scene().child(root + "/Saucer/" + name)->get<Label>()->text;
    return text.starts_with("?") ? -1 : toInt(text);
  }
  // Works only while the mark is still there, so the tests call it before they move a slider: 450
  // − ? = 400 gives 50.
  int hidden() const {
    bool adds = world().scene().child(root + "/Saucer/Sign")->get<Image>()->picture == "sign:plus";
    int a = number("First"), b = number("Second"), c = number("Result");
    return c < 0 ? (adds ? a + b : a - b) : b < 0 ? std::abs(c - a) : adds ? c - b : c + b;
  }
};
}  // namespace

TEST(Lesson31, TheGaugeIsStoppedAtTheHiddenNumber) {
  for (bool right : {true, false}) {
    TestLesson lesson("AddSub-2and3digitnumbers-31", 2, 4);
    Saucer saucer{"First"};
    auto canBeHandedIn = [] { return at("First/Keys/Check")->get<Button>()->interactable; };
    const int hidden = saucer.hidden();
    lesson.play.tap("First/Keys/Check");  // there is nothing to check yet
    EXPECT_EQ(saucer.number("Second"), -1);
    // The slider has 0.87 to each unit of speed, so this is speed 1: one more every 0.8 seconds.
    lesson.play.dragFrom({0, -3.3}, {0.87, -3.3});
    // Stops one short of the goal, since the speed already read is added once more after the
    // handle is back. The wrong answer stops two short and ends one below.
    lesson.play.until([&] { return saucer.number("Second") == hidden - (right ? 1 : 2); }, 200);
    EXPECT_FALSE(canBeHandedIn());
    lesson.play.dragFrom({0.87, -3.3}, {0, -3.3}, 0.1);
    EXPECT_FALSE(canBeHandedIn()) << "the last tick is still to come";
    // Longer than the 0.8 seconds of a tick, so the last one is added and a speed of 0 is read.
    lesson.play.seconds(1);
    EXPECT_TRUE(canBeHandedIn());
    lesson.play.tap("First/Keys/Check");
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson31, AtFullSpeedTheGaugeGrowsByFiveInEachFrame) {
  TestLesson lesson("AddSub-2and3digitnumbers-31", 2, 4);
  Saucer saucer{"First"};
  // At speed 5 the wait between ticks is 1 − 5 / 5 = 0 seconds, so each frame brings a tick.
  lesson.play.dragFrom({0, -3.3}, {4.35, -3.3});
  lesson.play.until([&] { return saucer.number("Second") > 0; });
  const int before = saucer.number("Second");
  lesson.play.frames(10);
  EXPECT_EQ(saucer.number("Second"), before + 50);
}

TEST(Lesson31, StepsBuildTheHiddenNumber) {
  TestLesson lesson("AddSub-2and3digitnumbers-31", 2, 4, 2);
  Saucer saucer{"Second"};
  int hidden = saucer.hidden(), built = 0;
  lesson.play.tap("Second/Keys/Check");  // there is nothing to check yet
  EXPECT_LT(saucer.number("Second"), 0);
  // Where the handle stands for the steps -100, -10, -1, 0, 1, 10 and 100; it starts at place 3,
  // which adds nothing.
  double x[] = {-7.74, -5.8, -3.85, -1.9, 0.05, 2, 3.95};
  int place = 3;
  auto slide = [&](int to) {
    lesson.play.dragFrom({x[place], -3.3}, {x[to], -3.3}, 0.1);
    place = to;
  };
  // Largest steps first: 234 takes two hundreds, three tens and four ones.
  for (int step : {100, 10, 1})
    for (; hidden - built >= step; built += step) {
      int to = step == 100 ? 6 : step == 10 ? 5 : 4;
      if (place != to) slide(to);
      lesson.play.until([&] { return saucer.number("Second") == built + step; });
      // built does not yet include this step. If another one would go too far, the handle must be
      // back at 0 before the next second is over.
      if (hidden - built - step < step) slide(3);
    }
  // More than one tick, to show that nothing is added any more.
  lesson.play.seconds(1.2);
  EXPECT_EQ(saucer.number("Second"), hidden);
  lesson.play.tap("Second/Keys/Check");
  lesson.play.seconds(1.1);
  EXPECT_NEAR(at("Second/Saucer")->position().y, 8, 0.4) << "it flies off with the answer";
  EXPECT_TRUE(lesson.verdict());
}
