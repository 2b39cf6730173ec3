#include "engine/draw/fonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include "engine/base/error.h"
#include "engine/base/resources.h"

namespace {
struct Font {
  FT_Face face = nullptr;
  double embolden = 0;  // in sizes: the set has no face of its own for the heaviest weight
};

// By weight, then the fallback.
struct Fonts {
  FT_Library library = nullptr;
  std::vector<Font> all;

  Fonts() {
    if (FT_Init_FreeType(&library)) throw Error("FreeType does not start");
    open("NanumSquareRoundR.ttf", 0);
    open("NanumSquareRoundB.ttf", 0);
    open("NanumSquareRoundB.ttf", 0.022);
    open("DejaVuSans.ttf", 0);
  }
  ~Fonts() { FT_Done_FreeType(library); }
  void open(const std::string& name, double embolden) {
    Font font{nullptr, embolden};
    std::string path = madePath("fonts/" + name);
    if (FT_New_Face(library, path.c_str(), 0, &font.face)) throw Error("no font '", path, "'");
    all.push_back(font);
  }
};

const Font& font(int index) {
  static Fonts fonts;
  return fonts.all[static_cast<std::size_t>(index)];
}
constexpr int kFallback = 3;
double unit(FT_Face face) { return 1.0 / face->units_per_EM; }

// A rim nearly closes the inside of an ㅇ and leaves a speck: fill what is smaller than this.
void closeSpecks(Glyph& g, double pixels) {
  std::vector<bool> seen(g.cover.size());
  std::vector<int> speck;
  for (int start = 0; start < static_cast<int>(g.cover.size()); ++start) {
    speck.assign(1, start);
    bool outside = false;
    for (std::size_t i = 0; i < speck.size(); ++i) {
      int at = speck[i], x = at % g.width, y = at / g.width;
      auto place = static_cast<std::size_t>(at);
      if (seen[place] || g.cover[place] == 255) {
        speck[i--] = speck.back();
        speck.pop_back();
        continue;
      }
      seen[place] = true;
      if (x == 0 || y == 0 || x == g.width - 1 || y == g.height - 1)
        outside = true;
      else
        speck.insert(speck.end(), {at - 1, at + 1, at - g.width, at + g.width});
    }
    if (!outside && static_cast<double>(speck.size()) < pixels)
      for (int at : speck) g.cover[static_cast<std::size_t>(at)] = 255;
  }
}
}  // namespace

FontSign findSign(char32_t character, Weight weight) {
  static std::unordered_map<std::uint64_t, FontSign> known;
  int own = static_cast<int>(weight);
  auto [found, isNew] = known.try_emplace(std::uint64_t{character} << 2 | static_cast<std::uint64_t>(own));
  FontSign& s = found->second;
  if (!isNew) return s;
  s = {own, FT_Get_Char_Index(font(own).face, character)};
  if (!s.sign) s = {kFallback, FT_Get_Char_Index(font(kFallback).face, character)};
  const Font& f = font(s.font);
  if (!FT_Load_Glyph(f.face, s.sign, FT_LOAD_NO_SCALE)) s.advance = static_cast<float>(f.face->glyph->metrics.horiAdvance * unit(f.face) + f.embolden / 2);
  return s;
}

float kerning(FontSign left, FontSign right) {
  if (left.font != right.font || left.font == TextLayout::kBars) return 0;
  FT_Face face = font(left.font).face;
  FT_Vector move{};
  FT_Get_Kerning(face, left.sign, right.sign, FT_KERNING_UNSCALED, &move);
  return static_cast<float>(move.x * unit(face));
}

Glyph drawGlyph(FontSign s, double pixels, double rim) {
  const Font& f = font(s.font);
  FT_Set_Char_Size(f.face, 0, std::lround(pixels * 64), 72, 72);
  if (FT_Load_Glyph(f.face, s.sign, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};
  if (f.embolden > 0) FT_Outline_Embolden(&f.face->glyph->outline, static_cast<FT_Pos>(f.embolden * pixels * 64));
  FT_Glyph glyph = nullptr;
  if (FT_Get_Glyph(f.face->glyph, &glyph)) return {};
  if (rim > 0) {
    FT_Stroker stroker = nullptr;
    FT_Stroker_New(f.face->glyph->library, &stroker);
    FT_Stroker_Set(stroker, static_cast<FT_Fixed>(rim * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
    FT_Stroker_Done(stroker);
  }
  Glyph g;
  if (!FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true)) {
    auto drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
    const FT_Bitmap& map = drawn->bitmap;
    g = {static_cast<int>(map.width), static_cast<int>(map.rows), drawn->left, drawn->top, {}};
    for (int y = 0; y < g.height; ++y) g.cover.insert(g.cover.end(), map.buffer + y * map.pitch, map.buffer + y * map.pitch + g.width);
  }
  FT_Done_Glyph(glyph);
  if (rim > 0) closeSpecks(g, 4 * rim * rim);
  return g;
}
