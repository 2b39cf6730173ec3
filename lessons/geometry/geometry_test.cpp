// The geometry that lessons are marked by.
#include "app/model/scene_entry.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/shapes.h"
#include "engine/ui/slider.h"
#include "lesson/pieces/cube_figure.h"
#include "lesson/test_reading.h"
#include "lessons/geometry/57_areas/areas.h"
#include "lessons/geometry/518_cuboid/box_net.h"
#include "lessons/geometry/22_33_410_413_figures/figure_lesson.h"
#include "lessons/geometry/pieces/figures.h"
#include "lessons/geometry/46_pieces/boards.h"
#include "lessons/geometry/515_516_twins/twins.h"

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

// Pieces are turned and flipped before they are dragged to their place; the last one hands the board in.
TEST(Lesson46, AFullBoardIsRightAndAGapIsWrong) {
  TestLesson lesson("Geometry-MovingPolygon-46", 2);
  for (bool right : {true, false, true}) {
    if (!right) {
      lesson.play.dragFrom(at("Tiles/2")->position(), at("Middle")->position());
      lesson.play.tap("Keys/Check");  // gives up
      EXPECT_FALSE(lesson.verdict());
      continue;
    }
    List<Vec2> cells;  // as columns and rows of the first one
    const float side = at("Tiles/0")->get<CubeFigure>()->side;
    const Vec2 first = at("Cells/1")->position();
    for (const auto& cell : at("Cells")->children())
      if (cell->isShown()) {
        Vec2 away = (cell->position() - first) / side;
        cells.push_back({std::round(away.x), std::round(away.y)});
      }
    for (const auto& [piece, how] : pentomino::fill(cells)) {
      std::string tile = joined("Tiles/", piece);
      lesson.play.tap(tile);
      for (int i = 0; i < how.turns; ++i) lesson.play.tap("Keys/Turn");
      if (how.mirrored) lesson.play.tap("Keys/Flip");
      lesson.play.dragFrom(at(tile)->position(), first + how.cell * side);
    }
    EXPECT_TRUE(lesson.verdict());
  }
}

// --- Figures on dots ---

namespace {
struct OnDots {
  const char* scene;
  int layouts;
};
constexpr OnDots kOnDots[] = {
    {"Geometry-Triangles-410", 18}, {"Geometry-Quadriangles-413", 18}, {"Geometry-RightAngle-33", 18}, {"Geometry-BasicShapes-22", 10}};

void join(Play& play, std::initializer_list<int> dots) {
  for (int dot : dots) play.tap(joined("Board/Dots/", dot + 1));
}
}  // namespace

TEST(FiguresOnDots, EachLayoutHoldsAsManyAsAreAsked) {
  for (const auto& [scene, layouts] : kOnDots)
    for (int difficulty : {1, 2, 3}) {
      if (scene == kOnDots[0].scene && difficulty == 1) continue;
      TestLesson lesson(scene, difficulty);
      auto game = findFirst<FigureLesson>();
      for (int number = 0; number < layouts; ++number) {
        List<Vec2> dots = game->layout(number);
        bool triangles = game->kind() == Figure::RightTriangle || game->kind() == Figure::Isosceles;
        int found = 0;
        for (Vec2 a : dots)
          for (Vec2 b : dots)
            for (Vec2 c : dots) {
              if (triangles) found += isFigure({a, b, c}, game->kind());
              for (Vec2 d : triangles ? List<Vec2>() : dots) found += isFigure({a, b, c, d}, game->kind());
            }
        EXPECT_GE(found / (triangles ? 6 : 8), game->figures) << scene << " " << difficulty << ", layout " << number;
      }
    }
}

TEST(FiguresOnDots, ACrossedFigureIsWrongAndSoIsNoHastyTick) {
  TestLesson lesson("Geometry-Quadriangles-413", 2);
  for (bool right : {true, false}) {
    join(lesson.play, {0, 1, 2, 3, 4, 5, 6, 7});
    lesson.play.tap("Board/Keys/Check");  // one is missing
    EXPECT_TRUE(lesson.play.shows("Board/Keys/Guide"));
    if (right)
      join(lesson.play, {8, 9, 10, 11});
    else
      join(lesson.play, {8, 10, 9, 11});
    lesson.play.tap("Board/Keys/Check");
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(FiguresOnDots, TheSameTriangleThreeTimesCounts) {
  TestLesson lesson("Geometry-RightAngle-33", 2);
  join(lesson.play, {0, 1, 2, 0, 1, 2, 0, 1, 2});
  lesson.play.tap("Board/Keys/Check");
  EXPECT_TRUE(lesson.verdict());
}

TEST(FiguresOnDots, SidesAreDraggedAndTheLastOneClosesByItself) {
  TestLesson lesson("Geometry-BasicShapes-22");
  auto taps = findFirst<TapFigures>();
  for (const char* side : {"12", "23", "34", "41", "56"}) lesson.play.drag(joined("Board/Dots/", side[0]), joined("Board/Dots/", side[1]));
  EXPECT_EQ(taps->figures(), (List<List<int>>{{0, 1, 2, 3}, {4, 5}}));
}

// In the order of drawing; the last line hands them in.
TEST(FiguresOnDots, OlderLessonsJudgeSides) {
  TestLesson lesson("RightAngleSides", 2);
  for (bool right : {true, false, true, false}) {
    bool allSquare = true;  // then any order is right
    for (int first : {1, 5, 9}) {
      auto dot = [&](int i) { return joined("Board/Dots/", first + i % 4); };
      allSquare = allSquare && distance(at(dot(0))->position(), at(dot(1))->position()) == distance(at(dot(1))->position(), at(dot(2))->position());
      int order[] = {0, 1, 2, 3};
      if (!right) std::swap(order[1], order[2]);
      for (int side : order) lesson.play.drag(dot(side), dot(side + 1));
    }
    EXPECT_EQ(lesson.verdict(), right || allSquare);
  }
  EXPECT_EQ(lesson.controller()->totalStageCount, 6);
}

TEST(FiguresOnDots, ADiagonalIsNoSideOfASquare) {
  TestLesson lesson("SquareSides");
  for (bool right : {true, false}) {
    for (int first : {1, 5}) {
      for (auto [from, to] : {std::pair(0, 1), {1, 2}, {2, 3}, {3, right ? 0 : 1}})
        lesson.play.drag(joined("Board/Dots/", first + from), joined("Board/Dots/", first + to));
    }
    EXPECT_EQ(lesson.verdict(), right);
  }
}

// Every name that is true of the triangle is right.
TEST(Lesson410, AnIsoscelesTriangleMayAlsoBeCalledRightAngled) {
  TestLesson lesson("Geometry-Triangles-410");
  int both = 0;
  lesson.questions(200, [&] {
    const auto& p = at("CircleBoard/Triangle")->get<ShapeVisual>()->points;
    double sides[3];
    for (std::size_t i = 0; i < 3; ++i) sides[i] = std::pow(distance(p[i], p[(i + 1) % 3]), 2);
    std::ranges::sort(sides);
    bool twoEqual = std::abs(sides[0] - sides[1]) < 0.01 || std::abs(sides[1] - sides[2]) < 0.01, right = std::abs(sides[0] + sides[1] - sides[2]) < 0.01;
    if (!twoEqual || !right || both++) return;
    lesson.controller()->stageCount = 1;
    lesson.play.tap("Names/3");
    EXPECT_TRUE(lesson.verdict());
  });
  EXPECT_GT(both, 1);
}

// After a wrong answer three triangles are shown that are easy to tell apart: wherever it can be, each has corners of its own.
TEST(Lesson410, TheSolutionIsNoTangle) {
  struct Open : FigureLesson {
    static List<List<int>> of(const FigureLesson& lesson) { return (lesson.*(&Open::solution))(); }
  };
  for (auto [difficulty, apart] : {std::pair(2, 17), {3, 16}}) {
    TestLesson lesson("Geometry-Triangles-410", difficulty);
    auto game = findFirst<FigureLesson>();
    std::map<std::string, bool> layouts;
    lesson.questions(300, [&] {
      std::string dots;
      for (int i = 1; i <= 9; ++i) dots += joined(at(joined("Board/Dots/", i))->position().x, " ", at(joined("Board/Dots/", i))->position().y, " ");
      std::set<int> corners;
      for (const auto& figure : Open::of(*game)) corners.insert(figure.begin(), figure.end());
      layouts[dots] = corners.size() == 9;
    });
    EXPECT_EQ(layouts.size(), 18u);
    EXPECT_GE(std::ranges::count_if(layouts, [](const auto& one) { return one.second; }), apart) << difficulty;
  }
}

// --- Others, by what a child sees ---

TEST(Lesson412, EachLineCanBeSeen) {
  for (int difficulty : {1, 3}) {
    TestLesson lesson("Geometry-Perpendicularity&Parallel-412", difficulty);
    lesson.questions(2000, [&] {
      std::set<std::string> lines;
      for (int i = 1; i <= difficulty + 1; ++i) {
        const auto& p = at(joined("Board/Lines/", i))->get<LineVisual>()->points;
        lines.insert(joined(p[0].x, " ", p[0].y, " ", p[1].x, " ", p[1].y));
      }
      EXPECT_EQ(static_cast<int>(lines.size()), difficulty + 1);
      Vec2 begins = at("Board")->toOwn(at("Board/Quiz")->get<LineVisual>()->points[0]);
      EXPECT_TRUE(std::abs(begins.x) < 5.6 && std::abs(begins.y) < 3.6) << begins.x << ", " << begins.y;
    });
  }
}

TEST(Lesson42, AFingerBesideTheSideMeasuresTheSide) {
  TestLesson lesson("Geometry-Angles-42", 1, 9013);  // its angle is right: there one degree counts
  lesson.play.dragFrom(at("Ball")->position(), at("Protractor")->position() + Vec2(0.2, 4));
  EXPECT_EQ(textAt("Answer/Panel/Angles/Measured"), "90°");
}

TEST(Lesson46, APieceSettlesAtTheNearestFreePlace) {
  TestLesson lesson("Geometry-MovingPolygon-46", 2, 9005);
  for (Vec2 beside : {Vec2(0, 0.6), Vec2(-0.5, 0.5), Vec2(0.6, -0.3)}) {
    lesson.play.tap("Keys/Again");
    Vec2 aim;  // a column of five free cells
    for (const auto& cell : at("Cells")->children()) {
      int below = 0;
      for (const auto& other : at("Cells")->children())
        for (int i = 1; i < 5; ++i) below += other->isShown() && distance(other->position(), cell->position() - Vec2(0, 1.2 * i)) < 0.1;
      if (cell->isShown() && below == 4) aim = cell->position() - Vec2(0, 2.4);
    }
    lesson.play.dragFrom(at("Tiles/5")->position(), aim + beside);
    Ref<CubeFigure> laid;
    for (const auto& figure : findAll<CubeFigure>())
      if (figure->object().scale.x == 1) laid = figure;
    ASSERT_TRUE(laid);
    for (Vec2 square : laid->places())
      EXPECT_TRUE(std::ranges::any_of(at("Cells")->children(), [&](const auto& cell) { return cell->isShown() && distance(cell->position(), square) < 0.05; }));
  }
}

// A box of 8 x 12 cm could be filled with balls of 2 cm as well: the outline tells which ones belong.
TEST(Lesson314, TheOutlineShowsWhichBallIsMeant) {
  TestLesson lesson("Geometry-Circles-314", 3, 9003);
  Vec2 ball = at("Ball")->position();
  const double wanted = at("Outline")->size.x;
  lesson.play.dragFrom(ball + Vec2(at("Ball")->size.x / 2, 0), ball + Vec2(wanted / 2 + 0.07, 0.05));  // a finger misses a little
  EXPECT_NEAR(at("Ball")->size.x, wanted, 0.001);
  for (int i = 0; i < 12 && lesson.controller()->rightAnswerCount() == 0 && at("Outline")->isShown(); ++i) lesson.play.dragFrom(ball, at("Box")->position());
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson412, WhateverIsTrueOfALineIsRight) {
  TestLesson lesson("Geometry-Perpendicularity&Parallel-412", 3);
  for (int stage = 0; stage < 8; ++stage) {
    lesson.play.until([] { return at("Board/Quiz")->isShown(); });
    lesson.play.seconds(1);
    auto way = [](const std::string& line) {
      const auto& p = at("Board/" + line)->get<LineVisual>()->points;
      return (p[1] - p[0]).unit();
    };
    std::string right, wrong;
    for (int line = 1; line <= 4; ++line) {
      double across = std::abs(dot(way(joined("Lines/", line)), way("Quiz"))), along = std::abs(cross(way(joined("Lines/", line)), way("Quiz")));
      (across < 1e-3 ? right : wrong) = joined("Answers/Lines/", line, "/Perpendicular");
      (along < 1e-3 ? right : wrong) = joined("Answers/Lines/", line, "/Parallel");
    }
    lesson.play.tap(stage % 2 == 0 ? right : wrong);
    EXPECT_EQ(lesson.verdict(), stage % 2 == 0) << right << ", not " << wrong;
  }
}

TEST(Lesson314, OnlyBallsOfTheRightSizeFillTheBox) {
  TestLesson lesson("Geometry-Circles-314");
  Vec2 ball = at("Ball")->position(), box = at("Box")->position();
  double high = at("Box")->size.y;
  int balls = static_cast<int>(std::lround(at("Box")->size.x / high));
  for (double size : {high * 1.5, high}) {
    lesson.play.dragFrom(ball + Vec2(at("Ball")->size.x / 2 - 0.02, 0), ball + Vec2(size / 2, 0));  // by its rim
    EXPECT_EQ(lesson.controller()->stageCount, 1);
    for (int i = 0; i < balls; ++i) lesson.play.dragFrom(ball, box);
    if (size > high) lesson.play.seconds(6);
  }
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson12, OnlyTheBasketInTheHandCatches) {
  TestLesson lesson("Geometry-ShapesA-12");
  lesson.touched();
  EXPECT_FALSE(lesson.verdict());  // all stand at home
  // Each falls into its own basket, which is held below it.
  auto held = [] {
    for (const auto& shape : findAll<Image>())
      if (shape->name() == "Shape(Clone)") {
        std::string kind = shape->picture.substr(6, shape->picture.find(':', 6) - 6);
        return std::pair(kind == "circle" ? "Disk" : kind == "square" ? "Square" : "Triangle", shape->position());
      }
    return std::pair("", Vec2());
  };
  for (int caught = 0; caught < 5; ++caught) {
    lesson.play.until([&] { return *held().first != 0; });
    auto [kind, place] = held();
    lesson.play.hold(at(joined("Baskets/Baskets_", kind))->position());
    lesson.play.frames(2);
    lesson.play.hold({place.x, -3.5});
    lesson.play.until([&, from = place] { return *held().first == 0 || held().second.y > from.y + 0.5; });
    lesson.play.lift();
    lesson.play.seconds(0.3);
  }
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson42, OneAngleIsMeasuredAndTheOtherFoundFromTheSum) {
  TestLesson lesson("Geometry-Angles-42");
  for (bool right : {true, false}) {
    const auto& corners = at("Board/Figure")->get<ShapeVisual>()->points;
    auto angle = [&](std::size_t i) {
      Vec2 a = corners[(i + 1) % 3] - corners[i], b = corners[(i + 2) % 3] - corners[i];
      return std::lround(std::abs(std::atan2(cross(a, b), dot(a, b))) / kDegree);
    };
    typeOn(lesson.play, "Answer/Keys", "1");
    lesson.play.tap("Answer/Keys/Enter");  // nothing is measured yet
    EXPECT_TRUE(lesson.play.shows("Answer/Panel/Angles/Box"));
    Vec2 middle = at("Protractor")->position();
    lesson.play.dragFrom(at("Ball")->position(), middle + turned({3, 0}, static_cast<double>(angle(0))));
    lesson.play.tap("Answer/Keys/Clear");
    typeOn(lesson.play, "Answer/Keys", static_cast<int>(angle(1)) + (right ? 0 : 7));
    lesson.play.tap("Answer/Keys/Enter");
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson518, OnlyTheSameNetIsRightAndItFolds) {
  TestLesson lesson("Geometry-Cuboid-518", 2);
  auto net = at("Normal/View/Net")->get<BoxNet>();
  for (bool right : {true, false}) {
    auto isSame = [&](int candidate) {
      auto other = at(joined("Normal/Nets/", candidate, "/Net"))->get<BoxNet>();
      for (int face = 1; face < 6; ++face)
        if (distance(net->middleOf(face) - net->middleOf(0), other->middleOf(face) - other->middleOf(0)) > 0.01) return false;
      return true;
    };
    int tapped = 1;
    while (isSame(tapped) != right) ++tapped;
    lesson.play.tap(joined("Normal/Nets/", tapped));
    lesson.play.until([&] { return net->folded >= 1; });
    EXPECT_EQ(lesson.verdict(), right);
    EXPECT_EQ(net->folded, 0);
  }
}

TEST(Lesson518, TheCubeIsMadeAsLargeAsAsked) {
  TestLesson lesson("Geometry-Cuboid-518");
  for (bool right : {true, false}) {
    int asked = numbersIn(textAt("Easy/Asked"))[0], edge = right ? asked : asked % 5 + 1;
    auto slider = at("Easy/Edge")->get<Slider>();
    auto handle = [&](int value) { return at("Way/1")->position() + (at("Way/3")->position() - at("Way/1")->position()) * ((value - 1) / 2.0); };
    lesson.play.dragFrom(handle(static_cast<int>(slider->value())), handle(edge));
    lesson.play.tap("Easy/Check");
    EXPECT_EQ(lesson.verdict(), right) << asked;
  }
}

TEST(Lesson518, TheFaceBehindTheQuestionMarkIsFoundInAnotherNet) {
  TestLesson lesson("Geometry-Cuboid-518", 3);
  for (bool right : {true, false}) {
    Vec2 answer = at("Spot")->position();
    auto net = at("Hard/View/Net")->get<BoxNet>();
    int other = distance(net->middleOf(0), answer) > 0.1 ? 0 : 1;
    lesson.play.tapAt(right ? answer : net->middleOf(other));
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson57, TheSidesMakeTheAreaThatIsWrittenOnTheFigure) {
  for (int figure : {AreaEntry::PARALLELOGRAM, AreaEntry::TRAPEZOID, AreaEntry::TRIANGLE, AreaEntry::RECTANGLE}) {
    AreaEntry::FIGURE_TYPE = figure;
    TestLesson lesson("Geometry-Area-57");
    for (bool right : {true, false}) {
      const AreaQuestion q = areaQuestions(figure, 1)[lesson.controller()->stageCount];
      EXPECT_EQ(textAt("Area"), numberText(q.area));
      auto enter = [&](const char* box, int number) {
        lesson.play.tap(joined("Answer/Panel/Sum/", box));
        typeOn(lesson.play, "Answer/Panel/Keys", number);
      };
      if (figure == AreaEntry::TRAPEZOID) enter("Top", q.top);
      enter("Base", q.wide + (right ? 0 : 1));
      enter("High", q.high);
      EXPECT_EQ(textAt("Answer/Panel/Sum/Result") == textAt("Area"), right);
      lesson.play.tap("Answer/Panel/Keys/Enter");
      EXPECT_EQ(lesson.verdict(), right) << "figure " << figure;
    }
  }
}

TEST(Lesson415, TrianglesGoOnceRoundThePoint) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Geometry-Polygon-415", difficulty);
    for (bool right : {true, false, true}) {
      auto told = [](const char* label) { return readNumber(textAt(label).substr(0, textAt(label).find("°"))); };
      double base = told("Board/InnerText").value_or(0), middle = told("Board/Angles/1").value_or(180 - 2 * base);
      int sides = static_cast<int>(std::lround(360 / middle));
      if (difficulty == 1) {
        Vec2 centre = at("Board/Centre")->position();
        for (int laid = 1; laid < sides - (right ? 0 : 1); ++laid) {
          Vec2 handle = at("Handle")->position();
          lesson.play.dragFrom(handle, centre + turned(handle - centre, -middle));
          lesson.play.seconds(0.2);
        }
        lesson.play.tap("Easy/Check");
      } else if (difficulty == 2) {
        lesson.play.tap(joined("Names/", right ? sides : sides == 4 ? 5 : 4));
      } else {
        double asked = base > 0 ? middle : (180 - middle) / 2;
        typeOn(lesson.play, "Answer/Panel/Keys", static_cast<int>(std::lround(asked)) + (right ? 0 : 1));
        lesson.play.tap("Answer/Panel/Keys/Enter");
      }
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty << ", " << sides << " sides";
    }
  }
}

TEST(Wheels, EachMissingOneIsWhatIsLeftOfTheSum) {
  TestLesson lesson("WheelSums", 3);
  for (bool right : {true, false, true}) {
    int wrong = right ? 0 : 1;
    for (int bike = 1; bike <= 5; ++bike) {
      auto inches = [&](const char* label) { return numbersIn(textAt(joined("Bikes/", bike, label)))[0]; };
      lesson.play.tap(joined("Answer/Boxes/", bike));
      typeOn(lesson.play, "Answer/Keys", inches("/Total") - inches("/Diameter") + std::exchange(wrong, 0));
    }
    lesson.play.tap("Answer/Keys/Enter");
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson18, TenShapesAreFoundAndCounted) {
  TestLesson lesson("Geometry-ShapesB-18");
  auto shapeOf = [](const std::string& picture) { return picture.substr(0, picture.rfind(':')); };
  for (int stage = 1; stage <= 10; ++stage) {
    if (stage > 1) lesson.verdict();
    std::string asked = shapeOf(at("Shapes_Asked/shape_qus")->get<Image>()->picture);
    int right = 1;
    while (shapeOf(at(joined("Shapes/", right))->get<Button>()->picture) != asked) ++right;
    lesson.play.tap(joined("Shapes/", stage == 4 ? right % 8 + 1 : right));
  }
  lesson.play.until([] { return bool(find("alertObject")); });  // a guest is asked whether to keep the result
  EXPECT_EQ(lesson.controller()->rightAnswerCount(), 9);
}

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
