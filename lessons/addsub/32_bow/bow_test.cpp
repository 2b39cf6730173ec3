// Balloons add up to what the covered digit is worth.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

namespace {
const char* kScene = "AddSub-3digitnumbers-32";
int total() { return toInt(at("Total/Number")->get<Label>()->text); }

// What is covered, from the two numbers that can be read.
int target() {
  int numbers[3] = {}, hidden = 0;
  const char* rows[] = {"First", "Second", "Result"};
  for (int i = 0; i < 3; ++i)
    for (const auto& card : at(joined("Sum/", rows[i]))->children()) {
      if (!card->isShown()) break;
      const std::string picture = card->get<Image>()->picture;
      const bool isCovered = picture == "number-card:back";
      if (isCovered) hidden = i;
      numbers[i] = numbers[i] * 10 + (isCovered ? 0 : toInt(picture.substr(12, 1)));
    }
  const bool adds = at("Sum/Sign")->get<Image>()->picture == "sign:plus";
  const int full = hidden == 2   ? (adds ? numbers[0] + numbers[1] : numbers[0] - numbers[1])
                   : hidden == 1 ? std::abs(numbers[2] - numbers[0])
                   : adds        ? numbers[2] - numbers[1]
                                 : numbers[2] + numbers[1];
  return full - numbers[hidden];
}
// Shoots when a balloon with this number will be on the arrow's way.
void shootAt(TestLesson& lesson, int number) {
  lesson.play.until([&] {
    for (const auto& balloon : at("Wheel/Balloons")->children()) {
      const Vec2 from = balloon->position() - at("Wheel")->position();
      if (toInt(balloon->getInChildren<Label>()->text) == number && from.x < 0 && std::abs(turned(from, -18).y) < 0.3) return true;
    }
    return false;
  });
  lesson.play.dragFrom({-7.2, -1.3}, {-7.6, -1.3}, 0.05);
}
}  // namespace

TEST(Lesson32, HitBalloonsMakeTheCoveredDigitsWorth) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson(kScene, difficulty, 6);
    for (bool right : {false, true}) {
      const int wanted = target();
      for (int shots = 0; right && shots < 60 && total() != wanted; ++shots) {
        shootAt(lesson, wanted);
        lesson.play.seconds(1.3);
        if (total() != wanted) lesson.play.tap("Keys/Clear");
      }
      EXPECT_EQ(total(), right ? wanted : 0);
      lesson.play.tap("Keys/Check");
      EXPECT_NEAR(lesson.untilSign(), 2.5, 0.1);
      EXPECT_EQ(lesson.verdict(), right || wanted == 0);
    }
  }
}

TEST(Lesson32, AnArrowInFlightStillCounts) {
  TestLesson lesson(kScene, 1, 6);
  const int wanted = target();
  shootAt(lesson, wanted);
  lesson.play.tap("Keys/Check");
  EXPECT_EQ(total(), 0) << "the total shows a hit when the next arrow comes";
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson32, WhatDrawsTheBow) {
  struct {
    Vec2 from, to;
    bool shoots;
  } touches[] = {{{-7.2, -1.3}, {-7.2, -1.3}, false}, {{-7.2, -1.3}, {-7.4, -1.3}, true}, {{-4, 0}, {-7, -1.3}, true}, {{-4, 0}, {-4, -2}, false}};
  TestLesson lesson(kScene, 1, 6);
  for (const auto& touch : touches) {
    touch.from == touch.to ? lesson.play.tap("Bow") : lesson.play.dragFrom(touch.from, touch.to, 0.1);
    lesson.play.frames(2);
    EXPECT_EQ(at("Bow/Arrow")->at.x > 1, touch.shoots) << touch.from.x << " " << touch.to.x;
    lesson.play.seconds(2);
  }
}
