#include "lesson/verdict/game_result.h"

#include "engine/scene/canvas.h"
#include "engine/ui/animator.h"

COMPONENT(GameResult)

namespace {
constexpr double kDim = 0.4, kPopFrom = 0.5, kPopSeconds = 0.5;
constexpr double kWithoutAnimation = 3;  // seconds a panel stays that has none
constexpr int kBrightOrder = 50;         // between the dim and the panels

// Where a panel may stand, the best place first, and what it covers there; in design pixels.
constexpr Vec2 kPlaces[] = {{0, 200}, {-500, 200}, {500, 200}, {0, -180}, {-500, -180}, {500, -180}, {0, -240}};
constexpr Rect kPanel{{-420, -290}, {420, 220}};

double shared(const Rect& a, const Rect& b) {
  Vec2 size{std::min(a.max.x, b.max.x) - std::max(a.min.x, b.min.x), std::min(a.max.y, b.max.y) - std::max(a.min.y, b.min.y)};
  return size.x > 0 && size.y > 0 ? size.x * size.y : 0;
}
}  // namespace

Ref<GameResult> GameResult::Instance() {
  if (!instance_) instance_ = makeFrom("Prefabs/GameResultAnimCanvas")->get<GameResult>();
  return instance_;
}

void GameResult::ShowCorrectAnimation(OnResultComplete done) {
  if (!isShowingResult) Instance()->ShowCorrectResult(std::move(done));
}
void GameResult::ShowWrongAnimation(OnResultComplete done) {
  if (!isShowingResult) Instance()->ShowWrongResult(std::move(done));
}
void GameResult::FinishAnimation() {
  Instance()->stopRoutines();
  Instance()->finish();
}
void GameResult::Release() {
  if (instance_) destroy(instance_);
}

void GameResult::tell(bool right, const List<Ref<SceneObject>>& proof, OnResultComplete goOn) {
  keepBright(proof);
  show(right, std::move(goOn));
}

void GameResult::keepBright(const List<Ref<SceneObject>>& proof) {
  for (const Ref<SceneObject>& o : proof) {
    if (!o || o->get<Raised>()) continue;
    Ref<Raised> raised = o->add<Raised>();
    raised->order = kBrightOrder;
    Instance()->bright_.push_back(raised);
  }
}

void GameResult::standAside(const Ref<SceneObject>& panel) {
  List<Rect> proof;
  for (const Ref<Component>& raised : bright_)
    for (const Ref<Visual>& v : raised->object().all<Visual>())
      if (v->isShown()) proof.push_back(v->object().matrix().box(v->bounds()));
  double least = std::numeric_limits<double>::max();
  for (Vec2 place : kPlaces) {
    Vec2 middle = panel->parent()->toWorld(place);
    double hidden = 0;
    for (const Rect& r : proof) hidden += shared(r, {middle + kPanel.min / 100, middle + kPanel.max / 100});
    if (hidden >= least - 0.01) continue;
    least = hidden;
    panel->at = place;
  }
}

void GameResult::show(bool right, OnResultComplete done) {
  if (std::exchange(isShowingResult, true)) return;
  listener_ = std::move(done);
  correctPanel->setShown(right);
  wrongPanel->setShown(!right);
  standAside(right ? correctPanel : wrongPanel);
  blackFader->object().opacity = 0;
  blackFader->show();
  fade(blackFader).to(kDim).in(fadeDuration).ease(Ease::Linear);
  sound_.play(soundNamed(right ? "Sound/right_answer_cheer" : "Sound/Not_Answer"));
  if (right && particleSystem) {
    particleSystem->moveTo(correctPanel);
    particleSystem->emit(24);
  }
  run(play(right));
}

Routine GameResult::play(bool right) {
  Ref<SceneObject> panel = right ? correctPanel : wrongPanel;
  if (Ref<Image> picture = right ? correctImg : wrongImg) co_await finished(scale(picture).from(kPopFrom).to(1).in(kPopSeconds).ease(Ease::ElasticOut));
  Ref<Animator> animator = panel->getInChildren<Animator>();
  double stay = kWithoutAnimation;
  if (animator) {
    animator->trigger("animate");
    stay = animator->length() + animator->normalizedTime();
  }
  co_await seconds(stay);
  finish();
}

void GameResult::finish() {
  if (OnResultComplete done = std::exchange(listener_, nullptr)) guarded(this, "after the verdict", done);
  isShowingResult = false;
  correctPanel->hide();
  wrongPanel->hide();
  stopTweens(blackFader);
  blackFader->hide();
  dimProof();
}

void GameResult::dimProof() {
  for (const Ref<Component>& raised : std::exchange(bright_, {}))
    if (raised) destroyComponent(raised);
}

void GameResult::onDestroy() {
  isShowingResult = false;
  dimProof();
}
