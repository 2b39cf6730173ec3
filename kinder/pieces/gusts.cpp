#include "kinder/pieces/gusts.h"

#include "engine/base/random.h"
#include "lesson/pieces/lively.h"

COMPONENT(Gusts)

namespace {
constexpr int kNear = 8;  // those behind have a longer way
}

bool Gusts::send() {
  if (count == winds.count()) return false;
  lively::note(count);
  winds[count]->show();
  move(winds[count]).to(places[count]).in(chance().real(0.5, 1) + (count < kNear ? 0 : 0.5)).ease(Ease::QuadIn);
  ++count;
  return true;
}

void Gusts::update() {
  if (!waitInSight) return;
  for (int i = count; i < winds.count(); ++i) winds[i]->moveTo(pool);
}

void Gusts::takeBack() { winds[--count]->setShown(waitInSight); }

Routine Gusts::become(int number) {
  for (; count != number; co_await seconds(0.3)) count < number ? void(send()) : takeBack();
}

void Gusts::clear() {
  for (const auto& wind : winds) {
    stopTweens(wind);
    wind->moveTo(pool);
    wind->setShown(waitInSight);
  }
  count = 0;
}
