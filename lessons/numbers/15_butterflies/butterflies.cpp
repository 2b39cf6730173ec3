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
constexpr double kReload = 1, kPatience = 120;
constexpr double kEdge = 8.7;  // how far from the middle a butterfly is whole
}  // namespace

class ButterflyController : public Asks<int> {  // the target
 public:
  List<Ref<Image>> butterfly, canonBall, canon;  // each ball belongs to a cannon
  List<Ref<Image>> rod;                          // the target in tens and ones
  Ref<Worded> questionNumTxt, gamePointLabel;
  Ref<Button> btnCalAdd, btnCalSub;
  FIELDS(ButterflyController, butterfly, canonBall, canon, rod, questionNumTxt, gamePointLabel, btnCalAdd, btnCalSub)
  ACTIONS(ButterflyController, Fire, HitButterfly, OnSwitchCalculBtn)

  void OnSwitchCalculBtn(bool adds) {
    btnCalAdd->chosen = adds;
    btnCalSub->chosen = !adds;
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
    punchScale(canon[no], 1.2).in(0.5);
    lively::puff(canon[no]->position() + Vec2(0, 1.4));
  }

  void HitButterfly(const Ref<SceneObject>& what) {
    int i = butterfly.find(what->get<Image>());
    if (i < 0 || !isOpen() || Time::now < bluntUntil) return;
    bluntUntil = Time::now + 0.4;  // one ball, one butterfly
    int number = numbers()[i];
    gamePoint = std::max(0, gamePoint + (btnCalAdd->chosen ? number : -number));
    gamePointLabel->text = std::to_string(gamePoint);
    punchScale(gamePointLabel, 1.3).in(0.5);
    lively::spin(what);
    lively::puff(what->position(), style::sun);
    lively::note(btnCalAdd->chosen ? 4 : 1);
    if (gamePoint == question) judge(true);
  }

  void CheckResult() override { judge(gamePoint == question); }

 protected:
  int draw(Random& random) const override { return random.pick(kTargets[difficulty - 1]); }
  int forShow() const override { return numbers()[0]; }

  void prepare() override {
    home = target()->position();
    run(MissTheChild());
  }
  void clearStage() override {
    target()->moveTo(home);
    target()->scale = {1, 1};
  }

  void buildStage() override {
    gamePoint = 0;
    gamePointLabel->text = "0";
    questionNumTxt->text = std::to_string(question);
    for (int i = 0; i < rod.count(); ++i) {
      int length = std::clamp(question - i * 10, 0, 10);
      rod[i]->setShown(length > 0);
      if (length > 0) rod[i]->picture = joined("rod:", length, ":lying");
    }
    OnSwitchCalculBtn(true);
    // They all fly the same way, which is another one in each question.
    List<Vec2> way;
    for (int x = -8; x <= 10; x += 2) way.push_back({static_cast<double>(x), chance().real(1, 3)});
    way.push_back({13, 2});
    for (int i = 0; i < butterfly.count(); ++i) {
      butterfly[i]->moveTo({-12, 2});
      butterfly[i]->setShown(i < numbers().count());
      if (i < numbers().count()) {
        butterfly[i]->object().getInChildren<Label>()->text = std::to_string(numbers()[i]);
        move(butterfly[i])
            .curve(way)
            .speed(byLevel(difficulty, 5.0, 5.5, 6.0))
            .ease(Ease::Linear)
            .after(i * byLevel(difficulty, 3.0, 2.5, 2.0))
            .then([this, i] {
              if (i == numbers().count() - 1) CheckResult();
            });
      }
    }
  }

  // They come out of the haze at the stage's edge, not cut in two by it.
  void lateUpdate() override {
    for (const auto& one : butterfly) one->object().opacity = static_cast<float>(std::clamp(kEdge - std::abs(one->position().x), 0.0, 1.0));
  }

  Routine showAnswer(bool right) override {
    prove(questionNumTxt->object().parent(), gamePointLabel->object().parent(), btnCalAdd, btnCalSub);
    if (!right) co_await compare();
    if (right)
      for (const auto& one : butterfly) moveY(one).by(8).in(1.5);
    for (const auto& text : {gamePointLabel, questionNumTxt}) {
      co_await seconds(0.5);
      lively::hop(text);
      lively::note(right ? 4 : 0);
    }
    co_await seconds(0.5);
    if (!hasPlayerAction) leave();
  }

 private:
  // The target comes near. What the points lack pales on its rods, what they have too many is added, one unit after the other.
  Routine compare() {
    move(target()).to(Vec2(0.4, 0.85)).in(0.5).ease(Ease::CubicInOut);
    co_await finished(scale(target()).to(1.5).in(0.5).ease(Ease::CubicInOut));
    co_await proof::steps(std::abs(std::min(gamePoint, rod.count() * 10) - question), [this](int step) {
      if (gamePoint < question) return void(proof::takenAway(placeOf(question - step)));
      Ref<ShapeVisual> more = proof::takenAway(placeOf(question + step - 1));
      more->colour = style::wrong;
    });
  }
  // Of a unit on the target's rods, or behind them; counted from 0.
  Rect placeOf(int unit) const {
    const Rect ten = boundsOf(rod[0]->object());
    const double wide = ten.size().x / 10, left = ten.min.x + unit % 10 * wide;
    return rod[unit / 10]->object().matrix().box({{left, ten.min.y}, {left + wide, ten.max.y}});
  }
  Ref<SceneObject> target() const { return questionNumTxt->object().parent(); }

  const List<int>& numbers() const { return kButterflies[difficulty - 1]; }

  Routine MissTheChild() {
    co_await seconds(kPatience);
    if (!hasPlayerAction) leave();
  }
  void leave() {
    if (isForShow() || std::exchange(hasLeft, true)) return;
    LumoUIPanel::Instance()->ShowAlertWithSingleButton("", GetTranslation("Other2"), "OK", [](bool) { SceneMgr::Instance()->GoStartMenu(); });
  }

  int gamePoint = 0;
  Vec2 home;  // of the target
  double loadedAt = 0, bluntUntil = 0;
  bool hasPlayerAction = false, hasLeft = false;
};
COMPONENT(ButterflyController)
