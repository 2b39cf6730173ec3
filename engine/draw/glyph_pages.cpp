#include "engine/draw/glyph_pages.h"

#include "engine/platform/gpu.h"

namespace {
constexpr int kGap = 1;
constexpr std::size_t kEnough = 3;  // pages; tweened text asks for many sizes that are seen only once
}  // namespace

GlyphPages::GlyphPages(Gpu& gpu) : gpu_(gpu), pages_{gpu.newPage()} {
  // Shapes without a picture take their white from the corner of the first page.
  std::vector<std::uint8_t> white(8 * 8 * 4, 255);
  gpu_.writePage(pages_[0], 0, 0, 8, 8, white.data(), false);
  x_ = 8 + kGap, row_ = 8;
}

void GlyphPages::startFrame() {
  if (page_ < kEnough) return;
  places_.clear();
  page_ = 0, x_ = 8 + kGap, y_ = 0, row_ = 8;
}

const GlyphPages::Place& GlyphPages::place(FontSign sign, int pixels, double rim) {
  auto halves = static_cast<std::uint64_t>(std::lround(std::min(rim, 100.0) * 2));  // of a pixel
  auto key = std::uint64_t{sign.sign} << 32 | static_cast<std::uint64_t>(sign.font) << 28 | halves << 16 | static_cast<std::uint64_t>(pixels);
  auto [found, isNew] = places_.try_emplace(key);
  if (isNew) put(found->second, drawGlyph(sign, pixels, static_cast<double>(halves) / 2));
  return found->second;
}

void GlyphPages::put(Place& place, const Glyph& g) {
  place = {0, {}, {}, g.left, g.top, g.width, g.height};
  if (g.cover.empty()) return;
  // One clear pixel round each sign, so that a turned one fades out.
  int width = g.width + 2, height = g.height + 2;
  if (width > Gpu::kPage || height > Gpu::kPage) return;
  if (x_ + width > Gpu::kPage) x_ = 0, y_ += row_ + kGap, row_ = 0;
  if (y_ + height > Gpu::kPage) {
    if (++page_ == pages_.size()) pages_.push_back(gpu_.newPage());
    x_ = y_ = row_ = 0;
  }
  std::vector<std::uint8_t> colours(static_cast<std::size_t>(width * height) * 4);
  for (int y = 0; y < g.height; ++y)
    for (int x = 0; x < g.width; ++x) {
      std::size_t to = static_cast<std::size_t>((y + 1) * width + x + 1) * 4;
      std::fill_n(colours.begin() + static_cast<std::ptrdiff_t>(to), 4, g.cover[static_cast<std::size_t>(y * g.width + x)]);
    }
  gpu_.writePage(pages_[page_], x_, y_, width, height, colours.data(), false);
  place = {pages_[page_], Vec2(x_, y_) / Gpu::kPage, Vec2(x_ + width, y_ + height) / Gpu::kPage, g.left - 1, g.top + 1, width, height};
  x_ += width + kGap;
  row_ = std::max(row_, height);
}
