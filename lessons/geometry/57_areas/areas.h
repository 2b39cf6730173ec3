// The figures of lesson 57 on a lattice of 8 x 8 dots: columns from the left, rows from the top.
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/list.h"

struct AreaQuestion {
  double area = 0;
  int wide = 0, high = 0;
  List<Vec2> corners;
  List<List<Vec2>> hintLines;  // they close a rectangle that tells the area
  int top = 0;                 // a trapezium's other side
};

// Twelve of each; `figure` is one of AreaEntry's.
List<AreaQuestion> areaQuestions(int figure, int difficulty);

// A length that the area hangs on, written beside the figure: there, and away from it on this side.
struct Measure {
  int length = 0;
  Vec2 middle, away;
};
List<Measure> measuresOf(const AreaQuestion& question);

// Parts that make a rectangle of the figure when they are laid elsewhere; a triangle's are laid beside it and double it.
struct MovedPart {
  List<Vec2> from, to;
};
List<MovedPart> movedParts(const AreaQuestion& question);

// With its columns as rows.
List<Vec2> mirrored(List<Vec2> corners);

// From where to where a figure reaches along a row; the same number twice where it doesn't.
std::pair<double, double> spanOf(const List<Vec2>& corners, double row);

// The strip of a figure that lies between this row of dots and the next one; without corners where there is none.
List<Vec2> stripOf(const List<Vec2>& corners, int row);
