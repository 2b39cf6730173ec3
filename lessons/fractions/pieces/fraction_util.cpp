/*
 * Reads, reduces, extends, adds and splits fractions in whole numbers. Adding makes use of the
 * others: both texts are read, the least common multiple of their denominators is found, and both
 * are brought over it before the numerators are summed.
 */
#include "lessons/fractions/pieces/fraction_util.h"

#include <numeric>

#include "app/utilities/string_util.h"

std::optional<Fraction> FractionUtil::GetFractionIntArray(std::string_view text) {
  List<int> parts = StringUtil::SplitStringToIntArray(text, '_');
  return parts.count() == 2 ? std::optional(Fraction{parts[0], parts[1]}) : std::nullopt;
}

Fraction FractionUtil::GetIrreducibleFraction(Fraction f) {
  for (int n = 9; n >= 2; --n)
    if (f.numerator % n == 0 && f.denominator % n == 0) return {f.numerator / n, f.denominator / n};
  return f;
}

int FractionUtil::GetLeastCommonMultiple(int a, int b) { return std::lcm(a, b); }

std::optional<Fraction> FractionUtil::GetRCDFraction(Fraction f, int denominator) {
  if (f.denominator == 0) return {};
  // A whole division: for 12, 3/4 has the factor 3 and becomes 9/12, while 1/5 has the factor 2
  // and becomes 2/10.
  int factor = denominator / f.denominator;
  return Fraction{f.numerator * factor, f.denominator * factor};
}

std::optional<Fraction> FractionUtil::GetFractionAdded(std::string_view a, std::string_view b) {
  auto left = GetFractionIntArray(a), right = GetFractionIntArray(b);
  if (!left || !right) return {};
  int denominator = GetLeastCommonMultiple(left->denominator, right->denominator);
  left = GetRCDFraction(*left, denominator), right = GetRCDFraction(*right, denominator);
  // A text like 1_0 can be read and is turned away only here.
  if (!left || !right) return {};
  return Fraction{left->numerator + right->numerator, denominator};
}

MixedNumber FractionUtil::CheckIfFractionMixed(Fraction f) {
  auto [n, d] = f;
  // This has to come before the remainders, which can't be taken by 0.
  if (n == 0 || d == 0) return {0, f};
  if (n % d == 0) return {n / d, {}};
  if (n < d) return {0, f};
  return {n / d, {n % d, d}};
}
