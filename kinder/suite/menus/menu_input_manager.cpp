/*
 * Locks or opens each level's icon when the menu starts, then turns taps into a choice of level.
 * update() waits for a press and its lift, sends the ribbon there, and opens the chapters if a
 * planet lies uncovered under the finger. The level is stored in SceneManagerMath before the scene
 * changes, so that the chapters find it.
 */
#include "kinder/suite/menus/menu_input_manager.h"

#include "app/touch/get_input.h"
#include "app/utilities/parse_util.h"
#include "engine/ui/pointer.h"
#include "kinder/suite/play/scene_manager_math.h"

COMPONENT(MenuInputManager)

void MenuInputManager::start() {
  for (int i = 0; i < menuIcons.count(); ++i) {
    bool open = i < SceneManagerMath::Instance()->GameLevel;
    menuIcons[i]->child(0)->setShown(open);
    menuIcons[i]->child(1)->setShown(!open);
  }
  constexpr double turns[] = {90, -90, -45};
  for (int i = 0; i < asteriods.count(); ++i) turn(asteriods[i]).to(turns[i]).in(2).ease(Ease::BackInOut).pingPong();
  moveY(planets[1]).by(0.2).in(2).ease(Ease::CubicInOut).pingPong();
  moveY(planets[2]).by(-0.5).in(3).ease(Ease::CubicInOut).pingPong();
}

void MenuInputManager::update() {
  if (GetInput::InputDown()) pressed_ = true;
  // The lift must follow a press seen here; std::exchange clears that press, so the next lift
  // needs a new one.
  if (!GetInput::InputUp() || !std::exchange(pressed_, false)) return;
  Vec2 tap = GetInput::GetInputEndWorldPosition();
  for (const Ref<SceneObject>& each : ribbon) move(each).to(tap).in(1).ease(Ease::Linear);
  Ref<SceneObject> planet = GetInput::GetRaycasthit2DObject(tap);
  if (!planet || pointerTarget(tap) != planet) return;  // a button lies over it
  SceneManagerMath::Instance()->CurrentGameLevel = ParseUtil::ParseStringToInt(planet->name, 1);
  SceneManagerMath::Instance()->goNextScene(SceneManagerMath::SCENE_CHAPTER);
}

void MenuInputManager::AskToQuit(bool asks) {
  quitbtn->setShown(!asks);
  for (const Ref<SceneObject>& part : yes) part->setShown(asks);
}

void MenuInputManager::Quit() { quitApp(); }
