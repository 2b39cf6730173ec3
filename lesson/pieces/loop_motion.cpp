#include "lesson/pieces/loop_motion.h"

#include <sstream>

#include "engine/base/numbers.h"
#include "engine/base/random.h"

COMPONENT(LoopMotion)

static LoopStep readStep(const std::string& line, const Text& text) {
  static constexpr std::string_view kKinds[] = {"move", "turn", "scale", "along", "straight", "wait", "home"};
  std::istringstream words(line);
  std::string kind, value, time, ease;
  words >> kind;
  auto found = std::find(std::begin(kKinds), std::end(kKinds), kind);
  if (found == std::end(kKinds)) throw Error("no step '", kind, "'");
  LoopStep step;
  step.kind = static_cast<LoopStep::Kind>(found - std::begin(kKinds));
  if (step.kind == LoopStep::Home) return step;
  if (step.kind != LoopStep::Wait) words >> value;
  words >> time >> ease;
  step.ofLast = time == "same" ? 1 : time == "half" ? 0.5 : 0;
  if (step.ofLast == 0) {
    std::size_t to = time.find('~');
    auto least = readNumber(time.substr(0, to)), most = to == std::string::npos ? least : readNumber(time.substr(to + 1));
    if (!least || !most || *least < 0 || *most < *least) throw Error("'", time, "' are no seconds in '", line, "'");
    step.least = *least, step.most = *most;
  }
  if (step.kind == LoopStep::Along || step.kind == LoopStep::Straight)
    read({value, text.here, text.roots}, step.places);
  else if (step.kind != LoopStep::Wait)
    read({value, text.here, text.roots}, step.value);
  if (!ease.empty()) read({ease, text.here, text.roots}, step.ease);
  return step;
}

void read(const Text& text, LoopSteps& out) {
  out.clear();
  std::istringstream lines{std::string(text.says)};
  for (std::string line; std::getline(lines, line, ';');)
    if (line.find_first_not_of(" \n\t") != std::string::npos) out.push_back(readStep(line, text));
}

void copyField(LoopSteps& to, const LoopSteps& from, const Copying& copying) {
  to = from;
  for (std::size_t i = 0; i < to.size(); ++i) copyField(to[i].places, from[i].places, copying);
}

void LoopMotion::onEnable() {
  rest_ = object();
  run(play());
}

void LoopMotion::onDisable() {
  stopOwnTweens();
  goHome();
}

void LoopMotion::goHome() {
  object().at = rest_.at;
  object().turn = rest_.turn;
  object().scale = rest_.scale;
}

Routine LoopMotion::play() {
  for (double moved = 0; !steps.empty();) {
    double round = Time::now;
    for (const LoopStep& step : steps) {
      if (step.kind == LoopStep::Home) {
        goHome();
        continue;
      }
      const double time = step.ofLast > 0 ? moved * step.ofLast : chance().real(step.least, step.most);
      if (step.kind != LoopStep::Wait) moved = time;
      begin(step, time);
      if (time > 0) co_await seconds(time);
    }
    if (round == Time::now) co_await nextFrame();
  }
}

void LoopMotion::begin(const LoopStep& step, double time) {
  switch (step.kind) {
    case LoopStep::Move:
      move(this).by(step.value).in(time).ease(step.ease);
      break;
    case LoopStep::Turn:
      turn(this).to(rest_.turn + step.value.x).in(time).ease(step.ease);
      break;
    case LoopStep::Scale:
      scale(this).to(rest_.scale * step.value).in(time).ease(step.ease);
      break;
    case LoopStep::Along:
    case LoopStep::Straight: {
      std::vector<Vec2> points;
      for (const Ref<SceneObject>& place : step.places) points.push_back(place->position());
      Tween way = move(this);
      (step.kind == LoopStep::Along ? way.curve(std::move(points)) : way.along(std::move(points))).in(time).ease(step.ease);
      break;
    }
    default:
      break;
  }
}
