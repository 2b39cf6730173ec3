#include "engine/draw/glyph_pages.h"

#include "engine/platform/gpu.h"

namespace {
constexpr int kGap = 1;
}  // namespace

GlyphPages::GlyphPages(Gpu& gpu) : gpu_(gpu), pages_{gpu.newPage()} {
  // Shapes without a picture take their white from the corner of the first page.
  std::vector<std::uint8_t> white(8 * 8 * 4, 255);
  gpu_.writePage(pages_[0], 0, 0, 8, 8, white.data(), false);
  x_ = 8 + kGap, row_ = 8;
}

void GlyphPages::startFrame() {
  lastSizes_.swap(sizes_);
  sizes_.clear();
  ++frames_;
  if (page_ < enough_) return;
  if (frames_ < 60) ++enough_;  // full again so soon: the screen needs them all
  places_.clear();
  frames_ = 0;
  page_ = 0, x_ = 8 + kGap, y_ = 0, row_ = 8;
}

double GlyphPages::drawnSize(double pixels) {
  pixels = std::min(pixels, 800.0);
  long eighths = std::lround(pixels * 8);
  sizes_.insert(eighths);
  // Growing or shrinking: there was one nearly as large a frame ago, but not the same.
  auto near = lastSizes_.lower_bound(eighths - eighths / 24 - 1);
  bool grows = !lastSizes_.contains(eighths) && near != lastSizes_.end() && *near <= eighths + eighths / 24 + 1;
  if (!grows) return static_cast<double>(eighths) / 8;
  int step = pixels <= 64 ? 1 : pixels <= 128 ? 2 : 4;
  return std::ceil(pixels / step) * step;
}

const GlyphPages::Place& GlyphPages::place(FontSign sign, double pixels, double rim) {
  auto part = [](double v, double parts) { return static_cast<std::uint64_t>(std::lround(v * parts)); };
  rim = std::min(std::round(rim * 2) / 2, 100.0);
  auto [found, isNew] =
      places_.try_emplace(std::uint64_t{sign.sign} << 32 | static_cast<std::uint64_t>(sign.font) << 28 | part(rim, 2) << 16 | part(pixels, 8));
  if (isNew) put(found->second, drawGlyph(sign, pixels, rim));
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
