// The sky over a place, and its weather.
#include "app/pictures/places/place.h"

namespace {
const Colour kWhite = Colour::hex(0xFFFFFF);
}

void Place::moon(double side) const {
  Vec2 at(side * (420 + 260 * words.chance(2)), 230 + 60 * words.chance(3));
  pen.disc(at, 210, kWhite.withAlpha(0.06));
  pen.disc(at, 136, Colour::hex(0xFCEFC4));
  pen.disc(at + Vec2(-24, 16), 30, Colour::hex(0xF0DDA6));
  pen.disc(at + Vec2(22, -18), 22, Colour::hex(0xF0DDA6));
}

void Place::sun(double side, double horizon) const {
  bool evening = light.hour == Hour::Evening;
  Vec2 at(side * (300 + 220 * words.chance(2)), horizon + (evening ? 60 : 130));
  pen.disc(at, 330, kWhite.withAlpha(0.16));
  pen.disc(at, 210, Colour::hex(evening ? 0xFFE3B0 : 0xFFF8E2));
}

// Of one colour, that of the sky behind it with some white, and not see-through: its round parts may overlap.
void Place::cloud(Vec2 at, double size, double white) const {
  Colour sky = lerp(light.low, light.high, std::clamp((at.y + 150) / 690.0, 0.0, 1.0)), light = kWhite;
  if (this->light.hour == Hour::Evening) light = Colour::hex(0xFFEFE4);
  if (this->light.hour == Hour::Night) light = Colour::hex(0x6F7FBA);
  if (words.weather == Weather::Rain) light = Colour::hex(0xD9E2EA) * this->light.shine;
  Colour colour = lerp(sky, light, white);
  Pen here = pen.at(at, 0, {size, size});
  here.box({-108, -30}, {108, 32}, 26, colour);
  here.disc({-58, 20}, 96, colour);
  here.disc({-12, 42}, 116, colour);
  here.disc({60, 18}, 96, colour);
}

void Place::sky(double horizon) const {
  double side = words.side(1);
  bool night = light.hour == Hour::Night, clear = words.weather == Weather::Clear;
  band(horizon - 160, top(), {light.high, light.low});
  if (night) {
    scatter(46, words.number + 3, [&](Vec2 at, double chance) {
      if (at.y > horizon - 40) pen.disc(at, 4 + 4 * chance, kWhite.withAlpha(0.25 + 0.4 * chance));
    });
    moon(side);
  } else if (clear && light.hour != Hour::Day) {
    sun(side, horizon);
  }
  if (words.weather == Weather::Rainbow) {
    constexpr std::uint32_t kBow[] = {0xF9A8A0, 0xFCD59A, 0xFBF0A8, 0xB8E4B0, 0xA9CDF2};
    for (int i = 0; i < 5; ++i) pen.arc({260 * side, horizon - 260}, 640 - 22 * i, 8, 164, 23, Colour::hex(kBow[i], 0.5));
  }
  int count = clear || words.weather == Weather::Rainbow ? 3 : 5;
  for (int i = 0; i < count; ++i) {
    double size = (0.7 + 0.65 * words.chance(10 + i)) * (clear ? 1 : 1.25), x = -800 + 1600 * (i + 0.7 * words.chance(30 + i)) / count;
    Vec2 at(x, 150 + 200 * words.chance(20 + i));
    if (night && at.x * side > 0) continue;  // the moon stays free
    if (!night && i < 2) at.x = static_cast<float>(drift(x, i ? 5 : 3, 200));
    // Rain is a veil: drops could be counted.
    if (words.weather == Weather::Rain && i % 2 == 0) {
      Vec2 foot(at.x, horizon - 60);
      pen.corners({at + Vec2(-90 * size, -20), at + Vec2(90 * size, -20), foot + Vec2(30 * size, 0), foot - Vec2(150 * size, 0)}, 0,
                  {Colour::hex(0x9DB4C6, 0.38), Colour::hex(0x9DB4C6, 0.05)});
    }
    cloud(at, size, night ? 0.35 : 0.6 + 0.2 * words.chance(40 + i));
  }
}

void Place::mist(double y) const {
  if (words.weather != Weather::Mist) return;
  Colour grey = lerp(light.low, kWhite, 0.4), thick = grey.withAlpha(0.75), thin = grey.withAlpha(0);
  band(y, y + 90, {thin, thick});
  band(y - 60, y, {thick, thin});
}

void Place::snow() const {
  if (words.weather != Weather::Snow) return;
  scatter(60, words.number + 5, [&](Vec2 at, double chance) {
    double high = all.size().y + 80, y = std::fmod(at.y - all.min.y + 40 - 16 * time, high);
    pen.disc({at.x, all.min.y - 40 + (y < 0 ? y + high : y)}, 6 + 8 * chance, kWhite.withAlpha(0.45 + 0.3 * chance));
  });
}
