// Cubes, dice, cards and dominoes in a child's hand: what a drag and a tap do, and that a board comes back as it was.
#include <gtest/gtest.h>

#include "engine/base/numbers.h"
#include "engine/play/play.h"
#include "engine/ui/style.h"
#include "lesson/pieces/game_board.h"
#include "lesson/pieces/solid.h"
#include "sandbox/boards/tray_piece.h"
#include "sandbox/hub/test_board.h"

namespace {
class TrayPieces : public testing::Test {
 protected:
  ~TrayPieces() override { EXPECT_EQ(play ? play->errors() : std::vector<std::string>(), std::vector<std::string>()); }

  void open(int VMIndex) {
    play = std::make_unique<Play>(PlayOptions{.board = VMIndex});
    play->open("vManipulation");
    play->seconds(0.5);
  }
  Ref<VMController> tool() { return findFirst<VMController>(); }
  Vec2 cell(int row, int column) {
    Ref<GameBoard> board = tool()->gameBoard->get<GameBoard>();
    return board->object().toWorld(board->centerGridVerticesArray[row][column]);
  }
  Vec2 inTray(const std::string& piece) { return find("Tray")->child(piece)->position(); }
  // By the middle of its ground.
  void put(const std::string& ofTray, Vec2 to) { play->dragFrom(inTray(ofTray), to); }
  void tap(Vec2 at) {
    play->tapAt(at);
    play->seconds(0.5);
  }
  VMSB saved() {
    VMSB board;
    board.ObjectDatas = tool()->GetVMObjectDatas();
    return board;
  }
  // In any order.
  std::vector<std::string> pieces() {
    std::vector<std::string> all;
    for (const VMSB::Piece& piece : saved().ObjectDatas) writeJson(all.emplace_back(), piece);
    std::ranges::sort(all);
    return all;
  }
  template <class Record>
  List<std::shared_ptr<Record>> records() {
    List<std::shared_ptr<Record>> all;
    for (const VMSB::Piece& piece : tool()->GetVMObjectDatas())
      if (auto own = std::dynamic_pointer_cast<Record>(piece)) all.push_back(own);
    return all;
  }
  // Clears the board and fills it again from its own text.
  void saveAndRestore() {
    std::string text = saved().text();
    auto before = pieces();
    tool()->ResetBtnClicked(false);
    EXPECT_TRUE(tool()->GetVMObjectDatas().empty());
    tool()->SetVMObjectsBySavedData(VMSB::read(text)->ObjectDatas, false, false);
    EXPECT_EQ(pieces(), before);
  }

  std::unique_ptr<Play> play;
};

// "Red2,3 Blue^Red": where the lowest stands, and who stands on whom.
std::string towers(const List<std::shared_ptr<VMSB::ObjCu>>& cubes) {
  std::string all;
  for (const auto& cube : cubes) {
    all += cube->PrefabType.substr(4);
    all += cube->UnderMeObjName.empty() ? joined(cube->GridX, ",", cube->GridY) : "^" + cube->UnderMeObjName.withoutNumber().substr(4);
    all += ' ';
  }
  return all;
}
}  // namespace

TEST_F(TrayPieces, CubesStandOnOneAnother) {
  open(1);
  auto shown = [&] { return towers(records<VMSB::ObjCu>()); };
  put("CubeRed", cell(4, 3));
  put("CubeYellow", cell(3, 3) - Vec2(0, 0.15));  // behind it, though it covers its top
  put("CubeBlue", cell(4, 3) + Vec2(0.2, 0.3));
  put("CubeGreen", cell(4, 3));  // dropped anywhere on a tower it comes to lie on top
  EXPECT_EQ(shown(), "Red4,3 Yellow3,3 Blue^Red_ Green^Blue_ ");

  Vec2 front = cell(4, 3) - Vec2(0, 0.25);  // of the lowest
  play->dragFrom(front + Vec2(0, 0.5), cell(1, 8));
  EXPECT_EQ(shown(), "Red4,3 Yellow3,3 Blue^Red_ Green^Blue_ ") << "the one in the middle can't be taken";
  play->dragFrom(front, front + cell(2, 8) - cell(4, 3));
  EXPECT_EQ(shown(), "Red2,8 Yellow3,3 Blue^Red_ Green^Blue_ ");
  saveAndRestore();
  VMSB tower = saved();
  tool()->SetVMObjectsBySavedData(tower.ObjectDatas, false, true);  // the example's pieces have the same names
  EXPECT_EQ(tool()->gameBoardForGrading->all<TrayPiece>().count(), 4);
  EXPECT_EQ(saved().text(), tower.text());

  put("CubeRed", cell(5, 0));
  EXPECT_NE(records<VMSB::ObjCu>().back()->Name, records<VMSB::ObjCu>().front()->Name);
  play->dragFrom(cell(2, 8) + Vec2(0, 1.2), cell(5, 5));
  EXPECT_EQ(shown(), "Red2,8 Yellow3,3 Blue^Red_ Green5,5 Red5,0 ");
  EXPECT_FALSE(tool()->CheckBoard(tower.ObjectDatas, tool()->GetVMObjectDatas()));
  play->dragFrom(cell(5, 5), cell(2, 8));
  EXPECT_TRUE(tool()->CheckBoard(tower.ObjectDatas, tool()->GetVMObjectDatas()));

  play->dragFrom(front + cell(2, 8) - cell(4, 3), {-6, -4.3});  // the tower off the board
  EXPECT_EQ(shown(), "Yellow3,3 Red5,0 ");
}

// Saved boards come from outside: what stands on itself, on nothing or beside the board is left out.
TEST_F(TrayPieces, OnlyWhatStandsIsRestored) {
  open(1);
  auto cube = [](int row, int column, const char* kind, const char* name, const char* under) {
    auto piece = record<VMSB::ObjCu>({row, column}, kind);
    piece->Name = MaybeText(name);
    if (*under) piece->UnderMeObjName = MaybeText(under);
    return piece;
  };
  // The one on top comes first.
  tool()->SetVMObjectsBySavedData(
      List<VMSB::Piece>{cube(-1, -1, "RectBlue", "c", "b"), cube(-1, -1, "CubeBlue", "b", "a"), cube(2, 2, "CubeRed", "a", ""),
                        cube(-1, -1, "CubeGreen", "d", "e"), cube(-1, -1, "CubeGreen", "e", "d"), cube(-1, -1, "CubeGreen", "f", "nobody"),
                        cube(2, 99, "CubeGreen", "g", ""), cube(0, 0, "Cube", "h", ""), record<VMSB::ObjCu>({0, 1}, "Plus")},
      false, false);
  List<std::string> kinds;
  for (const auto& piece : records<VMSB::ObjCu>()) kinds.push_back(piece->PrefabType);
  EXPECT_EQ(kinds, (List<std::string>{"CubeRed", "Plus", "CubeBlue", "RectBlue"}));
}

TEST_F(TrayPieces, ATapTurnsTheTraysDice) {
  open(2);
  auto taken = [&] {
    put("DiceBlue", cell(2, 2));
    std::array<int, 3> seen{records<VMSB::ObjDi>()[0]->CenterNum, records<VMSB::ObjDi>()[0]->RightNum, records<VMSB::ObjDi>()[0]->TopNum};
    tool()->ResetBtnClicked(false);
    return seen;
  };
  auto [top, right, front] = taken();
  Vec2 middle = inTray("DiceBlue");
  tap(middle + Vec2(0, 0.5));
  EXPECT_EQ(taken(), (std::array{top, front, 7 - right}));
  tap(middle + Vec2(0.5, -0.2));
  EXPECT_EQ(taken(), (std::array{right, front, top}));
  tap(middle + Vec2(-0.35, -0.25));
  EXPECT_EQ(taken(), (std::array{front, 7 - right, top}));

  // A finger that rests sees no second one, and one that comes back turns none.
  auto dice = [&] {
    int shown = 0;
    for (const Ref<SolidView>& die : tool()->object().all<SolidView>()) shown += die->object().isShown();
    return shown;
  };
  play->hold(middle);
  EXPECT_EQ(dice(), 4);
  play->hold(middle + Vec2(0.5, 0));
  EXPECT_EQ(dice(), 5);
  play->hold(middle);
  play->lift();
  EXPECT_EQ(taken(), (std::array{front, 7 - right, top}));

  auto body = [] { return find("cubePrefabWhite")->get<SolidView>()->solid.body; };
  const Colour white = body(), colours[] = {style::rods[1], style::rods[4], style::rods[8], white};
  for (Colour colour : colours) {
    tap(inTray("cubePrefabWhite"));
    EXPECT_EQ(body(), colour);
  }
  tap(inTray("cubePrefabWhite"));
  play->drag("Tray/dicenum5", "Tray/cubePrefabWhite");  // who means the whole die means its top
  put("cubePrefabWhite", cell(3, 3));
  EXPECT_EQ(body(), white) << "the tray offers a blank one again";
  put("dicenum2", cell(3, 3) + Vec2(0.35, -0.2));
  put("dicenum2", cell(1, 1));  // writes on nothing
  ASSERT_EQ(records<VMSB::ObjDi>().count(), 1);
  EXPECT_EQ(records<VMSB::ObjDi>()[0]->CenterNum, 5);
  EXPECT_EQ(records<VMSB::ObjDi>()[0]->RightNum, 2);
  EXPECT_EQ(records<VMSB::ObjDi>()[0]->TopNum, 0);
  put("DiceRed", cell(3, 3));
  saveAndRestore();
  tool()->SetVMObjectsBySavedData(List<VMSB::Piece>{record<VMSB::ObjDi>({0, 0}, "dicenum2")}, false, false);
  EXPECT_EQ(records<VMSB::ObjDi>().count(), 2);
  EXPECT_EQ(records<VMSB::ObjDi>()[1]->UnderMeObjName, records<VMSB::ObjDi>()[0]->Name);
}

TEST_F(TrayPieces, CardsChangeColourAndLieFaceDown) {
  open(3);
  put("Card7", cell(1, 1));
  put("Card000", cell(1, 2));
  put("CardHidden", cell(1, 3));
  put("Signs/Plus", cell(1, 4));
  for (int column : {1, 1, 3}) tap(cell(1, column));
  auto cards = records<VMSB::ObjDC>();
  ASSERT_EQ(cards.count(), 4);
  EXPECT_EQ(cards[0]->Number, 7);
  EXPECT_EQ(cards[0]->ColorIndex, 2);
  EXPECT_TRUE(cards[1]->Zero3);
  EXPECT_TRUE(cards[2]->IsHided);
  EXPECT_EQ(cards[2]->ColorIndex, 0);
  EXPECT_GE(cards[2]->Number, 1);
  EXPECT_EQ(cards[3]->SignType, "Plus");
  saveAndRestore();

  put("Card1", cell(0, 1));
  for (int i = 0; i < 3; ++i) play->tap("Deal");
  cards = records<VMSB::ObjDC>();
  ASSERT_EQ(cards.count(), 8);
  for (int i = 0; i < 3; ++i) {
    EXPECT_TRUE(cards[5 + i]->IsHided);
    EXPECT_EQ(cards[5 + i]->GridX, 0);
    EXPECT_EQ(cards[5 + i]->GridY, i ? i + 1 : 0) << "the first free cell";
  }
  play->tap("Flip");
  for (const auto& card : records<VMSB::ObjDC>()) EXPECT_FALSE(card->IsHided);
}

TEST_F(TrayPieces, TilesFillDominoesAndATapTurnsThem) {
  open(5);
  put("Tile3", inTray("Domino1"));  // its right half
  put("Domino1", cell(2, 4));
  put("Tile5", cell(2, 3));
  put("Tile6", cell(2, 3));  // filled by now: it lies down beside
  put("Signs/Plus", cell(5, 5));
  auto domino = [&] { return *records<VMSB::ObjDo>()[0]; };
  EXPECT_EQ(domino().NumLeft, 5);
  EXPECT_EQ(domino().NumRight, 3);
  EXPECT_EQ(records<VMSB::ObjDo>().count(), 3);
  for (float turn : {270, 180, 90, 0}) {
    EXPECT_NE(domino().RotateZ, turn);
    tap(cell(domino().GridX, domino().GridY));
    EXPECT_EQ(domino().RotateZ, turn);
    saveAndRestore();
  }
  // At the lower edge it can't stand in its own cell, but comes back there.
  put("Domino1", cell(5, 9));
  for (int row : {4, 5}) {
    tap(cell(records<VMSB::ObjDo>().back()->GridX, 9));
    EXPECT_EQ(records<VMSB::ObjDo>().back()->GridX, row);
  }
  EXPECT_EQ(records<VMSB::ObjDo>().back()->NumRight, 0) << "the numbers went with the first copy";
  put("Tile4", inTray("Domino1"));
  tap(inTray("Domino1"));  // empties it
  put("Tile4", inTray("Domino2"));
  tool()->ResetBtnClicked(false);  // as does the clear key
  put("Domino1", cell(0, 4));
  put("Domino2", cell(0, 9));
  ASSERT_EQ(records<VMSB::ObjDo>().count(), 2);
  for (const auto& domino : records<VMSB::ObjDo>()) EXPECT_EQ(domino->NumRight, 0);
}

// --- A board's own questions, answered by fingers ---

namespace {
struct Answering : TestBoard {
  using TestBoard::TestBoard;

  Vec2 cell(int row, int column) {
    Ref<GameBoard> board = shown()->gameBoard->get<GameBoard>();
    return board->object().toWorld(board->centerGridVerticesArray[row][column]);
  }
  void put(const std::string& kind, Vec2 to) {
    for (const Ref<TrayPiece>& piece : shown()->LeftBoard->all<TrayPiece>())
      if (piece->kind == kind) return play.dragFrom(piece->position(), to);
    ADD_FAILURE() << "no " << kind;
  }
  // Of a pair of kinds of pieces the one, or the other when the answer is to be wrong.
  static std::string colour(const std::string& kind, bool right) {
    if (right) return kind;
    return kind.ends_with("Red") ? "CubeBlue" : "CubeRed";
  }

  void lay(const VMSB::Pieces& expected, bool right) {
    Vec2 ground;  // of the last tower
    for (const VMSB::Piece& piece : expected) {
      if (piece->GridX >= 0) ground = cell(piece->GridX, piece->GridY);
      auto other = [&](int number, int most) { return right ? number : number % most + 1; };
      if (auto* cube = dynamic_cast<const VMSB::ObjCu*>(piece.get())) {
        if (!cube->PrefabType.starts_with("Rect")) put(colour(cube->PrefabType, right), ground);  // the tiles are there
      } else if (auto* die = dynamic_cast<const VMSB::ObjDi*>(piece.get())) {
        put(joined("dicenum", other(die->CenterNum, 6)), ground);  // anywhere on the die
      } else if (auto* card = dynamic_cast<const VMSB::ObjDC*>(piece.get())) {
        if (card->PrefabType == "Sign")
          put(right ? std::string(card->SignType) : "Plus", ground);
        else
          play.dragFrom(part(joined("Tray/Card", other(card->Number, 9)))->position(), ground);
      } else if (auto* rod = dynamic_cast<const VMSB::ObjNR*>(piece.get())) {
        const int length = toInt(rod->PrefabType.substr(3));
        if (rod->PrefabType == "Sign")
          put(right ? std::string(rod->SignType) : "Plus", ground);
        else  // by its middle onto the marked place, where it begins
          put(joined("Hor", other(length, 9)), cell(rod->GridX, rod->GridY - length + 1));
      } else if (auto* domino = dynamic_cast<const VMSB::ObjDo*>(piece.get())) {
        auto tile = [&](int number, Vec2 to) { play.dragFrom(part(joined("Tray/Tile", other(number, 9)))->position(), to); };
        tile(domino->NumLeft, domino->PrefabType == "Domino" ? cell(domino->GridX, domino->GridY - 1) : ground);
        if (domino->PrefabType == "Domino") tile(domino->NumRight, ground);
      }
    }
  }
};
}  // namespace

class TrayQuestions : public testing::TestWithParam<int> {};

TEST_P(TrayQuestions, AreAnsweredByFingers) {
  for (bool right : {false, true}) {
    Answering board(GetParam());
    int count = board.hub()->vmQuestions.total;
    EXPECT_GE(count, 5);
    for (int i = 0; i < count; ++i) {
      SCOPED_TRACE(board.hub()->vmQuestions.current()->ImageUrl);
      board.lay(board.expected(), right);
      EXPECT_EQ(board.next(), right ? 10 : 0);
      if (right || i == count - 1 || GetParam() == 1) continue;  // a wrong tower has to be taken down first
      board.back();
      board.lay(board.expected(), true);  // in place of what was wrong
      EXPECT_EQ(board.next(), 10);
    }
  }
}

INSTANTIATE_TEST_SUITE_P(All, TrayQuestions, testing::Range(1, 6));

// The app's own questions have nothing behind a tower, so that a cube let down from high above still comes to lie on it.
TEST(Cubes, StandBehindAnotherInATeachersQuestions) {
  for (bool ofTeacher : {false, true}) {
    Answering board(1);
    if (ofTeacher) VManipulationController::TeacherUserModel = UserModel{.Uid = 1, .UserType = 2};
    board.shown()->ResetBtnClicked(false);
    board.put("CubeRed", board.cell(4, 5));
    board.put("CubeBlue", board.cell(3, 5));
    auto behind = std::dynamic_pointer_cast<VMSB::ObjCu>(board.shown()->GetVMObjectDatas()[1]);
    EXPECT_EQ(behind->UnderMeObjName.empty(), ofTeacher);
    VManipulationController::TeacherUserModel.reset();
  }
}

TEST(Cubes, TakeThePlaceOfATileThatAChildHasLaid) {
  Answering board(1);
  for (int left = board.hub()->vmQuestions.total; left > 0; --left) {
    SCOPED_TRACE(board.hub()->vmQuestions.current()->ImageUrl);
    for (const VMSB::Piece& piece : board.expected())
      if (piece->GridX >= 0) board.put("RectRed", board.cell(piece->GridX, piece->GridY));
    board.lay(board.expected(), true);
    EXPECT_EQ(board.next(), 10);
  }
}
