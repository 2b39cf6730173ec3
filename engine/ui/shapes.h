// Plain figures: shapes, lines and meshes, in one colour each.
#pragma once
#include "engine/physics/collider.h"
#include "engine/ui/element.h"
#include "engine/ui/style.h"

// Fills its object's rectangle, or the outline of its points.
class ShapeVisual : public Element {
 public:
  enum Kind { Box, Ellipse, Pie, Polygon };
  Kind kind = Box;
  float radius = 0;              // of a box's corners, in design pixels
  float from = 90, sweep = 360;  // of a pie: degrees, anticlockwise from the right
  Corners points;                // of a polygon, in its own space
  float rim = 0;                 // a line round it, this wide in design pixels
  Colour rimColour = style::ink;
  float dash = 0, gap = 0;  // with a gap, the rim is dashed
  FIELDS(ShapeVisual, kind, radius, from, sweep, points, rim, rimColour, dash, gap)

  Rect bounds() const override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;
};
ENUM_NAMES(ShapeVisual::Kind, Box, Ellipse, Pie, Polygon)

class LineVisual : public Visual {
 public:
  Corners points;
  bool inWorld = true;  // its points and width count in the world, wherever its object stands; else in the object's own space
  float width = 0.1f;
  float dash = 0, gap = 0;  // with a gap, dashes of this length; a dash of 0 is a round dot
  bool closed = false;
  FIELDS(LineVisual, points, inWorld, width, dash, gap, closed)

  void setPoint(int i, Vec2 p) { points[static_cast<std::size_t>(i)] = p; }
  Rect bounds() const override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;
};

class MeshVisual : public Visual {
 public:
  Corners points;       // in its own space
  List<int> triangles;  // three numbers of points for each
  FIELDS(MeshVisual, points, triangles)

  void draw(Painter& painter, const Matrix& place, Colour tint) override;
};
