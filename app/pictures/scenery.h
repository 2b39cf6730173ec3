// What backgrounds are made of. They fill any screen: what belongs to the board stays round the middle, the rest runs on to the edges.
#pragma once
#include "engine/draw/drawing.h"
#include "engine/draw/painter.h"

struct Scenery {
  Painter& painter;
  const Matrix& place;
  Rect all;  // the screen in design pixels, the middle at 0, 0
  double time;

  void fill(Fill colours) const { painter.box(place, all, 0, colours); }
  // A ridge through these heights, which stand `step` apart round the middle and repeat beyond the last.
  void hill(std::initializer_list<double> heights, double step, Colour colour) const;
  // The same places at every start; `count` of them on 1920 x 1080, as many more as the screen is larger.
  void scatter(int count, int seed, const std::function<void(Vec2 at, double chance)>& draw) const;
  // Slowly across the whole width and in again on the other side.
  double drift(double from, double speed, double margin) const;
};

Vec2 screenSize(const Sketch&);
// Registers a background: const Drawing meadow = backdrop<drawMeadow>("meadow");
template <void (*draw)(const Scenery&)>
Drawing backdrop(const std::string& name) {
  return {name, screenSize, [](Painter& p, const Matrix& at, const Sketch& s) { draw({p, at, Rect::around({0, 0}, s.size), s.time}); }};
}
