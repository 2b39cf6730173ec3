// Gusts of wind that can be counted: each flies from the mill to the next free place.
//
//   <object name="Gusts"><Gusts pool="/Pool" winds="/Winds/*" places="/Places/*"/></object>
//   gusts->send();  …  co_await get<CountUp>()->count(gusts->sent());
#pragma once
#include "engine/scene/component.h"

class Gusts : public Component {
 public:
  Ref<SceneObject> pool;  // where they come from
  List<Ref<SceneObject>> winds, places;
  bool waitInSight = false;  // at the pool, and move with it
  FIELDS(Gusts, pool, winds, places, waitInSight)

  int count = 0;
  bool send();                 // false: all places are taken
  void takeBack();             // the last one
  Routine become(int number);  // one by one: those that are missing come, and too many go
  void clear();
  List<Ref<SceneObject>> sent() const { return {winds.begin(), winds.begin() + count}; }

 protected:
  void update() override;
};
