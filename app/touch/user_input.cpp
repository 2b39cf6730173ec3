/*
 * Passes each finger's way down, along and up to the registered recognizers, first those for
 * touches, then those for bare fingers. Registering only puts a change on the schedule, and
 * update() carries it out, so a recognizer may come or go from within a call. What down() keeps of
 * place and time lets up() tell a click from a drag.
 */
#include "app/touch/user_input.h"

#include "engine/physics/collider.h"
#include "engine/ui/blocker.h"
#include "engine/ui/pointer.h"

template <class R>
void UserInput::plan(Recognizers<R> UserInput::* set, R* who, bool add) {
  // The life is taken now, while the recognizer surely exists. By the time the change runs it may
  // be gone, so its pointer is only compared, not followed.
  schedule.push_back([this, set, add, listening = Listening<R>{who, who->life}] {
    Recognizers<R>& all = this->*set;
    auto found = std::find_if(all.begin(), all.end(), [&](auto& l) { return l.who == listening.who; });
    if (!add) {
      // The place is emptied, not erased, and a later newcomer takes it; the order of calls is
      // therefore not always that of registering.
      if (found != all.end()) *found = {};
    } else if (found == all.end()) {
      auto free = std::find_if(all.begin(), all.end(), [](auto& l) { return !l.who; });
      free == all.end() ? all.push_back(listening) : void(*free = listening);
    } else {
      *found = listening;
    }
  });
}

void UserInput::RegistTouchRecognizer(IKTouchRecognizer* tr) {
  if (Instance) Instance->plan(&UserInput::m_TouchRecognizer, tr, true);
}
void UserInput::UnRegistTouchRecognizer(IKTouchRecognizer* tr) {
  if (Instance) Instance->plan(&UserInput::m_TouchRecognizer, tr, false);
}
void UserInput::RegistFingerRecognizer(IKFingerRecognizer* fr) {
  if (Instance) Instance->plan(&UserInput::m_FingerRecognizer, fr, true);
}
void UserInput::UnRegistFingerRecognizer(IKFingerRecognizer* fr) {
  if (Instance) Instance->plan(&UserInput::m_FingerRecognizer, fr, false);
}

int UserInput::GetRecognizerCount() const {
  return static_cast<int>(std::count_if(m_TouchRecognizer.begin(), m_TouchRecognizer.end(), [](auto& l) { return l.who; }));
}

void UserInput::onEnable() {
  Instance = this;
  fingers().tell(this, {[this](const Finger& f) { down(f); }, [this](const Finger& f) { held(f); }, [this](const Finger& f) { up(f); }});
}

void UserInput::update() {
  // The schedule is emptied before its changes run, so a request made meanwhile waits for the next
  // update.
  for (auto& change : std::exchange(schedule, {})) change();
}

// Requests wait for the next update, so the set stays as it is meanwhile.
template <class R, class F>
void UserInput::tell(const Recognizers<R>& set, F call) {
  for (auto& [who, life] : set) {
    // Must come before the cast, which would read a recognizer that no longer exists. A destroyed
    // component can still be in memory, hence the second question below.
    if (!who || life.expired()) continue;
    auto* component = dynamic_cast<Component*>(who);
    if (component && component->isDestroyed()) continue;
    guarded(component, "touch", [&] { call(*who); });
  }
}

List<Ref<SceneObject>> UserInput::objectsUnder(Vec2 world) {
  List<Ref<SceneObject>> found;
  for (const Ref<Collider>& hit : hitsAt(world)) found.push_back(hit);
  return found;
}

void UserInput::down(const Finger& finger) {
  // Noted even while touches are switched off, and kept until the finger lifts: closing the dialog
  // under a resting finger doesn't give the board half a touch.
  if (Blocker::stopsTouches()) onDialogs.push_back(finger.index);
  if (!hears(finger)) return;
  Vec2 at = finger.world();
  tell(m_TouchRecognizer, [&](IKTouchRecognizer& r) {
    PointEventData data;
    inputBeginPosition = at;
    BeginEventTime = Time::now;
    data.InputBeginWorldPosition = data.InputBeginLocalPosition = at;
    data.InputBeginSelctedDraggableObjects = objectsUnder(at);
    if (!data.InputBeginSelctedDraggableObjects.empty()) data.InputBeginDragPosition = at;
    r.OnInputBegin(data);
  });
  tell(m_FingerRecognizer, [&](IKFingerRecognizer& r) { r.OnInputBegin(finger); });
}

void UserInput::held(const Finger& finger) {
  if (!hears(finger)) return;
  Vec2 at = finger.world();
  tell(m_TouchRecognizer, [&](IKTouchRecognizer& r) {
    PointEventData data;
    data.InputDraggingWorldPosition = data.InputDraggingLocalPosition = at;
    eventData = data;
    r.OnInputDrag(data);
  });
  tell(m_FingerRecognizer, [&](IKFingerRecognizer& r) { r.OnInputDrag(finger); });
}

void UserInput::up(const Finger& finger) {
  // Asked before the finger is struck off, or the board would hear the end of a touch that began
  // on a dialog.
  bool heard = hears(finger);
  onDialogs.remove(finger.index);
  if (!heard) return;
  Vec2 at = finger.world();
  tell(m_TouchRecognizer, [&](IKTouchRecognizer& r) {
    PointEventData data;
    data.InputEndWorldPosition = at;
    data.InputEndSelectedUIButton = EventSystem::selected();
    if (data.InputEndSelectedUIButton) data.InputEndSelectedUIButtonName = data.InputEndSelectedUIButton->name;
    data.InputEndSelctedDraggableObjects = objectsUnder(at);
    inputEndPosition = at;
    // The small margin keeps 0.3 seconds, should rounding put them slightly lower, from passing as
    // short.
    data.isClickedSamePosition = distance(inputBeginPosition, at) < 0.2f && Time::now - BeginEventTime < 0.3 - 1e-6;
    eventData = data;
    r.OnInputEnd(data);
  });
  tell(m_FingerRecognizer, [&](IKFingerRecognizer& r) { r.OnInputEnd(finger); });
}
COMPONENT(UserInput)
