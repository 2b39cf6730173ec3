#include "menu/start/camera_move_controller.h"

#include "app/game_manager.h"
#include "engine/input/fingers.h"
#include "engine/ui/blocker.h"
#include "menu/start/start_menu_controller.h"

COMPONENT(CameraMoveController)
COMPONENT(MovesView)

void CameraMoveController::StartCategory1_Init() { bounds = (GameManager::Instance()->LanguageCode == "ko" ? bgBoxRect_Ko : bgBoxRect_En)->worldRect(); }

void CameraMoveController::start() {
  // A push counts the finger's way in pixels twice over (see below): with the mass growing alike, every screen feels the same.
  double density = Screen::pixels.x / Camera::view().size().x / 100;
  get<Glide>()->mass *= static_cast<float>(density * density);
}

void CameraMoveController::update() {
  Glide& body = *get<Glide>();
  MoveByPointer(body);
  if (startMenuController->get<StartMenuController>()->isCategory1Click)
    body.stop();
  else
    MoveSpaceBoy(body);
}

void CameraMoveController::MoveByPointer(Glide& body) {
  const List<Finger>& all = fingers().all();
  if (all.empty() || !all[0].isDown() || Blocker::stopsTouches()) {
    isMoving = false;
    return;
  }
  // The pixel is taken for a place in the world and projected to pixels once more.
  Vec2 nowPos = Camera::toScreen(all[0].pixel);
  if (all[0].phase == Finger::Began) {
    body.stop();  // a finger holds the view, so that what it presses stays under it
    isMoving = true;
  } else if (isMoving) {
    body.push((prePos - nowPos) * (moveSpeedAccel * Time::delta));
  }
  prePos = nowPos;
}

void CameraMoveController::MoveSpaceBoy(const Glide& body) {
  bool back = body.velocity.x < 0;
  Vec2 SpaceBoyDestination = position() + Vec2(back ? 6 : -6, 0);
  spaceBoy->mirrored = !back;
  spaceBoy->moveBy((SpaceBoyDestination - spaceBoy->position()) * (spaceBoyMoveSpeed * Time::delta));
}

void CameraMoveController::lateUpdate() {
  Vec2 half = Camera::view().size() / 2, at = position();
  auto within = [](float value, float min, float max) { return min < max ? std::clamp(value, min, max) : (min + max) / 2; };
  Vec2 kept{within(at.x, bounds.min.x + half.x, bounds.max.x - half.x), within(at.y, bounds.min.y + half.y, bounds.max.y - half.y)};
  if (kept != at) object().moveTo(kept);
}
