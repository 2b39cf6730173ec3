#include "engine/draw/painter.h"

#include "engine/base/error.h"
#include "engine/draw/glyph_pages.h"
#include "engine/draw/triangles.h"
#include "engine/platform/window.h"

namespace {
// Points of an arc that look round at this radius in pixels.
int steps(double pixels, double sweep) {
  return std::clamp(static_cast<int>(std::ceil(std::abs(sweep) / 360 * (6 + 4.4 * std::sqrt(std::max(pixels, 0.0))))), 2, 256);
}
float scaleOf(const Matrix& m) { return std::sqrt(std::abs(m.area())); }
}  // namespace

struct Painter::Parts {
  Gpu& gpu;
  GlyphPages glyphs{gpu};
  Triangles triangles;
  std::vector<Batch> batches;
  Matrix screen;  // from the world to pixels
  Colour background;
  std::vector<Colour> tints;
  std::vector<std::array<int, 4>> clips;
  int mask = 0;    // what covers is drawn through this mask
  int target = 0;  // 0: the picture; else a mask is being drawn
  std::vector<Vec2> points;
  Count last;

  // Called after adding triangles: they go into the running batch if nothing else has changed.
  std::size_t begun = 0;
  void close(int texture = 0) {
    std::size_t end = triangles.indices.size();
    if (end == begun) return;
    auto& c = clips.back();
    Batch next{texture, {c[0], c[1], c[2], c[3]}, target, mask, false, static_cast<std::uint32_t>(begun), static_cast<std::uint32_t>(end - begun)};
    Batch* b = batches.empty() ? nullptr : &batches.back();
    if (b && b->texture == texture && std::equal(c.begin(), c.end(), b->clip) && b->target == target && b->mask == mask)
      b->count += next.count;
    else
      batches.push_back(next);
    begun = end;
  }
  // Moves local points to the screen and fills them.
  void fill(const Matrix& place, std::vector<Vec2>& local, Fill fill) {
    Colour tint = tints.back();
    std::vector<Colour> colours{fill.top * tint};
    if (!(fill.top == fill.bottom) && !local.empty()) {
      auto [low, high] = std::minmax_element(local.begin(), local.end(), [](Vec2 a, Vec2 b) { return a.y < b.y; });
      float from = low->y, span = std::max(high->y - from, 1e-6f);
      colours.clear();
      for (Vec2 p : local) colours.push_back(lerp(fill.bottom, fill.top, (p.y - from) / span) * tint);
    }
    Matrix m = screen * place;
    for (Vec2& p : local) p = m * p;
    triangles.fill(local, colours);
    close();
  }
  void addArc(Vec2 middle, Vec2 radii, double from, double sweep, double scale) {
    int n = steps(std::max(radii.x, radii.y) * scale, sweep);
    for (int i = 0; i <= n; ++i) points.push_back(middle + turned({1, 0}, from + sweep * i / n) * radii);
  }
  float scale(const Matrix& place) const { return scaleOf(screen * place); }
};

Painter::Painter(Window& window) : parts_(new Parts{window.gpu()}) {}
Painter::~Painter() = default;

void Painter::begin(Rect view, Colour background) {
  Parts& p = *parts_;
  Vec2 size = p.gpu.size(), k = size / view.size();
  p.screen = {{k.x, 0}, {0, -k.y}, {-view.min.x * k.x, view.max.y * k.y}};
  p.background = background;
  p.triangles.vertices.clear(), p.triangles.indices.clear(), p.batches.clear();
  p.begun = 0, p.mask = p.target = 0;
  p.tints.assign(1, Colour{});
  p.clips.assign(1, {0, 0, static_cast<int>(size.x), static_cast<int>(size.y)});
  p.glyphs.startFrame();
}

void Painter::end() {
  Parts& p = *parts_;
  p.gpu.draw(p.triangles.vertices, p.triangles.indices, p.batches, p.background);
  p.last = {static_cast<int>(p.batches.size()), static_cast<int>(p.triangles.vertices.size())};
}
Painter::Count Painter::count() const { return parts_->last; }

void Painter::picture(std::string_view name, const Matrix&, Vec2, Colour) { throw Error("no picture '", name, "'"); }

void Painter::box(const Matrix& place, Rect box, double radius, Fill fill) {
  Parts& p = *parts_;
  Vec2 size = box.size();
  double r = std::min({radius, std::abs(size.x) / 2.0, std::abs(size.y) / 2.0});
  p.points.clear();
  if (r <= 0) {
    p.points = {box.min, {box.max.x, box.min.y}, box.max, {box.min.x, box.max.y}};
  } else {
    double k = p.scale(place);
    Rect in{box.min + Vec2(r, r), box.max - Vec2(r, r)};
    p.addArc(in.max, {r, r}, 0, 90, k);
    p.addArc({in.min.x, in.max.y}, {r, r}, 90, 90, k);
    p.addArc(in.min, {r, r}, 180, 90, k);
    p.addArc({in.max.x, in.min.y}, {r, r}, 270, 90, k);
  }
  p.fill(place, p.points, fill);
}

void Painter::ellipse(const Matrix& place, Rect box, Fill fill) {
  parts_->points.clear();
  parts_->addArc(box.middle(), box.size() / 2, 0, 360, parts_->scale(place));
  parts_->fill(place, parts_->points, fill);
}

void Painter::pie(const Matrix& place, Vec2 middle, double radius, double from, double sweep, Fill fill) {
  if (std::abs(sweep) >= 360) return ellipse(place, Rect::around(middle, Vec2(2, 2) * radius), fill);
  parts_->points.assign(1, middle);
  parts_->addArc(middle, {radius, radius}, from, sweep, parts_->scale(place));
  parts_->fill(place, parts_->points, fill);
}

void Painter::arc(const Matrix& place, Vec2 middle, double radius, double from, double sweep, const Stroke& stroke) {
  Stroke s = stroke;
  s.closed = std::abs(sweep) >= 360;
  parts_->points.clear();
  parts_->addArc(middle, {radius, radius}, from, s.closed ? 360 : sweep, parts_->scale(place));
  std::vector<Vec2> points = parts_->points;
  line(place, points, s);
}

void Painter::polygon(const Matrix& place, std::span<const Vec2> points, Fill fill) {
  parts_->points.assign(points.begin(), points.end());
  parts_->fill(place, parts_->points, fill);
}

void Painter::line(const Matrix& place, std::span<const Vec2> points, const Stroke& stroke) {
  Parts& p = *parts_;
  Matrix m = p.screen * place;
  double k = scaleOf(m);
  p.points.clear();
  for (Vec2 at : points) p.points.push_back(m * at);
  Colour colour = stroke.colour * p.tints.back();
  if (stroke.gap > 0)
    for (auto& piece : dashes(p.points, stroke.dash * k, stroke.gap * k, stroke.closed)) p.triangles.stroke(piece, stroke.width * k, colour, false);
  else
    p.triangles.stroke(p.points, stroke.width * k, colour, stroke.closed);
  p.close();
}

void Painter::text(const Matrix& place, const TextLayout& layout, Colour tint) {
  Parts& p = *parts_;
  Matrix m = p.screen * place;
  double k = scaleOf(m);
  bool upright = m.x.y == 0 && m.y.x == 0 && m.x.x > 0 && m.y.y < 0;
  tint = tint * p.tints.back();
  for (const TextLayout::Glyph& g : layout.glyphs) {
    double size = g.size * k;
    if (size < 1) continue;
    // Few sizes while text grows: up to the next pixel, from 64 on the next second or fourth.
    int step = size <= 64 ? 1 : size <= 128 ? 2 : 4, pixels = std::min(static_cast<int>(std::ceil(size / step - 0.01)) * step, 800);
    const GlyphPages::Place& at = p.glyphs.place({g.font, g.sign}, pixels);
    if (!at.width) continue;
    Vec2 origin = m * g.at;
    if (upright) origin = {std::round(origin.x), std::round(origin.y)};  // sharp: a sign's pixels fall on the screen's
    double shrink = size / pixels;
    if (upright && shrink > 0.999) shrink = 1;
    Vec2 right = m.x.unit() * shrink, up = m.y.unit() * shrink;
    Vec2 corner = origin + right * at.left + up * at.top, wide = right * at.width, high = up * at.height;
    Vec2 corners[] = {corner, corner + wide, corner + wide - high, corner - high};
    Vec2 spots[] = {at.from, {at.to.x, at.from.y}, at.to, {at.from.x, at.to.y}};
    p.triangles.fan(corners, spots, at.page, g.colour * tint);
  }
  p.close();
}

void Painter::pushTint(Colour tint) { parts_->tints.push_back(parts_->tints.back() * tint); }
void Painter::popTint() {
  if (parts_->tints.size() > 1) parts_->tints.pop_back();
}

void Painter::pushClip(const Matrix& place, Rect box) {
  Matrix m = parts_->screen * place;
  Vec2 a = m * box.min, b = m * box.max;
  auto outer = parts_->clips.back();
  auto pixel = [](double v) { return static_cast<int>(std::lround(std::clamp(v, -1e6, 1e6))); };
  int left = std::max(pixel(std::min(a.x, b.x)), outer[0]), top = std::max(pixel(std::min(a.y, b.y)), outer[1]);
  int right = std::min(pixel(std::max(a.x, b.x)), outer[0] + outer[2]), bottom = std::min(pixel(std::max(a.y, b.y)), outer[1] + outer[3]);
  parts_->clips.push_back({left, top, std::max(right - left, 0), std::max(bottom - top, 0)});
}
void Painter::popClip() {
  if (parts_->clips.size() > 1) parts_->clips.pop_back();
}

void Painter::pushMask(const std::function<void()>&, bool) { throw Error("masks are not there yet"); }
void Painter::popMask() {}
