// Lesson 15, numbers to 50: butterflies with numbers fly by. Cannons puff at them, and their numbers add up to the target.
#include "app/dialogs/lumo_ui_panel.h"
#include "app/localisation/lean_localization.h"
#include "app/scene_mgr.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

namespace {
// In the order in which they fly, and what they are to make.
const List<int> kButterflies[] = {{1, 2, 3, 1, 5, 1, 3, 2, 1, 2, 3, 5, 2, 3, 1},
                                  {10, 10, 10, 1, 2, 3, 5, 4, 3, 1, 5, 1, 3, 2, 1},
                                  {10, 10, 10, 1, 2, 3, 5, 10, 4, 10, 3, 5, 1, 2, 3, 5, 4, 2, 3, 1}},
                kTargets[] = {{13, 15, 13, 19, 26, 15, 20, 12, 13, 26, 13, 17, 13, 14, 11},
                              {23, 35, 23, 29, 24, 15, 20, 32, 40, 36, 25, 27, 33, 38, 21},
                              {33, 45, 43, 39, 34, 45, 30, 42, 33, 46, 49, 35, 44, 34, 41}};
constexpr double kReload = 1;
constexpr double kEdge = 9.6;  // of the screen, from its middle
const Colour kFresh = style::white, kHit = Colour::hex(0xFF7FE0), kChosen = style::white, kOther = Colour::hex(0x989898).withAlpha(200 / 255.0);

struct Target {
  int index = 0, number = 0;  // in the table
};
}  // namespace

class ButterflyController : public Asks<Target> {
 public:
  List<Ref<Image>> butterfly, canonBall, canon;  // each ball belongs to a cannon
  List<Ref<Image>> rod;                          // the target in tens and ones, in one row
  Ref<Worded> questionNumTxt, gamePointLabel;
  Ref<Button> btnCalAdd, btnCalSub;
  FIELDS(ButterflyController, butterfly, canonBall, canon, rod, questionNumTxt, gamePointLabel, btnCalAdd, btnCalSub)
  ACTIONS(ButterflyController, Fire, HitButterfly, OnSwitchCalculBtn)

  void OnSwitchCalculBtn(bool add) {
    adds = add;
    btnCalAdd->colour = adds ? kChosen : kOther;
    btnCalSub->colour = adds ? kOther : kChosen;
  }

  // All cannons load together.
  void Fire(int no) {
    hasPlayerAction = true;
    if (Time::now < loadedAt) return;
    loadedAt = Time::now + kReload;
    Ref<Image> ball = canonBall[no];
    ball->moveTo(canon[no]->position() + Vec2(0, 1));
    ball->show();
    moveY(ball).to(7).in(kReload).ease(Ease::QuadOut).then([ball] { ball->hide(); });
    punchScale(canon[no], 2.2).in(1).ease(Ease::QuadOut);
    lively::puff(canon[no]->position() + Vec2(0, 1.4));
  }

  void HitButterfly(const Ref<SceneObject>& what) {
    int i = butterfly.find(what->get<Image>());
    if (i < 0 || !isOpen() || Time::now < bluntUntil) return;
    bluntUntil = Time::now + 0.4;  // one ball, one butterfly
    int number = numbers()[i];
    gamePoint = std::max(0, gamePoint + (adds ? number : -number));
    gamePointLabel->text = std::to_string(gamePoint);
    punchScale(gamePointLabel, 2.2).in(0.5);
    butterfly[i]->colour = kHit;
    Ref<SceneObject> boom = what->child("Boom");
    boom->show();
    scale(boom).from(1).to(4).in(0.3).after(0.05).loop();
    lively::note(adds ? 4 : 1);
    if (gamePoint == question.number) judge(true);
  }

  void CheckResult() override { judge(gamePoint == question.number); }

 protected:
  // Equal numbers may follow each other, the same place of the table may not.
  Target draw(Random& random) const override {
    const List<int>& targets = kTargets[difficulty - 1];
    int index = question.index;
    while (index == question.index) index = random.between(0, targets.count() - 1);
    return {index, targets[index]};
  }
  Target forShow() const override { return {0, numbers()[0]}; }

  void prepare() override { home = row()->at; }

  void buildStage() override {
    gamePoint = 0;
    gamePointLabel->text = "0";
    questionNumTxt->text = std::to_string(question.number);
    for (int i = 0; i < rod.count(); ++i) {
      rod[i]->picture = joined("rod:", std::clamp(question.number - i * 10, 0, 10));
      rod[i]->setShown(i <= question.number / 10);
    }
    placeRow(question.number / 10);
    OnSwitchCalculBtn(true);
    // They all fly the same way, which is another one in each question.
    List<Vec2> way;
    for (int x = -8; x <= 10; x += 2) way.push_back({static_cast<double>(x), chance().real(1, 3)});
    way.push_back({14, 2});
    for (int i = 0; i < butterfly.count(); ++i) {
      butterfly[i]->moveTo({-12, 2});
      butterfly[i]->colour = kFresh;
      butterfly[i]->object().child("Boom")->hide();
      butterfly[i]->setShown(i < numbers().count());
      if (!butterfly[i]->isShown()) continue;
      butterfly[i]->object().getInChildren<Label>()->text = std::to_string(numbers()[i]);
      move(butterfly[i]).curve(way).speed(byLevel(difficulty, 5.0, 5.5, 6.0)).ease(Ease::Linear).after(i * byLevel(difficulty, 3.0, 2.5, 2.0));
    }
  }

  // They come out of the haze at the stage's edge, not cut in two by it. The last one ends the question there.
  void lateUpdate() override {
    for (const auto& one : butterfly) one->object().opacity = static_cast<float>(std::clamp(kEdge - 0.9 - std::abs(one->position().x), 0.0, 1.0));
    if (isOpen() && butterfly[numbers().count() - 1]->position().x >= kEdge) CheckResult();
  }

  // They all stop and rise, and points and target swell.
  Routine beforeSign(bool right) override {
    prove(questionNumTxt->object().parent(), gamePointLabel->object().parent(), btnCalAdd, btnCalSub);
    if (!right) co_return;
    for (const auto& one : butterfly) {
      stopTweens(one);
      moveY(one).by(8).in(1.5);
    }
    co_await seconds(1.5);
    punchScale(gamePointLabel, 2.5).in(1);
    lively::note(4);
    co_await seconds(1);
    punchScale(questionNumTxt, 2.5).in(1);
    lively::note(4);
    co_await seconds(1.5);
  }

  // What the points lack pales on the target's rods, what they have too many is added, one rod after the other.
  Routine showAnswer(bool right) override {
    if (!hasPlayerAction) leave();
    if (right) co_return;
    const int target = question.number, points = std::min(gamePoint, rod.count() * 10), end = std::max(points, target);
    placeRow(std::max(target / 10, (end - 1) / 10));
    for (int from = std::min(points, target); from < end;) {
      const int to = std::min(from / 10 * 10 + 10, end);
      Ref<ShapeVisual> part = proof::takenAway(placeOf(from, to));
      if (points > target) part->colour = style::wrong;
      lively::note(from / 10);
      from = to;
      co_await seconds(0.5);
    }
  }

 private:
  Ref<SceneObject> row() const { return rod[0]->object().parent(); }
  double rodWidth() const { return rod[1]->object().at.x - rod[0]->object().at.x; }
  // So that it ends at the paper's edge with this rod.
  void placeRow(int last) { row()->at = home + Vec2((rod.count() - 1 - last) * rodWidth() * row()->scale.x, 0); }
  // Units of one rod on the target, or beside it; counted from 0.
  Rect placeOf(int from, int to) const {
    const double wide = rodWidth(), unit = rod[0]->bounds().size().y / std::min(question.number, 10);
    const Vec2 foot = Vec2(rod[from / 10]->object().at) - Vec2(wide / 2, 0);
    return row()->matrix().box({foot + Vec2(0, from % 10 * unit), foot + Vec2(wide, (to - 1) % 10 * unit + unit)});
  }

  const List<int>& numbers() const { return kButterflies[difficulty - 1]; }

  void leave() {
    if (isForShow() || std::exchange(hasLeft, true)) return;
    LumoUIPanel::Instance()->ShowAlertWithSingleButton("", GetTranslation("Other2"), "OK", [](bool) { SceneMgr::Instance()->GoStartMenu(); });
  }

  int gamePoint = 0;
  bool adds = true;
  Vec2 home;  // of the target's rods
  double loadedAt = 0, bluntUntil = 0;
  bool hasPlayerAction = false, hasLeft = false;
};
COMPONENT(ButterflyController)
