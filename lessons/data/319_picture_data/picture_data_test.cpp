// The rows are compared by counting what shows.
#include "engine/base/numbers.h"
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"

TEST(Lesson319, AllRowsThatDontFitAndNoOtherAreRight) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Data&Graph-Data-319", difficulty, 3);
    for (int stage = 1; stage <= 4; ++stage) {
      int wrong = 0, fits = 0;
      bool right = stage % 2 == 1;
      for (int row = 1; row <= 5; ++row) {
        Ref<SceneObject> slot = at(joined("Rows/", row, "/Slot"));
        int number = 0;
        for (const auto& ten : slot->child("Tens")->children()) number += ten->isShown() * 10;
        for (const auto& one : slot->child("Ones")->children()) number += one->isShown();
        if (number == toInt(at(joined("Rows/", row, "/Number/Text"))->get<Label>()->text))
          fits = row;
        else
          ++wrong, lesson.play.tapAt(slot->position());
      }
      EXPECT_EQ(wrong, difficulty);
      if (!right) lesson.play.tapAt(at(joined("Rows/", fits, "/Slot"))->position());
      lesson.play.tap("Keys/Check");
      EXPECT_LT(lesson.untilSign(), 0.1);
      auto isWrong = [](const Ref<SceneObject>& row) { return row->child("Slot/Frame")->get<Image>()->colour == style::wrong; };
      if (!right) lesson.play.until([&] { return std::ranges::none_of(at("Rows")->children(), isWrong); }, 3);  // all fit now
      EXPECT_EQ(lesson.verdict(), right);
    }
  }
}
