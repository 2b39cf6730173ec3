// Number texts, reading, rounding and arithmetic, case by case.
#include "engine/base/numbers.h"

#include <gtest/gtest.h>

TEST(Numbers, areWrittenByFormat) {
  struct {
    double value;
    const char *format, *text;
  } cases[] = {
      {35, "", "35"},
      {12.5, "", "12.5"},
      {5.1000004, "", "5.1"},
      {0.1 + 0.2, "", "0.3"},
      {-0.25, "", "-0.25"},
      {1.0 / 3, "", "0.3333333"},
      {12345678, "", "12345678"},
      {1234.56789, "", "1234.568"},
      {0, "", "0"},
      {-1e-9, "", "0"},
      {999999.96, "", "1000000"},
      {2.5, "0", "3"},
      {-2.5, "0", "-3"},
      {0.4, "0", "0"},
      {-0.4, "0", "0"},
      {99.5, "0", "100"},
      {3, "0.0", "3.0"},
      {2.675, "0.00", "2.68"},
      {9.999, "0.00", "10.00"},
      {0.05, "0.0", "0.1"},
      {0.04, "0.0", "0.0"},
      {3, "0.#", "3"},
      {3.14, "0.#", "3.1"},
      {0.96, "0.#", "1"},
      {3.14159, "0.##", "3.14"},
      {3.1, "0.##", "3.1"},
      {3, "0.0#", "3.0"},
      {3.149, "0.0#", "3.15"},
      {6.28, "0.0#", "6.28"},
      {7, "00", "07"},
      {59.6, "00", "60"},
      {123, "00", "123"},
      {0.5, "F0", "1"},
      {0.333, "F2", "0.33"},
      {1234567.891, "N1", "1,234,567.9"},
      {123, "N0", "123"},
  };
  for (auto& c : cases) EXPECT_EQ(numberText(c.value, c.format), c.text) << c.value << " in " << c.format;
  EXPECT_EQ(numberText(0.45f, "0.0"), "0.5");
  EXPECT_EQ(numberText(5.1f), "5.1");
  EXPECT_EQ(numberText(16777216.0f), "16777216");
  EXPECT_EQ(clockText(125), "2:05");
  EXPECT_THROW(numberText(1, "0,0"), Error);
}

TEST(Numbers, areRead) {
  struct {
    const char* text;
    int value;
  } cases[] = {
      {"42", 42}, {" 42 ", 42}, {"+7", 7}, {"-7", -7}, {"4.2", 0}, {"", 0}, {"x", 0}, {"12345678901", 0}, {"+-3", 0}, {"3 4", 0}, {"2147483647", 2147483647}};
  for (auto& c : cases) EXPECT_EQ(toInt(c.text), c.value) << c.text;
  EXPECT_EQ(toInt("none", -1), -1);
  EXPECT_EQ(readNumber("0.25"), 0.25);
  EXPECT_EQ(readNumber("1e3"), 1000);
  for (const char* text : {"", "inf", "nan", "1,5", "0.5x"}) EXPECT_FALSE(readNumber(text)) << text;
}

TEST(Numbers, areRoundedAndCompared) {
  EXPECT_EQ(roundEven(2.5), 2);
  EXPECT_EQ(roundEven(3.5), 4);
  EXPECT_EQ(roundEven(0.125, 2), 0.12);
  EXPECT_TRUE(isNear(0.1f + 0.2f, 0.3f));
  EXPECT_TRUE(isNear(0, 0));
  EXPECT_FALSE(isNear(1, 1.00001f));
  EXPECT_FALSE(isNear(0, 1e-30f));
}

TEST(Numbers, textsAreFilled) {
  EXPECT_EQ(formatted("{0} of {1}", 3, "ten"), "3 of ten");
  EXPECT_EQ(formatted("{1}{0}{0} {2} {x} {", 0.1f, std::string("{0}")), "{0}0.10.1 {2} {x} {");
}

TEST(Numbers, arithmeticIsEvaluated) {
  struct {
    const char* text;
    std::optional<double> value;
  } cases[] = {
      {"(250+14)×2÷3", 176}, {"3*4+7", 19},     {"2+3*4", 14}, {"7/2", 3.5}, {"10-4-3", 3}, {"-3*-2", 6}, {"5 − (2 - 4)", 7}, {"0.5*.5", 0.25},
      {"0176", 176},         {"1/0", INFINITY}, {"0/0", {}},   {"", {}},     {"3+", {}},    {"(3", {}},   {"3)", {}},         {"A+1", {}},
      {"2 3", {}},           {"1e5", {}},       {"inf", {}},   {"()", {}},   {"2(3)", {}},
  };
  for (auto& c : cases) EXPECT_EQ(evaluate(c.text), c.value) << c.text;
  EXPECT_FALSE(evaluate(std::string(100000, '(')));
  EXPECT_FALSE(evaluate(std::string(100000, '-') + "1"));
}
