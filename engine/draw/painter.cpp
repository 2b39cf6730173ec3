/*
 * Gathers a frame's triangles in memory and hands them to the graphics card in one go. begin()
 * empties the lists and lays down the first entry of the tint, clip and mask stacks; the drawing
 * calls add triangles and finish with close(), which files them under the texture, clip and mask
 * in force; end() sends it all. The pops leave that first entry in place. Before the first begin()
 * the stacks are empty, so nothing may be drawn yet.
 */
#include "engine/draw/painter.h"

#include "engine/draw/painter_parts.h"
#include "engine/platform/window.h"

// Only the last batch may grow: adding to an earlier one would change the order in which things
// cover each other.
void Painter::Parts::close(int texture) {
  std::size_t end = triangles.indices.size();
  if (end == begun) return;
  auto& c = clips.back();
  Mask mask = masks.back();
  Batch* b = batches.empty() ? nullptr : &batches.back();
  if (b && b->texture == texture && std::equal(c.begin(), c.end(), b->clip) && b->target == mask.target && b->mask == mask.through && b->erase == erasing)
    b->count += static_cast<std::uint32_t>(end - begun);
  else
    batches.push_back({texture,
                       {c[0], c[1], c[2], c[3]},
                       mask.target,
                       mask.through,
                       false,
                       erasing,
                       static_cast<std::uint32_t>(begun),
                       static_cast<std::uint32_t>(end - begun)});
  begun = end;
}

Painter::Painter(Window& window) : parts_(new Parts{window.gpu()}) {}
Painter::~Painter() = default;

void Painter::begin(Rect view, Colour background) {
  Parts& p = *parts_;
  Vec2 size = p.gpu.size(), k = size / view.size();
  // Pixels count downwards, so y is flipped. With 200 x 100 units round the origin on as many
  // pixels, the world's origin lands on pixel (100, 50).
  p.screen = {{k.x, 0}, {0, -k.y}, {-view.min.x * k.x, view.max.y * k.y}};
  p.background = background;
  p.triangles.clear(), p.batches.clear();
  p.begun = 0;
  p.masks.assign(1, {});
  p.tints.assign(1, Colour{});
  p.clips.assign(1, {0, 0, static_cast<int>(size.x), static_cast<int>(size.y)});
  p.glyphs.startFrame();
  p.pictures.startFrame();
}

void Painter::end() {
  Parts& p = *parts_;
  p.gpu.draw(p.triangles.vertices, p.triangles.indices, p.batches, p.background);
  p.last = {static_cast<int>(p.batches.size()), static_cast<int>(p.triangles.vertices.size())};
}
Painter::Count Painter::count() const { return parts_->last; }

void Painter::pushTint(Colour tint) { parts_->tints.push_back(parts_->tints.back() * tint); }
void Painter::popTint() {
  if (parts_->tints.size() > 1) parts_->tints.pop_back();
}

void Painter::pushClip(const Matrix& place, Rect box) {
  Matrix m = parts_->screen * place;
  Vec2 a = m * box.min, b = m * box.max;
  auto outer = parts_->clips.back();
  auto pixel = [](double v) { return wholeBetween(std::round(v), -100000, 100000); };
  int left = std::max(pixel(std::min(a.x, b.x)), outer[0]), top = std::max(pixel(std::min(a.y, b.y)), outer[1]);
  int right = std::min(pixel(std::max(a.x, b.x)), outer[0] + outer[2]), bottom = std::min(pixel(std::max(a.y, b.y)), outer[1] + outer[3]);
  // Kept as left, top, width and height. Boxes that do not meet give a width or height of 0, not a
  // negative one.
  parts_->clips.push_back({left, top, std::max(right - left, 0), std::max(bottom - top, 0)});
}
void Painter::popClip() {
  if (parts_->clips.size() > 1) parts_->clips.pop_back();
}

void Painter::guard(const std::function<void()>& draw) {
  Parts& p = *parts_;
  std::size_t tints = p.tints.size(), clips = p.clips.size(), masks = p.masks.size();
  bool erasing = p.erasing;
  try {
    draw();
  } catch (...) {
    p.tints.resize(tints), p.clips.resize(clips), p.masks.resize(masks);
    p.erasing = erasing;
    throw;
  }
}

// A mask is a picture of its own that holds how much lets through. It carries the masks around it along, so that one is enough to draw with.
void Painter::pushMask(const std::function<void()>& shape, bool hole) {
  Parts& p = *parts_;
  Parts::Mask outer = p.masks.back();
  // One above both numbers in use, so that the new mask overwrites neither the one being read nor
  // the one being drawn.
  int mask = std::max(outer.through, outer.target) + 1;
  p.batches.push_back({0, {0, 0, 0, 0}, mask, 0, true});
  p.tints.push_back({});
  // The shape is drawn into the new mask but through the outer one, which is how the outer one is
  // carried along.
  p.masks.push_back({outer.through, mask});
  if (hole) {  // all that the outer mask lets through, less the shape
    Vec2 size = p.gpu.size();
    Vec2 all[] = {{-1, -1}, {size.x + 1, -1}, size + Vec2(1, 1), {-1, size.y + 1}};
    Colour white;
    p.triangles.fill(all, {&white, 1});
    p.close();
    // The outer mask is already in the white just filled in, so the shape is taken away without
    // it.
    p.masks.back().through = 0;
    p.erasing = true;
  }
  shape();
  p.erasing = false;
  p.tints.pop_back();
  p.masks.back() = {mask, outer.target};
}
void Painter::popMask() {
  if (parts_->masks.size() > 1) parts_->masks.pop_back();
}
