/*
 * Runs isFigure over a table of corners and kinds, mostly pairs of a figure that fits and one that
 * doesn't.
 */
#include "lessons/geometry/pieces/figures.h"
#include "lesson/test_reading.h"

TEST(Figures, AreWhatTheyAre) {
  using enum Figure;
  // (7, 1) and (-1, 6) have a dot product of -1, a near miss that the exact test must refuse.
  struct {
    List<Vec2> corners;
    Figure kind;
    bool is;
  } const cases[] = {
      {{{0, 0}, {2, 1}, {1, 3}, {-1, 2}}, Square, true},
      {{{0, 0}, {2, 0}, {2, 3}, {0, 3}}, Square, false},
      {{{0, 0}, {2, 0}, {2, 3}, {0, 3}}, Rectangle, true},
      {{{0, 0}, {2, 0}, {3, 3}, {1, 3}}, Rectangle, false},
      {{{0, 0}, {2, 0}, {3, 3}, {1, 3}}, Parallelogram, true},
      {{{0, 0}, {2, 0}, {0, 3}, {2, 3}}, Parallelogram, false},  // its sides cross
      {{{0, 0}, {1, 1}, {3, 3}, {2, 2}}, Parallelogram, false},  // all on one line
      {{{0, 0}, {2, 1}, {-1, 2}}, RightTriangle, true},
      {{{0, 0}, {7, 1}, {-1, 6}}, RightTriangle, false},
      {{{0, 0}, {4, 0}, {2, 5}}, Isosceles, true},
      {{{0, 0}, {4, 0}, {1, 5}}, Isosceles, false},
  };
  // The kind's number tells which case failed, as all share this line.
  for (const auto& c : cases) EXPECT_EQ(isFigure(c.corners, c.kind), c.is) << static_cast<int>(c.kind);
}
