// Counts with the child: each thing hops in its turn and gets its number, and the tones rise. The last number is the answer.
//
//   <object name="GameController"><GameController_11 …/><CountUp/></object>
//   co_await get<CountUp>()->count(balls);
#pragma once
#include "engine/scene/component.h"
#include "engine/ui/label.h"

class CountUp : public Component {
 public:
  double beat = 0.3;      // seconds for each thing; less where there are many
  bool writes = true;     // the numbers
  Vec2 place{0.5, 0.08};  // of a number on its thing: 0,0 is the lower left corner, 1,1 the upper right one
  FIELDS(CountUp, beat, writes, place)

  // Hidden things come in with their tone. `from` things have been counted before: it counts on.
  Routine count(List<Ref<SceneObject>> things, int from = 0);
  static void tone(int step);  // 0 is do: the same number always sings the same tone
  // The same number where there is no thing of its own to carry it: on a slice, at a mark.
  static Ref<SceneObject> number(int count, Vec2 at, Font font = Font::Task);

  template <class T>
  Routine count(const List<Ref<T>>& things, int from = 0) {
    return count(List<Ref<SceneObject>>(things.begin(), things.end()), from);
  }

 private:
  void write(int number, const Ref<SceneObject>& thing) const;
};
