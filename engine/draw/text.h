// Lays out Korean and English text; the painter draws the result. Lengths are in the units of the matrix it is drawn with.
#pragma once
#include <string_view>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/ui/style.h"

enum class Weight { Regular, Bold, ExtraBold };
enum class Align { Start, Middle, End };  // left or top, middle, right or bottom

struct TextStyle {
  double size = style::label;
  Weight weight = Weight::Bold;
  Colour colour = style::ink;
  Align across = Align::Middle, down = Align::Middle;
  double lineStep = 1.25;  // from line to line, in sizes
  double lineHeight = 0;   // instead of that: how high each line is, however large its letters
  bool wrap = true;        // breaks lines at the width of the box, if that has one
  // Reads <color=sun>, <size=30>, <b>, <u>, <voffset=0.2em> and <space=1em>, each up to its </…>. Lengths may end in em or %.
  // Other tags are text. Off for what people typed.
  bool tags = true;
  // Lettering: a rim round each sign, and a flat shadow this far below.
  double rim = 0, shadow = 0;
  Colour rimColour = style::white, shadowColour = Colour::hex(0x2D2A45, 0.3);
  bool operator==(const TextStyle&) const = default;
};

struct TextLayout {
  struct Glyph {
    int font = 0;
    std::uint32_t sign = 0;  // the font's own number for it; of kBars the character
    Vec2 at;                 // where it stands on its line
    float size = 0;
    Colour colour;
  };
  static constexpr int kBars = -1;  // + − × ÷ = are drawn as rounded bars
  struct Underline {
    Rect box;
    Colour colour;
  };
  std::vector<Glyph> glyphs;
  std::vector<Underline> underlines;
  std::vector<Vec2> carets;  // before each character, and after the last; at half the line's height
  Vec2 size;                 // of all lines together
  float rim = 0, shadow = 0;
  Colour rimColour, shadowColour;

  std::size_t caretNear(Vec2 point) const;
};

// Places the words in a box around the origin; a box without size is a point to align to.
TextLayout layOut(std::string_view words, const TextStyle& style, Vec2 box = {});
// The size the words take, without a box or wrapped at this width.
Vec2 measure(std::string_view words, const TextStyle& style, double width = 0);
// The style with its size lowered until the words fit the box, but not below `least`.
TextStyle fitted(std::string_view words, TextStyle style, Vec2 box, double least = style::note);
