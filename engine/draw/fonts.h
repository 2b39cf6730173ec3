// The font files and what FreeType says about their signs.
#pragma once
#include <cstdint>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/draw/text.h"

struct FontSign {
  int font = 0;
  std::uint32_t sign = 0;  // the font's own number for it
  float advance = 0;       // to the next one, in sizes: multiply by the text's size
};
// The sign of a character in this weight, from the fallback font where ours has none.
FontSign findSign(char32_t character, Weight weight);
// What the pair moves together, in sizes.
float kerning(FontSign left, FontSign right);
// The sign's coverage at a size in pixels, one byte for each pixel; with a rim, the sign grown by so much all round.
struct Glyph {
  int width = 0, height = 0;
  int left = 0, top = 0;  // from the place on the line to the upper left corner, up is positive
  std::vector<std::uint8_t> cover;
};
Glyph drawGlyph(FontSign sign, double pixels, double rim = 0);
