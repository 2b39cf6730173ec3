#include "lessons/geometry/57_areas/areas.h"
#include "app/model/scene_entry.h"
#include "lesson/test_reading.h"

TEST(Areas, EachFigureHasTheAreaThatIsWrittenOnIt) {
  for (int figure : {AreaEntry::RECTANGLE, AreaEntry::TRIANGLE, AreaEntry::TRAPEZOID, AreaEntry::PARALLELOGRAM})
    for (int difficulty : {1, 2, 3}) {
      auto all = areaQuestions(figure, difficulty);
      EXPECT_EQ(all.size(), 12u);
      for (const auto& q : all) {
        double twice = 0;
        for (int i = 0; i < q.corners.count(); ++i) {
          Vec2 p = q.corners[i], next = q.corners[(i + 1) % q.corners.count()];
          twice += cross(p, next);
          EXPECT_TRUE(p.x >= 0 && p.x <= 7 && p.y >= 0 && p.y <= 7);
        }
        EXPECT_EQ(std::abs(twice) / 2, q.area) << "figure " << figure << ", " << q.wide << " x " << q.high;
        double told = figure == AreaEntry::TRAPEZOID ? (q.wide + q.top) * q.high / 2.0 : q.wide * q.high / (figure == AreaEntry::TRIANGLE ? 2.0 : 1.0);
        EXPECT_EQ(told, q.area) << "by its sides";
        double mown = 0;
        for (int row = 0; row < 7; ++row) {
          List<Vec2> strip = stripOf(q.corners, row);
          for (int i = 0; i < strip.count(); ++i) mown += cross(strip[i], strip[(i + 1) % strip.count()]) / 2;
        }
        EXPECT_NEAR(std::abs(mown), q.area, 1e-3) << "in strips";
      }
    }
}

// With them the figure becomes a rectangle that is as large, or a triangle one that is twice as large.
TEST(Areas, MovedPartsFillARectangle) {
  auto areaOf = [](const List<Vec2>& corners) {
    double twice = 0;
    for (int i = 0; i < corners.count(); ++i) twice += cross(corners[i], corners[(i + 1) % corners.count()]);
    return std::abs(twice) / 2;
  };
  for (int figure : {AreaEntry::TRIANGLE, AreaEntry::TRAPEZOID, AreaEntry::PARALLELOGRAM})
    for (int difficulty : {1, 2, 3})
      for (const auto& q : areaQuestions(figure, difficulty)) {
        double moved = 0;
        Vec2 least(99, 99), most;
        auto reach = [&](Vec2 dot) { least = {std::min(least.x, dot.x), std::min(least.y, dot.y)}, most = {std::max(most.x, dot.x), std::max(most.y, dot.y)}; };
        for (const auto& part : movedParts(q)) {
          EXPECT_NEAR(areaOf(part.from), areaOf(part.to), 1e-4);
          moved += areaOf(part.to);
          for (Vec2 dot : part.to) reach(dot);
        }
        if (figure == AreaEntry::TRIANGLE) {
          EXPECT_NEAR(moved, q.area, 1e-4);
          EXPECT_EQ((most.x - least.x) * (most.y - least.y), 2 * q.area);
        }
        for (const auto& measure : measuresOf(q)) EXPECT_TRUE(measure.length == q.wide || measure.length == q.high || measure.length == q.top);
      }
}

namespace {
const char* const kSum = "Answer/Panel/Sum/";
void enter(TestLesson& lesson, const char* entry, int digit) {
  lesson.play.tap(joined(kSum, entry));
  typeOn(lesson.play, "Answer/Keys", digit);
}
}  // namespace

TEST(Lesson57, TheLengthsMakeTheAreaThatIsAsked) {
  for (int figure : {AreaEntry::PARALLELOGRAM, AreaEntry::TRAPEZOID, AreaEntry::TRIANGLE, AreaEntry::RECTANGLE}) {
    TestLesson lesson("Geometry-Area-57", 1, 1, figure);
    for (bool right : {true, false}) {
      const AreaQuestion q = areaQuestions(figure, 1)[lesson.controller()->stageCount];
      const std::string asked = textAt("Answer/Panel/Question");
      EXPECT_TRUE(asked.ends_with(" " + numberText(q.area))) << asked;
      if (figure == AreaEntry::TRAPEZOID) enter(lesson, "Top", q.top);
      enter(lesson, "Base", q.wide + (right ? 0 : 1));
      enter(lesson, "High", q.high);
      EXPECT_EQ(textAt("Answer/Panel/Sum/Result") == numberText(q.area), right);
      lesson.play.tap("Answer/Keys/Enter");
      EXPECT_LT(lesson.untilSign(), 0.1);
      EXPECT_EQ(lesson.verdict(), right) << "figure " << figure;
    }
  }
}

TEST(Lesson57, ClearEmptiesAllEntriesAndLeavesTheHints) {
  TestLesson lesson("Geometry-Area-57");
  auto shows = [&](const char* base, const char* high, const char* area, bool hints) {
    EXPECT_EQ(textAt(joined(kSum, "Base")), base);
    EXPECT_EQ(textAt(joined(kSum, "High")), high);
    EXPECT_EQ(textAt(joined(kSum, "Result")), area);
    EXPECT_EQ(at("Board/Hints/4")->isShown(), hints);
  };
  shows("□", "□", "□□", false);
  enter(lesson, "Base", 4);
  shows("4", "□", "0", false);
  enter(lesson, "High", 39);  // each digit takes the place of the last one
  shows("4", "9", "36", true);
  lesson.play.tap("Answer/Keys/Clear");
  shows("□", "□", "□□", true);
  enter(lesson, "High", 2);
  shows("□", "2", "0", false);
}

// The question on show keeps its own entries; what follows is the other kind's first one.
TEST(Lesson57, AnotherFigureComesWithTheNextQuestion) {
  TestLesson lesson("Geometry-Area-57", 1);
  lesson.play.tap("Answer/Figures/trapezoidBtn");
  enter(lesson, "Base", 3), enter(lesson, "High", 2);
  lesson.play.tap("Answer/Keys/Enter");
  EXPECT_TRUE(lesson.verdict());
  EXPECT_TRUE(at(joined(kSum, "Top"))->isShown());
  EXPECT_TRUE(textAt("Answer/Panel/Question").ends_with(" 9"));
  EXPECT_EQ(AreaEntry::FIGURE_TYPE, AreaEntry::TRAPEZOID);
}
