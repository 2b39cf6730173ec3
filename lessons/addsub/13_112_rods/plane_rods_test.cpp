// The plane's lessons to their end: a picked rod is lengthened until it fits, or is one too long.
#include "lesson/pieces/flying_rods.h"
#include "lesson/test_lesson.h"

TEST(PlaneRods, TheRodThatFitsIsRight) {
  int difficulty = 0;
  for (const char* scene : {"PlaneRodsTo10", "PlaneRodsTo10Minus", "PlaneRodsTo20", "PlaneRodsTo20Minus"}) {
    difficulty = difficulty % 3 + 1;
    SCOPED_TRACE(testing::Message() << scene << " difficulty " << difficulty);
    TestLesson lesson(scene, difficulty, 3);
    Ref<RodQuestion> sum = findFirst<RodQuestion>();
    Ref<RodFlight> flight = findFirst<RodFlight>();
    for (int stage = 1; stage <= 10; ++stage) {
      bool right = stage != 4;
      lesson.play.until([&] { return flight->rodBtn[0]->isShown(); });
      lesson.play.tapAt(flight->rodBtn[0]->position());
      lesson.play.until([&] { return flight->nextBtn->interactable; });
      while (!sum->isRight()) lesson.play.tap("Adjust/Keys/More");
      if (!right) lesson.play.tap("Adjust/Keys/More");
      lesson.play.tap("Play/Keys/Check");
      EXPECT_EQ(lesson.verdict(), right);
    }
    EXPECT_EQ(lesson.controller()->rightAnswerCount(), 9);
    EXPECT_TRUE(lesson.controller()->isFinished());
  }
}
