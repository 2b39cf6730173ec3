// Lesson 44, dividing is sharing: ants go home to several houses, the same number to each. The child says how many live in one.
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/keys/number_boxes.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"
#include "lessons/muldiv/pieces/crowd.h"

namespace {
constexpr double kWave = 0.7;                  // seconds from one ant of a house to the next
constexpr int kMany = 100;                     // from here on larger ants stand for tens and hundreds
constexpr int kWorth[] = {1, 10, 100};         // of the three kinds; each has two looks, the second one chosen
constexpr double kWide[] = {0.74, 1.15, 1.3};  // the room that each takes
struct Sharing {
  int houseCnt = 5, shareValue = 5;
  int antCnt() const { return houseCnt * shareValue; }
  bool operator==(const Sharing&) const = default;
};
}  // namespace

class GameController_44 : public Asks<Sharing> {
 public:
  Ref<Crowd> ants;
  Ref<Transform> path;      // where they come from
  List<Ref<Image>> houses;  // each with the number that lives there
  Ref<Worded> antCntText, houseCntText;
  Ref<NumberBoxes> answer;
  Ref<SceneObject> numberPad, choices, homeKeys;
  List<Ref<Button>> hardBtn;  // the three answers to choose from
  Ref<Worded> selectCntText;
  FIELDS(GameController_44, ants, path, houses, antCntText, houseCntText, answer, numberPad, choices, homeKeys, hardBtn, selectCntText)
  ACTIONS(GameController_44, HardInputBtnFun, GoHomeLadyBugsBtn)

  void HardInputBtnFun(int index) {
    const bool right = first + index == question.shareValue;
    hardBtn[index]->colour = right ? style::sun : style::wrong;
    prove(hardBtn[index]);
    answer->type(first + index);
    judge(right);
  }
  // The chosen ants live in the marked house, the others in the rest.
  void GoHomeLadyBugsBtn() {
    homeKeys->hide();
    int other = 0;
    for (int i = 0; i < ants->count(); ++i) {
      if (!ants->stays(i)) continue;
      if (!isChosen(i) && other % question.houseCnt == marked) ++other;
      ants->send(i, door(isChosen(i) ? marked : other++ % question.houseCnt), 2.5);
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
    answer->open();
    marked = chance().between(1, question.houseCnt - 1);
    const int rows = question.houseCnt > 10 ? 2 : 1, perRow = (question.houseCnt + rows - 1) / rows;
    for (int i = 0; i < houses.count(); ++i) {
      houses[i]->setShown(i < question.houseCnt);
      houses[i]->object().size = Vec2(1, 1) * (rows == 1 ? 1.6 : 1.25);
      houses[i]->picture = i == marked ? "ant-house:adding" : "ant-house:sun";
      houses[i]->moveTo({kLawn.middle().x + (i % perRow - (perRow - 1) / 2.0) * 1.62, (rows == 1 ? 0.95 : 1.35) - 1.25 * (i / perRow)});
      tell(i, "");
    }
    lawn = {kLawn.min, {kLawn.max.x, houses[question.houseCnt - 1]->position().y - houses[0]->object().size.y / 2 - 0.1f}};
    Gather();
    homeKeys->setShown(difficulty == Hard);
    first = isForShow() ? question.shareValue : question.shareValue - chance().between(0, 2);
    for (int i = 0; i < hardBtn.count(); ++i) {
      hardBtn[i]->text = std::to_string(first + i);
      hardBtn[i]->colour = style::white;
    }
    chosen = 0;
    selectCntText->text = "0";
    choices->setShown(difficulty == Hard);
    if (difficulty == Easy) run(ShowTheWay());
  }

  // Hard: whoever the finger touches belongs to the marked house, as many as live there.
  void touchBegan(const PointEventData& e) override { choose(e.InputBeginWorldPosition, true); }
  void touchMoved(const PointEventData& e) override { choose(e.InputDraggingWorldPosition, false); }

  // All houses say how many have come home.
  Routine showAnswer(bool right) override {
    homeKeys->hide();
    prove(houses, antCntText->object().parent(), answer->boxes, hardBtn[question.shareValue - first]);
    if (difficulty == Easy && right) {  // the child has seen them go in
      co_await proof::steps(question.shareValue, [this](int each) { tellAll(each); });
    } else {
      if (difficulty != Normal) Gather();
      co_await GoIn(question.antCnt() < kMany ? std::min(kWave, 3.5 / question.shareValue) : 0.35, true);
    }
    if (!right) {
      answer->show(question.shareValue);
      hardBtn[question.shareValue - first]->colour = style::sun;
    }
    lively::hop(houses[marked]);
    co_await seconds(0.8);
  }

 private:
  static constexpr Rect kLawn{{-9.1f, -3.2f}, {7.4f, 0}};

  Vec2 door(int house) const { return houses[house]->position() + Vec2(0, -0.4); }
  void tell(int house, const std::string& text) {
    Ref<Label> label = houses[house]->object().getInChildren<Label>();
    label->text = text;
    if (!text.empty()) punchScale(label, 1.3).in(0.3);
  }
  void tellAll(int each) {
    for (int house = 0; house < question.houseCnt; ++house) tell(house, std::to_string(each));
  }

  static int kindOf(int look) { return look / 2; }
  bool isChosen(int i) const { return ants->lookOf(i) % 2; }

  // They come along the path: one by one up to a hundred, else as hundreds, tens and ones.
  void Gather() {
    ants->assemble(0);
    int left = question.antCnt();
    for (int kind = left < kMany ? 0 : 2; kind >= 0; --kind)
      for (; left >= kWorth[kind]; left -= kWorth[kind]) ants->add(path->position(), kind * 2);
    LineUp(1.2);
  }
  // In rows, the large ones first and single ones ten by ten, as large as the lawn allows.
  void LineUp(double time) {
    List<int> standing;
    for (int kind = 2; kind >= 0; --kind)
      for (int i = 0; i < ants->count(); ++i)
        if (ants->stays(i) && kindOf(ants->lookOf(i)) == kind) standing.push_back(i);
    List<Vec2> places;
    double free = -1;
    ants->size = 1.6;
    while (free < 0) places = inRows(standing, ants->size *= 0.96, free);
    for (int k = 0; k < standing.count(); ++k) ants->send(standing[k], places[k] - Vec2(0, free / 2), time, true);
  }
  // `free` is the height that they leave; below 0: there is too little room.
  List<Vec2> inRows(const List<int>& standing, double size, double& free) const {
    List<Vec2> places;
    double x = lawn.min.x, y = lawn.max.y, high = 0;
    for (int k = 0, single = 0; k < standing.count(); ++k) {
      const int kind = kindOf(ants->lookOf(standing[k]));
      const double wide = kWide[kind] * size;
      const int together = kind > 0 ? 1 : single++ % 10 == 0 ? std::min(10, standing.count() - k) : 0;
      if (kind == 0 && together && single > 1) x += wide / 2;
      if (x + together * wide > lawn.max.x) x = lawn.min.x, y -= high, high = 0;
      high = std::max(high, wide * 0.82);
      places.push_back({x + wide / 2, y - high / 2});
      x += wide;
    }
    free = x > lawn.max.x + 0.01 ? -1 : y - high - lawn.min.y;
    return places;
  }
  // Ten of the next smaller kind for a large one.
  void BreakUp(int i) {
    ants->remove(i);
    for (int n = 0; n < 10; ++n) ants->add(ants->at(i), (kindOf(ants->lookOf(i)) - 1) * 2);
  }

  void choose(Vec2 finger, bool breaksUp) {
    if (difficulty != Hard || !choices->isShown()) return;
    for (int i = 0; i < ants->count(); ++i) {
      if (!ants->stays(i) || isChosen(i) || distance(ants->at(i), finger) > 0.6 * ants->sizeOf(i)) continue;
      const int kind = kindOf(ants->lookOf(i));
      if (chosen + kWorth[kind] <= question.shareValue) {
        ants->look(i, kind * 2 + 1);
        selectCntText->text = std::to_string(chosen += kWorth[kind]);
        lively::note(chosen % 8);
      } else if (kind > 0 && breaksUp && chosen < question.shareValue) {
        BreakUp(i);
        LineUp(0.4);
      }
      return;
    }
  }

  Routine ShowTheWay() {
    co_await seconds(2);
    co_await GoIn(kWave, false);
    choices->show();
  }
  // One to each house, again and again, the large ones first; those that are too few for all houses break up into smaller ones.
  // The houses count them, or the marked one only says that one more has come.
  Routine GoIn(double wave, bool counts) {
    int each = 0;
    for (int kind = 2; kind >= 0; --kind) {
      List<int> here;
      for (int i = 0; i < ants->count(); ++i)
        if (ants->stays(i) && kindOf(ants->lookOf(i)) == kind) here.push_back(i);
      int next = 0;
      while (here.count() - next >= question.houseCnt) {
        for (int house = 0; house < question.houseCnt; ++house) ants->send(here[next++], door(house), 0.9);
        co_await seconds(wave);
        each += kWorth[kind];
        counts ? tellAll(each) : tell(marked, "+1");
        lively::note(each % 8);
      }
      if (next == here.count()) continue;
      for (; next < here.count(); ++next) BreakUp(here[next]);
      LineUp(0.6);
      co_await seconds(0.8);
    }
    co_await seconds(0.9);
    if (!counts) tell(marked, "");
  }

  Rect lawn;  // where the ants stand
  int marked = 1, first = 1, chosen = 0;
};
COMPONENT(GameController_44)
