// What lies on every board, in a teacher's hand and in a child's.
#include "sandbox/boards/common_items.h"

#include "lesson/pieces/game_board.h"
#include "sandbox/hub/test_board.h"

namespace {
class CommonItemsTest : public testing::Test {
 protected:
  void open(const std::string& mode) {
    board = std::make_unique<TestBoard>(4, mode);
    board->shown()->ResetBtnClicked(false);
    board->tap("CommonPieces");
  }
  Vec2 cell(int row, int column) {
    Ref<GameBoard> play = board->shown()->gameBoard->get<GameBoard>();
    return play->object().toWorld(play->centerGridVerticesArray[row][column]);
  }
  void put(const std::string& ofTray, Vec2 to) { board->play.dragFrom(find(ofTray)->position(), to); }
  void tap(Vec2 at, int times = 1) {
    for (; times > 0; --times) {
      board->play.tapAt(at);
      board->play.seconds(0.5);
    }
  }
  // The only piece there.
  template <class Record>
  std::shared_ptr<Record> saved() {
    VMSB::Pieces all = board->shown()->GetVMObjectDatas();
    return all.count() == 1 ? std::dynamic_pointer_cast<Record>(all[0]) : nullptr;
  }

  std::unique_ptr<TestBoard> board;
};
}  // namespace

TEST_F(CommonItemsTest, NumbersGoIntoFractions) {
  open("free");
  put("Fraction", cell(4, 4));
  put("Number3", cell(4, 4));
  put("Number8", cell(5, 4));
  auto fraction = saved<VMSB::ObjFN>();
  ASSERT_TRUE(fraction);
  EXPECT_EQ(fraction->UpNum + "/" + fraction->DownNum, "3/8");
}

TEST_F(CommonItemsTest, ATapChangesWhatLiesThere) {
  open("make");
  Vec2 place = cell(4, 8);
  put("Shape", place);
  tap(place);
  ASSERT_TRUE(saved<VMSB::ObjFS>());
  EXPECT_EQ(saved<VMSB::ObjFS>()->SpriteIdx, 1);
  tap(place, 9);
  EXPECT_EQ(saved<VMSB::ObjFS>()->SpriteIdx, 0) << "the first follows the last";

  board->shown()->ResetBtnClicked(false);
  put("Answer", place);
  std::string ways;
  for (int i = 0; i < 6; ++i) {
    tap(place);
    ASSERT_TRUE(saved<VMSB::ObjAn>());
    ways += saved<VMSB::ObjAn>()->PrefabType + " ";
  }
  EXPECT_EQ(ways, "Up Right Down Left Big Center ");

  board->shown()->ResetBtnClicked(false);
  put("Text", place);
  Vec2 words = findFirst<VMQuestionText>()->position();
  for (const char* key : {"Editor/Sheet/Ok", "Editor/Sheet/Cancel"}) {
    tap(words);
    board->play.type("ab");
    board->tap(key);
  }
  ASSERT_TRUE(saved<VMSB::ObjQT>());
  EXPECT_EQ(saved<VMSB::ObjQT>()->Text, "ab");
}

// Words take as many rows as they need, upwards where the board ends below; those of the tray go with each copy.
TEST_F(CommonItemsTest, ASentenceFindsRoom) {
  open("make");
  const std::string sentence = "Anna has seven red balls and gives three of them to Tom.";
  auto write = [&](Vec2 at, const std::string& words) {
    tap(at);
    board->play.type(words);
    board->tap("Editor/Sheet/Ok");
  };
  put("Text", cell(9, 8));
  write(cell(9, 8), sentence);
  auto words = saved<VMSB::ObjQT>();
  ASSERT_TRUE(words);
  EXPECT_EQ(words->Text, sentence);
  EXPECT_LT(words->GridX, 9);
  const std::string before = board->saved();
  board->shown()->ResetBtnClicked(false);
  board->shown()->SetVMObjectsBySavedData(List<VMSB::Piece>{words}, true, false);
  EXPECT_EQ(board->saved(), before);

  board->shown()->ResetBtnClicked(false);
  write(board->play.placeOf("Panel/Text"), "Tom");
  board->play.dragFrom(board->play.placeOf("Panel/Text"), cell(2, 8));
  ASSERT_TRUE(saved<VMSB::ObjQT>());
  EXPECT_EQ(saved<VMSB::ObjQT>()->Text, "Tom");
}
