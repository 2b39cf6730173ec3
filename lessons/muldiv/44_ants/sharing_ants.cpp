// Lesson 44, dividing is sharing: ants go home to several houses, the same number to each. The child says how many live in one.
#include "engine/input/fingers.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/keys/key_entry.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"
#include "lessons/muldiv/pieces/crowd.h"

namespace {
constexpr double kWave = 0.7;  // seconds from one count over the red house to the next
struct Sharing {
  int houseCnt = 5, shareValue = 5;
  int antCnt() const { return houseCnt * shareValue; }
};
}  // namespace

class GameController_44 : public Asks<Sharing> {
 public:
  Ref<Crowd> ants;
  Ref<Transform> antLeftTopPos, antRightBottomPos;  // of the ground
  List<Ref<Image>> houses;                          // each with room for the number that lives there
  Ref<Worded> antCntText, houseCntText, shareValueText;
  Ref<SceneObject> quizPanel;
  Ref<KeyEntry> numberPad;  // for the box with the typed answer
  Ref<Worded> inputValueText, hardInputValueText;
  Ref<SceneObject> hardBtnPanel, bugCntPanel, goHomeBugsBtn;
  List<Ref<Button>> hardInputText;  // the three answers to choose from
  Ref<Worded> totalCntText, selectCntText;
  List<Ref<Label>> textPrefab;  // rise over the red house in turn
  FIELDS(GameController_44, ants, antLeftTopPos, antRightBottomPos, houses, antCntText, houseCntText, shareValueText, quizPanel, numberPad, inputValueText,
         hardInputValueText, hardBtnPanel, bugCntPanel, goHomeBugsBtn, hardInputText, totalCntText, selectCntText, textPrefab)
  ACTIONS(GameController_44, HardAnswerInputBtn, HardInputBtnFun, GoHomeLadyBugsBtn)

  // Three numbers in a row, the right one among them.
  void HardAnswerInputBtn() {
    if (!isPass) return;
    stopTweens(hardInputValueText);
    hardInputValueText->object().scale = Vec2(1, 1);
    const int first = question.shareValue - (isForShow() ? 0 : chance().between(0, 2));
    for (int i = 0; i < hardInputText.count(); ++i) hardInputText[i]->text = std::to_string(first + i);
    hardBtnPanel->show();
  }
  void HardInputBtnFun(int btnNum) {
    hardBtnPanel->hide();
    hardInputValueText->text = hardInputText[btnNum]->text;
    judge(hardInputValueText->text == std::to_string(question.shareValue));
  }
  // As many to each house as were chosen: those go to the red one, and the first others to the rest, in turn.
  void GoHomeLadyBugsBtn() {
    goHomeBugsBtn->hide();
    int other = 0;
    for (int i = 0; i < selectCnt * question.houseCnt; ++i) {
      if (!isChosen(i) && other % question.houseCnt == greenHouseNumber) ++other;
      ants->send(i, door(isChosen(i) ? greenHouseNumber : other++ % question.houseCnt), 2.5);
    }
  }
  void CheckResult() override { judge(numberPad->value() == question.shareValue); }

 protected:
  Sharing draw(Random& random) const override {
    return {random.between(byLevel(difficulty, 5, 5, 10), byLevel(difficulty, 10, 10, 20)),
            random.between(byLevel(difficulty, 5, 10, 10), byLevel(difficulty, 9, 18, 48))};
  }
  Sharing forShow() const override { return {5, difficulty == Normal ? 10 : 5}; }

  void buildStage() override {
    antCntText->text = std::to_string(question.antCnt());
    houseCntText->text = std::to_string(question.houseCnt);
    shareValueText->text = std::to_string(question.shareValue);
    shareValueText->object().opacity = 1;
    numberPad->clear();
    box(inputValueText)->setShown(difficulty == Normal);
    box(hardInputValueText)->setShown(difficulty != Normal);
    hardInputValueText->text = "?";
    hardBtnPanel->hide();
    for (const auto& text : textPrefab) text->hide();
    isPass = difficulty == Hard;
    HouseSetting();
    AntSetting();
    bugCntPanel->setShown(difficulty == Hard);
    goHomeBugsBtn->setShown(difficulty == Hard);
    selectCnt = 0;
    writeCounts();
    if (difficulty != Hard) return AntMove();
    run(SelectAnts());
    scale(hardInputValueText).to(1.2).in(0.8).ease(Ease::SineInOut).pingPong();
  }

  void touchMoved(const PointEventData& e) override { select(e.InputDraggingWorldPosition); }  // the tutorial's hand is no pointer

  Routine beforeSign(bool) override {
    if (difficulty == Normal) co_await AntMoveToHouse();
    co_await proof::slide({answerBox()}, {kAside, 0});
  }
  Routine showAnswer(bool right) override {
    prove(quizPanel, answerBox(), shareValueText, houses);
    Ref<SceneObject> mark = proof::mark(answerBox(), right);
    if (right) fade(shareValueText).to(0).in(0.4);  // the box that glides back says the same
    for (int house = 0; house < question.houseCnt && !right; ++house) write(house, std::to_string(question.shareValue));
    co_await proof::slide({answerBox(), mark}, {-kAside, 0});
  }

 private:
  static constexpr float kAside = 1.35f;

  static Ref<SceneObject> box(const Ref<Worded>& text) { return text->object().parent(); }
  Ref<SceneObject> answerBox() const { return box(difficulty == Normal ? inputValueText : hardInputValueText); }
  Vec2 door(int house) const { return houses[house]->position() + Vec2(0, -0.4); }
  void write(int house, const std::string& text) { houses[house]->object().getInChildren<Label>()->text = text; }
  bool isChosen(int i) const { return ants->lookOf(i) == 1; }

  void HouseSetting() {
    greenHouseNumber = chance().between(1, question.houseCnt - 1);
    const int rows = difficulty == Hard ? 2 : 1, perRow = (question.houseCnt + rows - 1) / rows;
    const double middle = (antLeftTopPos->position().x + antRightBottomPos->position().x) / 2;
    for (int i = 0; i < houses.count(); ++i) {
      houses[i]->setShown(i < question.houseCnt);
      houses[i]->object().size = Vec2(1, 1) * (rows == 1 ? 1.4 : 1.15);
      houses[i]->picture = i == greenHouseNumber ? "ant-house:adding" : "ant-house:sun";
      houses[i]->moveTo({middle + (i % perRow - (perRow - 1) / 2.0) * 1.62, 1.85 - 1.15 * (i / perRow)});
      write(i, "");
    }
  }
  // Anywhere on the ground; the more there are, the smaller. In the tutorial as many as it should choose lie on the hand's way.
  void AntSetting() {
    const Vec2 from = antLeftTopPos->position(), to = antRightBottomPos->position();
    ants->assemble(0);
    ants->size = std::clamp(8 / std::sqrt(question.antCnt()), 0.42, 0.6);
    const int chosen = isForShow() && difficulty == Hard ? question.shareValue : 0;
    for (int i = 0; i < chosen; ++i) ants->add(lerp(from, to, (i + 0.5) / chosen));
    while (ants->count() < question.antCnt()) ants->add({chance().real(from.x, to.x), chance().real(to.y, from.y)});
  }
  // Below their houses: one after another, or two and two.
  void AntMove() {
    for (int i = 0; i < question.antCnt(); ++i) {
      const int house = i % question.houseCnt, row = i / question.houseCnt;
      const Vec2 below = difficulty == Easy ? Vec2(0, -1 - 0.5 * row) : Vec2(row % 2 ? 0.3 : -0.3, -1 - 0.3 * (row - row % 2));
      if (house == greenHouseNumber) ants->look(i, 1);
      ants->send(i, houses[house]->position() + below, chance().real(2, 3.5), true);
    }
    if (difficulty == Easy) run(ShowTheWay());
  }
  Routine ShowTheWay() {
    co_await seconds(4);
    co_await AntMoveToHouse();
    isPass = true;
    HardAnswerInputBtn();
  }
  // Row after row goes in, and each one is counted over the red house.
  Routine AntMoveToHouse() {
    for (int i = 0; i < question.antCnt(); ++i) ants->send(i, door(i % question.houseCnt), i / question.houseCnt + 1);
    co_await seconds(1);
    for (int row = 0; row < question.shareValue; ++row) {
      if (row > 0) co_await seconds(kWave);
      const Ref<Label>& text = textPrefab[row % textPrefab.count()];
      text->moveTo(houses[greenHouseNumber]);
      text->show();
      moveY(text).to(2.5).in(2).then([text] { text->hide(); });
      lively::note(row % 8);
    }
  }

  // Whoever the pointer reaches belongs to the red house, as many as live there.
  Routine SelectAnts() {
    while (true) {
      co_await nextFrame();
      if (takesFingers()) select(fingers().world());
    }
  }
  void select(Vec2 place) {
    if (difficulty != Hard || selectCnt == question.shareValue) return;
    const int ant = antAt(place);
    if (ant < 0 || isChosen(ant)) return;
    ants->look(ant, 1);
    ++selectCnt;
    writeCounts();
    lively::note(selectCnt % 8);
  }
  int antAt(Vec2 place) const {
    int nearest = -1;
    double least = 0.35;
    for (int i = 0; i < ants->count(); ++i)
      if (const double far = distance(ants->at(i), place); ants->stays(i) && far < least) nearest = i, least = far;
    return nearest;
  }
  void writeCounts() {
    totalCntText->text = std::to_string(question.antCnt() - selectCnt);
    selectCntText->text = std::to_string(selectCnt);
  }

  int greenHouseNumber = 1;  // the red one
  int selectCnt = 0;
  bool isPass = false;  // the answers may be opened
};
COMPONENT(GameController_44)
