// Lesson 44, dividing is sharing: ants go home to several houses, the same number to each. The child says how many live in one.
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/keys/number_boxes.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"
#include "lessons/muldiv/pieces/crowd.h"

namespace {
constexpr double kWave = 0.7;  // seconds from one ant of a house to the next
struct Sharing {
  int houseCnt = 5, shareValue = 5;
  int antCnt() const { return houseCnt * shareValue; }
  bool operator==(const Sharing&) const = default;
};
}  // namespace

class GameController_44 : public Asks<Sharing> {
 public:
  Ref<Crowd> ants;
  List<Ref<Image>> houses;
  Ref<Worded> antCntText, houseCntText, countText;  // of the sum; over the marked house
  Ref<NumberBoxes> answer;
  Ref<SceneObject> numberPad, choices, homeKeys;
  List<Ref<Button>> hardBtn;  // the three answers to choose from
  Ref<Worded> selectCntText;
  FIELDS(GameController_44, ants, houses, antCntText, houseCntText, countText, answer, numberPad, choices, homeKeys, hardBtn, selectCntText)
  ACTIONS(GameController_44, HardInputBtnFun, GoHomeLadyBugsBtn)

  void HardInputBtnFun(int index) {
    hardBtn[index]->chosen = true;
    answer->type(first + index);
    judge(first + index == question.shareValue);
  }
  // The chosen ants live in the marked house, the others in the rest.
  void GoHomeLadyBugsBtn() {
    homeKeys->hide();
    int other = 0;
    for (int i = 0; i < ants->count(); ++i) {
      bool chosen = ants->lookOf(i) == 1;
      if (!chosen && other % question.houseCnt == marked) ++other;
      ants->send(i, door(chosen ? marked : other++ % question.houseCnt), 2.5);
    }
  }
  void CheckResult() override { judge(answer->value() == question.shareValue); }

 protected:
  Sharing draw(Random& random) const override {
    return {random.between(byLevel(difficulty, 5, 5, 10), byLevel(difficulty, 10, 10, 20)),
            random.between(byLevel(difficulty, 5, 10, 10), byLevel(difficulty, 9, 18, 48))};
  }
  Sharing forShow() const override { return {5, difficulty == Normal ? 10 : 5}; }

  void prepare() override {
    numberPad->setShown(difficulty == Normal);
    homeKeys->setShown(difficulty == Hard);
  }
  void buildStage() override {
    antCntText->text = std::to_string(question.antCnt());
    houseCntText->text = std::to_string(question.houseCnt);
    countText->text = "";
    answer->open();
    marked = chance().between(1, question.houseCnt - 1);
    int rows = question.houseCnt > 10 ? 2 : 1, perRow = (question.houseCnt + rows - 1) / rows;
    for (int i = 0; i < houses.count(); ++i) {
      houses[i]->setShown(i < question.houseCnt);
      houses[i]->object().size = Vec2(1, 1) * (rows == 1 ? 1.6 : 1.25);
      houses[i]->picture = i == marked ? "ant-house:adding" : "ant-house:sun";
      houses[i]->moveTo({(i % perRow - (perRow - 1) / 2.0) * 1.8, (rows == 1 ? 1.2 : 1.5) - 1.35 * (i / perRow)});
    }
    countText->moveTo(houses[marked]->position() + Vec2(0, 0.1));
    ants->size = question.antCnt() > 200 ? 0.3 : 0.5;
    ants->assemble(question.antCnt());
    for (int i = 0; i < ants->count(); ++i) ants->put(i, {chance().real(-8.8, 7.4), chance().real(-3.2, rows == 1 ? 0.0 : -0.5)});
    homeKeys->setShown(difficulty == Hard);
    first = question.shareValue - chance().between(0, 2);
    for (int i = 0; i < hardBtn.count(); ++i) {
      hardBtn[i]->text = std::to_string(isForShow() ? question.shareValue + i : first + i);
      hardBtn[i]->chosen = false;
    }
    if (isForShow()) first = question.shareValue;
    chosen = 0;
    selectCntText->text = "0";
    choices->setShown(difficulty == Hard);
    if (difficulty == Easy) run(ShowTheWay());
  }

  // Hard: whoever the finger touches belongs to the marked house, as many as live there.
  void touchBegan(const PointEventData& e) override { choose(e.InputBeginWorldPosition); }
  void touchMoved(const PointEventData& e) override { choose(e.InputDraggingWorldPosition); }

  Routine showAnswer(bool right) override {
    if (difficulty != Easy) {
      homeKeys->hide();
      for (int i = 0; i < ants->count(); ++i) ants->look(i, 0);
      co_await GoIn(std::min(kWave, 5.0 / question.shareValue));
    }
    if (!right) answer->show(question.shareValue);
    countText->text = std::to_string(question.shareValue);
    prove(houses[marked], countText, answer->boxes);
    lively::hop(houses[marked]);
    co_await seconds(1);
  }

 private:
  Vec2 door(int house) const { return houses[house]->position() + Vec2(0, -0.4); }
  void choose(Vec2 finger) {
    if (difficulty != Hard) return;
    for (int i = 0; i < ants->count() && chosen < question.shareValue; ++i)
      if (ants->lookOf(i) == 0 && ants->isThere(i) && distance(ants->at(i), finger) < 0.45) {
        ants->look(i, 1);
        selectCntText->text = std::to_string(++chosen);
        lively::note(chosen % 8);
      }
  }
  Routine ShowTheWay() {
    co_await seconds(1);
    co_await GoIn(kWave);
    choices->show();
  }
  // One ant to each house, again and again; the marked house counts.
  Routine GoIn(double wave) {
    for (int round = 0; round < question.shareValue; ++round) {
      for (int house = 0; house < question.houseCnt; ++house) ants->send(round * question.houseCnt + house, door(house), 0.9);
      co_await seconds(wave);
      if (difficulty != Easy || round + 1 < question.shareValue) countText->text = difficulty == Easy ? "+1" : std::to_string(round + 1);
      punchScale(countText, 1.4).in(0.3);
      lively::note(round % 8);
    }
    co_await seconds(0.9);
    if (difficulty == Easy) countText->text = "";
  }

  int marked = 1, first = 1, chosen = 0;
};
COMPONENT(GameController_44)
