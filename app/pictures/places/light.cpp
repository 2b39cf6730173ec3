#include "app/pictures/places/light.h"

#include <array>

namespace {
constexpr Colour rgb(std::uint32_t hex) { return Colour::hex(hex); }
struct Sky {
  Colour high, low, shine;
};
constexpr std::array<Sky, 4> kSkies{{
    {rgb(0xB5DFF5), rgb(0xFFEFD6), rgb(0xFFFBF0)},  // morning
    {rgb(0xA9DEF3), rgb(0xE4F5F1), rgb(0xFFFFFF)},
    {rgb(0xA3AEE8), rgb(0xFFD2AC), rgb(0xFFECE4)},
    {rgb(0x1D2B53), rgb(0x4D5FA0), rgb(0x5B6BA8)},
}};
constexpr std::array<Colour, 4> kHighBlues{rgb(0xA9DEF3), rgb(0xA3E1E2), rgb(0xB4D3F8), rgb(0x9CD6F2)},
    kLowBlues{rgb(0xE4F5F1), rgb(0xFBF6DC), rgb(0xFBE9EE), rgb(0xE9F3FF)};
}  // namespace

Light Light::of(Hour hour, Weather weather, int blue, int paler) {
  Sky sky = kSkies[static_cast<std::size_t>(hour)];
  if (hour == Hour::Day) sky.high = kHighBlues[static_cast<std::size_t>(blue)], sky.low = kLowBlues[static_cast<std::size_t>(paler)];
  if (weather == Weather::Cloudy || weather == Weather::Rain || weather == Weather::Mist) {
    bool night = hour == Hour::Night;
    sky.high = lerp(sky.high, night ? rgb(0x2B3557) : rgb(0xC4D2DA), 0.6);
    sky.low = lerp(sky.low, night ? rgb(0x2B3557) : rgb(0xEDF1EE), 0.6);
    sky.shine = lerp(sky.shine, sky.shine * rgb(0xE6EDF0), 0.8);
  }
  return {hour, sky.high, sky.low, sky.shine, lerp(sky.low, sky.high, 0.2)};
}
