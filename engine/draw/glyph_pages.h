// Signs of text, drawn once at the size in pixels that they are seen at, kept on the pages of the graphics card.
#pragma once
#include <unordered_map>

#include "engine/draw/fonts.h"

class Gpu;

class GlyphPages {
 public:
  explicit GlyphPages(Gpu& gpu);

  struct Place {
    int page = 0;
    Vec2 from, to;  // on the page, 0 to 1
    int left = 0, top = 0, width = 0, height = 0;
  };
  const Place& place(FontSign sign, double pixels, double rim = 0);
  // The size to draw a text's signs at: its own, or one of few while the text grows: each frame would ask for new ones.
  double drawnSize(double pixels);
  void startFrame();  // forgets all when the pages are full

 private:
  void put(Place& place, const Glyph& glyph);

  Gpu& gpu_;
  std::unordered_map<std::uint64_t, Place> places_;
  std::set<long> sizes_, lastSizes_;  // asked for in this frame and the one before
  std::vector<int> pages_;
  std::size_t page_ = 0, enough_ = 3;  // pages
  int frames_ = 0;                     // since all was forgotten
  int x_ = 0, y_ = 0, row_ = 0;
};
