// Draws the app's living and standing things: shapes at a place in their own space, in the words in which one would describe them.
#pragma once
#include <initializer_list>

#include "engine/draw/outlines.h"
#include "engine/draw/painter.h"

struct Pen {
  Painter& painter;
  Matrix m;
  using Points = std::initializer_list<Vec2>;

  // The same pen in a space of its own.
  Pen at(Vec2 place, double degrees = 0, Vec2 scale = {1, 1}) const { return {painter, m * Matrix::placed(place, degrees, scale)}; }
  Pen mirrored() const { return at({}, 0, {-1, 1}); }

  void disc(Vec2 middle, double size, Fill fill) const { painter.ellipse(m, Rect::around(middle, {size, size}), fill); }
  void ellipse(Vec2 middle, Vec2 size, Fill fill) const { painter.ellipse(m, Rect::around(middle, size), fill); }
  void box(Vec2 from, Vec2 to, double radius, Fill fill) const { painter.box(m, {from, to}, radius, fill); }
  void corners(Points points, double radius, Fill fill) const { painter.polygon(m, rounded({points.begin(), points.size()}, radius), fill); }
  void soft(Points points, Fill fill) const { painter.polygon(m, smooth({points.begin(), points.size()}, true), fill); }
  void line(Points points, double width, Colour colour) const { painter.line(m, {points.begin(), points.size()}, {.width = width, .colour = colour}); }
  void softLine(Points points, double width, Colour colour) const {
    painter.line(m, smooth({points.begin(), points.size()}), {.width = width, .colour = colour});
  }
  void arc(Vec2 middle, double radius, double from, double sweep, double width, Colour colour) const {
    painter.arc(m, middle, radius, from, sweep, {.width = width, .colour = colour});
  }
};
