// An element that can be dragged, or from which copies can be dragged out.
#pragma once
#include "engine/ui/pointer.h"

class DraggableUI : public Component, public TakesDrags {
 public:
  bool DuplicateOnBeginDrag = false;
  Ref<SceneObject> OverrideParentOnInstantiatedObject;  // of the copies; none: the element's own
  bool InstantiateOnce = true;                          // copies can't be copied again
  bool FollowPointerOnDrag = false;
  bool RestrictXAxis = false, RestrictYAxis = false;  // keeps its x; else its y
  bool DestroyOnEndDrag = false;
  // They hand on the element; an action that takes a Ref<DraggableUI> finds the rest in its `pointer`.
  // The first one hands on the pressed element, even when a copy is dragged.
  Event OnBeginDragAction, OnDragAction, OnEndDragAction;
  FIELDS(DraggableUI, DuplicateOnBeginDrag, OverrideParentOnInstantiatedObject, InstantiateOnce, FollowPointerOnDrag, RestrictXAxis, RestrictYAxis,
         DestroyOnEndDrag, OnBeginDragAction, OnDragAction, OnEndDragAction)

  PointerEvent pointer;  // of the last action; `under` is what it was let go on

  void onBeginDrag(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent& e) override;
};
