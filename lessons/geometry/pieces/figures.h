// Figures on a grid of dots: what they are, and drawn at random.
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/base/random.h"

enum class Figure { Square, Rectangle, Parallelogram, RightTriangle, Isosceles };

// Corners one after another, whole numbers; none make no figure. Each also holds for what is more: a square is a rectangle and a parallelogram.
bool isFigure(const List<Vec2>& corners, Figure kind);

// One within columns and rows 0 to `most`. Tilted ones stand on a corner.
List<Vec2> randomFigure(Random& random, Figure kind, int most, bool tilted);

// Whether one of the figures has these corners, in whatever order.
bool isAmong(const List<Vec2>& corners, const List<List<Vec2>>& figures);

// How often the sides of two outlines cross or touch each other elsewhere than in a common corner.
int crossings(const List<Vec2>& one, const List<Vec2>& other);

// Whether an outline is neither thin nor nearly straight at a corner.
bool isShapely(const List<Vec2>& corners);

// A shapely closed outline that doesn't cross itself.
List<Vec2> randomOutline(Random& random, int corners, Vec2 least, Vec2 most);
