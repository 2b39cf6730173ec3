#include "engine/ui/drawing_surface.h"

#include "engine/draw/painter.h"
#include "engine/draw/pictures.h"

COMPONENT(DrawingSurface)

namespace {
constexpr float kLeastStep = 3;  // a finger that trembles on its place draws no knot
constexpr int kPieces = 6;       // of the curve from one place to the next

float distanceTo(Vec2 p, Vec2 a, Vec2 b) {
  Vec2 way = b - a;
  float all = dot(way, way), share = all > 0 ? std::clamp(dot(p - a, way) / all, 0.f, 1.f) : 0;
  return distance(p, a + way * share);
}
std::uint8_t byte(float share) { return static_cast<std::uint8_t>(std::lround(std::clamp(share, 0.f, 1.f) * 255)); }
}  // namespace

Vec2 DrawingSurface::pixelAt(Vec2 world) const {
  Vec2 own = object().toOwn(world);
  return Vec2(own.x - bounds().min.x, bounds().max.y - own.y) / pixel();
}

void DrawingSurface::onPress(PointerEvent& e) {
  finish();
  stroke_ = {pixelAt(e.world)};
}
void DrawingSurface::onDrag(PointerEvent& e) { goOn(e); }
void DrawingSurface::onRelease(PointerEvent& e) {
  goOn(e);
  finish();
}

void DrawingSurface::goOn(const PointerEvent& e) {
  if (stroke_.empty()) return;
  for (Vec2 place : e.way)
    if (Vec2 next = pixelAt(place); distance(next, stroke_.back()) >= kLeastStep) stroke_.push_back(next);
}

void DrawingSurface::prepare() {
  if (!picture_.bytes.empty()) return;
  Vec2 size = drawnSize() / pixel();
  picture_ = {std::max(1, static_cast<int>(std::lround(size.x))), std::max(1, static_cast<int>(std::lround(size.y))), {}};
  picture_.bytes.resize(static_cast<std::size_t>(picture_.width) * static_cast<std::size_t>(picture_.height) * 4);
  const std::uint8_t colour[] = {byte(background.r), byte(background.g), byte(background.b), byte(background.a)};
  for (std::size_t i = 0; i < picture_.bytes.size(); ++i) picture_.bytes[i] = colour[i % 4];
}

void DrawingSurface::reset() {
  stroke_.clear();
  picture_ = {};
  drawn_ = shown_ = false;
}

void DrawingSurface::finish() {
  if (stroke_.empty()) return;
  prepare();
  // How much of each pixel the whole stroke covers: its own crossings must not darken.
  std::vector<float> cover(picture_.bytes.size() / 4);
  float half = static_cast<float>(std::max(penWidth, 1)) / 2;
  auto wide = static_cast<std::size_t>(picture_.width);
  const std::vector<Vec2> line = smoothCurve(stroke_, kPieces);
  for (std::size_t i = 0; i < line.size(); ++i) {
    Vec2 a = line[i > 0 ? i - 1 : 0], b = line[i];
    auto from = [&](float v, int end) { return std::clamp(static_cast<int>(v - half - 1), 0, end); };
    auto to = [&](float v, int end) { return std::clamp(static_cast<int>(v + half + 2), 0, end); };
    for (int y = from(std::min(a.y, b.y), picture_.height); y < to(std::max(a.y, b.y), picture_.height); ++y)
      for (int x = from(std::min(a.x, b.x), picture_.width); x < to(std::max(a.x, b.x), picture_.width); ++x) {
        float& c = cover[static_cast<std::size_t>(y) * wide + static_cast<std::size_t>(x)];
        c = std::max(c, std::clamp(half + 0.5f - distanceTo(Vec2(x + 0.5, y + 0.5), a, b), 0.f, 1.f));
      }
  }
  const float colour[] = {penColour.r, penColour.g, penColour.b, 1};
  for (std::size_t i = 0; i < cover.size(); ++i)
    for (std::size_t part = 0; part < 4 && cover[i] > 0; ++part) {
      std::uint8_t& old = picture_.bytes[i * 4 + part];
      float before = static_cast<float>(old) / 255;
      old = byte(before + (colour[part] - before) * cover[i] * penColour.a);
    }
  stroke_.clear();
  drawn_ = true;
  shown_ = false;
}

std::string DrawingSurface::png() {
  finish();
  prepare();
  return pngFile(picture_);
}

void DrawingSurface::onDestroy() {
  if (!name_.empty()) dropPicture(name_);
}

void DrawingSurface::draw(Painter& painter, const Matrix& place, Colour tint) {
  Matrix pixels = inPixels(place);
  Rect box{bounds().min / pixel(), bounds().max / pixel()};
  if (drawn_ && !shown_) {
    static int count = 0;
    if (name_.empty()) name_ = "drawing " + std::to_string(++count);
    givePicture(name_, picture_);
    shown_ = true;
  }
  if (drawn_)
    painter.picture(name_, pixels * Matrix::placed(box.middle()), box.size(), tint);
  else
    painter.box(pixels, box, 0, background * tint);
  if (stroke_.empty()) return;
  std::vector<Vec2> line = smoothCurve(stroke_, kPieces);
  if (line.size() == 1) line.push_back(line[0] + Vec2(0.1, 0));
  painter.pushClip(pixels, box);
  painter.line(pixels * Matrix{{1, 0}, {0, -1}, {box.min.x, box.max.y}}, line, {.width = double(penWidth), .colour = penColour * tint});
  painter.popClip();
}
