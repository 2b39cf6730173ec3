#include "engine/draw/fonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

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
}  // namespace

FontSign findSign(char32_t character, Weight weight) {
  int own = static_cast<int>(weight);
  if (auto sign = FT_Get_Char_Index(font(own).face, character)) return {own, sign};
  return {kFallback, FT_Get_Char_Index(font(kFallback).face, character)};
}

float advance(FontSign s) {
  const Font& f = font(s.font);
  if (FT_Load_Glyph(f.face, s.sign, FT_LOAD_NO_SCALE)) return 0;
  return static_cast<float>(f.face->glyph->metrics.horiAdvance * unit(f.face) + f.embolden / 2);
}

float kerning(FontSign left, FontSign right) {
  if (left.font != right.font) return 0;
  FT_Face face = font(left.font).face;
  FT_Vector move{};
  FT_Get_Kerning(face, left.sign, right.sign, FT_KERNING_UNSCALED, &move);
  return static_cast<float>(move.x * unit(face));
}

Glyph drawGlyph(FontSign s, int pixels) {
  const Font& f = font(s.font);
  FT_Set_Pixel_Sizes(f.face, 0, static_cast<FT_UInt>(pixels));
  if (FT_Load_Glyph(f.face, s.sign, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};
  FT_GlyphSlot slot = f.face->glyph;
  if (f.embolden > 0) FT_Outline_Embolden(&slot->outline, static_cast<FT_Pos>(f.embolden * pixels * 64));
  if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL)) return {};
  const FT_Bitmap& map = slot->bitmap;
  Glyph g{static_cast<int>(map.width), static_cast<int>(map.rows), slot->bitmap_left, slot->bitmap_top, {}};
  for (int y = 0; y < g.height; ++y) g.cover.insert(g.cover.end(), map.buffer + y * map.pitch, map.buffer + y * map.pitch + g.width);
  return g;
}
