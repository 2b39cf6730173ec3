// Two lessons in one scene, each whole with a frame of its own; the chosen item of the chapter says which is played. The other one goes
// before it has begun.
//
//   <scene name="Measurements-TimeB-214">
//     <TwoLessons first="First" second="Second"/>
//     <object name="First" shown="false"> <use template="lesson/frame" …/> … </object>
//     <object name="Second" shown="false"> … </object>
#pragma once
#include "engine/scene/component.h"

class TwoLessons : public Component {
 public:
  Ref<SceneObject> first, second;
  FIELDS(TwoLessons, first, second)

 protected:
  void awake() override;
};
