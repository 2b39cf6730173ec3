#include "engine/draw/blocks.h"

#include "engine/draw/drawing.h"
#include "engine/draw/outlines.h"

namespace {
const Colour kShadow = style::ink.withAlpha(0.16);
Rect around(Vec2 size, double down = 0) { return Rect::around({0, -down}, size); }

// The words behind a name: flags, and one colour of the style sheet. An unknown word is an error.
Colour colourAmong(const Sketch& s, Colour otherwise, std::initializer_list<std::string_view> flags) {
  for (std::string_view word : s.words)
    if (std::find(flags.begin(), flags.end(), word) == flags.end()) otherwise = styleColour(word);
  return otherwise;
}
}  // namespace

void drawBlock(Painter& painter, const Matrix& place, Vec2 size, const Block& b) {
  if (b.disabled) return painter.box(place, around(size), b.radius, b.face.withAlpha(b.face.a * 0.45));
  double down = b.chosen ? 1 : b.down, lip = b.lip * (1 - down), drop = b.drop();
  Colour face = b.chosen ? style::sun : b.face.times(1 - 0.06 * down);
  Rect front = around(size, drop);
  painter.box(place, around(size, drop + lip + style::shadow), b.radius, kShadow);
  if (lip > 0) painter.box(place, around(size, drop + lip), b.radius, style::lipOf(b.face));
  painter.box(place, front, b.radius, face);
  double inset = b.radius * 0.9, high = front.max.y - 8;
  if (size.x > 2.5 * inset) painter.box(place, {{front.min.x + inset, high - 8}, {front.max.x - inset, high}}, 4, style::white.withAlpha(0.45));
}

void drawFlat(Painter& painter, const Matrix& place, Vec2 size, Colour face, double radius) {
  painter.box(place, around(size, style::shadow), radius, kShadow);
  painter.box(place, around(size), radius, face);
}

void drawSlot(Painter& painter, const Matrix& place, Vec2 size, const Slot& slot) {
  painter.box(place, around(size), slot.radius, slot.face);
  Rect line = around(size).grown(-4);
  Vec2 corners[] = {line.max, {line.min.x, line.max.y}, line.min, {line.max.x, line.min.y}};
  painter.line(place, rounded(corners, slot.radius - 4), {.width = 8, .colour = slot.line, .dash = 0, .gap = slot.full ? 0.0 : 21.0, .closed = true});
}

namespace {
const Drawing button{"button", [](const Sketch&) { return Vec2(400, 128); },
                     [](Painter& p, const Matrix& at, const Sketch& s) {
                       Block b{.face = colourAmong(s, style::white, {"pressed", "disabled", "chosen", "big"})};
                       if (s.has("big")) b.radius = style::panel, b.lip = style::bigLip;
                       b.down = s.has("pressed"), b.disabled = s.has("disabled"), b.chosen = s.has("chosen");
                       drawBlock(p, at, s.size, b);
                     }};
const Drawing panel{"panel", [](const Sketch&) { return Vec2(800, 600); },
                    [](Painter& p, const Matrix& at, const Sketch& s) { drawFlat(p, at, s.size, colourAmong(s, style::paper, {}), style::panel); }};
const Drawing pill{"pill", [](const Sketch&) { return Vec2(400, 112); },
                   [](Painter& p, const Matrix& at, const Sketch& s) { drawFlat(p, at, s.size, colourAmong(s, style::paper, {}), s.size.y / 2); }};
// A card that can be taken has a lip: "card:loose".
const Drawing card{"card", [](const Sketch&) { return Vec2(158, 158); },
                   [](Painter& p, const Matrix& at, const Sketch& s) {
                     Colour face = colourAmong(s, style::white, {"loose"});
                     s.has("loose") ? drawBlock(p, at, s.size, {.face = face}) : drawFlat(p, at, s.size, face, style::key);
                   }};
const Drawing slot{"slot", [](const Sketch&) { return Vec2(158, 158); },
                   [](Painter& p, const Matrix& at, const Sketch& s) {
                     Slot look{.line = colourAmong(s, style::ink, {"full", "active"}), .full = s.has("full")};
                     if (s.has("active")) look.face = style::chosen;
                     drawSlot(p, at, s.size, look);
                   }};

// The tail hangs below the box, in the middle or to one side: "bubble:left".
const Drawing bubble{"bubble", [](const Sketch&) { return Vec2(560, 200); },
                     [](Painter& p, const Matrix& at, const Sketch& s) {
                       Colour face = colourAmong(s, style::white, {"left", "right"});
                       Vec2 half = s.size / 2;
                       double r = std::min<double>(style::panel, half.y), x = s.has("left") ? r + 40 - half.x : s.has("right") ? half.x - r - 40 : 0;
                       double lean = s.has("left") ? -30 : s.has("right") ? 30 : 0;
                       std::vector<Vec2> tail = rounded(std::vector<Vec2>{{x - 34, 40 - half.y}, {x + lean, -half.y - 46}, {x + 34, 40 - half.y}}, 8);
                       Matrix below = at * Matrix::placed({0, -style::shadow});
                       p.polygon(below, tail, kShadow);
                       p.box(below, around(s.size), r, kShadow);
                       p.polygon(at, tail, face);
                       p.box(at, around(s.size), r, face);
                     }};
// Below a picture that can be touched.
const Drawing halo{"halo", [](const Sketch&) { return Vec2(200, 200); },
                   [](Painter& p, const Matrix& at, const Sketch& s) { p.ellipse(at, around(s.size), colourAmong(s, style::white, {}).withAlpha(0.45)); }};
}  // namespace
