// The missing numbers are worked out from their neighbours on the screen.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

TEST(Lesson217, TheNumbersThatGoOnAreRight) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Pattern-PatternB-217", difficulty, 3);
    for (int stage = 1; stage <= 3; ++stage) {
      lesson.play.seconds(1.2);
      std::map<std::pair<int, int>, int> shown;
      for (int i = 0; i < 24; ++i)
        if (Ref<SceneObject> planet = world().scene().child(joined("Planets/", i + 1)); planet->isShown())
          shown[{i / 6, i % 6}] = toInt(planet->getInChildren<Label>()->text);
      // Whole rows, or whole columns, go on by one step.
      auto goesOn = [&](bool rows) {
        for (auto [place, number] : shown) {
          auto [r, c] = place;
          auto a = shown.find(rows ? std::pair(r, c + 1) : std::pair(r + 1, c)), b = shown.find(rows ? std::pair(r, c + 2) : std::pair(r + 2, c));
          if (a != shown.end() && b != shown.end() && a->second - number != b->second - a->second) return false;
        }
        return true;
      };
      bool rows = goesOn(true), right = stage != 2;
      for (int i = 1; i <= 3; ++i) {
        Vec2 at = world().scene().child(joined("Answer/Asked/", i))->position();
        int place = 0;
        for (int p = 0; p < 24; ++p)
          if (distance(world().scene().child(joined("Planets/", p + 1))->position(), at) < 0.1) place = p;
        List<std::pair<int, int>> known;  // the step and the number
        for (auto [where, number] : shown)
          if (rows ? where.first == place / 6 : where.second == place % 6) known.push_back({rows ? where.second : where.first, number});
        int each = (known[1].second - known[0].second) / (known[1].first - known[0].first);
        int wanted = known[0].second + each * ((rows ? place % 6 : place / 6) - known[0].first);
        lesson.play.tapAt(at);
        for (char digit : std::to_string(right ? wanted : wanted + 1)) lesson.play.tap(joined("Answer/Keys/", digit));
      }
      lesson.play.tap("Answer/Keys/Enter");
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty << " stage " << stage;
    }
  }
}
