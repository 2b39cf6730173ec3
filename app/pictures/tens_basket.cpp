// "tens-basket": ten things, packed together.
#include "app/pictures/brush.h"

namespace {
void drawTensBasket(Painter& p, const Matrix& m, const Sketch&) {
  p.arc(m, {0, 4}, 58, 10, 160, {.width = 12, .colour = Colour::hex(0x9C6A3C)});
  toy(p, m, {{-74, -64}, {74, 18}}, 20, Colour::hex(0xD49A5B), {0, 10});
  p.box(m, {{-82, 4}, {82, 28}}, 12, Colour::hex(0xE3B175));
  write(p, m, {0, -26}, "10", 64, style::white);
}
const Drawing basket = picture<170, 150, drawTensBasket>("tens-basket");
}  // namespace
