// Balloons add up to what the covered digit is worth.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

TEST(Lesson32, HitBalloonsMakeTheCoveredDigitsWorth) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("AddSub-3digitnumbers-32", difficulty, 6);
    for (bool right : {false, true}) {
      // What is covered, from the two numbers that can be read.
      int numbers[3] = {}, hidden = 0, worth = 1;
      const char* rows[] = {"First", "Second", "Result"};
      for (int i = 0; i < 3; ++i)
        for (const auto& card : at(joined("Sum/", rows[i]))->children()) {
          if (!card->isShown()) break;
          std::string picture = card->get<Image>()->picture;
          worth = hidden == i ? worth * 10 : worth;
          if (picture == "number-card:back") hidden = i, worth = 1;
          numbers[i] = numbers[i] * 10 + (picture == "number-card:back" ? 0 : toInt(picture.substr(12)));
        }
      bool adds = at("Sum/Sign")->get<Image>()->picture == "sign:plus";
      int full = hidden == 2   ? (adds ? numbers[0] + numbers[1] : numbers[0] - numbers[1])
                 : hidden == 1 ? std::abs(numbers[2] - numbers[0])
                 : adds        ? numbers[2] - numbers[1]
                               : numbers[2] + numbers[1];
      int target = full - numbers[hidden];
      auto total = [] { return toInt(at("Total/Number")->get<Label>()->text); };
      for (int shots = 0; right && shots < 60 && total() != target; ++shots) {
        // The balloon on the arrow's side of the wheel when the arrow gets there.
        lesson.play.until([&] {
          for (const auto& balloon : at("Wheel/Balloons")->children()) {
            Vec2 from = balloon->position() - at("Wheel")->position();
            if (toInt(balloon->getInChildren<Label>()->text) == target && from.x < 0 && std::abs(turned(from, -30).y) < 0.4) return true;
          }
          return false;
        });
        lesson.play.dragFrom({-7.2, -1.3}, {-8.6, -1.3}, 0.05);
        lesson.play.seconds(0.5);
        if (total() != target) lesson.play.tap("Keys/Clear");
      }
      EXPECT_EQ(total(), right ? target : 0);
      if (total() == 0) {
        lesson.play.tap("Keys/Check");  // there is nothing to check yet
        lesson.play.seconds(2);
        EXPECT_FALSE(GameResult::isShowingResult);
        lesson.play.tap("Keys/Clear");  // but a nought may be covered
      }
      lesson.play.tap("Keys/Check");
      lesson.play.until([] { return GameResult::isShowingResult; });
      EXPECT_EQ(total(), target);
      EXPECT_EQ(lesson.verdict(), right || target == 0);
    }
  }
}
