// Animations by name, written in the scene file: one state for each child with an AnimationState.
//
//   <animator name="Archer" happened="/Archer.onAnimation">
//     <animation-state name="idle" loop="true" steps="scale Body 1.03 0.8 sineInOut; scale Body 1 0.8 sineInOut"/>
//     <animation-state name="shoot" next="idle" steps="turn Bow -30 0.2 with move Arrow -0.4,0 0.2; call fired; turn Bow 0 0.3 elasticOut"/>
//     <image name="Body" …/> <image name="Bow" …/>
//   </animator>
//
// Steps follow each other; `with` joins those that begin together, and the longest decides. Their values count from how the scene file has
// placed the thing, and add to what else moves it:
//   move WHAT 1,0.5 SECONDS EASE | turn WHAT DEGREES SECONDS EASE | scale WHAT FACTOR SECONDS EASE | fade WHAT OPACITY SECONDS EASE
//   picture WHAT NAME | show WHAT | hide WHAT | wait SECONDS | call WORD
#pragma once
#include "engine/scene/component.h"

struct AnimationStep {
  enum Kind { Move, Turn, Scale, Fade, Picture, Show, Hide, Wait, Call } kind = Wait;
  Ref<SceneObject> what;
  Vec2 value;
  std::string word;  // of Picture and Call
  Ease ease = Ease::QuadOut;
  double begin = 0, seconds = 0;
};
struct AnimationSteps {
  List<AnimationStep> all;
  double length = 0;
};
void read(const Text& text, AnimationSteps& out);
void copyField(AnimationSteps& to, const AnimationSteps& from, const Copying& copying);

class AnimationState : public Component {
 public:
  AnimationSteps steps;
  bool loop = false;
  std::string next;  // the state that follows; none: it stays as it ends
  FIELDS(AnimationState, steps, loop, next)
};

class Animator : public Component {
 public:
  std::string first;  // plays at each showing; empty: the first child's
  float speed = 1;
  Event happened;  // hands on the word of a `call`
  FIELDS(Animator, first, speed, happened)
  ACTIONS(Animator, play)

  void play(const std::string& state);  // from its beginning
  void trigger(const std::string& state) { play(state); }
  const std::string& state() const { return state_; }
  double length() const;  // of the current state, in seconds
  // How often the current state has been gone through: 0.5 in its middle, 1 and more when it has ended.
  double normalizedTime() const { return length() > 0 ? time_ / length() : 1; }

 protected:
  void onEnable() override;
  void update() override;

 private:
  // What a thing has got from the animation so far.
  struct Pose {
    Ref<SceneObject> what;
    Vec2 move, scale{1, 1};
    float turn = 0;
  };
  struct Running {
    bool begun = false, ended = false;
    Vec2 from;
  };
  Ref<AnimationState> find(const std::string& state) const;
  Pose& poseOf(const Ref<SceneObject>& what);
  void set(const AnimationStep& step, Vec2 value);
  Vec2 now(const AnimationStep& step);
  bool advance(double time);  // false when a call has changed the state
  std::string state_;
  double time_ = 0, round_ = 0;  // since the state began; since its last repeat
  List<Pose> poses_;
  List<Running> running_;  // one for each step
};
