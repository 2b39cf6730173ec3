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
      lesson.play.seconds(1);  // the plane brings them
      lesson.play.tapAt(flight->rodBtn[0]->position());
      lesson.play.until([&] { return flight->nextBtn->interactable; });
      while (!sum->isRight()) lesson.play.tap("Adjust/Keys/More");
      if (!right) lesson.play.tap("Adjust/Keys/More");
      const int chosen = sum->reply();
      lesson.play.tap("Play/Keys/Check");
      lesson.play.until([] { return GameResult::isShowingResult; }, 0.2);
      lesson.play.seconds(1.4);
      EXPECT_EQ(sum->reply(), chosen) << "the right number isn't shown";
      EXPECT_EQ(lesson.verdict(), right);
    }
    EXPECT_EQ(lesson.controller()->rightAnswerCount(), 9);
    EXPECT_TRUE(lesson.controller()->isFinished());
  }
}

TEST(PlaneRods, GrowAfterEachHalfRoundAndAtOnceInLaterQuestions) {
  TestLesson lesson("PlaneRodsTo10", 1, 3);
  Ref<RodFlight> flight = findFirst<RodFlight>();
  auto are = [&](int first, int second) { return flight->rodBtn[0]->RodBtnNumber == first && flight->rodBtn[1]->RodBtnNumber == second; };
  lesson.play.seconds(3.3);  // they came for one second
  EXPECT_TRUE(are(1, 10));
  lesson.play.seconds(1);
  EXPECT_TRUE(are(2, 9));
  lesson.play.tapAt(flight->rodBtn[1]->position());
  lesson.play.until([&] { return flight->nextBtn->interactable; });
  lesson.play.tap("Play/Keys/Check");
  lesson.verdict();
  EXPECT_TRUE(are(1, 10));
  lesson.play.seconds(0.8);
  EXPECT_TRUE(are(2, 9));
}

TEST(PlaneRods, TheRodUnderTheFingerIsTakenAsItWasTouched) {
  TestLesson lesson("PlaneRodsTo10", 1, 3);
  Ref<RodFlight> flight = findFirst<RodFlight>();
  lesson.play.until([&] { return flight->rodBtn[1]->RodBtnNumber == 9; });
  lesson.play.seconds(2.9);  // a moment before it is an eight
  lesson.play.tapSlowly(flight->rodBtn[1]->position());
  lesson.play.until([&] { return flight->nextBtn->interactable; });
  EXPECT_EQ(findFirst<RodQuestion>()->reply(), 9);
}

TEST(PlaneRods, TheOtherRodFliesOnWhileOneIsTaken) {
  TestLesson lesson("PlaneRodsTo10", 1, 3);
  Ref<RodFlight> flight = findFirst<RodFlight>();
  lesson.play.seconds(1.5);
  lesson.play.tapAt(flight->rodBtn[0]->position());
  const Vec2 before = flight->rodBtn[1]->position();
  lesson.play.seconds(0.5);
  EXPECT_GT(distance(flight->rodBtn[1]->position(), before), 0.5);
}

TEST(PlaneRods, TheTensOfAMissingNumberStandThereFromTheStart) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("PlaneRodsTo20Minus", difficulty);
    lesson.questions(60, [] {
      const int missing = findFirst<RodQuestion>()->numbers[static_cast<std::size_t>(byLevel(findFirst<GameController>()->difficulty, 2, 1, 0))];
      ASSERT_EQ(findFirst<RodSum>()->replyRod()->picture, joined("rod:", missing == 20 ? 20 : missing > 10 ? 10 : 0));
    });
  }
}
