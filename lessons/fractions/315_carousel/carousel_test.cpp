#include "lesson/test_reading.h"
#include "lessons/fractions/pieces/test_fractions.h"

TEST(Lesson315, TheSameFractionIsStoppedOrTyped) {
  const std::string face = "Card/Window/Face";
  for (int difficulty : {1, 2})
    for (bool right : {true, false}) {
      TestLesson lesson("Fractions-Fractions-315", difficulty);
      auto fits = [&] {
        return difficulty == 1 ? fractionAt(face + "/Digits") == fractionInPicture("Asked/Picture")
                               : fractionInPicture(face + "/Picture") == fractionAt("Asked/Digits");
      };
      lesson.play.seconds(2.6);
      if (right)
        stopAt(lesson, "Card", fits);
      else
        lesson.play.until([&] { return !fits(); });
      lesson.play.tap("Keys/Check");  // also while they go by
      EXPECT_EQ(lesson.verdict(), right) << difficulty;
    }
  TestLesson lesson("Fractions-Fractions-315", 3);
  const Fraction asked = fractionInPicture("Asked/Picture");
  enter(lesson, "Card/Window/Entry/Answer/Boxes", asked);
  EXPECT_EQ(lesson.controller()->stageCount, 1);
  lesson.play.seconds(0.5);  // or the tick would be a double tap
  lesson.play.tap("Keys/Check");
  EXPECT_TRUE(lesson.verdict());
  lesson.play.tap("Keys/Check");  // 0 over 0
  EXPECT_FALSE(lesson.verdict());
}
