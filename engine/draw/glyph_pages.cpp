#include "engine/draw/glyph_pages.h"

#include "engine/platform/gpu.h"

namespace {
// Clear pixels round each sign. One belongs to it, so that a turned one fades out; the outer one parts it from what lay on the page before.
constexpr int kClear = 2;
constexpr int kWhite = 8;  // the corner of the first page, for shapes without a picture
}  // namespace

GlyphPages::GlyphPages(Gpu& gpu) : gpu_(gpu), pages_{gpu.newPage()} {
  std::vector<std::uint8_t> white(kWhite * kWhite * 4, 255);
  gpu_.writePage(pages_[0], 0, 0, kWhite, kWhite, white.data(), false);
  x_ = row_ = kWhite;
}

void GlyphPages::startFrame() {
  lastSizes_.swap(sizes_);
  sizes_.clear();
  ++frames_;
  if (page_ < enough_) return;
  if (frames_ < 60) ++enough_;  // full again so soon: the screen needs them all
  places_.clear();
  frames_ = 0;
  page_ = 0, y_ = 0, x_ = row_ = kWhite;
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
  int width = g.width + 2 * kClear, height = g.height + 2 * kClear;
  if (width > Gpu::kPage || height > Gpu::kPage) return;
  if (x_ + width > Gpu::kPage) x_ = 0, y_ += row_, row_ = 0;
  if (y_ + height > Gpu::kPage) {
    if (++page_ == pages_.size()) pages_.push_back(gpu_.newPage());
    x_ = y_ = row_ = 0;
  }
  std::vector<std::uint8_t> colours(static_cast<std::size_t>(width * height) * 4);
  for (int y = 0; y < g.height; ++y)
    for (int x = 0; x < g.width; ++x) {
      std::size_t to = static_cast<std::size_t>((y + kClear) * width + x + kClear) * 4;
      std::fill_n(colours.begin() + static_cast<std::ptrdiff_t>(to), 4, g.cover[static_cast<std::size_t>(y * g.width + x)]);
    }
  gpu_.writePage(pages_[page_], x_, y_, width, height, colours.data(), false);
  place = {pages_[page_], Vec2(x_ + 1, y_ + 1) / Gpu::kPage, Vec2(x_ + width - 1, y_ + height - 1) / Gpu::kPage, g.left - 1, g.top + 1, width - 2, height - 2};
  x_ += width;
  row_ = std::max(row_, height);
}
