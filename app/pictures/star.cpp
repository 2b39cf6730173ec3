// The little star: "star" is glad, "star:cheer" cheers, "star:look" looks with you. It lives in titles, overlays and results, never on a board.
#include "engine/draw/drawing.h"
#include "engine/draw/outlines.h"
#include "engine/draw/painter.h"
#include "engine/ui/style.h"

namespace {
const Colour kLip = Colour::hex(0xD08F10), kCheek = Colour::hex(0xF9876B, 0.75), kMouth = Colour::hex(0xB5332B);

void arc(Painter& p, const Matrix& at, Vec2 middle, double radius, double from, double sweep, double width) {
  p.arc(at, middle, radius, from, sweep, {.width = width, .colour = style::ink});
}

// Drawn 200 wide.
void face(Painter& p, const Matrix& at, bool cheers, bool looks) {
  for (int side : {-1, 1}) {
    double x = side * 29;
    p.ellipse(at, Rect::around(Vec2(side * 46, -17), {20, 13}), kCheek);
    if (cheers) {
      arc(p, at, Vec2(x, -5), 10, 20, 140, 5.5);
      continue;
    }
    // Looking with you, the eyes go to the side where the answer lies.
    Vec2 eye = Vec2(looks ? x + 3 : x, looks ? 1 : 0);
    p.ellipse(at, Rect::around(eye, {17, 18}), style::ink);
    p.ellipse(at, Rect::around(eye + (looks ? Vec2(4, -2) : Vec2(3, 4)), {6, 6}), style::white);
    if (looks) arc(p, at, Vec2(x, 6), 15, side < 0 ? 62 : 52, 66, 4);
  }
  if (cheers) {
    std::vector<Vec2> mouth = rounded(std::vector<Vec2>{{-18, -14}, {18, -14}, {11, -38}, {-11, -38}}, 11);
    p.polygon(at, mouth, kMouth);
    p.line(at, mouth, {.width = 5, .colour = style::ink, .closed = true});
  } else {
    arc(p, at, looks ? Vec2(4, -10) : Vec2(0, -9), looks ? 9 : 12, 205, 130, 5.5);
  }
}

const Drawing star{"star", [](const Sketch&) { return Vec2(240, 240); },
                   [](Painter& p, const Matrix& at, const Sketch& s) {
                     double k = std::min(s.size.x, s.size.y) / 200;
                     Matrix m = at * Matrix::placed({0, -6 * k}, 0, Vec2(k, k));
                     std::vector<Vec2> outline = rounded(starOutline(5, 112, 66), 17);
                     p.polygon(m * Matrix::placed({0, -8}), outline, kLip);
                     p.polygon(m, outline, style::sun);
                     Vec2 shine[] = {{-24, 42}, {-14, 66}};
                     p.line(m, shine, {.width = 8, .colour = style::white.withAlpha(0.7)});
                     face(p, m, s.word(0) == "cheer", s.word(0) == "look");
                   }};
}  // namespace
