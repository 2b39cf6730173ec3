// "space-boy": who flies from planet to planet. His fire flickers.
#include "engine/draw/drawing.h"
#include "engine/draw/outlines.h"
#include "engine/draw/painter.h"
#include "engine/ui/style.h"

namespace {
using Points = std::vector<Vec2>;
const Colour kSuit = Colour::hex(0xF4F6FB), kFold = Colour::hex(0xCBD3E6), kRed = Colour::hex(0xE8523F);

void limb(Painter& p, const Matrix& m, Points points, Colour end) {
  p.line(m, smooth(points), {.width = 36, .colour = kSuit});
  p.ellipse(m, Rect::around(points.back(), {40, 40}), end);
}

const Drawing spaceBoy{"space-boy", [](const Sketch&) { return Vec2(240, 300); },
                       [](Painter& p, const Matrix& at, const Sketch& s) {
                         double k = std::min(s.size.x / 240, s.size.y / 300);
                         Matrix m = at * Matrix::placed({}, 0, Vec2(k, k));
                         // Fire under the two bottles on his back.
                         for (int side : {-1, 1}) {
                           double length = 46 + 9 * std::sin(s.time * 19 + side);
                           Matrix fire = m * Matrix::placed({side * 54.0, -58});
                           p.polygon(fire, rounded(Points{{-15, 0}, {15, 0}, {0, -length}}, 6), Colour::hex(0xFD8023));
                           p.polygon(fire, rounded(Points{{-8, 0}, {8, 0}, {0, -length * 0.55}}, 4), Colour::hex(0xFFE9A8));
                           p.box(m, Rect::around({side * 54.0, -18}, {40, 88}), 18, kRed);
                         }
                         limb(p, m, {{-20, -70}, {-26, -100}, {-34, -126}}, kRed);
                         limb(p, m, {{20, -70}, {30, -98}, {26, -128}}, kRed);
                         limb(p, m, {{40, -8}, {76, -18}, {92, 16}}, kRed);  // waving
                         limb(p, m, {{-40, -8}, {-74, -30}, {-88, -56}}, kRed);
                         p.box(m, Rect::around({0, -38}, {104, 96}), 38, kSuit);
                         p.box(m, Rect::around({0, -44}, {54, 34}), 10, kFold);
                         p.ellipse(m, Rect::around({-12, -44}, {14, 14}), style::sun);
                         p.ellipse(m, Rect::around({12, -44}, {14, 14}), Colour::hex(0x69CBE5));
                         // The helmet: a white shell, and his face behind the glass.
                         p.ellipse(m, Rect::around({0, 66}, {164, 156}), kFold);
                         p.ellipse(m, Rect::around({0, 70}, {164, 156}), kSuit);
                         p.ellipse(m, Rect::around({0, 66}, {132, 120}), Colour::hex(0x3D4C86));
                         p.picture("boy", m * Matrix::placed({0, 62}), {104, 104});
                         p.ellipse(m, Rect::around({0, 66}, {132, 120}), Colour::hex(0xBFE7F5, 0.16));
                         p.arc(m, {0, 66}, 50, 108, 50, {.width = 9, .colour = style::white.withAlpha(0.75)});
                         p.line(m, Points{{0, 146}, {0, 130}}, {.width = 7, .colour = kFold});
                         p.ellipse(m, Rect::around({0, 142}, {16, 16}), kRed);
                       }};
}  // namespace
