// The suite's first menu: a planet for each level of games.
#pragma once
#include "engine/scene/component.h"

class MenuInputManager : public Component {
 public:
  List<Ref<SceneObject>> ribbon;     // fly to where the child taps
  List<Ref<SceneObject>> planets;    // the second and the third float; an object's name is its level
  List<Ref<SceneObject>> asteriods;  // three that rock
  List<Ref<SceneObject>> menuIcons;  // one for each level; its first child shows that it is open, its second that it is locked
  Ref<SceneObject> quitbtn;
  List<Ref<SceneObject>> yes;  // the question whether to quit
  FIELDS(MenuInputManager, ribbon, planets, asteriods, menuIcons, quitbtn, yes)
  ACTIONS(MenuInputManager, ChooseQuit, Cancel, Quit)

  void ChooseQuit() { AskToQuit(true); }
  void Cancel() { AskToQuit(false); }
  void Quit();

 protected:
  void start() override;
  void update() override;

 private:
  void AskToQuit(bool asks);
  bool pressed_ = false;  // here: a finger may still rest on the screen from the scene before
};
