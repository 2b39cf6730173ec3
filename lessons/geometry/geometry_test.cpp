// The geometry that lessons are marked by.
#include "app/model/scene_entry.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "lesson/test_reading.h"
#include "lessons/geometry/areas_57/areas.h"
#include "lessons/geometry/cuboid_518/box_net.h"
#include "lessons/geometry/pieces/figures.h"
#include "lessons/geometry/pieces_46/boards.h"
#include "lessons/geometry/twins_515_516/twins.h"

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
      }
    }
}

TEST(Figures, AreWhatTheyAre) {
  using enum Figure;
  struct {
    List<Vec2> corners;
    Figure kind;
    bool is;
  } const cases[] = {
      {{{0, 0}, {2, 1}, {1, 3}, {-1, 2}}, Square, true},
      {{{0, 0}, {2, 0}, {2, 3}, {0, 3}}, Square, false},
      {{{0, 0}, {2, 0}, {2, 3}, {0, 3}}, Rectangle, true},
      {{{0, 0}, {2, 0}, {3, 3}, {1, 3}}, Rectangle, false},
      {{{0, 0}, {2, 0}, {3, 3}, {1, 3}}, Parallelogram, true},
      {{{0, 0}, {2, 0}, {0, 3}, {2, 3}}, Parallelogram, false},  // its sides cross
      {{{0, 0}, {1, 1}, {3, 3}, {2, 2}}, Parallelogram, false},  // all on one line
      {{{0, 0}, {2, 1}, {-1, 2}}, RightTriangle, true},
      {{{0, 0}, {7, 1}, {-1, 6}}, RightTriangle, false},
      {{{0, 0}, {4, 0}, {2, 5}}, Isosceles, true},
      {{{0, 0}, {4, 0}, {1, 5}}, Isosceles, false},
  };
  for (const auto& c : cases) EXPECT_EQ(isFigure(c.corners, c.kind), c.is) << static_cast<int>(c.kind);
}

TEST(BoxNet, EachNetFoldsIntoABox) {
  for (int net = 0; net < kNetCount; ++net)
    for (int turn = 0; turn < 24; ++turn) {
      auto sides = netSides(net, turn);
      EXPECT_EQ(std::set<int>(sides.begin(), sides.end()).size(), 6u) << net << " turned " << turn;
    }
  std::set<std::array<int, 6>> ways;
  for (int turn = 0; turn < 24; ++turn) ways.insert(netSides(0, turn));
  EXPECT_EQ(ways.size(), 24u);
}

TEST(Pentominoes, FillEveryBoard) {
  for (int difficulty : {1, 2, 3})
    for (const char* board : pentomino::boards(difficulty)) {
      auto cells = pentomino::cellsOf(board);
      EXPECT_EQ(cells.count(), 5 * (difficulty + 1)) << board;
      EXPECT_EQ(pentomino::fill(cells).count(), difficulty + 1) << board;
    }
}

TEST(Lesson46, AnEmptyBoardIsWrong) {
  TestLesson lesson("Geometry-MovingPolygon-46");
  lesson.play.tap("Keys/Check");
  EXPECT_FALSE(lesson.verdict());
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
