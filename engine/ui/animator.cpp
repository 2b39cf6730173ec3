/*
 * Reads animation steps from text into a list with begin times, and plays them on objects of the
 * scene. play() picks a state and clears the progress kept for its steps; update() then moves the
 * clocks on, lets advance() apply what is due, and at the end of the state starts the next round
 * or the next state. Moves, turns and scales are written as differences against the Pose kept for
 * each thing, so that other code can change the same thing too.
 */
#include "engine/ui/animator.h"

#include <sstream>

#include "engine/base/names.h"
#include "engine/ui/image.h"

COMPONENT(AnimationState)
COMPONENT(Animator)

namespace {
// Must keep the order of AnimationStep::Kind, since readStep() casts the index found here to a
// Kind.
constexpr std::string_view kKinds[] = {"move", "turn", "scale", "fade", "picture", "show", "hide", "wait", "call"};

AnimationStep readStep(const std::string& line, const Text& text) {
  std::istringstream words(line);
  std::string kind, what, value, seconds, ease;
  words >> kind;
  auto found = std::find(std::begin(kKinds), std::end(kKinds), kind);
  if (found == std::end(kKinds)) throw Error("no animation step '", kind, "'");
  AnimationStep s;
  s.kind = static_cast<AnimationStep::Kind>(found - std::begin(kKinds));
  auto with = [&](const std::string& says) { return Text{says, text.here, text.roots}; };
  if (s.kind == AnimationStep::Wait) {
    words >> seconds;
    read(with(seconds), s.seconds);
  } else if (s.kind == AnimationStep::Call) {
    words >> s.word;
  } else {
    words >> what;
    // Paths count from the animator: the state's parent.
    s.what = objectAt({what, text.here->parent().get(), text.roots});
    if (s.kind == AnimationStep::Picture) words >> s.word;
    // The first four kinds take a value over time, so the order of Kind matters here too. Without
    // an ease in the text the step keeps QuadOut.
    if (s.kind <= AnimationStep::Fade) {
      words >> value >> seconds >> ease;
      read(with(value), s.value);
      read(with(seconds), s.seconds);
      if (!ease.empty()) read(with(ease), s.ease);
    }
  }
  if (words >> what) throw Error("'", what, "' is too much in '", line, "'");
  return s;
}
}  // namespace

void read(const Text& text, AnimationSteps& out) {
  out = {};
  std::istringstream groups{std::string(text.says)};
  for (std::string group; std::getline(groups, group, ';');) {
    // In "turn Bow -30 0.2 with move Arrow -0.4,0 0.2; call fired; turn Bow 0 0.3" the first two
    // steps begin at 0, the call and the last turn at 0.2, and the length is 0.5: a call takes no
    // time.
    double longest = 0;
    for (std::size_t at = 0, end; at < group.size(); at = end + 6) {
      end = std::min(group.find(" with ", at), group.size());
      std::string line = group.substr(at, end - at);
      if (line.find_first_not_of(" \n\t") == std::string::npos) continue;
      AnimationStep step = readStep(line, text);
      step.begin = out.length;
      longest = std::max(longest, step.seconds);
      out.all.push_back(step);
    }
    out.length += longest;
  }
}

void copyField(AnimationSteps& to, const AnimationSteps& from, const Copying& copying) {
  to = from;
  // After the plain assignment the steps still point at the objects `from` uses, so each reference
  // has to go through `copying`.
  for (AnimationStep& s : to.all) s.what = copying(s.what);
}

Ref<AnimationState> Animator::find(const std::string& state) const {
  for (const Ref<SceneObject>& c : object().children())
    if (Ref<AnimationState> s = c->get<AnimationState>(); s && (state.empty() || c->name == state)) return s;
  return {};
}

double Animator::length() const {
  Ref<AnimationState> s = find(state_);
  return s ? s->steps.length : 0;
}

void Animator::play(const std::string& state) {
  Ref<AnimationState> s = find(state);
  if (!s) throw Error("no animation '", state, "' on ", object().path());
  state_ = s->name();
  time_ = round_ = 0;
  // The poses stay as they are: the new state goes on from where the last one left each thing.
  running_.assign(s->steps.all.size(), {});
}

void Animator::onEnable() {
  for (Pose& p : poses_) {  // as the scene file has it
    if (!p.what) continue;
    p.what->at -= p.move, p.what->turn -= p.turn, p.what->scale = p.what->scale / p.scale;
    p = {p.what};
  }
  if (find(first)) play(first);
}

Animator::Pose& Animator::poseOf(const Ref<SceneObject>& what) {
  for (Pose& p : poses_)
    if (p.what == what) return p;
  return poses_.emplace_back(Pose{what});
}

Vec2 Animator::now(const AnimationStep& step) {
  if (step.kind == AnimationStep::Fade) return {step.what->opacity, 0};
  const Pose& p = poseOf(step.what);
  return step.kind == AnimationStep::Move ? p.move : step.kind == AnimationStep::Turn ? Vec2(p.turn, 0) : p.scale;
}

void Animator::set(const AnimationStep& step, Vec2 value) {
  SceneObject& o = *step.what;
  Pose& p = poseOf(step.what);
  switch (step.kind) {
    case AnimationStep::Move:
      // With at.x 5, of which 1 comes from the animation, a value of 1.5 gives 5.5.
      o.at += value - p.move, p.move = value;
      break;
    case AnimationStep::Turn:
      o.turn += value.x - p.turn, p.turn = value.x;
      break;
    case AnimationStep::Scale:
      value = {std::max(value.x, 1e-4f), std::max(value.y, 1e-4f)};  // a scale of 0 could not be taken back
      o.scale = o.scale * value / p.scale, p.scale = value;
      break;
    case AnimationStep::Fade:
      o.opacity = value.x;
      break;
    default:
      break;
  }
}

bool Animator::advance(double time) {
  Ref<AnimationState> state = find(state_);
  for (std::size_t i = 0; i < running_.size(); ++i) {
    const AnimationStep& s = state->steps.all[i];
    if (running_[i].ended || time < s.begin - 1e-6) continue;
    if (s.kind == AnimationStep::Call) {
      // Marked before the event goes out, because a handler may call play(), which refills
      // running_; `state` and `i` would then no longer fit. A changed name or time_ tells of it
      // below.
      running_[i].ended = true;
      std::string before = state_;
      double began = time_;
      happened(s.word);
      if (state_ != before || time_ != began || !isActive()) return false;
      continue;
    }
    if (s.kind == AnimationStep::Wait || !s.what) continue;
    if (s.kind > AnimationStep::Fade) {
      running_[i].ended = true;
      if (s.kind == AnimationStep::Picture) s.what->get<Image>()->picture = s.word;
      if (s.kind == AnimationStep::Show) s.what->show();
      if (s.kind == AnimationStep::Hide) s.what->hide();
      continue;
    }
    // The start is taken when the step first runs, not when the state begins, so it includes what
    // earlier steps have done.
    if (!running_[i].begun) running_[i] = {true, false, now(s)};
    double share = s.seconds > 0 ? std::min((time - s.begin) / s.seconds, 1.0) : 1;
    set(s, lerp(running_[i].from, s.value, share < 1 ? eased(s.ease, share) : 1));
    running_[i].ended = share >= 1 - 1e-6;
  }
  return true;
}

void Animator::update() {
  Ref<AnimationState> state = find(state_);
  if (!state) return;
  double step = Time::delta * speed, length = state->steps.length;
  time_ += step;
  round_ += step;
  // advance() runs before the wrap, so steps that a long frame has jumped over still reach their
  // end values.
  if (!advance(round_) || round_ < length - 1e-6) return;
  if (state->loop && length > 0) {
    // Keeps what ran over: with a length of 1.6, a round_ of 1.65 becomes 0.05, and the loop
    // doesn't drift.
    round_ = std::fmod(round_, length);
    running_.assign(running_.size(), {});
  } else if (!state->next.empty()) {
    play(state->next);
  }
}
