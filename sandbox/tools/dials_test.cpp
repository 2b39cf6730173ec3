// The four boards whose hand is turned by a finger: the clock, the decimal dial, the kitchen scale and the dial for tenths.
#include <gtest/gtest.h>

#include "engine/play/play.h"
#include "lesson/pieces/dial_hand.h"
#include "sandbox/hub/v_manipulation_controller.h"
#include "sandbox/sets/board_questions.h"

using Hub = VManipulationController;

namespace {
enum Board { Clock = 12, Decimals = 13, Scale = 17, Tenths = 21 };

class DialsTest : public testing::Test {
 protected:
  DialsTest() : play({.language = "en"}) { play.open("Demo"); }
  ~DialsTest() override {
    EXPECT_EQ(play.errors(), std::vector<std::string>());
    Hub::prepared.reset();
  }

  Ref<Hub> hub() { return findFirst<Hub>(); }
  Ref<VMController> board() { return hub()->CurrentBoardController; }
  void settle() {
    play.until([this] { return !hub()->isBusy(); });
  }
  void enter(Hub::ManipulationModeEnum mode, Hub::Prepared with) {
    Hub::ManipulationMode = mode;
    Hub::prepared = std::move(with);
    changeScene("vManipulation");
    play.frames(2);
    settle();
  }
  void playFreely(int index, int kind) {
    enter(Hub::ManipulationModeEnum::Free, {.board = index});
    hub()->QuestionModeDropdown->choose(kind);
    play.frames(2);
  }
  // The board's own questions of one kind, as a child gets them.
  void solve(int index, int kind) {
    Hub::Prepared all{.questions = boardSet(index, {.Grade = "6", .Chapter = "4"}, "en")};
    std::erase_if(all.questions, [&](const TestModel& q) { return VMSB::read(q.Question)->SubType != kind; });
    for (int i = 0; i < all.questions.count(); ++i) all.questions[i].QuestionNumber = i + 1;
    all.questions.push_back(all.questions[0]);
    all.questions.back().QuestionNumber = all.questions.count();
    enter(Hub::ManipulationModeEnum::SolveQuestion, std::move(all));
  }
  VMSB::Piece answer() { return VMSB::read(hub()->vmQuestions.current()->Answer)->ObjectDatas[0]; }
  template <class Record>
  std::shared_ptr<Record> saved() {
    return std::dynamic_pointer_cast<Record>(board()->GetVMObjectDatas()[0]);
  }
  std::string text(const std::string& label) { return find("Play")->child(label + "/Text")->get<Worded>()->text; }
  // A finger takes the hand round, degrees clockwise.
  void turn(double by) {
    Ref<DialHand> hand = find("Play")->getInChildren<DialHand>();
    double from = hand->turned;
    auto place = [&](double degrees) { return hand->position() + turned({0, 1.2}, -degrees); };
    play.hold(place(from));
    for (int i = 1; i <= 40; ++i) {
      play.hold(place(from + by * i / 40));
      play.frames(1);
    }
    play.lift();
    play.frames(2);
  }
  void type(const std::string& keys) {
    for (char key : keys) play.tap(std::isdigit(key) ? joined("PadButton", key) : "PadButtonSign");
  }
  int scoreOf(int question) { return hub()->studyDataKit.GetOneStudyData(question)->Score; }
  // Next, Back, and Next again: the same mark.
  void expectRightTwice() {
    for (int i = 0; i < 2; ++i) {
      play.tap("Next");
      settle();
      EXPECT_EQ(scoreOf(1), 10) << (i ? "after Back" : "");
      play.tap("Back");
      settle();
    }
  }

  Play play;
};
}  // namespace

TEST_F(DialsTest, TheClockTurnsOverTwelveBothWays) {
  playFreely(Clock, 1);
  EXPECT_EQ(text("Texts/ClockFormula"), "") << "until the hand moves";
  turn(90);
  EXPECT_EQ(text("Texts/ClockFormula"), "12:15");
  turn(-120);
  EXPECT_EQ(text("Texts/ClockFormula"), "11:55");
  turn(60);
  EXPECT_EQ(text("Texts/ClockFormula"), "12:05");
  turn(-32);  // less than half a minute before twelve
  EXPECT_EQ(text("Texts/ClockFormula"), "12:00");

  // It points to the finger, wherever that took it, and reads the nearest minute.
  Vec2 middle = find("Play")->getInChildren<DialHand>()->position();
  play.dragFrom(middle + Vec2(0, 1.2), middle + turned({0, 2}, -56));
  EXPECT_EQ(text("Texts/ClockFormula"), "12:09");
  play.dragFrom(middle + turned({0, 1.2}, -70), middle + turned({0, 2}, -120));
  EXPECT_EQ(text("Texts/ClockFormula"), "12:20");

  hub()->QuestionModeDropdown->choose(3);
  EXPECT_EQ(text("Texts/ClockFormula"), "");
  turn(720);
  EXPECT_EQ(text("Texts/Formula1"), "12:00 + 2:00");
  turn(-900);
  EXPECT_EQ(text("Texts/Formula1"), "12:00 - 0:30");
  play.tap("Texts/Start");
  EXPECT_EQ(text("Texts/Formula1"), "11:30 + 0:00");
}

TEST_F(DialsTest, ATimeThatWasTurnedAndWrittenStaysRight) {
  solve(Clock, 3);
  auto wanted = std::dynamic_pointer_cast<VMSB::ObjCl>(answer());
  play.tap("Next");
  settle();
  EXPECT_EQ(scoreOf(1), 0);
  play.tap("Back");
  settle();
  turn(wanted->MinRotZAcc);
  type(wanted->Formula2);
  expectRightTwice();
}

// What a child wrote comes back, not what the clock shows.
TEST_F(DialsTest, AReadTimeIsTheChildsOwn) {
  solve(Clock, 0);
  turn(90);  // it can't be turned
  EXPECT_EQ(text("Texts/ClockFormula"), "");
  type("1:11");
  play.tap("Next");
  settle();
  EXPECT_EQ(scoreOf(1), 0);
  play.tap("Back");
  settle();
  EXPECT_EQ(text("Texts/ClockFormula"), "1:11");
  play.tap("PadButtonClear");
  type(std::dynamic_pointer_cast<VMSB::ObjCl>(answer())->ClockFormula);
  expectRightTwice();
}

TEST_F(DialsTest, OneTurnOfTheDecimalDialIsWhatTheSumSays) {
  enter(Hub::ManipulationModeEnum::MakeQuestion, {.questions = boardSet(Decimals, {.Grade = "6", .Chapter = "4"}, "en")});
  const struct {
    int kind;
    const char *first, *sign, *second;
    double turns;
    const char *circle, *middle;
  } rows[] = {
      {0, "", "", "", 0.25, "0.25", " = "},
      {0, "", "", "", -0.5, "-0.5", " = "},
      {1, "0.5", "Plus", "0.3", 0.8, "0.8", " = 0.5 + 0.3"},
      {2, "0.3", "Times", "4", 4, "1.2", " = 0.3 × 4.0"},
      {3, "1.2", "Divide", "0.3", 4, "1.2", " = 1.2 ÷ 0.3"},
  };
  for (auto& row : rows) {
    hub()->QuestionModeDropdown->choose(row.kind);
    board()->SetQuestionSubType(row.kind);
    play.seconds(0.3);
    if (row.kind) {
      type(row.first);
      play.tap(joined("PadButton", row.sign));
      type(row.second);
    }
    turn(360 * row.turns);
    EXPECT_EQ(text("Texts/CircleFormula"), row.circle);
    EXPECT_EQ(text("Texts/Formula (2)"), row.middle);
  }
  Ref<DialHand> hand = find("Play")->getInChildren<DialHand>();
  Ref<CircleTrail> trail = find("Play")->getInChildren<CircleTrail>();
  play.tapAt(hand->position() + Vec2(0, 1.2));  // taken, but not moved
  EXPECT_EQ(trail->FillAmountTotal, 0);
  turn(36);
  EXPECT_NEAR(trail->FillAmountTotal, 4.1, 0.01);

  play.tapAt(find("Formula (1)")->position());
  play.tap("PadButtonPlus");
  play.until([&] { return play.shows("alertObject"); });  // one sign too many
}

// Where nobody can write a question there is no box for one.
TEST_F(DialsTest, OnlyATeacherIsAskedForADecimalToShow) {
  playFreely(Decimals, 0);
  EXPECT_FALSE(find("Play")->child("Texts/Formula (1)")->isShown());
  enter(Hub::ManipulationModeEnum::MakeQuestion, {.questions = boardSet(Decimals, {.Grade = "4", .Chapter = "11"}, "en")});
  hub()->QuestionModeDropdown->choose(0);
  play.seconds(0.3);
  EXPECT_TRUE(find("Play")->child("Texts/Formula (1)")->isShown());
}

TEST_F(DialsTest, TheDecimalDialIsSolvedByTurningOrWriting) {
  solve(Decimals, 0);
  turn(std::dynamic_pointer_cast<VMSB::ObjDe>(answer())->HandRotZAccumulated - 36);
  play.tap("Next");
  settle();
  EXPECT_EQ(scoreOf(1), 0);
  play.tap("Back");
  settle();
  turn(36);
  expectRightTwice();

  solve(Decimals, 3);
  turn(360);  // lets the answer go
  play.tapAt(find("Formula (3)")->position());
  type(std::dynamic_pointer_cast<VMSB::ObjDe>(answer())->FormulaAns.substr(3));
  expectRightTwice();
}

TEST_F(DialsTest, TheScaleGoesRoundTwice) {
  playFreely(Scale, 1);
  turn(-60);
  EXPECT_EQ(text("Texts/One"), "0 g");
  turn(900);
  EXPECT_EQ(text("Texts/One"), "2000 g");
  turn(-537);  // three degrees beside the mark
  EXPECT_EQ(text("Texts/One"), "500 g");
  for (const char* thing : {"Apple", "Melon"}) play.dragFrom(find(thing)->position(), find("Pan")->position());
  play.dragFrom(find("Pear")->position(), {0, -4.5});  // beside it
  EXPECT_EQ(toJson(saved<VMSB::ObjWeight318>()->WeightItemNames), toJson(Values<std::string>(List<std::string>{"Apple", "Melon"})));
}

TEST_F(DialsTest, WeightsAreSolvedByTurningAndWriting) {
  for (int kind : {0, 1, 3}) {
    solve(Scale, kind);
    auto wanted = std::dynamic_pointer_cast<VMSB::ObjWeight318>(answer());
    if (kind) turn(wanted->ScalePinRotationZAccumulated - wanted->ScalePinRotationZBase);
    if (kind != 1) {
      play.tap("Boxes/Kilograms");
      type(wanted->TextContainer[wanted->TextContainer.count() - 2]);
      play.tap("Boxes/Grams");
      type(wanted->TextContainer.back());
    }
    expectRightTwice();
  }
}

TEST_F(DialsTest, TenthsAreReadAndTurnedTo) {
  for (int kind : {0, 1, 2, 3}) {
    solve(Tenths, kind);
    auto wanted = std::dynamic_pointer_cast<VMSB::ObjDecimal36B>(answer());
    kind ? turn(360 * std::stod(wanted->LeftDecimal)) : type(wanted->RightDecimal);
    expectRightTwice();
  }
  playFreely(Tenths, 1);
  turn(-108);
  EXPECT_EQ(text("Texts/LeftDecimal"), "-0.3");
}

// Marking: the example and the child's answer stand side by side, each with its own hand, and both as they were saved.
TEST_F(DialsTest, TheExampleKeepsItsOwnHand) {
  for (int index : {Clock, Decimals, Scale, Tenths}) {
    for (const TestModel& question : boardSet(index, {.Grade = "6", .Chapter = "4"}, "en")) {
      auto given = VMSB::read(question.Question), wanted = VMSB::read(question.Answer);
      enter(Hub::ManipulationModeEnum::Free, {.board = index});
      board()->gameBoardForGrading->show();
      play.frames(1);
      board()->SetQuestionSubType(given->SubType);
      board()->SetVMObjectsBySavedData(wanted->ObjectDatas, false, true);
      float example = board()->gameBoardForGrading->getInChildren<DialHand>()->turned;
      board()->SetVMObjectsBySavedData(wanted->ObjectDatas, false, false);
      std::string once = toJson(board()->GetVMObjectDatas());
      board()->SetVMObjectsBySavedData(VMSB::Pieces(board()->GetVMObjectDatas()), false, false);
      EXPECT_EQ(toJson(board()->GetVMObjectDatas()), once) << question.Answer;
      board()->SetVMObjectsBySavedData(given->ObjectDatas, true, false);
      EXPECT_EQ(board()->gameBoardForGrading->getInChildren<DialHand>()->turned, example);
    }
  }
}
