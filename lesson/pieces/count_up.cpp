#include "lesson/pieces/count_up.h"

#include "lesson/pieces/lively.h"

COMPONENT(CountUp)

Routine CountUp::count(List<Ref<SceneObject>> things, int from) {
  for (int i = 0; i < things.count(); ++i) {
    if (!things[i]) continue;
    things[i]->show();
    lively::hop(things[i]);
    int number = from + i;
    if (number < numbers.count()) {
      numbers[number]->show();
      punchScale(numbers[number], 1.2).in(0.3);
    }
    tone(number);
    co_await seconds(beat);
  }
}

void CountUp::tone(int step) { lively::note(step); }
