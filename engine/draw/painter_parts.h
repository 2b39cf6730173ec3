// What the painter's source files share: the frame's triangles and what is in force for them.
#pragma once
#include <array>

#include "engine/draw/glyph_pages.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture_pages.h"
#include "engine/draw/triangles.h"

inline float scaleOf(const Matrix& m) { return std::sqrt(std::abs(m.area())); }

struct Painter::Parts {
  Gpu& gpu;
  GlyphPages glyphs{gpu};
  PicturePages pictures{gpu};
  Triangles triangles;
  std::vector<Batch> batches;
  Matrix screen;  // from the world to pixels
  Colour background;
  std::vector<Colour> tints;
  std::vector<std::array<int, 4>> clips;
  struct Mask {
    int through = 0;  // what is drawn shows through this mask
    int target = 0;   // 0: the picture; else this mask is being drawn
  };
  std::vector<Mask> masks;
  bool erasing = false;      // the shape of a hole is being drawn
  std::size_t begun = 0;     // the first corner of triangles without a batch
  std::vector<Vec2> points;  // kept for its memory
  Count last;

  // Called after adding triangles: they go into the running batch if nothing else has changed.
  void close(int texture = 0);
  // Moves local points to the screen and fills them.
  void fill(const Matrix& place, std::vector<Vec2>& local, Fill fill);
  bool pill(const Matrix& place, Rect box, Fill fill);
  void addArc(Vec2 middle, Vec2 radii, double from, double sweep, double scale);
  bool wholePicture(const Matrix& m, Vec2 size, const PicturePages::Place& at, Colour colour);
  void signs(const Matrix& place, const TextLayout& layout, float rim, const Colour* one);
  void bars(const Matrix& m, const TextLayout::Glyph& sign, float rim, Colour colour);
  float scale(const Matrix& place) const { return scaleOf(screen * place); }
};
