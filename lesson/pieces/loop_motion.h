// Moves its object without end, step after step, while it is shown: balloons, bulbs, clouds and other company.
//
//   <image name="Balloon" …><LoopMotion steps="move 0,0.5 3 linear; wait 3; move 0,-0.5 3 linear; wait 3"/></image>
//   <image name="Kite" …><LoopMotion steps="along /Sky/* 10~15 quartIn; wait same; home; wait half"/></image>
//
//   move BY SECONDS EASE | turn DEGREES SECONDS EASE | scale FACTOR SECONDS EASE | along PLACES SECONDS EASE | wait SECONDS | home
//
// Each step takes its time before the next begins. Seconds may be drawn anew each time, 10~15. `same` stands for those of the last step that
// moved, and `half` for half of them: one time for a whole round. `along` goes in one smooth curve, `straight` from each place to the next.
// `move` counts from where the thing is, in the world; turn and scale from how the scene file has placed it, as does `home`, which puts it back
// at once.
#pragma once
#include "engine/scene/component.h"

struct LoopStep {
  enum Kind { Move, Turn, Scale, Along, Straight, Wait, Home } kind = Wait;
  Vec2 value;
  List<Ref<SceneObject>> places;
  double least = 0, most = 0;  // seconds
  double ofLast = 0;           // this share of that time, instead
  Ease ease = Ease::ExpoOut;
};
struct LoopSteps : List<LoopStep> {};
void read(const Text& text, LoopSteps& out);
void copyField(LoopSteps& to, const LoopSteps& from, const Copying& copying);

class LoopMotion : public Component {
 public:
  LoopSteps steps;
  FIELDS(LoopMotion, steps)

 protected:
  void onEnable() override;
  void onDisable() override;

 private:
  Routine play();
  void begin(const LoopStep& step, double time);
  void goHome();
  Placement rest_;
};
