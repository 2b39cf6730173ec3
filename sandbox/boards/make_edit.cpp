/*
 * Turns taps on words into calls of the hub's editor and drags into moves of the object, and
 * reports both through one event.
 */
#include "sandbox/boards/make_edit.h"

#include "sandbox/boards/sandbox_hub.h"

COMPONENT(MakeEdit)

bool MakeEdit::works() {
  using enum ManipulationEntry::ManipulationModeEnum;
  return ManipulationEntry::ManipulationMode == MakeQuestion || ManipulationEntry::ManipulationMode == Free;
}

void MakeEdit::onEnable() {
  if (works()) setTouchable(&object(), true);
}

void MakeEdit::onClick(PointerEvent&) {
  Ref<SandboxHub> hub = SandboxHub::Instance();
  // The editor calls back later, so the callback holds a Ref, not the bare pointer.
  Ref<MakeEdit> self = this;
  if (hub) hub->EditText(object().getInChildren<Worded>(), [self] { self->changed(Ref<SceneObject>(self)); });
}

void MakeEdit::onDrag(PointerEvent& e) {
  object().moveBy({keepsX ? 0.f : e.moved.x, keepsY ? 0.f : e.moved.y});
  changed(Ref<SceneObject>(this));
}
