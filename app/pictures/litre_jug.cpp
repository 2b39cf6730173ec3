// "litre-jug:600" holds 600 mL of two litres, "litre-jug:600:-50" pours: it stands turned by so many degrees, and the water reaches its lip.
#include "app/pictures/litre_jug.h"

#include "app/pictures/brush.h"

namespace {
constexpr Vec2 kSize{420, 560};
constexpr double kLow = litre_jug::empty * kSize.y, kHigh = litre_jug::full * kSize.y, kSide = 172;
const Colour kWater = Colour::hex(0x4FB6F2), kWall = Colour::hex(0x9FC4DA), kGlass = Colour::hex(0xEAF5FB);

// What of an outline lies below a level line through a point; `up` is where up is.
Points below(const Points& outline, Vec2 point, Vec2 up) {
  Points left;
  auto above = [&](Vec2 p) { return dot(p - point, up); };
  for (std::size_t i = 0; i < outline.size(); ++i) {
    Vec2 from = outline[i], to = outline[(i + 1) % outline.size()];
    float a = above(from), b = above(to);
    if (a <= 0) left.push_back(from);
    if ((a < 0 && b > 0) || (a > 0 && b < 0)) left.push_back(lerp(from, to, a / (a - b)));
  }
  return left;
}

// Of paper: where it swims is the water's top.
void drawBoat(Painter& p, const Matrix& m) {
  p.polygon(m, Points{{-22, 12}, {22, 12}, {0, 44}}, style::white);
  p.polygon(m, Points{{0, 12}, {22, 12}, {0, 44}}, shaded(style::white));
  p.polygon(m, Points{{-36, 18}, {-24, -4}, {24, -4}, {36, 18}}, style::adding);
}

void drawJug(Painter& p, const Matrix& m, const Sketch& s) {
  double full = amountAt(s, 0, 600, 0, litre_jug::most) / litre_jug::most, turn = amountAt(s, 1, 0, -90, 90);
  const double top = kSize.y / 2;
  p.polygon(m, rounded(Points{{-190, -top}, {190, -top}, {190, top - 34}, {208, top}, {-208, top}, {-190, top - 34}}, 24), kWall);
  p.polygon(m, rounded(Points{{-178, 12 - top}, {178, 12 - top}, {178, top - 30}, {190, top}, {-190, top}, {-178, top - 30}}, 18), kGlass);
  if (full > 0 && turn == 0) {
    double level = kLow + (kHigh - kLow) * full;
    p.box(m, {{-kSide, kLow - 10}, {kSide, level}}, std::min(16.0, (level - kLow + 10) / 2), kWater);
    p.ellipse(m, Rect::around({0, level - 3}, {2 * kSide, 16}), lit(kWater));
    drawBoat(p, m * Matrix::placed({134, level - 4}));
  } else if (full > 0) {
    Points inside{{-kSide, kLow - 10}, {kSide, kLow - 10}, {kSide, top - 4}, {-kSide, top - 4}};
    p.polygon(m, below(inside, inside[turn < 0 ? 2 : 3], turned({0, 1}, -turn)), kWater);
  }
  for (int i = 1; i <= 20; ++i) {
    double y = kLow + (kHigh - kLow) * i / 20;
    bool labelled = i % 5 == 0;
    p.line(m, Points{{-164, y}, {labelled ? -84.0 : -116.0, y}}, {.width = labelled ? 8.0 : 5.0, .colour = style::ink.withAlpha(labelled ? 1 : 0.7)});
    if (labelled) write(p, m, {20, y}, std::to_string(i * litre_jug::most / 20), 70);
  }
  shine(p, m, {156, -200}, {156, 190}, 11);
}

const Drawing jug = picture<420, 560, drawJug>("litre-jug");
}  // namespace
