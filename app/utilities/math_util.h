// Rounding, medians, and angles as clocks and protractors need them.
#pragma once
#include "engine/base/numbers.h"
#include "engine/scene/transform.h"

struct MathUtil {
  static float GetMiddleValueIn3(float v1, float v2, float v3) { return std::max(std::min(v1, v2), std::min(std::max(v1, v2), v3)); }
  // The nearest multiple of n; exact halves go to the even one.
  static float ModN(float f, int n) { return static_cast<float>(roundEven(f / static_cast<float>(n)) * n); }
  // To n decimal places, exact halves to the even digit.
  static float RoundPointN(float f, int n) {
    float shift = std::pow(10.f, static_cast<float>(n));
    return static_cast<float>(roundEven(f * shift)) / shift;
  }
};

struct AngleUtil {
  // From -180 to 180, anticlockwise from the right.
  static float GetAngle(Vec2 vStart, Vec2 vEnd) { return static_cast<float>(std::atan2(vEnd.y - vStart.y, vEnd.x - vStart.x) / kDegree); }
  // From 0 up to 360, anticlockwise from straight up.
  static float GetCounterclockwiseAngle(const Ref<Transform>& center, Vec2 touchWorldPosition) {
    float angle = GetAngle(center->position(), touchWorldPosition);
    if (angle < 0) angle += 360;
    return angle >= 90 ? angle - 90 : angle + 270;
  }
};
