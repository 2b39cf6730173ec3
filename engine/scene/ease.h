// Easing curves: how a tween's share of time becomes its share of the way.
#pragma once
#include "engine/scene/class.h"

enum class Ease {
  Linear,
  QuadIn,
  QuadOut,
  QuadInOut,
  CubicIn,
  CubicOut,
  CubicInOut,
  QuartIn,
  QuartOut,
  QuartInOut,
  QuintIn,
  QuintOut,
  QuintInOut,
  SineIn,
  SineOut,
  SineInOut,
  ExpoIn,
  ExpoOut,
  ExpoInOut,
  BackIn,
  BackOut,
  BackInOut,
  ElasticIn,
  ElasticOut,
  BounceIn,
  BounceOut,
  BounceInOut
};
// Scene files write "cubicOut" or "easeOutCubic", letter case ignored.
void read(const Text& text, Ease& out);
double eased(Ease ease, double t);
