// The planets of the start menu, numbered as the child meets them: "planet:3" in the sky, "planet-land:3" its ground from above,
// "planet-view:3" its ground with the sky over it, "planet-plate:3" a piece of it to put things on, "stone:3" to step on there, and "stone" for one
// that nobody has stepped on yet.
#include "app/pictures/brush.h"
#include "app/pictures/planet_surfaces.h"
#include "app/pictures/scenery.h"
#include "engine/ui/style.h"

namespace {
struct Look {
  Colour face, band;
};
constexpr Look kLooks[] = {
    {Colour::hex(0xE2EDC4), Colour::hex(0xC9DB9E)}, {Colour::hex(0xFFCFA3), Colour::hex(0xF7B780)}, {Colour::hex(0xFFA489), Colour::hex(0xF58A6C)},
    {Colour::hex(0x9FD36A), Colour::hex(0x83C050)}, {Colour::hex(0x8FE3F7), Colour::hex(0x69CBE5)}, {Colour::hex(0xD2B3F3), Colour::hex(0xBA95E4)},
    {Colour::hex(0xFE9CC2), Colour::hex(0xF37FAD)}, {Colour::hex(0x8DBBF7), Colour::hex(0x6C9FE8)},
};
const Look& lookOf(const Sketch& s) { return kLooks[static_cast<std::size_t>(std::clamp(s.number(0, 1), 1.0, 8.0)) - 1]; }
Matrix fit(const Matrix& at, const Sketch& s, double natural) { return at * Matrix::placed({}, 0, Vec2(1, 1) * (std::min(s.size.x, s.size.y) / natural)); }

const Drawing planet{"planet", [](const Sketch&) { return Vec2(360, 360); },
                     [](Painter& p, const Matrix& at, const Sketch& s) {
                       const Look& look = lookOf(s);
                       Matrix m = fit(at, s, 360);
                       constexpr double r = 150;
                       p.ellipse(m, Rect::around({}, {360, 360}), style::white.withAlpha(0.22));
                       p.ellipse(m, Rect::around({}, {2 * r, 2 * r}), look.face);
                       drawPlanetSurface(p, m, countAt(s, 0, 1, 1, 8), r, look.face, look.band);
                     }};

// Craters, pebbles and tufts, always at the same places.
void strew(const Scenery& g, const Look& look, int count, int seed, double highest) {
  g.scatter(count, seed, [&](Vec2 at, double chance) {
    if (at.y > highest) return;
    if (chance < 0.45) {
      Vec2 size = Vec2(1, 0.62) * (50 + 130 * chance);
      g.painter.ellipse(g.place, Rect::around(at, size), look.band);
      g.painter.ellipse(g.place, Rect::around(at - Vec2(0, size.y * 0.1), size * 0.8), look.band.times(0.93));
    } else if (chance < 0.75) {
      for (int blade : {-1, 0, 1}) {
        Points line{at + Vec2(7 * blade, 0), at + Vec2(15 * blade, 30 - 8 * std::abs(blade))};
        g.painter.line(g.place, line, {.width = 7, .colour = look.band.times(0.9)});
      }
    } else {
      g.painter.ellipse(g.place, Rect::around(at, Vec2(26, 18) * (0.5 + chance)), lerp(look.face, style::white, 0.6));
    }
  });
}

const Drawing land{"planet-land", screenSize, [](Painter& p, const Matrix& at, const Sketch& s) {
                     const Look& look = lookOf(s);
                     Scenery g{p, at, Rect::around({}, s.size), s.time};
                     g.fill(lerp(look.face, style::white, 0.18));
                     // Soft waves from side to side, as the bands seen from the sky.
                     for (double y = 900; y > -1000; y -= 620) {
                       Points upper, lower;
                       for (double x = g.all.min.x; x <= g.all.max.x + 160; x += 160) {
                         double wave = 70 * std::sin(x / 420 + y);
                         upper.push_back({x, y + wave});
                         lower.push_back({x, y - 300 + wave * 0.7 + 30 * std::sin(x / 260)});
                       }
                       upper.insert(upper.end(), lower.rbegin(), lower.rend());
                       p.polygon(at, upper, look.face);
                     }
                     strew(g, look, 26, 21, 1e6);
                   }};

const Drawing view{"planet-view", screenSize, [](Painter& p, const Matrix& at, const Sketch& s) {
                     const Look& look = lookOf(s);
                     Scenery g{p, at, Rect::around({}, s.size), s.time};
                     g.fill({Colour::hex(0x1F1B4F), lerp(Colour::hex(0x6A52AC), look.face, 0.35)});
                     g.scatter(60, 3, [&](Vec2 dot, double chance) {
                       p.ellipse(at, Rect::around(dot, Vec2(1, 1) * (3 + 6 * chance * chance)), style::white.withAlpha(0.3 + 0.5 * chance));
                     });
                     g.hill({-150, -90, -130, -230, -210, -120}, 420, lerp(look.band, Colour::hex(0x6A52AC), 0.35));
                     g.hill({-300, -250, -230, -290, -340, -320}, 470, look.band);
                     g.hill({-400, -380, -420, -440, -410}, 430, look.face);
                     strew(g, look, 16, 34, -470);
                   }};

const Drawing plate{"planet-plate", [](const Sketch&) { return Vec2(260, 170); },
                    [](Painter& p, const Matrix& at, const Sketch& s) {
                      const Look& look = lookOf(s);
                      Rect box = Rect::around({}, s.size);
                      p.box(at, box, 28, look.face);
                      p.box(at, {box.min, {box.max.x, box.min.y + s.size.y * 0.3f}}, 28, look.band);
                    }};

const Drawing stone{"stone", [](const Sketch&) { return Vec2(200, 200); },
                    [](Painter& p, const Matrix& at, const Sketch& s) {
                      Matrix m = fit(at, s, 200);
                      bool begun = !s.words.empty();
                      Colour face = begun ? lookOf(s).face : Colour::hex(0xDAD7E4), rim = begun ? style::sun : style::white;
                      p.ellipse(m, Rect::around({0, -12}, {192, 176}), style::ink.withAlpha(0.16));
                      p.ellipse(m, Rect::around({0, -4}, {192, 176}), style::lipOf(rim));
                      p.ellipse(m, Rect::around({0, 10}, {192, 176}), rim);
                      p.ellipse(m, Rect::around({0, 10}, {160, 146}), face);
                    }};
}  // namespace
