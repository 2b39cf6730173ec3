/*
 * Turns the pointer's drag events into moves of an element or of a copy made when the drag begins.
 * The copy takes the element's place in e.dragged, so the later events reach the copy. Each step
 * stores the event in `pointer` before it fires its action, because listeners read it there.
 */
#include "app/behaviours/draggable_ui.h"

#include "engine/scene/world.h"
#include "engine/ui/element.h"

void DraggableUI::onBeginDrag(PointerEvent& e) {
  if (DuplicateOnBeginDrag) {
    Ref<DraggableUI> made = copyWith(Ref<DraggableUI>(this), OverrideParentOnInstantiatedObject);
    made->object().name = name();
    if (InstantiateOnce) made->DuplicateOnBeginDrag = false;
    e.dragged = made;
  }
  // What is dragged must not be hit itself, or `under` would never name the element beneath it;
  // onEndDrag makes it touchable again.
  setTouchable(e.dragged, false);
  pointer = e;
  OnBeginDragAction(Ref<SceneObject>(this));
}

void DraggableUI::onDrag(PointerEvent& e) {
  Vec2 to = e.world;
  if (RestrictXAxis)
    to.x = position().x;
  else if (RestrictYAxis)
    to.y = position().y;
  if (FollowPointerOnDrag) moveTo(to);
  pointer = e;
  OnDragAction(Ref<SceneObject>(this));
}

void DraggableUI::onEndDrag(PointerEvent& e) {
  Ref<SceneObject> view = this;
  setTouchable(view, true);
  pointer = e;
  OnEndDragAction(view);
  if (DestroyOnEndDrag) destroy(view);
}
COMPONENT(DraggableUI)
