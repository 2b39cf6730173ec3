// Shapes on squared paper, pulled by fingers.
#include "sandbox/hub/test_board.h"

namespace {
struct Paper : TestBoard {
  using TestBoard::TestBoard;
  Vec2 at(Vec2 squares) { return part("Play/Paper")->toWorld(squares); }
  void pull(Vec2 from, Vec2 to) { play.dragFrom(at(from), at(to)); }
  Ref<SceneObject> shape(const std::string& name) { return part("Play/Paper/" + name); }
  void type(int line, const std::string& answer) {
    play.tap(joined("Play/Answers/", line, "/Box"));
    play.tap("Numbers/Clear");
    for (char sign : answer) play.tap(sign == '.' ? "Keys/Point" : joined("Numbers/", sign));
  }
  std::string saved() {
    VMSB board;
    board.ObjectDatas = shown()->GetVMObjectDatas();
    return board.text();
  }
};
}  // namespace

TEST(ShapesAndSolids, AreMeasured) {
  Paper board(10);
  for (int question = 1; question <= 4; ++question) {
    if (question == 1) {  // whatever a finger does to the net
      Ref<SceneObject> front = board.shape("SixSquaresParent/Front"), top = board.shape("SixSquaresParent/Top");
      Vec2 before = top->size;
      board.pull(front->at + Vec2(front->size.x - 0.1, 1), front->at + front->size + Vec2(1, 0));
      EXPECT_EQ(front->size.x, before.x + 1);
      EXPECT_EQ(top->size, before);
    }
    List<std::string> answers;
    for (const VMSB::Piece& piece : board.expected())
      if (auto* text = dynamic_cast<VMSB::ObjTxt*>(piece.get())) answers.push_back(text->Text);
    for (int i = 0; i < answers.count(); ++i) board.type(i + 1, answers[i]);
    if (question < 4) {  // behind the last one it asks whether all is done
      board.type(1, answers[1]);
      board.type(2, answers[0]);
      EXPECT_EQ(board.next(), 0) << question << ": each line has a name";
      board.back();
      board.type(1, answers[0]);
      board.type(2, answers[1]);
    }
    EXPECT_EQ(board.next(), 10) << question;
    if (question == 4) break;
    board.back();
    EXPECT_EQ(board.next(), 10) << question;
  }
}

TEST(ShapesAndSolids, KeysWriteInTheBoxThatWasTapped) {
  Paper board(10);
  Ref<SceneObject> box = board.part("Play/Answers/2/Box");
  board.play.tap("Numbers/4");
  EXPECT_EQ(board.words("Play/Answers/1/Box") + board.words("Play/Answers/2/Box"), "");
  board.play.seconds(2);  // they have asked for a tap
  board.type(2, "4");
  board.play.seconds(0.2);
  EXPECT_EQ(board.words("Play/Answers/2/Box"), "4");
  EXPECT_NEAR(box->scale.x, 1.2, 0.01);
  board.play.tap("Play/Answers/1/Box");
  board.play.seconds(0.3);
  EXPECT_NEAR(box->scale.x, 1, 0.01);
}

// Of the lines only those of the example are looked for.
TEST(ShapesAndSolids, AnExampleMayLeaveLinesOut) {
  Paper board(10);
  auto lines = [](std::initializer_list<const char*> texts) {
    VMSB::Pieces all = List<VMSB::Piece>{record<VMSB::ObjRe>()};
    for (const char* text : texts) {
      auto line = record<VMSB::ObjTxt>();
      line->Text = text;
      all.push_back(line);
    }
    return all;
  };
  const VMSB::Pieces own = lines({"4", "", "3"});
  for (const VMSB::Pieces& wanted : {lines({}), lines({"4"}), lines({"4.0", "", "3"})}) EXPECT_TRUE(board.shown()->CheckBoard(wanted, own));
  for (const VMSB::Pieces& wanted : {lines({"3"}), lines({"4", "3"}), lines({"4", "", "3", "2"})}) EXPECT_FALSE(board.shown()->CheckBoard(wanted, own));
}

TEST(ShapesAndSolids, TheRestFollowsAShape) {
  Paper board(10, "free");
  board.shown()->SetQuestionSubType(2);
  Ref<SceneObject> bottom = board.shape("TwoSquaresParent/Bottom"), right = board.shape("TwoSquaresParent/Right");
  Vec2 middle = bottom->at + Vec2(1, 1), corner = bottom->at;
  board.pull(middle + Vec2(0.8, 0), middle + Vec2(2.9, 0));  // by its right edge
  board.pull(corner + Vec2(2, 1.9), corner + Vec2(2, 3.1));  // by its upper one
  EXPECT_EQ(bottom->size, Vec2(4, 3));
  EXPECT_EQ(right->size.x, 3);
  EXPECT_EQ(board.words("Play/Answers/1"), "4cm × 3cm = ");
  board.pull(bottom->at + Vec2(2, 1.5), {3, 5.6});  // by its middle
  EXPECT_EQ(bottom->at, Vec2(1, 4));
  EXPECT_EQ(bottom->size, Vec2(4, 3));

  board.shown()->SetQuestionSubType(8);
  Ref<SceneObject> circle = board.shape("CylinderExplodedShapesParent/Bottom"), side = board.shape("CylinderExplodedShapesParent/Side");
  EXPECT_EQ(board.words("Play/Answers/1"), "1cm × 1cm × 3.14cm = ");
  board.pull(circle->at + Vec2(1.9, 1), circle->at + Vec2(3, 1));
  EXPECT_EQ(circle->size, Vec2(3, 3));
  EXPECT_NEAR(side->size.x, 9.42, 0.01);
  EXPECT_EQ(board.words("Play/Answers/1"), "1.5cm × 1.5cm × 3.14cm = ");
}

TEST(ShapesAndSolids, TheUppermostShapeIsTaken) {
  Paper board(10);
  Ref<SceneObject> upper = board.shape("SixSquaresParent/Top"), lower = board.shape("SixSquaresParent/Bottom");
  const Vec2 under = lower->at, middle = under + lower->size / 2;
  board.pull(upper->at + upper->size / 2, middle);
  EXPECT_EQ(upper->at, under);
  board.pull(middle, middle + Vec2(3, 1));
  EXPECT_EQ(lower->at, under);
  EXPECT_EQ(upper->at, under + Vec2(3, 1));
}

TEST(ShapesAndSolids, EveryKindComesBackAsItWas) {
  Paper board(10, "make");
  for (int kind = 0; kind < 9; ++kind) {
    board.hub()->ResetBtnClicked(), board.settle();
    board.shown()->SetQuestionSubType(kind);
    if (kind < 2) {  // the front: the box and its net grow with it
      Ref<SceneObject> front = board.shape("SixSquaresParent/Front"), top = board.shape("SixSquaresParent/Top");
      board.pull(front->at + Vec2(1.9, 1), front->at + Vec2(3, 1));
      EXPECT_EQ(top->size, Vec2(3, 2));
      board.pull(top->at + Vec2(1.5, 1.9), top->at + Vec2(1.5, 1));
      EXPECT_EQ(top->size, Vec2(3, 1));
    }
    board.type(1, "3.5");
    board.type(2, "12");
    std::string before = board.saved();
    // The key empties what was written about boxes and nets. A new question begins without any answers.
    board.hub()->ResetBtnClicked(), board.settle();
    const bool stays = kind == 4 || kind == 5 || kind > 6;
    EXPECT_EQ(board.words("Play/Answers/1/Box"), stays ? "3.5" : "") << kind;
    board.hub()->SetVMBoard(10);
    board.shown()->SetQuestionSubType(kind);
    EXPECT_NE(board.saved(), before);
    EXPECT_EQ(board.words("Play/Answers/1/Box"), "");
    board.shown()->SetVMObjectsBySavedData(VMSB::read(before)->ObjectDatas, true, false);
    EXPECT_EQ(board.saved(), before) << kind;
  }
}

// At the paper's edge, too, the squares stand in the ratio that was typed.
TEST(Proportion, BothHaveWholeSquares) {
  Paper board(15, "free");
  board.shown()->SetQuestionSubType(3);
  const struct {
    const char *first, *second;
    Vec2 to;  // a finger pulls the first one's corner there
    const char* answer;
  } cases[] = {{"1", "9", {9, 9}, "4 : 36"}, {"2", "3", {4.1, 6.1}, "2 : 3"}, {"7", "9", {9, 6}, "7 : 9"}, {"9", "1", {4, 7}, "18 : 2"}};
  for (auto& c : cases) {
    for (auto [box, number] : {std::pair("Question/1", c.first), {"Question/2", c.second}}) board.tap(box), board.tap(joined("Numbers/", number));
    board.pull(board.shape("LeftHandle")->at, c.to);
    EXPECT_EQ(board.words("Play/Answer"), c.answer) << c.first << " : " << c.second;
  }
}

TEST(Proportion, TheOtherRectangleFollowsInItsRatio) {
  Paper board(15, "free");
  auto corner = [&](const char* handle) { return board.shape(handle)->at; };
  board.shown()->SetQuestionSubType(3);  // 2 : 3
  board.pull(corner("LeftHandle"), {5.1, 7.2});
  Ref<SceneObject> top = board.shape("VerticalSquares/Top"), bottom = board.shape("VerticalSquares/Bottom");
  EXPECT_EQ(bottom->size, Vec2(6, 2));
  EXPECT_EQ(board.words("Play/Answer"), "8 : 12");
  board.pull(corner("RightHandle"), {7, 2});
  EXPECT_EQ(top->size, Vec2(4, 3));
  board.tap("Question/1");
  board.tap("Numbers/1");
  EXPECT_EQ(bottom->size, Vec2(6, 3)) << "what is typed counts when one is pulled";
  board.tap("Numbers/0");  // no ratio: the other one stays
  board.pull(corner("LeftHandle"), {3, 6});
  EXPECT_EQ(bottom->size, Vec2(6, 3));
  EXPECT_EQ(board.words("Play/Answer"), "2 : 18");
  board.shown()->SetQuestionSubType(2);
  board.pull(corner("LeftHandle"), {4, 2});
  board.pull(corner("RightHandle"), {5, 2});
  EXPECT_EQ(board.words("Play/Answer"), " = 0.75 = 75%");
}
