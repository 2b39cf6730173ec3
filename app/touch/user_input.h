// Touches for whoever registers: each scene has one UserInput, which stands first in it.
//
//   class Board : public Component, public IKTouchRecognizer {
//     void awake() override { UserInput::RegistTouchRecognizer(this); }
//     void OnInputBegin(const PointEventData& eventData) override { … }
#pragma once
#include "engine/input/fingers.h"
#include "engine/scene/canvas.h"

// One touch as a recognizer gets it. Each call fills its own fields only; places are in the world.
struct PointEventData {
  bool isClickedSamePosition = false;  // end: let go soon, and where it began
  Vec2 InputBeginWorldPosition, InputBeginLocalPosition;
  Vec2 InputBeginDragPosition;  // begin: the place if a collider lies there, else the origin
  Vec2 InputEndWorldPosition;
  Vec2 InputDraggingWorldPosition, InputDraggingLocalPosition;
  List<Ref<SceneObject>> InputBeginSelctedDraggableObjects, InputEndSelctedDraggableObjects;  // whose colliders lie there, topmost first
  std::string InputEndSelectedUIButtonName;                                                   // end: the control that was pressed last
  Ref<SceneObject> InputEndSelectedUIButton;
};

// Held by the hub without keeping it alive.
class TouchListener {
 public:
  virtual ~TouchListener() = default;

 private:
  friend class UserInput;
  std::shared_ptr<char> life = std::make_shared<char>();
};

class IKTouchRecognizer : public TouchListener {
 public:
  virtual void OnInputBegin(const PointEventData& eventData) = 0;
  virtual void OnInputEnd(const PointEventData& eventData) = 0;
  virtual void OnInputDrag(const PointEventData& eventData) = 0;  // in every frame while the finger is down, the first included
};

// The same with the bare finger.
class IKFingerRecognizer : public TouchListener {
 public:
  virtual void OnInputBegin(const Finger& finger) = 0;
  virtual void OnInputEnd(const Finger& finger) = 0;
  virtual void OnInputDrag(const Finger& finger) = 0;
};

class UserInput : public Component {
 public:
  // The scene's, while it is shown and switched on; else none.
  static inline Ref<UserInput> Instance;

  bool shouldAutoUpdateTouches = true;  // off: nobody hears of touches
  FIELDS(UserInput, shouldAutoUpdateTouches)

  // From the next frame on. Without a hub the request is lost.
  static void RegistTouchRecognizer(IKTouchRecognizer* tr);
  static void UnRegistTouchRecognizer(IKTouchRecognizer* tr);
  static void RegistFingerRecognizer(IKFingerRecognizer* fr);
  static void UnRegistFingerRecognizer(IKFingerRecognizer* fr);
  int GetRecognizerCount() const;

  Vec2 inputBeginPosition, inputEndPosition;  // the last ones told
  double BeginEventTime = 0;
  PointEventData eventData;  // the last drag or end

 protected:
  void onEnable() override;
  void onDisable() override { Instance = nullptr; }
  void update() override;

 private:
  template <class R>
  struct Listening {
    R* who = nullptr;  // null: a free place, taken by the next newcomer
    std::weak_ptr<char> life;
  };
  template <class R>
  using Recognizers = std::vector<Listening<R>>;
  template <class R>
  void plan(Recognizers<R> UserInput::* set, R* who, bool add);
  template <class R, class F>
  void tell(const Recognizers<R>& set, F call);

  bool hears(const Finger& finger) const { return shouldAutoUpdateTouches && !onDialogs.has(finger.index); }
  void down(const Finger& finger);
  void held(const Finger& finger);
  void up(const Finger& finger);
  static List<Ref<SceneObject>> objectsUnder(Vec2 world);

  Recognizers<IKTouchRecognizer> m_TouchRecognizer;
  Recognizers<IKFingerRecognizer> m_FingerRecognizer;
  std::vector<std::function<void()>> schedule;
  List<int> onDialogs;  // fingers that went down while a dialog lay over the scene: the board hears nothing of them
};
