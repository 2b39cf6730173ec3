// The boards that are one record each, played with fingers: every question of their sets can be solved, is wrong without an answer, and is
// still right after a look back.
#include "engine/base/numbers.h"
#include "engine/base/random.h"
#include "engine/base/utf8.h"
#include "lesson/pieces/solid.h"
#include "sandbox/curriculum/cuboid_nets.h"
#include "sandbox/hub/test_board.h"

namespace {
enum { Beakers = 22, Circles, Averages, DecimalAreas, Nets, FormulaRows, Rounding };

struct PlaySheet : TestBoard {
  using TestBoard::TestBoard;

  // Its record, as it would be saved now.
  template <class Record>
  std::shared_ptr<Record> now() {
    return std::dynamic_pointer_cast<Record>(shown()->GetVMObjectDatas()[0]);
  }
  Vec2 at(const std::string& name, Vec2 own = {}) { return find(name)->toWorld(own); }
  void type(const std::string& keys, const std::string& text) {
    const std::map<std::string, std::string> names{{"(", "Open"}, {")", "Close"}, {"÷", "Divide"}, {"×", "Times"}, {"−", "Minus"}, {"+", "Plus"}};
    for (char32_t c : characters(text)) {
      std::string sign = utf8(std::u32string(1, c));
      play.tap(keys + (names.contains(sign) ? names.at(sign) : sign));
    }
  }
  // Turns the box until a side is in front, and tells where it is then.
  Vec2 turnTo(int side) {
    Ref<SolidView> box = findFirst<SolidView>();
    Vec2 middle = box->position();
    Vec3 out = box->pose * box->solid.faces[side].out();
    play.dragFrom(middle, middle - Vec2(std::atan2(out.x, out.z) / kDegree / 100, 0));
    out = box->pose * box->solid.faces[side].out();
    play.dragFrom(middle, middle - Vec2(0, std::atan2(out.y, out.z) / kDegree / 100));
    return box->object().toWorld((box->pose * box->solid.faces[side].middle).flat());
  }

  // What a child does that knows the answer.
  void solve(const VMSB::Obj& example) {
    if (auto* beaker = dynamic_cast<const VMSB::ObjCapacity317*>(&example)) {
      if (!beaker->OneAnswerText2.empty()) {
        type("Digits/PadButton", beaker->OneAnswerText);
        play.tap("Millilitres");
        type("Digits/PadButton", beaker->OneAnswerText2);
      } else if (!beaker->TwoAnswerText.empty()) {
        type("Digits/PadButton", beaker->TwoAnswerText);
      } else {
        Vec2 size = find("Beaker")->size;
        play.dragFrom(at("Beaker"), at("Beaker", {0, (-0.45 + 0.82 * beaker->OneBeakerFill) * size.y}));
      }
    } else if (auto* circle = dynamic_cast<const VMSB::ObjCircle314*>(&example)) {
      if (circle->AnswerText.empty())
        play.dragFrom(at("Circle", {find("Circle")->size.x / 2, 0}), at("Circle", {0, circle->OneCircleSize.x / 2}));
      else
        type("Digits/PadButton", circle->AnswerText);
    } else if (auto* bars = dynamic_cast<const VMSB::ObjAverage519*>(&example)) {
      play.dragFrom(at("Chart", {300, -240}), at("Chart", {300, -240 + 30.0 * bars->Average}));
    } else if (auto* area = dynamic_cast<const VMSB::ObjDecimal517*>(&example)) {
      play.dragFrom(at("Grid", {-550, 246}), at("Grid", {-550 + area->VerticalLineX + 8, 246}));
      play.dragFrom(at("Grid", {600, -210}), at("Grid", {600, -210 + area->HorizontalLineY + 8}));
    } else if (auto* box = dynamic_cast<const VMSB::ObjCuboid518*>(&example); box && shown()->GetQuestionSubType() == 0) {
      for (int side : {4, 1, 0, 5, 2, 3}) play.dragFrom(play.placeOf(joined("Blocks/", side + 1)), at("Blocks", box->BlockDatas[side].LocalPos));
    } else if (box) {
      for (int side = 0; side < 6; ++side) {
        std::string block = joined("Blocks/", side + 1);
        if (box->BlockDatas[side].Active || !play.shows(block)) continue;
        Vec2 to = turnTo(side);
        play.dragFrom(play.placeOf(block), to);
        EXPECT_FALSE(play.shows(block)) << "side " << side;
      }
    } else if (auto* rows = dynamic_cast<const VMSB::ObjArithmetic51*>(&example)) {
      for (int i = 0; i < 3; ++i) {
        if (rows->FormulaTexts[i].empty()) continue;
        play.tap(joined("Rows/", std::string(1, static_cast<char>('A' + i)), "/Frame"));
        type("AnswerPad/", rows->FormulaTexts[i]);
      }
    } else if (auto* digits = dynamic_cast<const VMSB::ObjApproximation512*>(&example)) {
      auto given = now<VMSB::ObjApproximation512>();
      int first = 0;
      while (given->AllNumberStrings[first] == digits->AllNumberStrings[first]) ++first;
      play.drag(digits->AllNumberStrings[first] == "0" ? "Zero" : "Raise", joined("Numbers/", first + 1));
    }
  }

  void pour(const std::string& from, const std::string& to, double seconds) {
    play.hold(at(from));
    play.hold(at(to));
    play.seconds(seconds);
    play.lift();
  }
};
class EverySheet : public testing::TestWithParam<int> {};
}  // namespace

TEST_P(EverySheet, IsSolvedWithFingers) {
  PlaySheet board(GetParam());
  const int questions = board.hub()->vmQuestions.total;
  ASSERT_GE(questions, 5);
  for (int number = 1; number < questions; ++number) {
    SCOPED_TRACE(joined("question ", number, ": ", board.hub()->vmQuestions.current()->ImageUrl));
    EXPECT_EQ(board.next(), 0) << "without an answer";
    board.back();
    board.solve(*board.expected()[0]);
    std::string answer = board.saved();
    EXPECT_EQ(board.next(), 10) << answer;
    board.back();
    EXPECT_EQ(board.saved(), answer);
    EXPECT_EQ(board.next(), 10) << "after a look back";
  }
  EXPECT_EQ(board.next(), 0);
}
INSTANTIATE_TEST_SUITE_P(All, EverySheet, testing::Range<int>(Beakers, Rounding + 1));

TEST(Sheets, PouringChangesTheSecondBeaker) {
  PlaySheet board(Beakers, "free");
  board.shown()->SetQuestionSubType(2);
  auto pour = [&](const char* from, const char* to, double seconds) {
    Vec2 home = board.at(from);
    board.pour(from, to, seconds);
    EXPECT_EQ(board.at(from), home);
    return *board.now<VMSB::ObjCapacity317>();
  };
  auto saved = pour("First", "Second", 1);
  EXPECT_NEAR(saved.SecondBeakerFill, 0.4, 0.01);
  EXPECT_EQ(saved.TwoMidText, "600 mL + 200 mL");
  EXPECT_EQ(saved.FirstBeakerFill, 0.5f);
  saved = pour("Second", "First", 3);
  EXPECT_NEAR(saved.SecondBeakerFill, 0.1, 0.01);
  EXPECT_EQ(saved.TwoMidText, "600 mL - 400 mL");
  EXPECT_EQ(pour("Second", "First", 3).SecondBeakerFill, 0);  // no less than empty
  EXPECT_EQ(pour("First", "Second", 11).SecondBeakerFill, 1);
}

TEST(Sheets, BlocksFoldUpToABoxOnlyAsANet) {
  const struct {
    const char* what;
    List<std::array<double, 4>> blocks;  // from the left, from below, width, height
    bool closes;
  } cases[] = {
      {"a cross", {{1, 0, 3, 1}, {1, 1, 3, 2}, {1, 3, 3, 1}, {1, 4, 3, 2}, {0, 1, 1, 2}, {4, 1, 1, 2}}, true},
      {"steps", {{0, 2, 1, 1}, {1, 2, 1, 1}, {1, 1, 1, 1}, {2, 1, 1, 1}, {2, 0, 1, 1}, {3, 0, 1, 1}}, true},
      {"two rows", {{0, 0, 1, 1}, {1, 0, 1, 1}, {2, 0, 1, 1}, {0, 1, 1, 1}, {1, 1, 1, 1}, {2, 1, 1, 1}}, false},
      {"one row", {{0, 0, 1, 1}, {1, 0, 1, 1}, {2, 0, 1, 1}, {3, 0, 1, 1}, {4, 0, 1, 1}, {5, 0, 1, 1}}, false},
      {"a flap of another length", {{1, 0, 3, 1}, {1, 1, 3, 2}, {1, 3, 3, 2}, {1, 5, 3, 1}, {0, 1, 1, 2}, {4, 1, 1, 2}}, false},
      {"one that lies apart", {{1, 0, 3, 1}, {1, 1, 3, 2}, {1, 3, 3, 1}, {1, 4, 3, 2}, {0, 1, 1, 2}, {5, 1, 1, 2}}, false},
  };
  for (auto& c : cases) {
    Values<VMSB::ObjCuboid518::Block> blocks;
    for (auto [x, y, width, height] : c.blocks) blocks.push_back({true, Vec2(x + width / 2, y + height / 2) * 84, Vec2(width, height) * 84, {}});
    EXPECT_EQ(cuboid_net::folds(blocks), c.closes) << c.what;
  }
}

// Blocks that are put down up to a fingertip beside their places.
TEST(Sheets, ANetHoldsTogetherThoughAFingerMisses) {
  PlaySheet board(Nets);
  board.next();
  board.next();
  Random random(5);
  auto net = std::dynamic_pointer_cast<VMSB::ObjCuboid518>(board.expected()[0]);
  for (int tries = 0; tries < 8; ++tries) {
    board.shown()->SetVMObjectsBySavedData(board.hub()->NowQuestion->ObjectDatas, true, false);
    for (int side : {4, 1, 0, 5, 2, 3}) {
      Vec2 miss = turned({random.between(0, 30) * 0.01, 0}, random.between(0, 359));
      board.play.dragFrom(board.play.placeOf(joined("Blocks/", side + 1)), board.at("Blocks", net->BlockDatas[side].LocalPos) + miss);
    }
    EXPECT_TRUE(cuboid_net::folds(board.now<VMSB::ObjCuboid518>()->BlockDatas)) << tries;
  }
}

TEST(Sheets, ABoxMovesOnlyTheBlocksThatItWouldHide) {
  PlaySheet board(Nets, "free");
  auto blocks = [&] {
    List<Rect> all;
    for (int i = 1; i <= 6; ++i)
      all.push_back(Rect::around(board.part(joined("Play/Sheet/Blocks/", i))->at, board.part(joined("Play/Sheet/Blocks/", i))->size));
    return all;
  };
  constexpr float kBox = 84;  // its left edge
  const List<Rect> before = blocks();
  board.hub()->ChooseQuestionKind(1);
  const List<Rect> after = blocks();
  for (int i = 0; i < 6; ++i) {
    EXPECT_LE(after[i].max.x, kBox + 1) << i;
    if (before[i].max.x < kBox + 1) EXPECT_EQ(after[i], before[i]) << i;
    for (int j = 0; j < i; ++j) EXPECT_FALSE(after[i].grown(-1).meets(after[j])) << i << " " << j;
  }
  board.hub()->ChooseQuestionKind(0);
  EXPECT_EQ(blocks(), after);

  // One that doesn't fit stays where it was let go.
  board.hub()->ChooseQuestionKind(1);
  board.play.dragFrom(board.play.placeOf("Blocks/3"), board.turnTo(0));
  EXPECT_TRUE(board.play.shows("Blocks/3"));
  EXPECT_GT(blocks()[2].min.x, kBox);
}

TEST(Sheets, ANewQuestionBeginsAsTheFirstOne) {
  {
    PlaySheet box(Nets);
    const Vec3 before = findFirst<SolidView>()->pose.z;
    box.turnTo(1);
    box.next();
    EXPECT_EQ(findFirst<SolidView>()->pose.z, before) << "the coloured side is in sight";
  }
  PlaySheet rows(FormulaRows);
  rows.tap("Rows/C/Frame");
  rows.next();
  rows.tap("AnswerPad/7");
  EXPECT_EQ(rows.now<VMSB::ObjArithmetic51>()->FormulaTexts[2], "") << "no row is chosen";
}

TEST(Sheets, RowsShowTheirValues) {
  PlaySheet board(FormulaRows, "free");
  board.tap("AnswerPad/7");
  EXPECT_EQ(board.now<VMSB::ObjArithmetic51>()->FormulaTexts[0], "");  // no row is chosen
  const struct {
    const char *a, *b, *valueOfA, *valueOfB;
  } cases[] = {{"7÷2", "", "3", ""}, {"3−5", "", "", ""}, {"12", "A×2", "12", "24"},   {"7÷0", "A+1", "", ""},
               {"(2+3", "", "", ""}, {"B", "5", "", "5"}, {"99999×99999", "", "", ""}, {"9+", "A", "", ""}};
  for (auto& c : cases) {
    for (auto [row, text] : {std::pair("A", c.a), {"B", c.b}}) {
      board.tap(joined("Rows/", row, "/Frame"));
      for (int i = 0; i < 12; ++i) board.tap("AnswerPad/Erase");
      board.type("AnswerPad/", text);
    }
    auto saved = board.now<VMSB::ObjArithmetic51>();
    EXPECT_EQ(saved->AnswerTexts[0], c.valueOfA) << c.a;
    EXPECT_EQ(saved->AnswerTexts[1], c.valueOfB) << c.b << " with A = " << c.a;
  }
}

TEST(Sheets, RowsAreRightByTheirValuesOrByTheirSteps) {
  PlaySheet board(FormulaRows);
  auto rows = [](List<std::string> formulas, List<std::string> values) {
    auto saved = record<VMSB::ObjArithmetic51>();
    saved->FormulaTexts = formulas;
    saved->AnswerTexts = values;
    return List<VMSB::Piece>{saved};
  };
  const struct {
    const char* what;
    VMSB::Pieces answer;
    bool right;
  } cases[] = {
      {"the same steps", rows({"6×3", "29+A", ""}, {"18", "47", ""}), true},
      {"a step written out once more", rows({"6×3", "29+6×3", ""}, {"18", "47", ""}), true},
      {"another way with as many steps", rows({"29−1", "A+19", ""}, {"28", "47", ""}), true},
      {"all in one row", rows({"29+6×3", "", ""}, {"47", "", ""}), false},
      {"a wrong result", rows({"6×3", "29−A", ""}, {"18", "11", ""}), false},
  };
  for (auto& c : cases) EXPECT_EQ(board.shown()->CheckBoard(cases[0].answer, c.answer), c.right) << c.what;
}

TEST(Sheets, StampsRoundDownAndUp) {
  PlaySheet board(Rounding, "free");
  auto number = [&] {
    std::string all;
    auto saved = board.now<VMSB::ObjApproximation512>();
    for (const std::string& sign : saved->AllNumberStrings) all += sign;
    return all;
  };
  const struct {
    const char *given, *tool, *slot, *result;
  } cases[] = {{"345.67", "Zero", "3", "300.00"},  {"345.67", "Raise", "3", "350.00"}, {"345.67", "Raise", "6", "345.70"},      {"395", "Raise", "6", "390"},
               {"345.67", "Raise", "5", "345.67"}, {"345.67", "Zero", "2", "000.00"},  {"x1.2.3456789", "Zero", "7", "1.23450"}};
  for (auto& c : cases) {
    board.edit("Edit", c.given);
    board.play.drag(c.tool, joined("Numbers/", c.slot));
    EXPECT_EQ(number(), c.result) << c.given << " " << c.tool << " on " << c.slot;
  }
  board.play.dragFrom(board.play.placeOf("Zero"), {0, -3});  // beside the digits
  EXPECT_EQ(number(), "1.23450");
}

TEST(Sheets, ALineDroppedBesideItsGridStandsForWhatTheFormulaSays) {
  {
    PlaySheet board(Averages);
    board.play.dragFrom(board.at("Chart", {0, -240}), board.at("Chart", {0, -80}));
    EXPECT_EQ(board.now<VMSB::ObjAverage519>()->Average, 5);
    board.play.dragFrom(board.at("Chart", {0, -80}), board.at("Chart", {0, 400}));
    EXPECT_EQ(board.now<VMSB::ObjAverage519>()->Average, 5);
  }
  PlaySheet board(DecimalAreas);
  board.play.dragFrom(board.at("Grid", {-550, 246}), board.at("Grid", {-485, 246}));
  EXPECT_EQ(board.now<VMSB::ObjDecimal517>()->VerticalLineX, 60);  // three squares
  board.play.dragFrom(board.at("Grid", {-490, 246}), board.at("Grid", {700, 246}));
  EXPECT_EQ(board.now<VMSB::ObjDecimal517>()->VerticalLineX, 0);
}

TEST(Sheets, AnAreaNeedsTheSidesThatAreAsked) {
  PlaySheet board(DecimalAreas);
  const struct {
    const char* formula;
    float x, y;
    bool right;
  } cases[] = {
      {"0.6 × 0.5", 120, 100, true}, {"0.6 × 0.5", 100, 120, true}, {"0.6 × 0.5", 200, 60, false},
      {"0.6 × 0.5", 120, 0, false},  {"5.4 × 2", 1080, 400, true},  {"5.4 × 2", 1060, 400, false},  // the last places of both lines
      {"0.25 × 0.4", 40, 80, true},  {"6 × 0.5", 1080, 100, true},                                  // no line can stand there
  };
  for (auto& c : cases) {
    auto wanted = record<VMSB::ObjDecimal517>(), laid = record<VMSB::ObjDecimal517>();
    wanted->Formula = laid->Formula = c.formula;
    laid->VerticalLineX = c.x;
    laid->HorizontalLineY = c.y;
    EXPECT_EQ(board.shown()->CheckBoard(List<VMSB::Piece>{wanted}, List<VMSB::Piece>{laid}), c.right) << c.formula << ": " << c.x << " by " << c.y;
  }
}

TEST(Sheets, AQuestionWithoutAnAnswerIsNotShownWithTheLastOne) {
  for (int index = Beakers; index <= Rounding; ++index) {
    PlaySheet board(index, "marking");
    VManipulationController::prepared->answers.resize(1);
    changeScene("vManipulation");
    board.play.frames(2);
    board.settle();
    std::string answer = board.saved();
    board.hub()->MarkButtonClicked(10);
    board.play.until([&] { return board.play.shows("alertObject"); });
    board.play.seconds(1);
    board.tap("alertObject/Ok");
    EXPECT_EQ(board.hub()->vmQuestions.number, 2);
    EXPECT_FALSE(board.shown()->CheckBoard(board.expected(), board.shown()->GetVMObjectDatas())) << index;
    EXPECT_NE(board.saved(), answer) << index;
  }
}

// It sounds the glass, and where it trembles a little it gives no answer that could be right by chance.
TEST(Sheets, ATapFillsNoBeakerAndDrawsNoCircle) {
  for (auto [index, thing] : {std::pair(Beakers, "Beaker"), {Circles, "Circle"}}) {
    PlaySheet board(index);
    for (int number = 1; number < board.hub()->vmQuestions.total; ++number) {
      if (board.play.shows(thing)) board.play.tap(thing);
      EXPECT_EQ(board.next(), 0) << index << " " << number;
    }
  }
}

TEST(Sheets, AMarkingTeachersFingerChangesNoAnswer) {
  for (int index = 17; index <= Rounding; ++index) {
    PlaySheet board(index, "marking");
    const std::string answer = board.saved();
    for (float y = -2.5; y < 3; ++y)
      for (float x = 1.5; x < 9; x += 1.2) board.play.dragFrom({x, y}, {x + 0.9f, y + 0.6f});
    EXPECT_EQ(board.saved(), answer) << index;
  }
}

TEST(Sheets, AHeldThingIsLetGoBeforeTheNextQuestion) {
  PlaySheet board(Averages);
  board.play.hold(board.at("Chart", {0, -240}));
  board.play.hold(board.at("Chart", {0, 0}));
  board.hub()->NextBtnClicked();  // by another finger
  board.settle();
  board.play.hold(board.at("Chart", {0, 100}));
  board.play.lift();
  EXPECT_EQ(board.now<VMSB::ObjAverage519>()->Average, 0);
}

TEST(Sheets, WordsThatWereWrittenForFunStay) {
  TestBoard board(29, "free");
  board.play.tap("Main/Question");
  board.play.type("abc");
  board.tap("Top/Clear");
  EXPECT_EQ(board.part("Play/Sheet/Main/Question")->get<InputField>()->text(), "abc");
}
