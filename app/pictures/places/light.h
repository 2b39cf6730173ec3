// The light that lies on a place: its hour, season and weather, mixed into each colour. Nothing is laid over the picture.
#pragma once
#include "engine/base/geometry.h"

enum class Season { Spring, Summer, Autumn, Winter };
enum class Hour { Morning, Day, Evening, Night };
enum class Weather { Clear, Cloudy, Rain, Snow, Mist, Rainbow };

struct Light {
  Hour hour = Hour::Day;
  Colour high, low;  // the sky above and at the horizon
  Colour shine;      // what falls on things
  Colour air;        // what far things fade into

  static Light of(Hour hour, Weather weather, int blue, int paler);  // by day the sky is one of four blues, each from 0 to 3

  bool lampsAreOn() const { return hour == Hour::Evening || hour == Hour::Night; }
  Colour lit(Colour c) const { return hour == Hour::Night ? lerp(c * shine, Colour::hex(0x33458C), 0.35) : c * shine; }
  Colour hazy(Colour c, double haze) const { return lerp(lit(c), air, haze); }
  Colour pane(double haze) const { return lampsAreOn() ? lerp(Colour::hex(0xFFD98A), low, haze / 2) : hazy(Colour::hex(0xCDEFFB), haze); }
};
