// The steps of a tutorial. Each shows something with the pointing hand and, for taps and drags, does to the lesson what a finger would.
// They count real seconds, so they go on while the lesson's time stands still.
// No lesson uses Click, MoveTo, RotateTo, SetActive, StartCanvas and TimeScale yet.
#pragma once
#include <functional>

#include "app/touch/user_input.h"
#include "engine/ui/label.h"
#include "engine/ui/pointer.h"

class TutorialAction : public Component {
 public:
  bool TargetIsHand = false;  // a move takes the hand along
  List<Ref<SceneObject>> targetActionObjects;
  float previousDelayTime = 0.1f, actionTime = 1, postDelayTime = 0.1f;
  Ref<Transform> actionStartTransform, actionFinishTransform;
  Vec2 inputBeginPosition, inputEndPosition;  // 3 units or more apart: the touch does not count as a tap
  Ref<SceneObject> InputReciever;             // who gets the touch; what lies under the hand when nothing is said
  List<Ref<Worded>> reads;                    // the step waits until they say `says`
  std::string says;
  FIELDS(TutorialAction, TargetIsHand, targetActionObjects, previousDelayTime, actionTime, postDelayTime, actionStartTransform, actionFinishTransform,
         inputBeginPosition, inputEndPosition, InputReciever, reads, says)

  virtual Routine ExcuteAction();  // the pause before the step; subclasses begin with it

 protected:
  Ref<SceneObject> hand() const;
  Routine OnActionCompleteDelayed();
  void handOver();
  void moveHandToStart();
  void touchAtStart();  // and finds who gets the touch
  void findReciever();
  // What the lesson would get of a finger at this place.
  static PointEventData GetBeginEventData(Vec2 p);
  static PointEventData GetDraggingEventData(Vec2 p);
  PointEventData GetEndEventData(Vec2 p) const;
  // The receiver's part that follows touches, if it has one.
  IKTouchRecognizer* recognizer() const;
  void send(PointerAct act, Vec2 at, Vec2 pressedAt);
  // Pulls from where the hand is and looks at what comes of it: `way` is how far the thing still has to go.
  Routine pull(std::function<bool()> isThere, std::function<Vec2()> way);
};

class TutorialActionClick : public TutorialAction {
 public:
  Routine ExcuteAction() override;
};

class TutorialActionMoveTo : public TutorialAction {
 public:
  std::string StartPositionByName, FinishPositionByName;
  FIELDS(TutorialActionMoveTo, StartPositionByName, FinishPositionByName)
  Routine ExcuteAction() override;
};

// The hand stays with `actionStartTransform` while the lesson takes its time, until something is shown.
class TutorialActionWatch : public TutorialAction {
 public:
  Ref<SceneObject> untilShown;
  FIELDS(TutorialActionWatch, untilShown)
  Routine ExcuteAction() override;
};

// The hand waits at `actionStartTransform` for the moment to act: until a moving thing is so near to a place.
class TutorialActionAwait : public TutorialAction {
 public:
  Ref<SceneObject> thing;
  Ref<Transform> place;
  float reach = 1;
  FIELDS(TutorialActionAwait, thing, place, reach)
  Routine ExcuteAction() override;
};

class TutorialActionRotateTo : public TutorialAction {
 public:
  float rotateZDegree = 0;
  FIELDS(TutorialActionRotateTo, rotateZDegree)
  Routine ExcuteAction() override;
};

class TutorialActionSetActive : public TutorialAction {
 public:
  bool IsSetActive = true;
  bool TurnAfterAction = false;  // undone at the end
  float AdditionalDelay = 3;
  FIELDS(TutorialActionSetActive, IsSetActive, TurnAfterAction, AdditionalDelay)
  Routine ExcuteAction() override;

 protected:
  void onDestroy() override;  // a tutorial that ends meanwhile leaves nothing behind

 private:
  void turnBack();
  bool toTurnBack_ = false;
};

class TutorialActionStartCanvas : public TutorialAction {
 public:
  Routine ExcuteAction() override;
};

class TutorialActionTimeScale : public TutorialAction {
 public:
  float ToSetTimeScale = 1;
  FIELDS(TutorialActionTimeScale, ToSetTimeScale)
  Routine ExcuteAction() override;
};

class TutorialActionVirtualTouch : public TutorialAction {
 public:
  Ref<SceneObject> OverrideSelectedObject;  // for lessons that read it
  FIELDS(TutorialActionVirtualTouch, OverrideSelectedObject)
  Routine ExcuteAction() override;
};

class TutorialActionVirtualDrag : public TutorialAction {
 public:
  std::string HandSpriteWhenPressed = "hand:pressing";
  FIELDS(TutorialActionVirtualDrag, HandSpriteWhenPressed)
  Routine ExcuteAction() override;
};
