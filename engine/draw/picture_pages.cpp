#include "engine/draw/picture_pages.h"

#include "engine/draw/pictures.h"
#include "engine/platform/gpu.h"

namespace {
constexpr int kCells = 4, kCell = Gpu::kPage / kCells;
constexpr int kGap = 8;           // clear pixels round a picture: the smaller copies of neighbours must not mix
constexpr std::size_t kMany = 8;  // pages; from then on old pictures make room first

// Premultiplied, with the gap around, on a sheet of this size.
std::vector<std::uint8_t> spread(const Pixels& p, int width, int height, int gap) {
  std::vector<std::uint8_t> out(static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4);
  for (int y = 0; y < p.height; ++y) {
    const std::uint8_t* from = p.bytes.data() + static_cast<std::size_t>(y) * static_cast<std::size_t>(p.width) * 4;
    std::uint8_t* to = out.data() + (static_cast<std::size_t>(y + gap) * static_cast<std::size_t>(width) + static_cast<std::size_t>(gap)) * 4;
    for (int x = 0; x < p.width; ++x, from += 4, to += 4) {
      unsigned a = from[3];
      for (int i = 0; i < 3; ++i) to[i] = static_cast<std::uint8_t>((from[i] * a + 127) / 255);
      to[3] = static_cast<std::uint8_t>(a);
    }
  }
  return out;
}
}  // namespace

const PicturePages::Place& PicturePages::place(std::string_view name) {
  auto found = entries_.find(name);
  if (found == entries_.end() || found->second.version != pictureVersion(name)) {
    if (found != entries_.end()) {
      release(found->second);
      entries_.erase(found);
    }
    Entry fresh;
    put(fresh, name);
    found = entries_.emplace(name, fresh).first;
  }
  found->second.frame = frame_;
  return found->second;
}

void PicturePages::put(Entry& e, std::string_view name) {
  PictureSource source = pictureSource(name);
  const Pixels& p = source.pixels;
  e.version = source.version;
  e.frame = frame_;
  int across = (p.width + 2 * kGap + kCell - 1) / kCell, down = (p.height + 2 * kGap + kCell - 1) / kCell;
  if (across > kCells || down > kCells) {  // larger than a page: a texture for itself, and a draw call
    e.texture = gpu_.newTexture(p.width, p.height, spread(p, p.width, p.height, 0).data());
    e.to = {1, 1};
    return;
  }
  if (!findCells(e, across, down)) {
    if (sheets_.size() >= kMany) forgetOld();
    if (!findCells(e, across, down)) {
      sheets_.push_back({gpu_.newPage(), 0});
      findCells(e, across, down);
    }
  }
  int x = static_cast<int>(e.from.x), y = static_cast<int>(e.from.y);
  gpu_.writePage(e.page, x, y, across * kCell, down * kCell, spread(p, across * kCell, down * kCell, kGap).data(), true);
  e.from = Vec2(x + kGap, y + kGap) / Gpu::kPage;
  e.to = e.from + Vec2(p.width, p.height) / Gpu::kPage;
}

// Sets the page, the cells and, in pixels, `from`.
bool PicturePages::findCells(Entry& e, int across, int down) {
  unsigned shape = 0;
  for (int y = 0; y < down; ++y) shape |= ((1u << across) - 1) << (y * kCells);
  for (std::size_t i = 0; i < sheets_.size(); ++i)
    for (int y = 0; y + down <= kCells; ++y)
      for (int x = 0; x + across <= kCells; ++x) {
        unsigned cells = shape << (y * kCells + x);
        if (sheets_[i].taken & cells) continue;
        sheets_[i].taken |= cells;
        e.sheet = static_cast<int>(i), e.cells = cells, e.page = sheets_[i].page;
        e.from = Vec2(x * kCell, y * kCell);
        return true;
      }
  return false;
}

// All that this frame and the one before have not shown.
void PicturePages::forgetOld() {
  for (auto i = entries_.begin(); i != entries_.end();) {
    bool old = i->second.frame < frame_ - 1;
    if (old) release(i->second);
    i = old ? entries_.erase(i) : std::next(i);
  }
}

void PicturePages::release(Entry& e) {
  if (e.texture) gpu_.dropTexture(e.texture);
  if (e.cells) sheets_[static_cast<std::size_t>(e.sheet)].taken &= ~e.cells;
}
