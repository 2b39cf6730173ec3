// Arithmetic with fractions, as the lessons compare, add and name them. Written as text a fraction is "3_4"; pictures are named so, too.
#pragma once
#include <optional>
#include <string_view>

struct Fraction {
  int numerator = 0, denominator = 0;  // 0/0: no answer yet
  friend bool operator==(const Fraction&, const Fraction&) = default;
};

// 2 and 1/3. A whole number has no rest (0/0), a plain fraction no whole.
struct MixedNumber {
  int whole = 0;
  Fraction rest;
  friend bool operator==(const MixedNumber&, const MixedNumber&) = default;
};

struct FractionUtil {
  // None unless there are two parts; a part that is no number counts as 0.
  static std::optional<Fraction> GetFractionIntArray(std::string_view text);
  // Divided once, by the largest number up to 9 that divides both: 10/20 gives 2/4.
  static Fraction GetIrreducibleFraction(Fraction f);
  // Equal after that one division.
  static bool IsRCDSameFraction(Fraction a, Fraction b) { return GetIrreducibleFraction(a) == GetIrreducibleFraction(b); }
  // Of the same value, however they are written.
  static bool AreEqual(Fraction a, Fraction b) { return a.denominator > 0 && b.denominator > 0 && a.numerator * b.denominator == b.numerator * a.denominator; }
  static int GetLeastCommonMultiple(int a, int b);
  // The same fraction over a multiple of its denominator. None for a denominator of 0.
  static std::optional<Fraction> GetRCDFraction(Fraction f, int denominator);
  // The sum over the least common multiple, not reduced. None when a text is no fraction.
  static std::optional<Fraction> GetFractionAdded(std::string_view a, std::string_view b);
  static Fraction GetMultipliedFraction(Fraction a, Fraction b) { return {a.numerator * b.numerator, a.denominator * b.denominator}; }
  static MixedNumber CheckIfFractionMixed(Fraction f);
};
