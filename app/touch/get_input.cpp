/*
 * Finds what lies at a world place and places things on a canvas. The lookups by name and of all
 * objects answer only in the frame where a touch begins; the one for a single object at a given
 * place answers in any frame.
 */
#include "app/touch/get_input.h"

#include "engine/physics/collider.h"

Vec2 GetInput::GetWorldToScreenPosition(Vec2 pos, const Ref<Transform>& canvasRect) {
  // For example, viewport (0.75, 0.5) on a canvas of 1920 by 1080 becomes (480, 0).
  if (!canvasRect) return {};
  return (Camera::toViewport(GetWorldPosition(pos)) - Vec2(0.5, 0.5)) * canvasRect->fullSize();
}

Ref<SceneObject> GetInput::GetRaycasthit2DObject(Vec2 pos) {
  Ref<Collider> hit = hitAt(pos);
  return hit ? Ref<SceneObject>(hit) : nullptr;
}

std::string GetInput::GetRaycasthit2DObjectName() {
  Ref<SceneObject> hit = IfInput() ? GetRaycasthit2DObject() : nullptr;
  return hit ? hit->name : "";
}

List<Ref<SceneObject>> GetInput::GetRaycasthit2DAllObject(Vec2 touchPos) {
  List<Ref<SceneObject>> found;
  if (IfInput())
    for (const Ref<Collider>& hit : hitsAt(touchPos)) found.push_back(hit);
  return found;
}

List<std::string> GetInput::GetRaycasthit2DAllObjectName(Vec2 touchPos) {
  List<std::string> names;
  for (const Ref<SceneObject>& o : GetRaycasthit2DAllObject(touchPos)) names.push_back(o->name);
  return names;
}
