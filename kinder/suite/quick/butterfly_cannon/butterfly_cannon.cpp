// The butterfly cannon: five butterflies fly by with their numbers. Those that are hit add up, and shall make the rod that is shown.
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kinder/suite/play/brimo_game_manager.h"
#include "kinder/suite/play/level_key.h"
#include "kinder/suite/quick/butterfly_cannon/butterflies.h"
#include "lesson/pieces/count_up.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

namespace {
struct Level {
  double speed, delay;  // the fastest flight; seconds between two of them
};
constexpr Level kEasy{3, 4}, kNormal{4, 3}, kHard{5, 2};
constexpr double kSlowest = 3, kReload = 1, kSplash = 0.4, kEdge = 9, kPatience = 10;
}  // namespace

class RodWithNumber : public Component {
 public:
  Ref<Label> number;
  Ref<Image> rod;
  FIELDS(RodWithNumber, number, rod)

  void show(int length) {
    number->text = std::to_string(length);
    rod->setShown(length > 0);
    rod->picture = joined("rod:", std::clamp(length, 1, 10), ":lying");
  }
};
COMPONENT(RodWithNumber)

// All cannons load together.
class BrimoCanonBall : public Component {
 public:
  List<Ref<SceneObject>> canonBall, canon;  // each ball belongs to a cannon
  FIELDS(BrimoCanonBall, canonBall, canon)
  ACTIONS(BrimoCanonBall, Fire)

  void Fire(int no) {
    if (Time::now < loadedAt) return;
    loadedAt = Time::now + kReload;
    Ref<SceneObject> ball = canonBall[no];
    Vec2 muzzle = canon[no]->position() + Vec2(0, 1);
    ball->show();
    move(ball).from(muzzle).to(Vec2(muzzle.x, 4)).in(0.5).ease(Ease::QuadOut).then([ball] { ball->hide(); });
    punchScale(canon[no], 1.2).in(0.6);
    lively::puff(muzzle);
  }

 private:
  double loadedAt = 0;
};
COMPONENT(BrimoCanonBall)

class ButterflyPath : public Asks<int> {  // the sum that is asked
 public:
  List<Ref<Image>> butterfly;
  List<Ref<Label>> butText;
  Ref<RodWithNumber> rod, textLable;  // the sum that is asked, and what has been hit so far
  Ref<Button> btn;
  FIELDS(ButterflyPath, butterfly, butText, rod, textLable, btn)
  ACTIONS(ButterflyPath, Hit)

  // One that is hit twice counts twice.
  void Hit(const Ref<SceneObject>& what) {
    int i = butterfly.find(what->get<Image>());
    if (i < 0 || !isOpen() || Time::now < bluntUntil) return;
    bluntUntil = Time::now + kSplash;  // one ball, one butterfly
    butterfly[i]->colour = style::fractions;
    lively::spin(what);
    lively::puff(what->position(), style::sun);
    setPoints(points() + numbers()[static_cast<std::size_t>(i)]);
    lively::hop(textLable);
    lively::note(points() - 1);
  }

  void CheckResult() override { judge(points() == question); }

 protected:
  int draw(Random&) const override { return butterflies::target(chosenLevel(), stageCount); }

  void buildStage() override {
    level = chosenLevel();
    setPoints(0);
    rod->show(question);
    btn->setShown(stageCount == 1);  // who begins need not wait for the last butterfly
    btn->interactable = false;
    if (stageCount == 1) number().in(kPatience).then([this] { btn->interactable = true; });
    const auto& [fastest, delay] = byLevel(level, kEasy, kNormal, kHard);
    double speed = chance().real(kSlowest, fastest);
    for (int i = 0; i < butterfly.count(); ++i) {
      butterfly[i]->colour = style::white;
      butText[i]->text = std::to_string(numbers()[static_cast<std::size_t>(i)]);
      std::vector<Vec2> way;
      for (int x = -8; x <= 12; x += 2) way.emplace_back(x, chance().real(1, 2.8));
      butterfly[i]->moveTo({-11, 2});
      move(butterfly[i]).curve(way).speed(speed).ease(Ease::Linear).after(i * delay);
    }
  }

  void update() override {
    if (isOpen() && butterfly.back()->position().x > kEdge) CheckResult();
  }

  // Equal rods sing the same note. A line from the end of the one shows what is missing from the other, or too much: it is outlined and counted.
  Routine showAnswer(bool right) override {
    if (right) co_return;
    for (auto [thing, length] : {std::pair(rod, question), {textLable, points()}}) {
      lively::hop(thing);
      lively::note(length - 1);
      co_await seconds(0.4);
    }
    auto endOf = [](const Ref<Image>& rod, int length) { return rod->object().toWorld({length > 0 ? rod->drawnSize().x : 0, 0}).x; };
    const float end = endOf(rod->rod, question), reached = endOf(textLable->rod, points()), y = textLable->position().y;
    proof::level({end, rod->position().y + 0.5}, {end, y - 0.6});
    co_await seconds(0.4);
    const Rect rest{{std::min(end, reached), y - 0.4f}, {std::max(end, reached), y + 0.4f}};
    proof::takenAway(rest)->order = 1;  // below its number
    CountUp::number(std::abs(question - points()), rest.middle());
    lively::note(std::abs(question - points()) - 1);
    co_await seconds(0.8);
  }

 private:
  const std::array<int, 5>& numbers() const { return byLevel(level, butterflies::kEasy, butterflies::kNormal, butterflies::kHard); }

  static int& points() { return BrimoGameManager::Instance()->ButterflyRodGameLevelPoint; }
  void setPoints(int sum) {
    points() = sum;
    textLable->show(sum);
  }

  int level = 1;  // of this question
  double bluntUntil = 0;
};
COMPONENT(ButterflyPath)
