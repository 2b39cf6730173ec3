// A scene to try the engine with: dots that a routine sends about, copied from one template and destroyed again.
#include "engine/base/random.h"
#include "engine/draw/painter.h"
#include "engine/scene/visual.h"
#include "engine/scene/world.h"

class DemoDot : public Visual {
 public:
  float radius = 0.4f;
  FIELDS(DemoDot, radius)
  void draw(Painter& painter, const Matrix& place, Colour tint) override { painter.ellipse(place, Rect::around({}, Vec2(2, 2) * radius), tint); }
};
COMPONENT(DemoDot)

class Demo : public Component {
 public:
  Ref<DemoDot> dot;  // the template
  List<Ref<Transform>> stops;
  // Counts the copies made so far; a dot's end does not lower it.
  int born = 0;
  FIELDS(Demo, dot, stops)
  ACTIONS(Demo, launch)

  void launch() { run(travel()); }

 protected:
  void start() override { run(launchForEver()); }

 private:
  Routine launchForEver() {
    for (;;) {
      // launch() does not wait for the dot. With three stops a dot lives 3 * 0.5 + 0.2 = 1.7
      // seconds, so six or seven are under way at once.
      launch();
      co_await seconds(0.25);
    }
  }
  Routine travel() {
    Ref<DemoDot> one = copyWith(dot);
    one->show();
    ++born;
    one->colour = Colour::bytes(chance().between(80, 255), chance().between(80, 255), chance().between(80, 255));
    // Walks over a copy of the list: the routine sleeps between stops, and a change to `stops`
    // meanwhile would upset the loop.
    for (const auto& stop : List<Ref<Transform>>(stops)) co_await finished(move(one).to(stop).in(0.5).ease(Ease::SineInOut));
    co_await finished(scale(one).to(0).in(0.2));
    // Without this, four shrunken dots a second would pile up in the scene.
    destroy(one);
  }
};
COMPONENT(Demo)
