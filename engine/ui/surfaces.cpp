// What things lie on and in, called by name: "button:sun:pressed", "panel", "pill", "card:loose", "slot:full", "bubble:left", "halo".
// Any colour of the style sheet may stand among the words.
#include "engine/draw/drawing.h"
#include "engine/draw/outlines.h"
#include "engine/ui/block.h"

namespace {
Rect around(Vec2 size) { return Rect::around({0, 0}, size); }

// The colour among the words behind a name; an unknown word is an error.
Colour colourAmong(const Sketch& s, Colour otherwise, std::initializer_list<std::string_view> flags) {
  for (std::string_view word : s.words)
    if (std::find(flags.begin(), flags.end(), word) == flags.end()) otherwise = styleColour(word);
  return otherwise;
}

const Drawing button{"button", [](const Sketch&) { return Vec2(400, 128); },
                     [](Painter& p, const Matrix& at, const Sketch& s) {
                       Block b{.face = colourAmong(s, style::white, {"pressed", "disabled", "chosen", "big"})};
                       if (s.has("big")) b.radius = style::panel, b.lip = style::bigLip;
                       if (s.has("disabled")) b.flat = true, b.opacity = 0.45f;
                       if (s.has("chosen")) b.face = style::sun;
                       b.down = s.has("pressed") || s.has("chosen");
                       b.draw(p, at, around(s.size));
                     }};
const Drawing panel{"panel", [](const Sketch&) { return Vec2(800, 600); },
                    [](Painter& p, const Matrix& at, const Sketch& s) { drawPanel(p, at, around(s.size), colourAmong(s, style::paper, {}), style::panel); }};
const Drawing pill{"pill", [](const Sketch&) { return Vec2(400, 112); },
                   [](Painter& p, const Matrix& at, const Sketch& s) { drawPanel(p, at, around(s.size), colourAmong(s, style::paper, {}), s.size.y / 2); }};

// One that can be taken has a lip: "card:loose".
const Drawing card{"card", [](const Sketch&) { return Vec2(158, 158); },
                   [](Painter& p, const Matrix& at, const Sketch& s) {
                     Colour face = colourAmong(s, style::white, {"loose"});
                     if (s.has("loose"))
                       Block{.face = face}.draw(p, at, around(s.size));
                     else
                       drawPanel(p, at, around(s.size), face, style::key);
                   }};

// Something belongs here: dotted while it is empty. The colour is the line's; "active" is the one that is being filled.
const Drawing slot{"slot", [](const Sketch&) { return Vec2(158, 158); },
                   [](Painter& p, const Matrix& at, const Sketch& s) {
                     Colour ink = colourAmong(s, style::ink, {"full", "active"});
                     double radius = std::min<double>(style::key, std::min(s.size.x, s.size.y) / 4);
                     p.box(at, around(s.size), radius, s.has("active") ? style::chosen : style::white);
                     Rect line = around(s.size).grown(-4);
                     Vec2 corners[] = {line.max, {line.min.x, line.max.y}, line.min, {line.max.x, line.min.y}};
                     p.line(at, rounded(corners, radius - 4), {.width = 8, .colour = ink, .dash = 0, .gap = s.has("full") ? 0.0 : 21.0, .closed = true});
                   }};

// The tail hangs below the box, in the middle or to one side: "bubble:left".
const Drawing bubble{"bubble", [](const Sketch&) { return Vec2(560, 200); },
                     [](Painter& p, const Matrix& at, const Sketch& s) {
                       Colour face = colourAmong(s, style::white, {"left", "right"});
                       Vec2 half = s.size / 2;
                       double r = std::min<double>(style::panel, half.y), x = s.has("left") ? r + 40 - half.x : s.has("right") ? half.x - r - 40 : 0;
                       double lean = s.has("left") ? -30 : s.has("right") ? 30 : 0;
                       std::vector<Vec2> tail = rounded(std::vector<Vec2>{{x - 34, 40 - half.y}, {x + lean, -half.y - 46}, {x + 34, 40 - half.y}}, 8);
                       p.polygon(at * Matrix::placed({0, -style::shadow}), tail, style::ink.withAlpha(0.16));
                       drawPanel(p, at, around(s.size), face, r);
                       p.polygon(at, tail, face);
                     }};
// Below a picture that can be touched.
const Drawing halo{"halo", [](const Sketch&) { return Vec2(200, 200); },
                   [](Painter& p, const Matrix& at, const Sketch& s) { p.ellipse(at, around(s.size), colourAmong(s, style::white, {}).withAlpha(0.45)); }};
}  // namespace
