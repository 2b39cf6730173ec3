// An outline in the plane made of convex pieces, and whether two of them meet.
#pragma once
#include <span>
#include <vector>

#include "engine/base/geometry.h"

class Shape {
 public:
  // Convex, in order around it, rounded by a radius: 1 point is a disc, 2 are a capsule.
  struct Piece {
    int first, count;
    float radius;
  };
  static constexpr int kMostPoints = 32;  // of a piece

  static Shape disc(Vec2 middle, float radius);
  void clear();
  void addConvex(std::span<const Vec2> points, float radius = 0);
  // Of any outline that doesn't cross itself, hollow ones too.
  void addPolygon(std::span<const Vec2> outline);
  // Seen from outside a space. Uneven scale makes ellipses of discs; what is flattened to nothing is left out.
  void placeIn(const Matrix& place, Shape& out) const;

  bool empty() const { return pieces_.empty(); }
  const Rect& box() const { return box_; }
  std::span<const Piece> pieces() const { return pieces_; }
  std::span<const Vec2> points(const Piece& p) const { return {points_.data() + p.first, static_cast<std::size_t>(p.count)}; }

  bool holds(Vec2 point) const;
  // Whether they share more than `depth`; below 0, whether they are that near. `way` is how far this shape has just come: all places
  // on its way count.
  bool meets(const Shape& other, float depth, Vec2 way = {}) const;
  // The share of the way at which a point going from one place to another first lies in it; above 1 when it never does.
  float cast(Vec2 from, Vec2 to) const;

 private:
  std::vector<Vec2> points_;
  std::vector<Piece> pieces_;
  Rect box_;
};
