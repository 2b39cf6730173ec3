/*
 * Draws pressable blocks and panels as stacked rounded boxes, from back to front: shadow, lip,
 * face, gloss. Pressing lowers the face over a lip that stays in place.
 */
#include "engine/ui/block.h"

Rect Block::draw(Painter& painter, const Matrix& place, Rect box) const {
  painter.pushTint(Colour().withAlpha(opacity));
  // Never more than half the shorter side: a box of 100 by 40 gets at most 20.
  double round = std::min<double>(radius, std::min(box.size().x, box.size().y) / 2);
  Vec2 lower(0, flat ? 0 : style::pressed * down);
  Rect top{box.min - lower, box.max - lower};
  if (!flat) {
    // Only as high as the round corners need it: no rim of theirs shows round the face.
    auto foot = [&](double below) { return Rect{{box.min.x, box.min.y - below}, {box.max.x, std::min(top.min.y + 2 * round, double(top.max.y))}}; };
    // Fully pressed, the shadow reaches only half as far below the lip.
    painter.box(place, foot(lip + style::shadow * (1 - 0.5 * down)), round, style::ink.withAlpha(0.16));
    painter.box(place, foot(lip), round, style::lipOf(face));
  }
  Colour shown = face.times(1 - 0.06 * down);
  painter.box(place, top, round, shown);
  if (!flat && face != style::white && top.size().x > 3 * round) {
    double inset = round * 0.6 + 2, y = top.max.y - 7;
    painter.box(place, {{top.min.x + inset, y - 8}, {top.max.x - inset, y}}, 4, style::white.withAlpha(0.45));
  }
  painter.popTint();
  // The lowered face, not `box`, so that what is laid out on it can follow the press.
  return top;
}

void drawPanel(Painter& painter, const Matrix& place, Rect box, Colour colour, double radius, float opacity) {
  painter.box(place, {box.min - Vec2(0, style::shadow), box.max - Vec2(0, style::shadow)}, radius, style::ink.withAlpha(0.16 * opacity));
  painter.box(place, box, radius, colour.withAlpha(colour.a * opacity));
}
