// Counts with the child: each thing hops in its turn, and the tones rise.
//
//   <object name="GameController"><GameController_11 …/><CountUp numbers="/Counts/*"/></object>
//   co_await get<CountUp>()->count(balls);
#pragma once
#include "engine/scene/component.h"

class CountUp : public Component {
 public:
  double beat = 0.3;               // seconds for each thing
  List<Ref<SceneObject>> numbers;  // shown one by one with the things, if there are any
  FIELDS(CountUp, beat, numbers)

  // Hidden things come in with their tone. `from` things have been counted before: it counts on.
  Routine count(List<Ref<SceneObject>> things, int from = 0);
  static void tone(int step);  // 0 is do: the same number always sings the same tone

  template <class T>
  Routine count(const List<Ref<T>>& things, int from = 0) {
    return count(List<Ref<SceneObject>>(things.begin(), things.end()), from);
  }
};
