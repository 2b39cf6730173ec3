#include "lesson/verdict/game_result.h"

#include "engine/scene/canvas.h"
#include "engine/ui/animator.h"
#include "engine/ui/control.h"
#include "lesson/guest.h"
#include "lesson/seen_on_board.h"

COMPONENT(GameResult)

namespace {
constexpr double kDim = 0.4, kPopFrom = 0.5, kPopSeconds = 0.5;
constexpr double kWithoutAnimation = 3;  // seconds a panel stays that has none
constexpr int kBrightOrder = 50;         // between the dim and the panels

constexpr double kGoSeconds = 0.3;  // the last moments, in which sign and dim fade

// What a panel covers, in design pixels, and where it stands when there is room.
constexpr Rect kPanel{{-420, -290}, {420, 220}}, kParts[] = {{{-220, -166}, {250, 220}}, {{-420, -290}, {420, -166}}};  // the picture, and the words below
constexpr Rect kStage{{-912, -530}, {912, 380}};                                                                        // below the top bar
constexpr Vec2 kHome{0, 160};                                                                                           // just below the task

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

// Where it hides least of the board, above all of what proves the answer; smaller where room is scarce. It keeps its place from question to
// question unless another one is clearly better.
void GameResult::standAside(const Ref<SceneObject>& panel) {
  struct Seen {
    Rect place;
    double weight;
  };
  List<Seen> board;
  constexpr double kGround = 60;  // square units: what is larger is something to lie on
  for (const Ref<Visual>& v : seenOnBoard())
    if (Rect r = placeOf(*v); r.size().x * r.size().y < kGround) board.push_back({r, v->object().getInParents<Control>() ? 0.3 : 1.0});
  for (const Ref<Component>& raised : bright_)
    for (const Ref<Visual>& v : raised->object().all<Visual>())
      if (v->isShown()) board.push_back({placeOf(*v), 12});

  double least = std::numeric_limits<double>::max(), shrunk = 1;
  Vec2 best = kHome;
  for (double scale : {1.0, 0.85, 0.7}) {
    Rect room{kStage.min - kPanel.min * scale, kStage.max - kPanel.max * scale};
    for (int column = 0; column <= 12; ++column)
      for (int row = 0; row <= 8; ++row) {
        Vec2 place = column == 6 && row == 8 ? kHome : room.min + room.size() * Vec2(column / 12.0, row / 8.0), middle = panel->parent()->toWorld(place);
        double cost = 6 * (1 - scale) + distance(place, kHome) / 400 + distance(place, lastPlace_) / 400;
        for (const Rect& part : kParts)
          for (const Seen& seen : board) cost += seen.weight * shared(seen.place, {middle + part.min * scale / 100, middle + part.max * scale / 100});
        if (cost < least) least = cost, best = place, shrunk = scale;
      }
  }
  lastPlace_ = panel->at = best;
  panel->scale = Vec2(shrunk, shrunk);
}

void GameResult::show(bool right, OnResultComplete done) {
  if (std::exchange(isShowingResult, true)) return;
  listener_ = std::move(done);
  if (Ref<Guest> guest = Guest::hear(right)) keepBright({&guest->object()});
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
  co_await seconds(std::max(stay - kGoSeconds, 0.0));
  // The board brightens again before the next question comes.
  for (const Ref<SceneObject>& part : {panel, Ref<SceneObject>(blackFader)}) fade(part).to(0).in(kGoSeconds).ease(Ease::Linear);
  scale(panel).to(panel->scale * 0.8).in(kGoSeconds).ease(Ease::QuadIn);
  co_await seconds(kGoSeconds);
  finish();
}

void GameResult::finish() {
  if (OnResultComplete done = std::exchange(listener_, nullptr)) guarded(this, "after the verdict", done);
  isShowingResult = false;
  for (const Ref<SceneObject>& panel : {correctPanel, wrongPanel}) {
    panel->hide();
    stopTweens(panel);
    panel->opacity = 1;
  }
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
