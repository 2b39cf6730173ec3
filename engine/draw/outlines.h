// Outlines to fill and lines to draw that are more than a list of corners.
#pragma once
#include <span>
#include <vector>

#include "engine/base/geometry.h"

// The same corners, rounded; those that point inwards only with `inner`.
std::vector<Vec2> rounded(std::span<const Vec2> corners, double radius, bool inner = false);
// A smooth line through all points.
std::vector<Vec2> smooth(std::span<const Vec2> points, bool closed = false);
// The first tip points up.
std::vector<Vec2> starOutline(int tips, double radius, double innerRadius);
