/*
 * Turns a name from a scene file into an Ease, and an Ease with a share of time into a share of
 * the way. The families from Quad to Back have one formula each, the way in, which eased() mirrors
 * for the way out and joins in halves for both. Family and form come from the enum's number, so
 * the enum, kNames and the cases of waysIn must keep the same order.
 */
#include "engine/scene/ease.h"

#include "engine/base/names.h"

namespace {
constexpr std::string_view kNames[] = {"Linear",     "QuadIn",  "QuadOut",  "QuadInOut",  "CubicIn",   "CubicOut",   "CubicInOut", "QuartIn",   "QuartOut",
                                       "QuartInOut", "QuintIn", "QuintOut", "QuintInOut", "SineIn",    "SineOut",    "SineInOut",  "ExpoIn",    "ExpoOut",
                                       "ExpoInOut",  "BackIn",  "BackOut",  "BackInOut",  "ElasticIn", "ElasticOut", "BounceIn",   "BounceOut", "BounceInOut"};

double in(int power, double t) { return std::pow(t, power); }
// Four parabolas that meet at 1: at t = 1/2.75 the first gives 1 and the second 0.25 + 0.75.
double bounceOut(double t) {
  constexpr double k = 7.5625, d = 2.75;
  if (t < 1 / d) return k * t * t;
  if (t < 2 / d) return t -= 1.5 / d, k * t * t + 0.75;
  if (t < 2.5 / d) return t -= 2.25 / d, k * t * t + 0.9375;
  return t -= 2.625 / d, k * t * t + 0.984375;
}
// The way in; the other two forms are made of it.
double waysIn(int family, double t) {
  switch (family) {
    case 0:
      return in(2, t);
    case 1:
      return in(3, t);
    case 2:
      return in(4, t);
    case 3:
      return in(5, t);
    case 4:
      return 1 - std::cos(t * kDegree * 90);
    case 5:
      return t <= 0 ? 0 : std::pow(2, 10 * (t - 1));
    default:
      return t * t * (2.70158 * t - 1.70158);
  }
}
}  // namespace

void read(const Text& text, Ease& out) {
  std::string_view says = text.says;
  for (std::size_t i = 0; i < std::size(kNames); ++i) {
    std::string_view name = kNames[i];
    std::size_t split = name.find_first_of("IO", 1);  // "Cubic|Out": also written easeOutCubic
    // Linear has no In or Out to split at, and substr would throw on npos, so it gets its own
    // spelling.
    std::string platform = i == 0 ? "easeLinear" : "ease" + std::string(name.substr(split)) + std::string(name.substr(0, split));
    if (sameName(says, name) || sameName(says, platform)) return void(out = static_cast<Ease>(i));
  }
  throw Error("no easing '", says, "'");
}

double eased(Ease ease, double t) {
  // Makes both ends exact, which the formulas alone don't: ElasticOut's would give about 1.0005 at
  // 1.
  if (t <= 0) return 0;
  if (t >= 1) return 1;
  int i = static_cast<int>(ease);
  switch (ease) {
    case Ease::Linear:
      return t;
    case Ease::ElasticIn:
      return 1 - eased(Ease::ElasticOut, 1 - t);
    case Ease::ElasticOut:
      return std::pow(2, -10 * t) * std::sin((t - 0.075) * 2 * 180 * kDegree / 0.3) + 1;
    case Ease::BounceIn:
      return 1 - bounceOut(1 - t);
    case Ease::BounceOut:
      return bounceOut(t);
    case Ease::BounceInOut:
      return t < 0.5 ? (1 - bounceOut(1 - 2 * t)) / 2 : (1 + bounceOut(2 * t - 1)) / 2;
    default:
      break;
  }
  // Threes from QuadIn on: CubicInOut is 6, so its family is 5 / 3 = 1 and its form 5 % 3 = 2.
  // Elastic has no InOut and breaks the pattern, so it and Bounce are handled above.
  int family = (i - 1) / 3;
  switch ((i - 1) % 3) {
    case 0:
      return waysIn(family, t);
    case 1:
      return 1 - waysIn(family, 1 - t);
    default:
      return t < 0.5 ? waysIn(family, 2 * t) / 2 : 1 - waysIn(family, 2 - 2 * t) / 2;
  }
}
