#include "app/pictures/puzzle_pieces.h"

#include <map>

#include "app/pictures/brush.h"
#include "engine/base/error.h"

namespace {
using Cells = std::vector<std::string_view>;  // from above; the pentomino's own place is the large letter

constexpr Colour kGreen = Colour::hex(0x3FAE5A), kBlue = Colour::hex(0x3B7FE8), kRed = Colour::hex(0xE2483D), kOrange = Colour::hex(0xFD8023),
                 kPurple = Colour::hex(0x8A55C8), kPink = Colour::hex(0xF27FB2), kTeal = Colour::hex(0x1FA6A0), kBrown = Colour::hex(0xA9683A),
                 kSky = Colour::hex(0x6EC3EC), kLime = Colour::hex(0xA5C93A), kNight = Colour::hex(0x4A5AA8);

// `points` count along two edges of a triangle: to the right, and to the right and up.
PuzzlePiece block(Colour colour, const Points& points) {
  PuzzlePiece made{colour, {}, {}};
  for (Vec2 p : points) made.outline.push_back(Vec2(p.x + p.y / 2, p.y * std::sqrt(0.75)) * PuzzlePiece::kBlockSide);
  return made;
}

PuzzlePiece tangram(Colour colour, const Points& points) {
  PuzzlePiece made{colour, {}, {}};
  for (Vec2 p : points) made.outline.push_back(p * PuzzlePiece::kTangramCell);
  return made;
}

PuzzlePiece pentomino(Colour colour, const Cells& rows) {
  std::vector<Vec2> cells;
  Vec2 own;
  for (std::size_t row = 0; row < rows.size(); ++row) {
    for (std::size_t column = 0; column < rows[row].size(); ++column) {
      if (rows[row][column] == ' ') continue;
      cells.emplace_back(static_cast<double>(column), -static_cast<double>(row));
      if (rows[row][column] == 'X') own = cells.back();
    }
  }
  for (Vec2& cell : cells) cell = cell - own;
  // Its outline: the edges with nothing behind them, each cell's anticlockwise, one after the other.
  struct Edge {
    Vec2 from, to;
  };
  std::vector<Edge> edges;
  for (Vec2 cell : cells) {
    for (Vec2 out : {Vec2(0, -1), Vec2(1, 0), Vec2(0, 1), Vec2(-1, 0)}) {
      Vec2 along(-out.y, out.x), middle = cell + out / 2;
      if (std::find(cells.begin(), cells.end(), cell + out) == cells.end()) edges.push_back({middle - along / 2, middle + along / 2});
    }
  }
  PuzzlePiece made{colour, {}, {}};
  Edge edge = edges[0];
  do {
    Edge next = *std::find_if(edges.begin(), edges.end(), [&](const Edge& e) { return e.from == edge.to; });
    if (cross(edge.to - edge.from, next.to - next.from) != 0) made.outline.push_back(edge.to * PuzzlePiece::kSquare);
    edge = next;
  } while (edge.from != edges[0].from);
  for (Vec2 cell : cells) made.squares.push_back(cell * PuzzlePiece::kSquare);
  return made;
}

const std::map<std::string_view, PuzzlePiece>& pieces() {
  static const std::map<std::string_view, PuzzlePiece> all{{"Block1", block(kGreen, {{0, 0}, {1, 0}, {0, 1}})},
                                                           {"Block2", block(kBlue, {{0, 0}, {1, 0}, {0, 1}, {-1, 1}})},
                                                           {"Block3", block(style::sun, {{1, 0}, {0, 1}, {-1, 1}, {-1, 0}, {0, -1}, {1, -1}})},
                                                           {"Block4", block(kGreen, {{0, 0}, {0, 1}, {-1, 1}})},
                                                           {"Block5", block(kRed, {{-1, 0}, {1, 0}, {0, 1}, {-1, 1}})},
                                                           {"Block6", block(kOrange, {{-1, 0}, {1, 0}, {-1, 2}})},
                                                           {"TanBlock1", tangram(kGreen, {{-1, -1}, {1, -1}, {-1, 1}})},
                                                           {"TanBlock2", tangram(kRed, {{-2, -1}, {2, -1}, {0, 1}})},
                                                           {"TanBlock3", tangram(kPurple, {{-1, 0}, {1, 0}, {0, 1}})},
                                                           {"TanBlock4", tangram(style::sun, {{0, -1}, {1, 0}, {0, 1}, {-1, 0}})},
                                                           {"TanBlock5", tangram(kBlue, {{-2, -1}, {2, -1}, {0, 1}})},
                                                           {"TanBlock6", tangram(kPink, {{-1, 0}, {1, 0}, {0, 1}})},
                                                           {"TanBlock7", tangram(kOrange, {{-1, 0}, {1, 0}, {2, 1}, {0, 1}})},
                                                           {"Tetro0", pentomino(kRed, {"x", "x", "X", "x", "x"})},
                                                           {"Tetro1", pentomino(kBlue, {"x ", "X ", "x ", "xx"})},
                                                           {"Tetro2", pentomino(kGreen, {" x", " x", "Xx", "x "})},
                                                           {"Tetro3", pentomino(style::sun, {"xx", "Xx", "x "})},
                                                           {"Tetro4", pentomino(kPurple, {"xxx", " X ", " x "})},
                                                           {"Tetro5", pentomino(kOrange, {"x x", "xXx"})},
                                                           {"Tetro6", pentomino(kTeal, {"x  ", "x  ", "Xxx"})},
                                                           {"Tetro7", pentomino(kPink, {"x  ", "xX ", " xx"})},
                                                           {"Tetro8", pentomino(kBrown, {" x ", "xXx", " x "})},
                                                           {"Tetro9", pentomino(kSky, {" x", "xX", " x", " x"})},
                                                           {"Tetro10", pentomino(kLime, {"xx ", " X ", " xx"})},
                                                           {"Tetro11", pentomino(kNight, {" xx", "xX ", " x "})}};
  return all;
}

const PuzzlePiece& asked(const Sketch& s) {
  const PuzzlePiece* found = PuzzlePiece::named(s.word(0, "Block3"));
  if (!found) throw Error("there is no piece '", s.word(0), "'");
  return *found;
}

constexpr double kPixels = 100;  // of a unit
// Its own place lies in the middle of the picture.
Vec2 pieceSize(const Sketch& s) {
  Vec2 reach;
  for (Vec2 p : asked(s).outline) reach = {std::max(reach.x, std::abs(p.x)), std::max(reach.y, std::abs(p.y))};
  return reach * 2 * kPixels;
}

// Seen from straight above, so that it looks the same however it is turned.
void drawPiece(Painter& p, const Matrix& m, const Sketch& s) {
  const PuzzlePiece& piece = asked(s);
  Matrix units = m * Matrix::placed({}, 0, Vec2(kPixels, kPixels));
  if (s.has("flat")) return p.polygon(units, piece.outline, style::white);
  double edge = piece.squares.empty() ? 0.075 : 0.036;
  p.polygon(units, rounded(piece.outline, edge / 2, true), shaded(piece.colour));
  p.polygon(units, rounded(widened(piece.outline, -edge / 2), edge / 2, true), lit(piece.colour));
  p.polygon(units, rounded(widened(piece.outline, -edge), edge, true), piece.colour);
  for (Vec2 square : piece.squares)
    for (Vec2 next : piece.squares)
      if (Vec2 way = next - square; way.x + way.y > 0 && way.length() < PuzzlePiece::kSquare * 1.1) {
        Vec2 middle = square + way / 2, half = Vec2(way.y, way.x) * 0.28;
        p.line(units, Points{middle - half, middle + half}, {.width = 0.022, .colour = shaded(piece.colour)});
      }
}

const Drawing puzzle = picture<pieceSize, drawPiece>("puzzle");
}  // namespace

const PuzzlePiece* PuzzlePiece::named(std::string_view name) {
  auto found = pieces().find(name);
  return found == pieces().end() ? nullptr : &found->second;
}

std::vector<Vec2> widened(const std::vector<Vec2>& outline, double by) {
  std::vector<Vec2> out;
  std::size_t count = outline.size();
  for (std::size_t i = 0; i < count; ++i) {
    Vec2 here = outline[i], in = (here - outline[(i + count - 1) % count]).unit(), on = (outline[(i + 1) % count] - here).unit();
    Vec2 first(in.y, -in.x), second(on.y, -on.x);  // straight out of both edges
    out.push_back(here + (first + second) * (by / (1 + dot(first, second))));
  }
  return out;
}
