// Pictures by name, and the signs of text.
#include "engine/draw/drawing.h"
#include "engine/draw/painter_parts.h"
#include "engine/draw/pictures.h"

std::vector<Vec2> Part::outline(Vec2 size) const {
  Vec2 half = size / 2;
  double all = std::clamp(amount, 0.0, 1.0);
  Rect box{-half, half};
  if (all <= 0) return {};
  if (kind == Across) (back ? box.min.x : box.max.x) = static_cast<float>((back ? -1 : 1) * (all - 0.5) * size.x);
  if (kind == Up) (back ? box.min.y : box.max.y) = static_cast<float>((back ? -1 : 1) * (all - 0.5) * size.y);
  if (kind != Round || all >= 1) return {box.min, {box.max.x, box.min.y}, box.max, {box.min.x, box.max.y}};

  // From the middle to the rim, round by the corners that are passed, and back.
  auto rim = [&](double angle) {
    Vec2 d = turned({1, 0}, angle);
    return d * std::min(half.x / std::max(std::abs(d.x), 1e-6f), half.y / std::max(std::abs(d.y), 1e-6f));
  };
  double turn = (back ? 1 : -1) * 360 * all, corner = std::atan2(half.y, half.x) / kDegree;
  std::vector<std::pair<double, Vec2>> passed;  // by how far from the start
  for (double angle : {corner, 180 - corner, 180 + corner, 360 - corner}) {
    double way = std::fmod((angle - from) * (back ? 1 : -1) + 1080, 360);
    if (way > 0 && way < std::abs(turn)) passed.push_back({way, rim(angle)});
  }
  std::sort(passed.begin(), passed.end(), [](auto& a, auto& b) { return a.first < b.first; });
  std::vector<Vec2> out{{0, 0}, rim(from)};
  for (auto& [way, point] : passed) out.push_back(point);
  out.push_back(rim(from + turn));
  return out;
}

void Painter::picture(std::string_view name, const Matrix& place, Vec2 size, Colour tint, const Part& part) {
  Parts& p = *parts_;
  Sketch sketch;
  if (const Drawing* drawing = findDrawing(name, sketch)) {
    sketch.size = size;
    sketch.time = time;
    bool whole = part.kind == Part::Whole || part.amount >= 1;
    if (!whole) pushMask([&] { polygon(place, part.outline(size), Colour{}); });
    pushTint(tint);
    drawing->draw(*this, place, sketch);
    popTint();
    if (!whole) popMask();
    return;
  }
  const PicturePages::Place& at = p.pictures.place(name);
  Matrix m = p.screen * place;
  if (m.area() == 0 || size.x == 0 || size.y == 0) return;
  Vec2 wide = at.to - at.from;
  Matrix onPage{{wide.x / size.x, 0}, {0, -wide.y / size.y}, (at.from + at.to) / 2};
  Skin skin{at.page, onPage * m.inverse(), at.from, at.to};
  p.points = part.outline(size);
  for (Vec2& point : p.points) point = m * point;
  Colour colour = tint * p.tints.back();
  p.triangles.fill(p.points, {&colour, 1}, &skin);
  p.close(at.texture);
}

Vec2 Painter::pictureSize(std::string_view name) {
  Sketch sketch;
  const Drawing* drawing = findDrawing(name, sketch);
  return drawing ? drawing->size(sketch) : ::pictureSize(name);
}
bool Painter::hasPicture(std::string_view name) {
  Sketch sketch;
  return findDrawing(name, sketch) || ::hasPicture(name);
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
    p.triangles.sign({corner, corner + wide, corner + wide - high, corner - high}, at.from, at.to, at.page, Triangles::packed(g.colour * tint));
  }
  p.close();
}
