#include "lesson/test_reading.h"
#include "lessons/measuring/pieces/test_marks.h"

namespace {
void countAlongTape(Play& play, int, bool right) {
  play.seconds(1.5);  // it slides out
  const int tape = static_cast<int>(std::lround(findFirst<Ruler_26>()->opened()));
  typeOn(play, "Board/Answer/Keys", tape / marksOf("Board/Items/1"));
  play.tap("Board/Answer/Panel/Box2");
  handIn(play, "Board/Answer/Keys", right ? tape : tape + 1);
}
}  // namespace

TEST(Lesson26, CopiesCountUntilATapTakesThemAway) {
  TestLesson lesson("Measurements-LengthA-26");
  Vec2 item = at("Board/Items/1")->position();
  for (double x : {-8.0, -6.0, -4.0}) lesson.play.dragFrom(item, {x, -1.5});
  EXPECT_EQ(numberAt("Board/Answer/Panel/Given1"), 3);
  lesson.play.seconds(0.5);
  lesson.play.tapAt(at("Board/Start")->position() + Vec2(0.3, 0.2));
  EXPECT_EQ(numberAt("Board/Answer/Panel/Given1"), 2);
  for (Vec2 end : {item + Vec2(0.3, 0), Vec2(0, -4.3)}) {  // back on the shelf, and behind the keys
    lesson.play.dragFrom(item, end);
    EXPECT_EQ(numberAt("Board/Answer/Panel/Given1"), 2) << end.y;
  }
}

TEST(TapeOfTwoThings, OneMoreThanTheNearestNumberIsNearEnough) {
  for (auto [by, right] : {std::pair(-1, false), {0, true}, {1, true}, {2, false}}) {
    TestLesson lesson("TapeOfTwoThings");
    lesson.play.seconds(1.5);
    auto times = [](const char* thing) { return static_cast<int>(std::nearbyint(findFirst<Ruler_26>()->opened() / marksOf(thing))); };
    typeOn(lesson.play, "Board/Answer/Keys", times("Board/Items/1"));
    lesson.play.tap("Board/Answer/Panel/Box2");
    handIn(lesson.play, "Board/Answer/Keys", times("Board/Items/2") + by);
    EXPECT_EQ(lesson.verdict(), right) << by;
  }
}

TEST(Tapes, NothingIsLostBehindTheKeysOrBesideTheStage) { staysInReach("TapeOfThings", 2, "Board/Items/1", {0, 0}, {{4, -2.45}, {-11, 0}}); }

TEST(Tapes, ArePlayedToTheirEnd) {
  for (const char* scene : {"Measurements-LengthA-26", "TapeOfThings"}) playToItsEnd(scene, {3}, countAlongTape);
}
