// Lines, corners, the line pool, pieces on boards, and the grid's arithmetic.
#include "engine/physics/collider.h"
#include "engine/scene/test_world.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/dot_grid.h"
#include "lesson/pieces/line_factory.h"
#include "lesson/pieces/line_util.h"
#include "lesson/pieces/line_vertex.h"
#include "lesson/pieces/ring_board.h"
#include "lesson/pieces/simple_mesh_figure.h"
#include "lesson/pieces/simple_random.h"

namespace {
// Four by two cells of one unit, counted from its left top; the corners lie one unit farther out.
struct SquareBoard : GameBoard {
  SquareBoard() : GameBoard({.heedsCallers = true}) {}
  void SetUpGameBoard() override {
    DotGrid points, cells;
    points.layOut({-2, 1}, {2, -1}, 2, 4);
    cells.layOut({-1.5, 0.5}, {1.5, -0.5}, 1, 3);
    gridVerticesArray.layOut(points.gridVerticesArray);
    centerGridVerticesArray.layOut(cells.gridVerticesArray);
    setCorners({-3, 2}, {3, -2});
  }
};
COMPONENT(SquareBoard)
struct PegBoard : RingBoard {};
COMPONENT(PegBoard)
struct BoardPiece : VMObject {};
COMPONENT(BoardPiece)
}  // namespace

class PiecesTest : public WorldTest {
 protected:
  static constexpr const char* kBar = R"xml(<object name="Bar" shown="false"><TestBar/><BoxCollider/><Line/></object>)xml";
};

TEST_F(PiecesTest, ALineStretchesBetweenItsEnds) {
  open(kBar);
  Ref<Line> line = world().scene().child("Bar")->get<Line>();
  line->Initialise({0, 0}, {2, 0}, 0.05f, Colour::hex(0xFF0000));  // while hidden
  line->show();
  auto looks = [&] {
    SceneObject& o = line->object();
    return joined(o.position().x, ",", o.position().y, " ", std::lround(o.worldTurn()), " ", o.size.x, "x", o.size.y, " ", line->get<BoxCollider>()->size.x);
  };
  EXPECT_EQ(looks(), "1,0 0 2x0.1 3");
  line->setEnd({0, 3});
  EXPECT_EQ(looks(), "0,1.5 90 3x0.1 4");
  line->setWidth(0.25f);
  EXPECT_EQ(looks(), "0,1.5 90 3x0.5 4");
  line->setStart({0, 3});
  EXPECT_EQ(looks(), "0,3 90 0x0.5 1");  // keeps its turn
  line->SetSortOrder(7);
  EXPECT_EQ(line->GetSortOrder(), 7);
  EXPECT_EQ(line->lineColor(), Colour::hex(0xFF0000));
}

TEST_F(PiecesTest, ACornerMovesTheLineEndsThatMeetInIt) {
  open(std::string(kBar) + R"xml(<object name="Lines"><LineFactory linePrefab="/Bar" maxLines="3"/></object>)xml");
  frames(1);
  Ref<LineFactory> lines = find("Lines")->get<LineFactory>();
  EXPECT_TRUE(lines->GetActive().empty());
  Ref<Line> a = lines->GetLine({0, 0}, {1, 0}, 0.1f, {}), b = lines->GetLine({1, 1}, {0, 0}, 0.1f, {}), c = lines->GetLine({}, {2, 2}, 0.1f, {});
  LineVertex corner(0, {0, 0});
  EXPECT_TRUE(corner.PushLine(a, Line::START) && corner.PushLine(b, Line::END));
  EXPECT_FALSE(corner.PushLine(c, Line::START));
  corner.Grabbed();
  corner.UpdateVertexPosition({5, 5}, {2, 3});
  EXPECT_EQ(a->startPosition(), Vec2(5, 5));
  EXPECT_EQ(b->endPosition(), Vec2(5, 5));
  EXPECT_EQ(a->coordinateOnBoard, (GridIndex{2, 3}));
  EXPECT_EQ(b->coordinateOnBoard2, (GridIndex{2, 3}));
  corner.RollbackPosition();
  EXPECT_EQ(b->endPosition(), Vec2(0, 0));

  EXPECT_EQ(lines->GetActive().count(), 3);
  EXPECT_EQ(lines->GetLine({3, 3}, {4, 4}, 0.1f, {}), a);  // the pool begins anew
  EXPECT_EQ(a->startPosition(), Vec2(3, 3));
}

TEST_F(PiecesTest, APieceKnowsWhetherItLiesOnItsBoard) {
  open(std::string(kBar) + R"xml(<object name="Board" at="10,0" scale="0.5"><SquareBoard/></object><object name="Label"/>)xml");
  Ref<SceneObject> bar = world().scene().child("Bar");
  Ref<Line> piece = bar->get<Line>();
  EXPECT_FALSE(piece->IsPositionInBoard());
  piece->SetGameBoard(find("Board"));
  Ref<GameBoard> board = find("Board")->get<GameBoard>();
  const struct {
    Vec2 at;
    int boardType;
    bool inside;
  } cases[] = {{{-2, 1}, GameBoard::MSQUARE_4, true},   {{2, -1}, GameBoard::MSQUARE_1, true},     {{2.1, 0}, GameBoard::MSQUARE_1, false},
               {{0, 1.1}, GameBoard::MSQUARE_1, false}, {{3.1, 0}, GameBoard::MCIRCULAR_1, false}, {{3, -2}, GameBoard::MSQUARE_7, true}};
  for (auto& c : cases) {
    bar->moveTo(board->object().toWorld(c.at));
    board->mBoardType = c.boardType;
    EXPECT_EQ(piece->IsPositionInBoard(), c.inside) << c.at.x << "," << c.at.y << " " << c.boardType;
  }
  EXPECT_EQ(VMObject::GetVMObjectInArray({find("Label"), bar}), piece);
  EXPECT_FALSE(VMObject::GetVMObjectInArray({find("Label")}));
}

TEST_F(PiecesTest, DroppedPiecesSnapToTheNearestFreePlace) {
  open(R"xml(<object name="Board" at="5,5"><SquareBoard/></object><image name="Piece" picture="ball"><BoardPiece/></image>)xml");
  Ref<GameBoard> board = find("Board")->get<GameBoard>();
  Ref<SceneObject> piece = find("Piece");
  // Drops a copy and tells where it went: its row and column, its order and its place on the board.
  auto drop = [&](Vec2 at, int columns, int mode, int order = -1) -> std::string {
    Ref<VMObject> made = copyWith(piece->get<VMObject>());
    made->occupiableSpaceHor = columns;
    made->DRAGMODE = mode;
    made->moveTo(board->object().toWorld(at));
    board->DropObjectOnBoard(made, true, order);
    if (!made) return "gone";
    auto [row, column] = made->GetCoordinateOnBoard();
    return joined(row, ",", column, " ", made->GetSortOrder(), " ", made->object().at.x, ",", made->object().at.y);
  };
  EXPECT_EQ(drop({0.4, 0.1}, 1, VMObject::DRAGMODE_GRIDVERTICE), "1,2 94 0,0");
  EXPECT_EQ(drop({0.4, 0.1}, 1, VMObject::DRAGMODE_GRIDVERTICE), "1,3 96 1,0");        // the nearest is taken
  EXPECT_EQ(drop({-1.3, 0.5}, 2, VMObject::DRAGMODE_GRIDCENTER), "0,1 102 -0.5,0.5");  // two columns would leave the board
  EXPECT_EQ(drop({-1, 0.1}, 1, VMObject::DRAGMODE_GRIDCENTER, 7), "1,0 7 -1.5,-0.5");  // both cells of the upper row are taken
  EXPECT_EQ(drop({1, 0}, 1, VMObject::DRAGMODE_GRIDCENTER), "0,2 104 0.5,0.5");        // of four equally near cells the first
  EXPECT_EQ(drop({2.9, 1.9}, 1, VMObject::DRAGMODE_GRIDVERTICE), "gone");              // on the board, but out of reach
  EXPECT_EQ(drop({3.1, 0}, 1, VMObject::DRAGMODE_GRIDVERTICE), "gone");

  Ref<VMObject> first = board->droppedObjectsPool[0]->get<VMObject>();
  board->StartDrag(first);
  EXPECT_EQ(first->GetCoordinateOnBoard(), (GridIndex{-1, -1}));
  EXPECT_TRUE(board->CanOccupySpace(2, 1, 1, 1));
  board->DropObjectOnBoard(first);
  first->isQuestionObject = true;
  board->ClearObjects(true);
  EXPECT_EQ(board->droppedObjectsPool, List<Ref<SceneObject>>{first});
  EXPECT_TRUE(board->CanOccupySpace(2, 1, 1, 1));  // also under what stays
  board->isConstraintOnPostion = false;
  EXPECT_EQ(drop({0.4, 0.1}, 1, VMObject::DRAGMODE_GRIDVERTICE), "0,0 4 5.4,5.1");  // stays where it fell
  board->ResetGameBoard(false);
  EXPECT_FALSE(first);
}

TEST_F(PiecesTest, RingsOfPegsLieAroundTheMiddleOfARoundBoard) {
  open(R"xml(<object name="Board" at="2,0"><PegBoard circular="Spoke" txtPrefab="/Label" mBoardType="5"/>
      <object name="Spoke"><object at="0,1"/><object at="0,2"/><object at="0,3"/><object at="0,4"/></object></object>
    <label name="Label" shown="false"/><object name="Piece"><Image/><BoardPiece/></object>)xml");
  Ref<GameBoard> board = find("Board")->get<GameBoard>();
  auto at = [&](int ring, int spoke) {
    Vec2 p = board->gridVerticesArray[ring][spoke];
    return joined(std::lround(p.x * 100), ",", std::lround(p.y * 100));
  };
  EXPECT_EQ(at(3, 6) + " " + at(3, 12) + " " + at(0, 18), "-400,0 0,-400 100,0");
  EXPECT_NEAR(board->LEFTTOP.x, -4, 1e-4);
  EXPECT_NEAR(board->RIGHTBOT.y, -4, 1e-4);
  for (const char* label : {"12", "60", "9", "45", "6", "30", "3", "15"}) EXPECT_TRUE(find(label)) << label;
  EXPECT_NEAR(find("45")->position().x, 2 - 3.3, 1e-4);

  Ref<VMObject> piece = find("Piece")->get<VMObject>();
  piece->moveTo(board->object().toWorld(board->gridVerticesArray[2][3]));
  piece->DRAGMODE = VMObject::DRAGMODE_GRIDCENTER;  // there are no cells: it takes a peg
  board->DropObjectOnBoard(piece);
  EXPECT_EQ(piece->GetCoordinateOnBoard(), (GridIndex{2, 3}));
  EXPECT_EQ(piece->GetSortOrder(), 98);
  board->StartDrag(piece);
  piece->moveTo(board->object().toWorld(board->gridVerticesArray[3][6] - Vec2(0.3, 0)));  // a little beyond the outer pegs
  board->DropObjectOnBoard(piece);
  EXPECT_EQ(piece->GetCoordinateOnBoard(), (GridIndex{3, 6}));
  board->StartDrag(piece);
  piece->validOnCircularBoard = false;
  board->DropObjectOnBoard(piece);
  EXPECT_FALSE(piece);
}

TEST_F(PiecesTest, AFlatFigureFillsItsPoints) {
  open("");
  SimpleMeshFigure figure({{0, 2}, {3, 2}, {3, 0}}, Colour::hex(0xFF0000, 0.5), 4, SimpleMeshFigure::RECTANGLE);
  Ref<ShapeVisual> shape = find("MeshRect")->get<ShapeVisual>();
  EXPECT_EQ(shape->points[3], Vec2(0, 0));
  EXPECT_EQ(shape->order, 4);
  figure.UpdateVertices({{1, 1}, {2, 1}, {2, 0}});
  EXPECT_EQ(shape->points[3], Vec2(1, 0));
  EXPECT_FALSE(SimpleMeshFigure({{0, 2}, {3, 2}, {3, 0}}, {}, 4, 13).meshObject);
  EXPECT_FALSE(SimpleMeshFigure({{0, 2}, {3, 2}}, {}, 4, SimpleMeshFigure::TRIANGLE).meshObject);
}

TEST(DotGrid, LaysPointsOutAndMeasuresRectangles) {
  DotGrid grid;
  grid.layOut({-4.2, 3.5}, {4.2, -3.5}, 10, 12);
  EXPECT_EQ(grid.gridVerticesArray.count(), 11);
  EXPECT_EQ(grid.gridVerticesArray[0].count(), 13);
  EXPECT_EQ(grid.GetClosestVertexIndex({-2.15, 2.2}), (GridIndex{2, 3}));
  EXPECT_EQ(grid.GetClosestVertexIndex({30, 0}), (GridIndex{0, 0}));  // out of reach of all

  // Corners that were summed up differently are still corners of one side, also beside 0.
  for (int w = 1; w <= 12; ++w) {
    for (int h = 1; h <= 10; ++h) {
      Vec2 far = grid.LEFTTOP + Vec2(grid.GRID_WIDTH * w, -grid.GRID_HEIGHT * h), same = grid.gridVerticesArray[h][w];
      EXPECT_EQ(grid.rectangleArea({grid.LEFTTOP, {grid.LEFTTOP.x, far.y}, same, {far.x, grid.LEFTTOP.y}}), w * h);
      EXPECT_EQ(grid.ANSWER_RECT_WIDTH, w);
    }
  }
  List<Vec2> inside{{0, 0}, {0, 1}, {2, 1}, {2, 0}}, kite{{0, 0}, {1, 1}, {2, 0}, {1, -1}};
  EXPECT_TRUE(DotGrid::isRectangle(inside));
  EXPECT_EQ(grid.rectangleArea(inside), 0);
  EXPECT_FALSE(DotGrid::isRectangle(kite));
}

TEST(PieceHelpers, NearestCrossingAndDistinctNumbers) {
  EXPECT_EQ(VectorUtil::GetClosestPositionFromArrayPositions({{30, 0}, {40, 0}}, {0, 0}), Vec2(30, 0));
  EXPECT_EQ(VectorUtil::GetClosestPositionFromArrayPositions({{3, 0}, {-1, 0}, {1, 0}}, {0, 0}), Vec2(-1, 0));
  bool found;
  EXPECT_EQ(LineUtil::GetIntersectionPointCoordinates({0, 0}, {2, 2}, {0, 2}, {2, 0}, found), Vec2(1, 1));
  EXPECT_TRUE(found);
  EXPECT_EQ(LineUtil::GetIntersectionPointCoordinates({0, 1}, {2, 1}, {0, 2}, {2, 2}, found), Vec2(0, 0));
  EXPECT_FALSE(found);

  List<int> drawn = SimpleRandom::GetRandomList(0, 5, 5);
  std::sort(drawn.begin(), drawn.end());
  EXPECT_EQ(drawn, (List<int>{0, 1, 2, 3, 4}));
  EXPECT_TRUE(SimpleRandom::GetRandomList(0, 5, 0).empty());
  EXPECT_THROW(SimpleRandom::GetRandomList(5, 5, 0), Error);
  EXPECT_THROW(SimpleRandom::GetRandomList(0, 5, 6), Error);
  EXPECT_THROW(SimpleRandom::GetRandomArray(3, 6, 4), Error);
}
