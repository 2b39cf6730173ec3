// Lays out Korean and English text; the painter draws the result. Lengths are in the units of the matrix it is drawn with.
#pragma once
#include <string_view>
#include <vector>

#include "engine/base/geometry.h"

enum class Weight { Regular, Bold, ExtraBold };
enum class Align { Start, Middle, End };  // left or top, middle, right or bottom

struct TextStyle {
  double size = 48;
  Weight weight = Weight::Bold;
  Colour colour = Colour::hex(0x2D2A45);
  Align across = Align::Middle, down = Align::Middle;
  double lineStep = 1.25;  // from line to line, in sizes
  bool wrap = true;        // breaks lines at the width of the box, if that has one
};

struct TextLayout {
  struct Glyph {
    int font = 0;
    std::uint32_t sign = 0;  // the font's own number for it
    Vec2 at;                 // where it stands on its line
    float size = 0;
    Colour colour;
  };
  std::vector<Glyph> glyphs;
  Vec2 size;
};

// Places the words in a box around the origin; a box without size is a point to align to.
TextLayout layOut(std::string_view words, const TextStyle& style, Vec2 box = {});
