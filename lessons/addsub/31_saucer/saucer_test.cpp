// Both lessons build the hidden number with a slider.
#include "engine/base/numbers.h"
#include "engine/ui/button.h"
#include "lesson/test_lesson.h"

namespace {
struct Saucer {
  std::string root;
  int number(const char* name) const {
    std::string text = world().scene().child(root + "/Saucer/" + name)->get<Label>()->text;
    return text == "?" ? -1 : toInt(text);
  }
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
    int hidden = saucer.hidden();
    lesson.play.dragFrom({0, -3.3}, {0.87, -3.3});
    EXPECT_FALSE(world().scene().child("First/Keys/Check")->get<Button>()->interactable);
    lesson.play.until([&] { return saucer.number("Second") == hidden - 1; }, 200);
    lesson.play.dragFrom({0.87, -3.3}, {0, -3.3}, 0.1);
    lesson.play.seconds(right ? 1 : 0.9);
    if (!right)
      lesson.play.dragFrom({0, -3.3}, {0.87, -3.3}, 0.1), lesson.play.seconds(0.9), lesson.play.dragFrom({0.87, -3.3}, {0, -3.3}, 0.1), lesson.play.seconds(1);
    lesson.play.tap("First/Keys/Check");
    if (!right) lesson.play.seconds(1);
    lesson.play.until([&] {
      EXPECT_EQ(saucer.hidden(), saucer.number("First")) << "the sum is true at each step of its proof";
      return GameResult::isShowingResult;
    });
    EXPECT_EQ(saucer.number("Second"), hidden);
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson31, StepsBuildTheHiddenNumber) {
  TestLesson lesson("AddSub-2and3digitnumbers-31", 2, 4, 2);
  Saucer saucer{"Second"};
  int hidden = saucer.hidden(), built = 0;
  lesson.play.tap("Second/Keys/Check");  // there is nothing to check yet
  EXPECT_LT(saucer.number("Second"), 0);
  double x[] = {-6.24, -4.3, -2.35, -0.4, 1.55, 3.5, 5.45};
  int at = 3;
  auto slide = [&](int to) {
    lesson.play.dragFrom({x[at], -3.3}, {x[to], -3.3}, 0.1);
    at = to;
  };
  for (int step : {100, 10, 1})
    for (; hidden - built >= step; built += step) {
      int to = step == 100 ? 6 : step == 10 ? 5 : 4;
      if (at != to) slide(to);
      lesson.play.until([&] { return saucer.number("Second") == built + step; });
      if (hidden - built - step < step) slide(3);
    }
  lesson.play.seconds(1.2);
  EXPECT_EQ(saucer.number("Second"), hidden);
  lesson.play.tap("Second/Keys/Check");
  EXPECT_TRUE(lesson.verdict());
}
