#include "lesson/pieces/count_up.h"

#include "engine/scene/visual.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"

COMPONENT(CountUp)

Routine CountUp::count(List<Ref<SceneObject>> things, int from) {
  constexpr double kLongest = 3;
  for (int i = 0; i < things.count(); ++i) {
    if (!things[i]) continue;
    things[i]->show();
    if (writes) write(from + i + 1, things[i]);
    lively::hop(things[i]);
    tone(from + i);
    co_await seconds(std::min(beat, kLongest / things.count()));
  }
}

// Upright and equally large on everything, however the thing is turned or scaled.
void CountUp::write(int number, const Ref<SceneObject>& thing) const {
  Rect room = boundsOf(*thing);
  Ref<SceneObject> made = CountUp::number(number, thing->toWorld(room.min + room.size() * place));
  made->setParent(thing);
  made->scale = made->scale * (0.01 / pixelOf(*thing));
}

Ref<SceneObject> CountUp::number(int count, Vec2 at, Font font) {
  Ref<SceneObject> made = proof::mark("Number");
  made->moveTo(at);
  Ref<Label> label = made->add<Label>();
  label->text = std::to_string(count);
  label->font = font;
  label->colour = style::white;
  label->rim = font == Font::Task ? 10 : 7;
  label->rimColour = style::ink;
  label->order = 2;
  lively::grow(made);
  return made;
}

void CountUp::tone(int step) { lively::note(step); }
