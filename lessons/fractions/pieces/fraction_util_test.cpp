/*
 * Holds the fraction arithmetic to tables of inputs and results. Among them are the edge cases:
 * zeros, texts with too few or too many parts, and fractions that are only partly reduced. The
 * loops print the input with a failure, so the row can be found.
 */
#include "lessons/fractions/pieces/fraction_util.h"

#include <gtest/gtest.h>

using Util = FractionUtil;

TEST(FractionUtil, ReadsTwoPartsAndNothingElse) {
  EXPECT_EQ(Util::GetFractionIntArray("5_4"), (Fraction{5, 4}));
  EXPECT_EQ(Util::GetFractionIntArray("0_0"), (Fraction{0, 0}));
  EXPECT_EQ(Util::GetFractionIntArray("a_4"), (Fraction{0, 4}));
  for (const char* text : {"", "12", "1_2_3"}) EXPECT_FALSE(Util::GetFractionIntArray(text)) << text;
}

TEST(FractionUtil, ReducesOnceAndComparesWhatIsLeft) {
  // 10/20 is divided by 5 and stays at 2/4, and 24/36 by 6 and stays at 4/6. 11/22 has only 11 in
  // common, which is above the divisors tried.
  struct {
    Fraction from, to;
  } steps[] = {{{6, 8}, {3, 4}},     {{12, 18}, {2, 3}}, {{16, 12}, {4, 3}}, {{10, 20}, {2, 4}}, {{24, 36}, {4, 6}},
               {{11, 22}, {11, 22}}, {{7, 1}, {7, 1}},   {{0, 12}, {0, 2}},  {{0, 11}, {0, 11}}, {{0, 0}, {0, 0}}};
  for (auto& s : steps) EXPECT_EQ(Util::GetIrreducibleFraction(s.from), s.to) << s.from.numerator << '/' << s.from.denominator;

  // 50/60 becomes 10/12 while 10/12 becomes 5/6, so the two differ here in spite of their equal
  // value.
  struct {
    Fraction a, b;
    bool same;
  } pairs[] = {{{3, 6}, {1, 2}, true}, {{20, 24}, {10, 12}, true}, {{4, 12}, {1, 3}, true}, {{50, 60}, {10, 12}, false}, {{0, 12}, {0, 6}, false}};
  for (auto& p : pairs) EXPECT_EQ(Util::IsRCDSameFraction(p.a, p.b), p.same) << p.a.numerator << '/' << p.a.denominator;
}

TEST(FractionUtil, AddsAndMultipliesWithoutReducing) {
  EXPECT_EQ(Util::GetLeastCommonMultiple(4, 6), 12);
  EXPECT_EQ(Util::GetRCDFraction({3, 4}, 12), (Fraction{9, 12}));
  // 12 / 5 is cut to 2, which leads to tenths.
  EXPECT_EQ(Util::GetRCDFraction({1, 5}, 12), (Fraction{2, 10}));
  EXPECT_EQ(Util::GetFractionAdded("1_4", "1_6"), (Fraction{5, 12}));
  EXPECT_EQ(Util::GetFractionAdded("3_4", "5_6"), (Fraction{19, 12}));
  EXPECT_EQ(Util::GetFractionAdded("1_2", "1_2"), (Fraction{2, 2}));
  // 1_0 has its two parts, but can't be brought over another denominator.
  for (const char* text : {"1", "1_2_3", "1_0"}) EXPECT_FALSE(Util::GetFractionAdded(text, "1_2")) << text;
  EXPECT_EQ(Util::GetMultipliedFraction({2, 3}, {3, 4}), (Fraction{6, 12}));
}

TEST(FractionUtil, SplitsOffTheWhole) {
  struct {
    Fraction from;
    MixedNumber to;
  } splits[] = {{{7, 3}, {2, {1, 3}}}, {{13, 12}, {1, {1, 12}}}, {{6, 3}, {2, {}}},    {{3, 3}, {1, {}}},
                {{2, 3}, {0, {2, 3}}}, {{0, 5}, {0, {0, 5}}},    {{5, 0}, {0, {5, 0}}}};
  for (auto& s : splits) EXPECT_EQ(Util::CheckIfFractionMixed(s.from), s.to) << s.from.numerator << '/' << s.from.denominator;
}
