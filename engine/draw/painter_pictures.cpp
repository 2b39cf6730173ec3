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
  Colour colour = tint * p.tints.back();
  bool whole = part.kind == Part::Whole || part.amount >= 1;
  if (!whole || at.texture || !p.wholePicture(m, size, at, colour)) {
    Vec2 wide = at.to - at.from;
    Matrix onPage{{wide.x / size.x, 0}, {0, -wide.y / size.y}, (at.from + at.to) / 2};
    Skin skin{at.page, onPage * m.inverse(), at.from, at.to};
    p.points = part.outline(size);
    for (Vec2& point : p.points) point = m * point;
    p.triangles.fill(p.points, {&colour, 1}, &skin);
  }
  p.close(at.texture);
}

// One rectangle that reaches a little into the clear gap round the picture on its page: that smooths its edges. False where the gap is too
// narrow for this size on the screen.
bool Painter::Parts::wholePicture(const Matrix& m, Vec2 size, const PicturePages::Place& at, Colour colour) {
  Vec2 pixels{std::abs(size.x) * m.x.length(), std::abs(size.y) * m.y.length()}, wide = at.to - at.from;
  Vec2 dots = wide * Gpu::kPage / pixels;  // of the page, for each pixel on the screen
  if (!(std::min(dots.x, dots.y) >= 0.5 && std::max(dots.x, dots.y) <= 4)) return false;
  Vec2 half = size / 2 * (Vec2(1, 1) + Vec2(2, 2) / pixels), rim = wide / pixels;  // a pixel more on each side
  Vec2 corners[] = {m * Vec2(-half.x, half.y), m * half, m * Vec2(half.x, -half.y), m * -half};
  if (canBeDrawn(corners)) triangles.sign(corners, at.from - rim, at.to + rim, at.page, Triangles::packed(colour));
  return true;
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

// Room for all signs with their rims.
static Rect around(const TextLayout& layout) {
  Rect all{{1e9, 1e9}, {-1e9, -1e9}};
  for (const TextLayout::Glyph& g : layout.glyphs) {
    Rect sign = Rect::around(g.at + Vec2(0.5, 0.35) * g.size, Vec2(2, 2) * (g.size + layout.rim));
    all.min = {std::min(all.min.x, sign.min.x), std::min(all.min.y, sign.min.y)};
    all.max = {std::max(all.max.x, sign.max.x), std::max(all.max.y, sign.max.y)};
  }
  return all;
}

void Painter::text(const Matrix& place, const TextLayout& layout, Colour tint) {
  Parts& p = *parts_;
  auto rimOnly = [&](Colour colour) { p.signs(place, layout, layout.rim, &colour); };
  if (layout.shadow > 0) {  // through a mask: where the rims of neighbours overlap, the shadow must not be darker
    Matrix below = place * Matrix::placed({0, -layout.shadow});
    pushMask([&] { p.signs(below, layout, layout.rim, nullptr); });
    // Only round the words: weak graphics chips are slow to fill a screen.
    box(below, around(layout), 0, layout.shadowColour * tint);
    popMask();
  }
  pushTint(tint);
  if (layout.rim > 0) rimOnly(layout.rimColour);
  p.signs(place, layout, 0, nullptr);
  for (const TextLayout::Underline& u : layout.underlines) box(place, u.box, u.box.size().y / 2, u.colour);
  popTint();
}

// The signs grown by `rim`, all in one colour or each in its own.
void Painter::Parts::signs(const Matrix& place, const TextLayout& layout, float rim, const Colour* one) {
  Matrix m = screen * place;
  double k = scaleOf(m);
  bool upright = m.x.y == 0 && m.y.x == 0 && m.x.x > 0 && m.y.y < 0;
  Colour tint = tints.back();
  float known = 0;  // the size that `pixels` belongs to
  double pixels = 0;
  for (const TextLayout::Glyph& g : layout.glyphs) {
    double size = g.size * k;
    Vec2 origin = m * g.at;
    if (!(size >= 1 && size < 1e5) || !canBeDrawn({&origin, 1})) continue;
    Colour colour = (one ? *one : g.colour) * tint;
    if (g.font == TextLayout::kBars) {
      bars(m, g, rim, colour);
      continue;
    }
    if (g.size != known) known = g.size, pixels = glyphs.drawnSize(size);
    double shrink = size / pixels;
    const GlyphPages::Place& at = glyphs.place({g.font, g.sign}, pixels, rim * k / shrink);
    if (!at.width) continue;
    if (upright && std::abs(shrink - 1) < 0.005) {  // sharp: a sign's pixels fall on the screen's
      origin = {std::round(origin.x), std::round(origin.y)};
      shrink = 1;
    }
    Vec2 right = m.x.unit() * shrink, up = m.y.unit() * shrink;
    Vec2 corner = origin + right * at.left + up * at.top, wide = right * at.width, high = up * at.height;
    triangles.sign({corner, corner + wide, corner + wide - high, corner - high}, at.from, at.to, at.page, Triangles::packed(colour));
  }
  close();
}

// + − × ÷ = as rounded bars, a quarter as thick as long.
void Painter::Parts::bars(const Matrix& m, const TextLayout::Glyph& g, float rim, Colour colour) {
  constexpr double kLong = 0.46, kThick = kLong / 4, kReach = (kLong - kThick) / 2, kApart = 0.1, kDots = 0.17;
  Vec2 middle = g.at + Vec2(0.33, 0.35) * g.size;
  auto bar = [&](Vec2 from, Vec2 to, double thick = kThick) {
    Vec2 ends[] = {m * (middle + from * g.size), m * (middle + to * g.size)};
    triangles.stroke(ends, (thick * g.size + 2 * rim) * scaleOf(m), colour, false);
  };
  constexpr double kSlant = kReach * 0.8;
  switch (g.sign) {
    case '+':
      bar({0, -kReach}, {0, kReach});
      [[fallthrough]];
    case U'−':
      bar({-kReach, 0}, {kReach, 0});
      break;
    case U'×':
      bar({-kSlant, -kSlant}, {kSlant, kSlant});
      bar({-kSlant, kSlant}, {kSlant, -kSlant});
      break;
    case '=':
      bar({-kReach, kApart}, {kReach, kApart});
      bar({-kReach, -kApart}, {kReach, -kApart});
      break;
    default:  // ÷
      bar({-kReach, 0}, {kReach, 0});
      bar({0, kDots}, {0, kDots}, kThick * 1.1);
      bar({0, -kDots}, {0, -kDots}, kThick * 1.1);
  }
}
