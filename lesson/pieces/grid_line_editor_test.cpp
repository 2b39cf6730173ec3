// Figures of lines, reshaped by touches as a child does it.
#include "lesson/pieces/grid_line_editor.h"

#include "engine/base/random.h"
#include "engine/scene/test_world.h"
#include "lesson/pieces/line_controller.h"
#include "lesson/pieces/simple_line_draw.h"

namespace {
struct TestBar : Visual {
  void draw(Painter&, const Matrix&, Colour) override {}
};
COMPONENT(TestBar)

enum BoardKind { Dots, Grid };

template <class Board>
struct OnObject : Component, Board {
  Ref<SceneObject> lineParent() override { return &object(); }
};

void swipe(GridLineEditor& board, Vec2 from, Vec2 to) {
  board.LineInputBegin(from);
  board.LineInputDrag(lerp(from, to, 0.5));
  board.LineInputDrag(to);
  board.LineInputEnd(to);
}

// Every line joins two corners and every corner two lines.
bool isClosed(const GridLineEditor& board) {
  for (auto& corner : board.pooledLineVertices)
    for (LineVertex* next : board.GetAdjoinedVertice(*corner))
      if (!next || next == corner.get()) return false;
  return board.corners().count() == board.pooledLines.count();
}

struct LineLesson : SimpleLineDraw {
  void buildStage() override {}
  Ref<SceneObject> lineParent() override { return world().scene().child("Lines"); }  // the lesson itself sleeps
};
COMPONENT(LineLesson)

class GridLineEditorTest : public WorldTest {
 protected:
  // Ten by ten cells of one unit, the left top at -5, 5.
  template <class Board>
  Board& open() {
    WorldTest::open(R"xml(<object name="Bar" shown="false"><TestBar/><BoxCollider/><Line/></object><object name="Board"/>)xml");
    OnObject<Board>& board = *find("Board")->add<OnObject<Board>>();
    board.linePrefab = world().scene().child("Bar");
    board.layOut({-5, 5}, {5, -5}, 10, 10);
    return board;
  }
  GridLineEditor& open(BoardKind kind) {
    if (kind == Dots) return open<DotBoard>();
    return open<LineBoard>();
  }
  static std::string text(const List<Vec2>& corners) {
    std::string all;
    for (Vec2 c : corners) all += joined(c.x, ",", c.y, " ");
    return all;
  }
};
}  // namespace

TEST_F(GridLineEditorTest, DragsReshapeTheFigure) {
  struct Drag {
    Vec2 from, to;
  };
  const Vec2 a{-5, 5}, b{-5, 3}, c{-2, 3}, d{-2, 5};  // the corners of 3 x 2 cells
  struct Case {
    const char* what;
    BoardKind kind;
    List<Vec2> figure;
    List<Drag> drags;
    const char* corners;
  } cases[] = {
      {"split and dropped back", Dots, {a, b, c, d}, {{{-3.5, 3}, {-3.6, 3.2}}}, "-5,5 -5,3 -2,3 -2,5 "},
      {"split", Dots, {a, b, c, d}, {{{-3.5, 3}, {-4, 0}}}, "-5,5 -5,3 -2,3 -2,5 -4,0 "},
      {"corner moved", Dots, {a, b, c, d}, {{c, {1.2, 1.1}}}, "-5,5 -5,3 1,1 -2,5 "},
      {"dropped on its neighbour", Dots, {a, b, c, d}, {{c, d}}, "-5,5 -5,3 -2,5 "},
      {"dropped on the far corner", Dots, {a, b, c, d}, {{a, c}}, "-2,3 -5,3 -2,5 "},
      {"split dropped on a far corner", Dots, {a, b, c, d}, {{{-3.5, 3}, a}}, "-5,3 -2,3 -2,5 -5,5 "},
      {"triangle refuses", Dots, {a, b, c}, {{a, c}}, "-5,5 -5,3 -2,3 "},
      {"flattened triangle", Dots, {a, b, c}, {{c, {-5, 0}}}, "-5,5 -5,3 -2,3 "},
      {"flattened aslant", Dots, {{0, 0}, {1, 1}, {3, 0}}, {{{3, 0}, {3, 3}}}, "0,0 1,1 3,0 "},
      {"lone line bends", Dots, {}, {{{-3, 0}, {-3, 2}}}, "-5,0 0,0 -3,2 "},
      {"lone line dropped on its end", Dots, {}, {{{-3, 0}, {0, 0}}}, "-5,0 0,0 "},
      {"split and dropped back", Grid, {a, b, c, d}, {{{-3.5, 3}, {-3.6, 3.2}}}, "-5,5 -5,3 -2,3 -2,5 "},
      {"dropped on its neighbour", Grid, {a, b, c, d}, {{c, d}}, "-5,5 -5,3 -2,5 "},
      {"far corner refuses", Grid, {a, b, c, d}, {{a, c}}, "-5,5 -5,3 -2,3 -2,5 "},
      {"split dropped on a corner", Grid, {a, b, c, d}, {{{-3.5, 3}, a}}, "-5,5 -5,3 -2,3 -2,5 "},
      {"triangle refuses", Grid, {a, b, c}, {{a, c}}, "-5,5 -5,3 -2,3 "},
      {"lone line opens into a triangle", Grid, {}, {{{-3, 0}, {-3, 2}}}, "-5,0 0,0 -3,2 "},
      {"lone line dropped back", Grid, {}, {{{-3, 0}, {-3, 0}}}, "-5,0 0,0 "},
  };
  for (const Case& test : cases) {
    GridLineEditor& board = open(test.kind);
    if (test.figure.empty()) board.MakeLine({-5, 0}, {0, 0});
    board.polygon(test.figure);
    for (const Drag& drag : test.drags) swipe(board, drag.from, drag.to);
    EXPECT_EQ(text(board.corners()), test.corners) << test.what;
    bool open = test.figure.empty() && (board.pooledLines.count() == 1 || test.kind == Dots);
    EXPECT_EQ(isClosed(board), !open) << test.what;
    frames(1);
    EXPECT_EQ(find("Board")->childCount(), board.pooledLines.count()) << test.what;
  }
  EXPECT_TRUE(errors.empty());
}

TEST_F(GridLineEditorTest, AChildGrabsTheCornerItAimsAt) {
  struct {
    BoardKind kind;
    Vec2 touch;
    bool grabs;
    const char* corners;  // after a drop at 3, -3
  } cases[] = {
      {Dots, {-4.7, 5.3}, false, "-5,5 -5,4 -4,4 -4,5 "},                                                   // beside both lines
      {Grid, {-4.7, 5.3}, false, "-5,5 -5,4 -4,4 -4,5 "}, {Dots, {-4.5, 5}, true, "3,-3 -5,4 -4,4 -4,5 "},  // two in reach: the first
      {Grid, {-4.5, 5}, true, "-5,5 -5,4 -4,4 3,-3 "},                                                      // the last
      {Dots, {-3.38, 5}, true, "-5,5 -5,4 -4,4 3,-3 "},                                                     // past the end of a line
      {Dots, {0, 0}, false, "-5,5 -5,4 -4,4 -4,5 "},
  };
  for (auto& test : cases) {
    GridLineEditor& board = open(test.kind);
    board.GRAB_VERTEX_DISTANCE = 0.6f;
    board.GetSqureLine(1, 1);
    board.LineInputBegin(test.touch);
    EXPECT_EQ(board.isLineDrag, test.grabs);
    board.LineInputEnd({3, -3});
    EXPECT_EQ(text(board.corners()), test.corners);
  }
}

TEST_F(GridLineEditorTest, TenThousandRandomDragsLeaveAClosedFigure) {
  for (BoardKind kind : {Dots, Grid}) {
    GridLineEditor& board = open(kind);
    board.GetSqureLine(3, 3);
    Random random(7);
    int most = 0;
    for (int i = 0; i < 5000; ++i) {
      Ref<Line> line = random.pick(board.pooledLines);
      Vec2 from = lerp(line->startPosition(), line->endPosition(), random.unit()), to(random.real(-6, 6), random.real(-6, 6));
      if (random.coin()) to = board.GetClosestVertexPosition(to);
      swipe(board, from, to);
      frames(1);
      List<Vec2> corners = board.corners();
      most = std::max(most, corners.count());
      ASSERT_GE(corners.count(), 3) << i;
      ASSERT_TRUE(isClosed(board)) << i << ": " << text(corners);
      for (int c = 0; c < corners.count(); ++c) {
        ASSERT_EQ(corners[c], Vec2(std::round(corners[c].x), std::round(corners[c].y))) << i << ": off the grid";
        ASSERT_EQ(corners.find(corners[c]), c) << i << ": two corners in one place";
      }
    }
    EXPECT_GT(most, 5);
  }
  EXPECT_TRUE(errors.empty());
}

TEST_F(GridLineEditorTest, ALessonsBoardDrawsFiguresAndTakesTouches) {
  WorldTest::open(R"xml(
    <object name="Bar" shown="false"><TestBar/><BoxCollider/><Line/></object>
    <object name="Lesson" shown="false">
      <LineLesson leftTopPos="LeftTop" rightBotPos="RightBottom" linePrefab="/Bar"/>
      <object name="LeftTop" at="-6,3"/><object name="RightBottom" at="6,-3"/>
    </object>
    <object name="Lines"/>)xml");
  SimpleLineDraw& board = *world().scene().child("Lesson")->get<SimpleLineDraw>();
  board.SetupGridInfo(3, 6);
  EXPECT_EQ(board.gridVerticesArray[1][2], Vec2(-2, 1));
  EXPECT_EQ(Vec2(board.GRID_WIDTH, board.GRID_HEIGHT), Vec2(4, 1));  // by the other count

  board.GetFigureLine({{0, 0}, {6, 3}});
  EXPECT_TRUE(board.pooledLines.empty());
  board.GetFigureLine({{0, 0}, {0, 3}, {6, 3}});
  EXPECT_EQ(text(board.corners()), "-6,3 -6,-3 6,-3 ");
  board.ResetLines();
  board.GetTriangleLine({{0, 0}, {3, 0}, {3, 6}});
  EXPECT_EQ(text(board.corners()), "-6,3 -6,-3 6,-3 ");
  EXPECT_EQ(board.pooledLines[2]->name(), "line_2");

  Ref<Line> fixed = board.MakeLineWithoutVP({0, 3}, {6, 3});
  board.LINE_DRAGGABLE = false;
  board.LineInputBegin({-6, 3});
  EXPECT_FALSE(board.isLineDrag);
  board.LINE_DRAGGABLE = true;
  board.LineInputBegin({-6, 3});
  EXPECT_TRUE(board.isLineDrag);
  board.LineInputDrag({0, 0});
  board.LineInputEnd({4.1, 2.8});
  EXPECT_EQ(text(board.corners()), "4,3 -6,-3 6,-3 ");
  board.ResetLines();
  EXPECT_TRUE(fixed);
}

TEST_F(GridLineEditorTest, AreaFollowsTheDrag) {
  GridLineEditor& board = open(Dots);
  board.GetSqureLine(2, 2);
  swipe(board, {-3, 3}, {-2, 3});
  EXPECT_EQ(board.GetRectangleArea(), 0);
  swipe(board, {-3, 5}, {-2, 5});
  EXPECT_EQ(board.GetRectangleArea(), 6);
  EXPECT_EQ(board.ANSWER_RECT_WIDTH, 3);
  swipe(board, {-2, 4}, {-2, 4});  // split and dropped back
  EXPECT_EQ(board.GetRectangleArea(), 6);

  // Fixed lines are only to be looked at, and in nobody's way.
  board.makeFixedLine(board.linePrefab, {-5, 3}, {5, 3}, 20);
  board.LineInputBegin({2, 3});
  EXPECT_FALSE(board.isLineDrag);
  swipe(board, {-3.5, 3}, {-3.5, 0});
  EXPECT_EQ(board.corners().count(), 5);
}
