#include "kinder/pieces/gusts.h"

#include "lesson/pieces/lively.h"

COMPONENT(Gusts)

bool Gusts::send() {
  if (count == winds.count()) return false;
  lively::note(count);
  winds[count]->show();
  move(winds[count]).to(places[count]).in(0.7).ease(Ease::QuadIn);
  ++count;
  return true;
}

void Gusts::takeBack() { winds[--count]->hide(); }

Routine Gusts::become(int number) {
  for (; count != number; co_await seconds(0.3)) count < number ? void(send()) : takeBack();
}

void Gusts::clear() {
  for (const auto& wind : winds) {
    stopTweens(wind);
    wind->moveTo(pool);
    wind->hide();
  }
  count = 0;
}
