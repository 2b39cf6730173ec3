// The landing place is found by going on as the first jumps do.
#include "lesson/pieces/proof.h"
#include "lesson/test_lesson.h"

namespace {
class Jumps : public TestLesson {
 public:
  explicit Jumps(int difficulty = 1) : TestLesson("Pattern-PatternC-48", difficulty, 3) {}
  int step() const {  // as the first line shows it
    const Vec2 end = proof::marks()[0]->get<LineVisual>()->points[1];
    for (int i = 0; i < 12; ++i)
      if (distance(dot(i)->position(), end) < 0.1) return i;
    return -1;
  }
  int landing() const { return 10 * step() % 12; }
  Ref<SceneObject> dot(int i) const { return at(joined("Dots/_", i % 12)); }
  std::string answer() const { return at("Asked/Answer")->get<Label>()->text; }
  void untilJumped() {
    play.until([] { return proof::marks().count() == 4; });
    play.seconds(0.5);
  }
};
const char* const kEnter = "Keypad/Panel/Keys/Enter";
}  // namespace

TEST(Lesson48, TheLandingPlaceOfTheTenthJumpIsRight) {
  for (int difficulty : {1, 3}) {
    Jumps lesson(difficulty);
    for (int stage = 1; stage <= 3; ++stage) {
      lesson.play.tapAt(lesson.dot(4)->position());  // while it still jumps nothing is chosen
      EXPECT_EQ(lesson.answer(), "?");
      lesson.untilJumped();
      EXPECT_FALSE(at("Actions/Next")->isShown());
      bool right = stage != 2;
      int step = lesson.step(), chosen = (lesson.landing() + !right) % 12;
      lesson.play.tapAt(lesson.dot(chosen)->position());
      EXPECT_EQ(lesson.answer(), joined("?", chosen));
      lesson.play.tap("Actions/Next");
      EXPECT_EQ(lesson.verdict(), right) << "step " << step;
    }
  }
}

TEST(Lesson48, TheJumpsLeftOutFollowTheSign) {
  Jumps lesson;
  lesson.untilJumped();
  const int landing = lesson.landing();
  lesson.play.tapAt(lesson.dot(landing + 1)->position());
  lesson.play.tap("Actions/Next");
  EXPECT_LT(lesson.untilSign(), 0.3);
  EXPECT_FALSE(at("Actions/Next")->isShown());
  lesson.play.until([] { return !GameResult::isShowingResult; });
  EXPECT_EQ(proof::marks().count(), 4);
  lesson.play.seconds(6.3);
  EXPECT_EQ(proof::marks().count(), 10);
  EXPECT_EQ(lesson.answer(), joined("?", landing));
  EXPECT_FALSE(lesson.verdict());
}

TEST(Lesson48, TheKeypadCountsLikeItsStone) {
  Jumps lesson;
  for (bool right : {true, false}) {
    lesson.untilJumped();
    for (char digit : std::to_string(right ? lesson.landing() : lesson.landing() + 12)) lesson.play.tap(joined("Keypad/Panel/Keys/", digit));
    lesson.play.tap(kEnter);
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson48, EnterAloneHandsInTheNoughtThatTheKeypadReads) {
  Jumps lesson;
  lesson.untilJumped();
  const int last = lesson.landing();
  ASSERT_NE(last, 0);
  lesson.play.tapAt(lesson.dot(last)->position());
  lesson.play.tap(kEnter);
  EXPECT_TRUE(lesson.verdict());
  for (int landing : {last, 0}) {  // where the last question's stone would be right, and where the nought is
    do lesson.questions(1, [&] { lesson.untilJumped(); });
    while (lesson.landing() != landing);
    lesson.play.tap(kEnter);
    EXPECT_EQ(lesson.verdict(), landing == 0);
  }
}

TEST(Lesson48, ClearTakesBackWhatWasTypedAndNoStone) {
  Jumps lesson;
  lesson.untilJumped();
  const int landing = lesson.landing();
  ASSERT_NE(landing, 0);
  lesson.play.tapAt(lesson.dot(landing)->position());
  lesson.play.tap("Keypad/Panel/Keys/Clear");
  EXPECT_EQ(lesson.answer(), joined("?", landing));
  for (char digit : std::to_string(landing)) lesson.play.tap(joined("Keypad/Panel/Keys/", digit));
  lesson.play.tap("Keypad/Panel/Keys/Clear");
  EXPECT_EQ(lesson.answer(), "?");
  EXPECT_FALSE(at("Actions/Next")->isShown());
  lesson.play.tap(kEnter);
  EXPECT_FALSE(lesson.verdict());
}
