/*
 * Checks that cutting a fraction anew goes through its equal forms in order and from the last back
 * to the first.
 */
#include "lessons/fractions/pieces/cell_figure.h"
#include "lesson/test_reading.h"

TEST(CellFigure, IsCutThroughAllFormsOfItsValue) {
  const List<Fraction> cycles[] = {{{1, 2}, {2, 4}, {3, 6}, {4, 8}, {6, 12}, {12, 24}}, {{1, 3}, {2, 6}, {4, 12}, {8, 24}}, {{1, 8}, {3, 24}}, {{5, 24}}};
  for (const auto& forms : cycles)
    for (int i = 0; i < forms.count(); ++i) EXPECT_EQ(CellFigure::cutAnew(forms[i]), forms[(i + 1) % forms.count()]);
}
