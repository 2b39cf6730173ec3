// The start menu's camera: a finger pushes it over a background that is larger than the screen, and it glides on.
#pragma once
#include "engine/physics/glide.h"
#include "engine/scene/canvas.h"
#include "engine/ui/pointer.h"

// On the camera, beside its Glide.
class CameraMoveController : public Component {
 public:
  Ref<SceneObject> bgBoxRect_Ko, bgBoxRect_En;  // the grades' background, by language
  Ref<SceneObject> bgBoxRect_2Category;         // the map of the chosen planet
  float moveSpeedAccel = 1;
  float spaceBoyMoveSpeed = 2;
  Ref<SceneObject> spaceBoy;             // follows the camera
  Ref<SceneObject> startMenuController;  // carries a StartMenuController
  FIELDS(CameraMoveController, bgBoxRect_Ko, bgBoxRect_En, bgBoxRect_2Category, moveSpeedAccel, spaceBoyMoveSpeed, spaceBoy, startMenuController)

  // The background that the camera never leaves.
  void StartCategory1_Init();
  void StartCategory2_Init() { bounds = bgBoxRect_2Category->worldRect(); }
  // Half the height of what it shows; 0 for its own.
  void ShowHeight(double half) { get<Camera>()->halfHeight = half > 0 ? static_cast<float>(half) : oriSize; }

 protected:
  void awake() override { oriSize = get<Camera>()->halfHeight; }
  void start() override;
  void update() override;
  void lateUpdate() override;

 private:
  void MoveByPointer(Glide& body);
  void MoveSpaceBoy(const Glide& body);
  Rect bounds;
  float oriSize = 0;
  Vec2 prePos;
  bool isMoving = false;
};

// Over all that lies on the background: a finger that moves the view presses nothing.
class MovesView : public Component, public TakesDrags {};
