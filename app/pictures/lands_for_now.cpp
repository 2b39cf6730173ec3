// Lands that have no drawing yet stand on the meadow, so that scenes can name them already.
#include "engine/draw/drawing.h"
#include "engine/draw/painter.h"

namespace {
Vec2 size(const Sketch& s) {
  Sketch same = s;
  return findDrawing("meadow", same)->size(s);
}
void draw(Painter& p, const Matrix& at, const Sketch& s) {
  Sketch same = s;
  findDrawing("meadow", same)->draw(p, at, s);
}
const Drawing lands[] = {
    {"garden", size, draw}, {"fields", size, draw}, {"forest", size, draw}, {"jungle", size, draw},  {"mountains", size, draw},
    {"lake", size, draw},   {"coast", size, draw},  {"quay", size, draw},   {"town", size, draw},    {"desert", size, draw},
    {"ice", size, draw},    {"room", size, draw},   {"table", size, draw},  {"theatre", size, draw},
};
}  // namespace
