// Grounds that are no place of a lesson: classroom, desk, paper, and the stars between the planets.
#include "app/pictures/scenery.h"
#include "engine/draw/outlines.h"
#include "engine/ui/style.h"

namespace {
void drawClassroom(const Scenery& g) {
  g.fill(Colour::hex(0xF6E3C5));
  // The blackboard lies where lessons have their board.
  Rect board{{-912, -290}, {912, 340}};
  g.painter.box(g.place, {board.min - Vec2(0, 8), board.max - Vec2(0, 8)}, 28, style::ink.withAlpha(0.16));
  g.painter.box(g.place, board, 28, style::wood);
  g.painter.box(g.place, board.grown(-22), 12, Colour::hex(0x2F5D50));
  g.painter.box(g.place, {{g.all.min.x - 10.0, g.all.min.y - 10.0}, {g.all.max.x + 10.0, -400}}, 0, Colour::hex(0xE8BE8B));
  g.painter.box(g.place, {{g.all.min.x - 10.0, -400}, {g.all.max.x + 10.0, -384}}, 0, style::wood);
}

void drawDesk(const Scenery& g) {
  g.fill(Colour::hex(0xE8BE8B));
  const Colour line = Colour::hex(0xCF9F68);
  constexpr double kPlank = 216;
  int planks = static_cast<int>(g.all.size().y / 2 / kPlank) + 2;
  for (int i = -planks; i <= planks; ++i) {
    double y = i * kPlank + kPlank / 2;
    g.painter.box(g.place, {{g.all.min.x - 10.0, y - 2}, {g.all.max.x + 10.0, y + 2}}, 0, line);
    // Some grain: one bent line in each plank, never two alike.
    double x = std::fmod((i + 20) * 731.0, 1900) - 950;
    std::vector<Vec2> grain{{x - 260, y - 80}, {x - 90, y - 96}, {x + 80, y - 92}, {x + 250, y - 66}};
    g.painter.line(g.place, smooth(grain), {.width = 5, .colour = line.withAlpha(0.45)});
  }
}

void drawPaper(const Scenery& g) {
  g.fill(Colour::hex(0xFBF1DC));
  constexpr double kStep = 72;
  int across = static_cast<int>(g.all.size().x / 2 / kStep) + 1, down = static_cast<int>(g.all.size().y / 2 / kStep) + 1;
  for (int y = -down; y <= down; ++y)
    for (int x = -across; x <= across; ++x) g.painter.ellipse(g.place, Rect::around(Vec2(x, y) * kStep, {8, 8}), Colour::hex(0xEBDBB8));
}

void drawStars(const Scenery& g) {
  g.fill({Colour::hex(0x1F1B4F), Colour::hex(0x4B3A8C)});
  g.scatter(90, 3, [&](Vec2 at, double chance) {
    g.painter.ellipse(g.place, Rect::around(at, Vec2(1, 1) * (3 + 6 * chance * chance)), style::white.withAlpha(0.35 + 0.5 * chance));
  });
  g.scatter(9, 11, [&, i = 0](Vec2 at, double) mutable {
    double breath = i++ % 4 == 0 ? 1 + 0.15 * std::sin(g.time * 0.8 + i) : 1;
    g.painter.polygon(g.place * Matrix::placed(at), starOutline(4, 16 * breath, 3.8 * breath), Colour::hex(0xF4E0B0, 0.85));
  });
}

const Drawing classroom = backdrop<drawClassroom>("classroom"), desk = backdrop<drawDesk>("desk"), paper = backdrop<drawPaper>("paper"),
              stars = backdrop<drawStars>("stars");
}  // namespace
