#include "lessons/geometry/515_516_twins/twins.h"
#include "lesson/test_reading.h"

TEST(Twins, OneHalfLiesOnTheOther) {
  struct Open : TwinsLesson {
    static bool fits(const TwinsLesson& lesson) {
      const List<Vec2> carried = (lesson.*(&Open::carried))(false), other = (lesson.*(&Open::placesOf))((lesson.*(&Open::half))(1));
      auto isThere = [&](Vec2 corner) { return std::ranges::any_of(other, [&](Vec2 o) { return distance(o, corner) < 0.01; }); };
      return carried.size() == other.size() && std::ranges::all_of(carried, isThere);
    }
  };
  for (const char* scene : {"Geometry-Symmetry-516", "GeoMetry-Congruence-515"})
    for (int difficulty : {1, 2, 3}) {
      TestLesson lesson(scene, difficulty);
      auto game = findFirst<TwinsLesson>();
      lesson.questions(100, [&] { EXPECT_TRUE(Open::fits(*game)) << scene << " " << difficulty; });
    }
}

// By taps on the dots of the answer, from its end.
TEST(Twins, TheAnswerIsRightFromEitherEnd) {
  for (const char* scene : {"Geometry-Symmetry-516", "GeoMetry-Congruence-515"})
    for (int difficulty : {1, 2, 3})
      for (bool right : {true, false}) {
        TestLesson lesson(scene, difficulty, 5);
        auto taps = findFirst<TapFigures>();
        auto answer = findFirst<TwinsLesson>()->answerDotsInOrder();
        if (!right) answer[0] = (answer[0] + 1) % 72;
        for (int i = answer.count() - 1; i >= 0; --i) lesson.play.tapAt(taps->dots[answer[i]]->position());
        lesson.play.tap("Keys/Check");
        EXPECT_EQ(lesson.verdict(), right) << scene << " " << difficulty;
      }
}
