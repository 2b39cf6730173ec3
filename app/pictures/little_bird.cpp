// "little-bird:perched:2": a bird that looks to the right; perched, or with its wings up or down; the number chooses its colour.
#include "app/pictures/brush.h"

namespace {
constexpr Colour kCoats[] = {Colour::hex(0x3FA9E0), Colour::hex(0xF2A33A), Colour::hex(0xE8675B), Colour::hex(0x8C7AE0), Colour::hex(0x55B56A)};

void drawLittleBird(Painter& p, const Matrix& m, const Sketch& s) {
  std::string_view pose = s.word(0, "perched");
  Colour coat = kCoats[countAt(s, 1, 0, 0, 99) % 5], wing = coat.times(0.8), belly = lerp(coat, style::white, 0.7f);
  bool flies = pose != "perched";
  p.polygon(m, rounded(Points{{-52, 8}, {-112, 26}, {-104, -6}, {-60, -22}}, 8), wing);  // tail
  if (!flies)
    for (double x : {-6.0, 18.0}) p.line(m, Points{{x, -48}, {x + 2, -74}}, {.width = 7, .colour = Colour::hex(0xD98A2B)});
  p.ellipse(m, Rect::around({-8, -8}, {132, 100}), coat);
  p.ellipse(m, Rect::around({10, -22}, {88, 62}), belly);
  disc(p, m, {48, 34}, 78, coat);
  p.polygon(m, rounded(Points{{82, 44}, {116, 30}, {82, 20}}, 4), Colour::hex(0xF5B32F));
  disc(p, m, {58, 42}, 22, style::white);
  disc(p, m, {61, 42}, 14, style::ink);
  disc(p, m, {64, 46}, 5, style::white);
  p.ellipse(m, Rect::around({40, 22}, {18, 11}), Colour::hex(0xF9637B, 0.5));
  if (pose == "up")
    p.polygon(m, rounded(Points{{-44, 10}, {-66, 92}, {-16, 74}, {22, 14}}, 12), wing);
  else if (pose == "down")
    p.polygon(m, rounded(Points{{-44, 6}, {-58, -74}, {-10, -62}, {22, 0}}, 12), wing);
  else
    p.polygon(m, rounded(Points{{-70, -4}, {-40, 22}, {14, 12}, {-10, -30}}, 14), wing);
}
const Drawing bird = picture<240, 200, drawLittleBird>("little-bird");
}  // namespace
