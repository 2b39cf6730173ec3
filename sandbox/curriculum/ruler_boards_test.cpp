// Balls, lengths and ranges, by fingers: wrong and right answers, also after going back.
#include "app/behaviours/simple_data_container.h"
#include "engine/base/numbers.h"
#include "sandbox/hub/test_board.h"

namespace {
constexpr const char* kColours[] = {"Red", "Yellow", "Green", "Blue", "Purple"};

struct Balls : TestBoard {
  using TestBoard::TestBoard;
  void type(int colour, const std::string& digits) {
    play.tap(joined("Play/Table/", kColours[colour], "/Box"));
    play.tap("Numbers/Clear");
    for (char digit : digits) play.tap(joined("Numbers/", digit));
  }
  Vec2 source(int colour) { return play.placeOf(joined("Play/Table/", kColours[colour], "/Ball")); }
  Vec2 mat(double x, double y) { return part("Play/Mat")->toWorld({x, y}); }
  int count() {
    int balls = 0;
    for (const VMSB::Piece& piece : shown()->GetVMObjectDatas()) balls += dynamic_cast<VMSB::ObjGraph211&>(*piece).NumText.empty();
    return balls;
  }
};

struct Lengths : TestBoard {
  using TestBoard::TestBoard;
  void type(const std::string& answer) {
    play.tap("Numbers/Clear");
    for (std::size_t i = 0; i < answer.size(); ++i) {
      if (answer[i] == 'm') play.tap("WriteM");
      if (answer[i] == 'c') play.tap("WriteCm"), ++i;
      if (std::isdigit(answer[i])) play.tap(joined("Numbers/", answer[i]));
    }
  }
  std::string answer() { return dynamic_cast<VMSB::ObjLength29&>(*expected()[0]).AnswerFormulaText; }
  void pull(double metres) { play.dragFrom(part("Play/Pin")->position() + Vec2(0, 0.5), part("Play/Left")->position() + Vec2(metres * 1.1 * 1.4, 0.3)); }
};

struct Ranges : TestBoard {
  using TestBoard::TestBoard;
  VMSB::ObjRange511::Item item(int number) { return dynamic_cast<VMSB::ObjRange511&>(*expected()[0]).Items[number]; }
  Vec2 placeOf(const VMSB::ObjRange511::Item& item) { return part("Play/Items")->toWorld(item.ItemLocalPos); }
  int laid() { return part("Play/Items")->childCount(); }
  // The tray's, by its kind.
  Ref<SceneObject> inTray(int kind) {
    for (const Ref<SimpleDataContainer>& one : part("Trays")->all<SimpleDataContainer>())
      if (one->Value == kind) return one;
    return {};
  }
  void lay(const VMSB::ObjRange511::Item& item) { play.dragFrom(inTray(item.ItemIndex)->position(), placeOf(item)); }
};
}  // namespace

TEST(BallGraph, BallsAreCounted) {
  Balls board(18);
  VMSB::Pieces wanted = board.expected();
  for (int colour = 0; colour < 5; ++colour) board.type(colour, dynamic_cast<VMSB::ObjGraph211&>(*wanted[colour]).NumText);
  board.type(2, "19");
  EXPECT_EQ(board.next(), 0);
  board.back();
  board.type(2, dynamic_cast<VMSB::ObjGraph211&>(*wanted[2]).NumText);
  EXPECT_EQ(board.next(), 10);
  board.back();
  EXPECT_EQ(board.next(), 10);
}

TEST(BallGraph, AsManyBallsAreLaidAsTheTableTells) {
  Balls board(18);
  board.next();
  std::array<int, 5> wanted{};
  for (const VMSB::Piece& piece : board.expected()) {
    auto& one = dynamic_cast<VMSB::ObjGraph211&>(*piece);
    wanted[static_cast<std::size_t>(one.ColorType)] += one.NumText.empty();
  }
  int laid = 0;
  for (int colour = 0; colour < 5; ++colour)
    for (int i = 0; i < wanted[static_cast<std::size_t>(colour)]; ++i, ++laid)
      board.play.dragFrom(board.source(colour), board.mat(laid % 7 * 1.4 - 4.5, laid / 7 * 1.2 - 0.7)), board.play.seconds(1);
  EXPECT_EQ(board.count(), laid);
  board.play.dragFrom(board.source(0), board.mat(5.3, 0.9));  // one too many
  board.play.seconds(1);
  EXPECT_EQ(board.next(), 0);
  board.back();
  board.play.dragFrom(board.mat(5.3, 0.9), board.mat(4.9, 0.2));  // moving one leaves none behind
  board.play.seconds(1);
  EXPECT_EQ(board.count(), laid + 1);
  board.play.dragFrom(board.mat(4.9, 0.2), board.source(3));  // back to the table
  board.play.seconds(1);
  EXPECT_EQ(board.count(), laid);
  EXPECT_EQ(board.next(), 10);
  board.back();
  EXPECT_EQ(board.next(), 10);
}

TEST(AnswerExample, TakesThePlaceOfTheLastOne) {
  for (int index : {18, 20}) {
    TestBoard board(index, "marking");
    board.hub()->MarkButtonClicked(10);
    board.settle();
    board.tap("alertObject/Ok");
    auto count = [&] { return board.part("Example")->all<Component>().count(); };
    int before = count();
    board.shown()->SetVMObjectsBySavedData(board.expected(), false, true);
    EXPECT_EQ(count(), before) << index;
  }
}

TEST(Lengths, TheSnailGoesOnFromWhereTheQuestionBegan) {
  Lengths board(19);
  board.type(board.answer());
  EXPECT_EQ(board.words("Play/Answer"), board.answer());
  EXPECT_EQ(board.next(), 10);
  board.next();
  // The third: so many centimetres on.
  std::string start = board.words("Play/Length");
  int from = toInt(start.substr(0, start.find(' '))), to = toInt(board.answer().substr(0, board.answer().find(' ')));
  EXPECT_EQ(board.words("Play/Sum"), joined(from, " cm + 0 cm"));
  board.pull(to / 100.0);
  EXPECT_EQ(board.words("Play/Sum"), joined(from, " cm + ", to - from, " cm"));
  board.type("12 cm");
  EXPECT_EQ(board.next(), 0);
  board.back();
  EXPECT_EQ(board.words("Play/Sum"), joined(from, " cm + ", to - from, " cm"));
  EXPECT_EQ(board.words("Play/Length"), joined(to, " cm"));
  board.type(board.answer());
  EXPECT_EQ(board.next(), 10);
  board.back();
  EXPECT_EQ(board.next(), 10);
}

TEST(Lengths, ATouchLeavesTheSnailAndATeacherSetsEachCentimetre) {
  {
    Lengths board(19);
    const std::string asked = board.words("Play/Length");
    board.play.drag("Play/Pin", "Play/Pin");
    EXPECT_EQ(board.words("Play/Length"), asked);
  }
  Lengths board(19, "make");
  board.hub()->ChooseQuestionKind(2);
  for (int cm : {123, 587}) {
    board.pull(cm / 100.0);
    EXPECT_EQ(board.words("Play/Sum"), joined(cm, " cm + 0 cm"));
  }
  board.tap("Top/Clear");
  EXPECT_EQ(board.words("Play/Sum"), "") << "until the snail moves";
}

TEST(Lengths, ThePinStaysOnTheRuler) {
  Lengths board(19, "free");
  EXPECT_EQ(board.words("Play/Length"), "0 cm");
  board.pull(20);
  EXPECT_EQ(board.words("Play/Length"), "1000 cm");
  board.tap("Keys/M");
  EXPECT_EQ(board.words("Play/Length"), "10 m 0 cm");
  board.tap("Top/Clear");
  EXPECT_EQ(board.words("Play/Length"), "0 m 0 cm");
}

TEST(Ranges, EachBoundNeedsItsItem) {
  Ranges board(20);
  for (int question = 1; question <= 3; ++question) {  // arrows, signs, words
    int given = board.laid();
    board.lay(board.item(2));
    EXPECT_EQ(board.next(), 0) << question;
    board.back();
    board.lay(board.item(3));
    EXPECT_EQ(board.laid(), given + 2);
    EXPECT_EQ(board.next(), 10) << question;
    board.back();
    // What was laid can be taken away again, the question's own can't.
    board.play.dragFrom(board.placeOf(board.item(0)), {-8, 3.3});
    board.play.dragFrom(board.placeOf(board.item(3)), {-8, 3.3});
    EXPECT_EQ(board.laid(), given + 1) << question;
    board.lay(board.item(3));
    EXPECT_EQ(board.next(), 10) << question;
  }
}

TEST(Ranges, AnArrowTakesTheWrongOnesPlace) {
  Ranges board(20);
  const int given = board.laid();
  for (int number : {2, 3}) {
    VMSB::ObjRange511::Item wrong = board.item(number);
    wrong.ItemIndex ^= 2;  // with the other dot
    board.lay(wrong);
    board.lay(board.item(number));
  }
  EXPECT_EQ(board.laid(), given + 2);
  EXPECT_EQ(board.next(), 10);
}

TEST(Ranges, ArrowsAreAskedForAtNumbersOfTheLine) {
  Ranges board(20, "make");
  board.shown()->SetQuestionSubType(0);
  board.edit("Play/Number2", "2721");
  EXPECT_EQ(board.words("Play/Number2"), "2721") << "signs can tell any range";
  board.shown()->SetQuestionSubType(2);
  EXPECT_EQ(board.words("Play/Number2"), "35");
  board.edit("Play/Number1", "87");
  EXPECT_EQ(board.words("Play/Number1"), "35");
}

TEST(Ranges, WhatMissesItsPlaceGoes) {
  Ranges board(20, "free");
  board.play.dragFrom(board.inTray(8)->position(), {0, 0.4});
  EXPECT_EQ(board.laid(), 0);
  board.play.dragFrom(board.inTray(8)->position(), board.part("Play/SlotSign1")->position());
  board.play.dragFrom(board.inTray(9)->position(), board.part("Play/SlotSign1")->position());  // takes its place
  EXPECT_EQ(board.laid(), 1);
  board.tap("Top/Clear");
  EXPECT_EQ(board.laid(), 0);
  EXPECT_EQ(board.words("Play/Number1"), "8");
}
