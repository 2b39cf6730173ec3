// The ruler, the scale and the graph, with fingers; and questions that a teacher makes on the measuring boards.
#include <gtest/gtest.h>

#include "engine/physics/collider.h"
#include "engine/play/play.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "sandbox/hub/v_manipulation_controller.h"
#include "sandbox/sets/board_questions.h"

using Hub = VManipulationController;
using Mode = Hub::ManipulationModeEnum;

namespace {
enum Board { Shapes = 10, Ruler, Clock, Decimals, Weights, Graph = 16 };

class MeasuresTest : public testing::Test {
 protected:
  MeasuresTest() : play({.language = "en"}) { play.open("Demo"); }
  ~MeasuresTest() override {
    EXPECT_EQ(play.errors(), std::vector<std::string>());
    Hub::prepared.reset();
    Hub::TeacherUserModel.reset();
  }

  Ref<Hub> hub() { return findFirst<Hub>(); }
  Ref<VMController> board() { return hub()->CurrentBoardController; }
  void settle() {
    play.until([this] { return !hub()->isBusy(); });
  }
  void enter(Mode mode, Hub::Prepared with) {
    Hub::ManipulationMode = mode;
    Hub::prepared = std::move(with);
    changeScene("vManipulation");
    play.frames(2);
    settle();
  }
  void playFreely(int index, int kind = 0) {
    enter(Mode::Free, {.board = index});
    hub()->QuestionModeDropdown->choose(kind);
    play.frames(2);
  }
  // One of the board's own questions, three times.
  void solve(int index, int number) {
    TestModel question = boardSet(index, {.Grade = "3", .Chapter = "1"}, "en")[number];
    Hub::Prepared all{.questions = {question, question, question}};
    for (int i : {0, 1, 2}) all.questions[i].QuestionNumber = i + 1;
    enter(Mode::SolveQuestion, std::move(all));
  }
  VMSB::Pieces expected() { return VMSB::read(hub()->vmQuestions.current()->Answer)->ObjectDatas; }
  int next() {
    int number = hub()->vmQuestions.number;
    play.tap("Next");
    settle();
    return hub()->studyDataKit.GetOneStudyData(number)->Score;
  }
  Ref<SceneObject> side(const std::string& path) { return board()->gameBoard->child(path); }
  std::string text(const std::string& path) { return side(path)->get<Worded>()->text; }

  // --- The ruler ---

  // From the tray, or from where it lies, with its left end on the place where the next one begins; `right`: with its other end.
  void lay(const std::string& thing, bool right = false) {
    Ref<SceneObject> item = find(thing);
    if (Ref<SceneObject> ofTray = item->child("Thing")) item = ofTray;
    float half = item->size.x / 2;
    play.dragFrom(item->position(), side("NextStickPoint")->position() + Vec2(right ? -half : half, 0.4f));
    play.frames(2);
  }
  void pointTo(double mark) {
    Vec2 plate = side("RulerPoint/Plate")->position();
    play.dragFrom(plate, {side("LeftMost")->position().x + static_cast<float>(mark), plate.y});
  }
  std::string lengths() {
    std::string all;
    for (const Ref<SceneObject>& child : board()->gameBoard->children())
      if (child->name == "Length(Clone)") all += child->getInChildren<Worded>()->text + ", ";
    return all;
  }
  void type(const std::string& digits, const char* unit) {
    play.tap("Formula (2)");
    for (char digit : digits) play.tap(joined("PadButton", digit));
    play.tap(unit);
  }

  // --- The graph ---

  // A bar, or a point, to a height of so many; from where it ends, or that much higher.
  void pull(int row, double to, double above = 0) {
    Ref<SceneObject> column = side(joined("Graph/Columns/", row + 1));
    constexpr double kUnit = 0.335;
    const int now = dynamic_cast<const VMSB::ObjGr&>(*board()->GetVMObjectDatas()[row]).GraphNum;
    play.dragFrom(column->toWorld({0, (now + above) * kUnit}), column->toWorld({0, to * kUnit}));
  }

  Play play;
};
}  // namespace

TEST_F(MeasuresTest, TwoThingsEndToEndShowTheirSum) {
  playFreely(Ruler, 2);
  lay("MeasureItemWorm");
  pointTo(6.2);  // near enough
  EXPECT_EQ(text("RulerPoint/Plate/Text"), "6 cm");
  play.seconds(0.5);
  pointTo(8);  // too soon
  play.seconds(1);
  EXPECT_EQ(lengths(), "");
  pointTo(6);
  play.seconds(1.1);
  EXPECT_EQ(lengths(), "6 cm, ");
  lay("MeasureItemEraser");
  pointTo(9);
  play.seconds(1.1);
  EXPECT_EQ(lengths(), "6 cm, 3 cm, ");
  EXPECT_EQ(text("RulerPoint/Plate/Text"), "9 cm");

  play.drag("MeasureItemCoin", "Strip");  // no room for a third
  EXPECT_TRUE(play.shows("alertObject"));
  play.seconds(1);
  play.tap("alertObject/Ok");
  play.seconds(1);
  EXPECT_EQ(board()->GetVMObjectDatas().count(), 4);
  play.tap("Clear");
  settle();
  EXPECT_EQ(board()->GetVMObjectDatas().count(), 2);
  EXPECT_EQ(lengths(), "");
}

TEST_F(MeasuresTest, TheFirstThingIsMeasuredFirst) {
  playFreely(Ruler, 2);
  lay("MeasureItemWorm");
  lay("MeasureItemEraser");
  for (auto [mark, measured] : {std::pair(9, ""), {6, "6 cm, "}, {9, "6 cm, 3 cm, "}}) {
    pointTo(mark);
    play.seconds(1.1);
    EXPECT_EQ(lengths(), measured);
  }
  play.tap("Formula (1)");
}

TEST_F(MeasuresTest, AFormulaTakesWhatFindsRoom) {
  auto write = [&](const std::string& box, const char* keys) {
    play.tap(box);
    for (const char* key = keys; *key; ++key)
      play.tap(*key == 'm' ? "PadButtonLarge" : *key == 'c' ? "PadButtonSmall" : *key == '+' ? "PadButtonPlus" : joined("PadButton", *key));
  };
  playFreely(Ruler, 2);
  write("Formula (1)", "12m50c+11m20c");
  EXPECT_EQ(text("Formulas/Formula (1)/Text"), "12 m 50 cm + 11 m 20 cm");
  write("Formula (2)", "2222222222222222222222222");
  EXPECT_EQ(text("Formulas/Formula (2)/Text"), std::string(20, '2'));
  playFreely(Weights);
  play.tap("AdditionButton");
  write("FormulaQuestion", "12m50c+11m20c+333333333333333333333333333333333333333");
  EXPECT_TRUE(text("Formulas/FormulaQuestion/Value/Text").starts_with("12 kg 50 g + 11 kg 20 g + 333"));
  EXPECT_TRUE(side("Formulas/FormulaQuestion/Value/Text")->get<Label>()->fits());
}

TEST_F(MeasuresTest, TheSecondThingLiesBackOverTheLongerOne) {
  playFreely(Ruler, 3);
  lay("MeasureItemPencil");
  pointTo(8);
  play.seconds(1.1);
  lay("MeasureItemEraser", true);
  pointTo(5);
  play.seconds(1.1);
  EXPECT_EQ(lengths(), "8 cm, 3 cm, ");
  EXPECT_EQ(text("RulerPoint/Plate/Text"), "5 cm");

  // As a question it is loose again, and nothing gets lost.
  VMSB::Pieces saved = board()->GetVMObjectDatas();
  board()->ResetBtnClicked(false);
  board()->SetVMObjectsBySavedData(saved, true, false);
  play.seconds(3);
  EXPECT_EQ(board()->GetVMObjectDatas().count(), 4);
}

TEST_F(MeasuresTest, TheLongerThingOfADifferenceGoesFirst) {
  solve(Ruler, 3);
  play.seconds(1);
  auto things = [&] {
    List<Ref<SceneObject>> all;
    for (const Ref<SceneObject>& child : board()->gameBoard->children())
      if (child->name == "DraggedObject") all.push_back(child);
    return all;
  };
  Ref<SceneObject> longer = things()[0], shorter = things()[1];
  auto layAt = [&](const Ref<SceneObject>& thing, float half, float high = 0.4f) {
    play.dragFrom(thing->position(), side("NextStickPoint")->position() + Vec2(half, high));
    play.seconds(1);
  };
  layAt(shorter, shorter->size.x / 2);
  EXPECT_EQ(things().count(), 2);
  layAt(longer, longer->size.x / 2);
  EXPECT_EQ(longer->name, "StuckObject");
  layAt(shorter, -shorter->size.x / 2, longer->size.y + shorter->size.y / 2);  // on top of it
  EXPECT_EQ(shorter->name, "StuckObject");
}

TEST_F(MeasuresTest, NothingStaysInTheHandWhenTheQuestionChanges) {
  for (auto [index, number, thing] : {std::tuple(Ruler, 0, "DraggedObject"), std::tuple(Graph, 2, "BigIcon")}) {
    solve(index, number);
    play.seconds(1);
    int before = board()->object().childCount();
    play.hold(find(thing)->position());
    play.hold({0, 0});
    play.frames(2);
    hub()->NextBtnClicked();
    settle();
    play.lift();
    play.seconds(1);
    EXPECT_EQ(board()->object().childCount(), before) << thing;
    EXPECT_EQ(board()->GetVMObjectDatas().count(), VMSB::read(hub()->vmQuestions.current()->Question)->ObjectDatas.count()) << thing;
  }
}

TEST_F(MeasuresTest, ThePointerReadsInTheUnitOfTheStrip) {
  playFreely(Ruler);
  const struct {
    const char* unit;
    double mark;
    const char* reads;
  } rows[] = {{"1cm", 3.48, "3 cm"}, {"1cm", 3.52, "4 cm"}, {"10cm", 3.47, "34 cm"}, {"1m", 2.5, "2 m 50 cm"},
              {"1m", 3, "3 m"},      {"1m", 0, "0 m"},      {"10m", 4, "40 m"},      {"10m", 12, "100 m"}};
  for (auto& row : rows) {
    play.tap(row.unit);
    pointTo(row.mark);
    EXPECT_EQ(text("RulerPoint/Plate/Text"), row.reads) << row.unit << " " << row.mark;
  }
}

// It stays under the finger, also near an end that is to be measured, until that is measured.
TEST_F(MeasuresTest, ThePointerReadsWhatItPointsTo) {
  playFreely(Ruler);
  play.tap("10cm");
  lay("MeasureItemBread");
  pointTo(4.7);
  EXPECT_EQ(text("RulerPoint/Plate/Text"), "47 cm");
  play.seconds(1.1);
  EXPECT_EQ(text("RulerPoint/Plate/Text"), "45 cm");
  EXPECT_EQ(lengths(), "45 cm, ");
}

TEST_F(MeasuresTest, AQuestionInMetresReadsInMetres) {
  solve(Ruler, 4);
  auto thing = std::dynamic_pointer_cast<const VMSB::ObjRu>(expected()[0]);
  ASSERT_TRUE(thing);
  int metres = thing->PrefabType == "Canoe" ? 3 : thing->PrefabType == "Automobile" ? 4 : 7;
  play.seconds(1);
  lay("DraggedObject");
  pointTo(metres);
  play.seconds(1.1);
  EXPECT_EQ(text("RulerPoint/Plate/Text"), joined(metres, " m"));
  EXPECT_EQ(lengths(), joined(metres, " m, "));
  type(std::to_string(metres), "PadButtonLarge");
  EXPECT_EQ(next(), 10);
  type(std::to_string(metres), "PadButtonSmall");
  EXPECT_EQ(next(), 0);
}

TEST_F(MeasuresTest, AnAnswerOnTheRulerComesBackAndAnExampleReplacesTheLast) {
  solve(Ruler, 2);
  lay("DraggedObject");
  play.tap("PadButton3");
  EXPECT_EQ(text("Formulas/Formula (2)/Text"), "") << "no box is chosen";
  type("12", "PadButtonSmall");
  std::string before = hub()->GetAnswerBoardJson();
  next();
  play.tap("Back");
  settle();
  EXPECT_EQ(text("Formulas/Formula (2)/Text"), "12 cm");
  EXPECT_EQ(VMSB::read(hub()->GetAnswerBoardJson())->ObjectDatas.count(), VMSB::read(before)->ObjectDatas.count());

  auto examples = [&] {
    int count = 0;
    for (const Ref<SceneObject>& child : board()->gameBoardForGrading->children()) count += child->name == "DraggedObject";
    return count;
  };
  for (int i = 0; i < 3; ++i) board()->SetVMObjectsBySavedData(expected(), false, true);
  EXPECT_EQ(examples(), 2);
}

TEST_F(MeasuresTest, AThingOnTheRulerStaysAndOneBesideItFallsAway) {
  playFreely(Ruler);
  play.drag("MeasureItemCar", "Strip");
  play.seconds(3);
  EXPECT_EQ(board()->GetVMObjectDatas().count(), 3);
  play.tap("Clear");
  settle();
  play.drag("MeasureItemCoin", "Tools");
  EXPECT_EQ(board()->GetVMObjectDatas().count(), 3);
  play.seconds(3);
  EXPECT_EQ(board()->GetVMObjectDatas().count(), 2);
}

TEST_F(MeasuresTest, TheScaleTellsWhatLiesOnIt) {
  playFreely(Weights);
  auto reading = [&] { return text("Face/Reading/Text"); };
  auto weigh = [&] {
    for (const char* weight : {"WeightItem50", "WeightItem10", "WeightItem10"}) play.drag(weight, "Plate");
    play.seconds(1);
  };
  weigh();
  EXPECT_EQ(reading(), "70 g");
  // Beside the plate it stays where it is let go, also over a key, from where it can be taken again.
  const Vec2 beside[] = {{8.8f, 1}, {4, -2.4f}, play.placeOf("SubtractionButton"), play.placeOf("Tools")};
  for (Vec2 place : beside) {
    play.dragFrom(play.placeOf("WeightItem50(Clone)"), place);
    play.seconds(1);
    EXPECT_EQ(reading(), "20 g");
    EXPECT_LT(distance(play.placeOf("WeightItem50(Clone)"), place), 0.01);
  }
  play.dragFrom(play.placeOf("WeightItem50(Clone)"), play.placeOf("WeightItem10(Clone)"));  // on top of another
  play.seconds(1);
  EXPECT_EQ(reading(), "70 g");
  play.drag("WeightItem50(Clone)", "Strawberry");  // put away
  play.frames(2);
  EXPECT_FALSE(play.shows("WeightItem50(Clone)"));
  play.tap("KilogramButton");
  EXPECT_EQ(reading(), "0.00 kg");
  weigh();
  EXPECT_EQ(reading(), "70.00 kg");

  play.tap("AdditionButton");
  play.tap("PadButton7");  // no box is chosen
  play.tap("FormulaQuestion");
  for (const char* key : {"PadButton1", "PadButtonLarge", "PadButtonPlus", "PadButton2", "PadButton0", "PadButtonSmall"}) play.tap(key);
  EXPECT_EQ(text("Formulas/FormulaQuestion/Value/Text"), "1 kg + 20 g");
  play.tap("PadButtonClear");
  EXPECT_EQ(text("Formulas/FormulaQuestion/Value/Text"), "");
}

TEST_F(MeasuresTest, WhatAGraphQuestionGivesStays) {
  auto row = [&] { return dynamic_cast<const VMSB::ObjGr&>(*board()->GetVMObjectDatas()[0]); };
  for (bool givesTable : {true, false}) {
    solve(Graph, givesTable ? 0 : 1);
    const VMSB::ObjGr given = row();
    pull(0, given.GraphNum % 12 + 2);
    EXPECT_EQ(row().GraphNum != given.GraphNum, givesTable);
    EXPECT_EQ(side("Keys")->shownItself(), !givesTable);
    if (!givesTable) play.tap("Keys/Up1");
    EXPECT_EQ(row().Num, given.Num + !givesTable);
  }
}

TEST_F(MeasuresTest, TheTableCountsToFifteenAndBarsBeginAtOne) {
  auto row = [&](int i) { return dynamic_cast<const VMSB::ObjGr&>(*board()->GetVMObjectDatas()[i]); };
  for (int kind : {0, 1}) {
    playFreely(Graph, kind);
    pull(1, -2);
    pull(2, 20);
    EXPECT_EQ(row(0).GraphNum, 8);
    EXPECT_EQ(row(1).GraphNum, kind == 0 ? 1 : 0);
    EXPECT_EQ(row(2).GraphNum, 15);
    pull(1, 3);  // the lowest is large enough for a finger, too
    EXPECT_EQ(row(1).GraphNum, 3);
    pull(1, 6, 2);
    EXPECT_EQ(row(1).GraphNum, 3) << "the air above it takes no finger";
    play.tap("Down1");
    EXPECT_EQ(row(0).Num, 0);
    for (int i = 0; i < 16; ++i) play.tap("Up1");
    EXPECT_EQ(row(0).Num, 15);
  }
}

TEST_F(MeasuresTest, FacesAreSortedAndCountedInTheirCell) {
  playFreely(Graph, 2);
  Ref<SceneObject> icons = side("IconTable/1/Value/Icons");
  auto faces = [&] {
    std::string all;
    for (const Ref<SceneObject>& icon : icons->children()) all += icon->name.substr(0, 1);
    return all;
  };
  auto number = [&](int i) { return dynamic_cast<const VMSB::ObjGr&>(*board()->GetVMObjectDatas()[i]).GraphNum; };
  auto put = [&](Vec2 from, int row) {
    play.dragFrom(from, side(joined("IconTable/", row))->position());
    play.frames(2);
  };
  EXPECT_EQ(faces(), "MSSS");
  put(icons->child(3)->position(), 2);
  put(icons->child(2)->position(), 2);
  put(find("BigIcon")->position(), 1);
  EXPECT_EQ(faces(), "BMS");
  EXPECT_EQ(number(0), 16);
  EXPECT_EQ(number(1), 10);
  for (int i = 0; i < 4; ++i) put(find("SmallIcon")->position(), 1);  // one too many
  EXPECT_EQ(faces(), "BMSSSS");
  EXPECT_EQ(number(0), 19);
}

TEST_F(MeasuresTest, TwoSwappedBarsAreWrong) {
  solve(Graph, 0);
  VMSB::Pieces right = expected();
  List<int> wanted;
  for (const VMSB::Piece& piece : right) wanted.push_back(dynamic_cast<const VMSB::ObjGr&>(*piece).GraphNum);
  for (int i = 0; i < 5; ++i) pull(i, wanted[i]);
  EXPECT_EQ(next(), 10);
  for (int i = 0; i < 5; ++i) pull(i, wanted[i]);
  pull(0, wanted[1]);
  pull(1, wanted[0]);
  EXPECT_EQ(next(), 0);
}

TEST_F(MeasuresTest, AQuestionGoesFromTeacherToChildAndBack) {
  const struct {
    int board, kind;
    Vec2 from, to;  // a finger's way on the board, for both
    List<const char*> made, answered;
  } rows[] = {
      {Shapes, 7, {-3.14, -0.07}, {-3.14, 0.43}, {}, {"Answers/2/Box", "Numbers/4"}},
      {Clock, 0, {-2.55, 1}, {-0.7, 0}, {}, {"PadButton1", "PadButtonSign", "PadButton3"}},
      {Clock, 3, {-2.55, 1}, {-0.7, 0}, {"Start"}, {"PadButton1"}},
      {Decimals, 2, {-2.55, 1}, {-0.7, 0}, {}, {"PadButton3"}},
      {Graph, 0, {-0.18, -0.8}, {-0.18, 0.97}, {"Up1", "Up2"}, {"Down2"}},
  };
  auto pull = [&](Vec2 from, Vec2 to) {
    play.dragFrom(board()->gameBoard->toWorld(from), board()->gameBoard->toWorld(to));
    play.seconds(0.3);
  };
  auto pieces = [&] { return toJson(board()->GetVMObjectDatas()); };
  Hub::TeacherUserModel = UserModel{.Uid = 1, .UserType = 2};
  for (auto& row : rows) {
    enter(Mode::MakeQuestion, {});
    hub()->SetVMBoard(row.board);
    play.frames(2);
    hub()->QuestionModeDropdown->choose(row.kind);
    play.frames(2);
    std::string empty = pieces();
    pull(row.from, row.to);
    for (const char* key : row.made) play.tap(key);
    std::string made = pieces();
    EXPECT_NE(made, empty) << row.board;
    hub()->SaveQuestionBoard();
    TestModel question = *hub()->vmQuestions.current();

    enter(Mode::SolveQuestion, {.questions = {question}});
    EXPECT_EQ(pieces(), made) << row.board;
    Vec2 scale = board()->gameBoard->scale;
    for (const char* key : row.answered) play.tap(key);
    pull(row.from, row.to);
    std::string left = pieces();
    EXPECT_NE(left, made) << row.board;
    StudyDataModel answer;
    answer.QuestionNumber = 1;
    answer.UserAnswer = hub()->GetAnswerBoardJson();

    enter(Mode::Grading, {.questions = {question}, .answers = {answer}});
    EXPECT_EQ(pieces(), left) << row.board;
    EXPECT_EQ(board()->gameBoard->scale, scale) << row.board;  // there is no example beside it
  }
}
