// Answers that children type and lay in their own way.
#include "sandbox/records/typed_answers.h"

#include <gtest/gtest.h>

#include "sandbox/records/given.h"
#include "sandbox/records/writing.h"

TEST(TypedAnswers, CountByTheirValue) {
  const struct {
    bool (*same)(std::string_view, std::string_view);
    const char *own, *wanted;
    bool is;
  } cases[] = {
      {isSameNumber, " = 1.80", " = 1.8", true},
      {isSameNumber, " = ", " = 1.8", false},
      {isSameNumber, "18", "1.8", false},
      {isSameNumber, "1/2", "1/2", true},
      {isSameNumber, "", "", true},
      {isSameTime, "noon", "noon", true},
      {isSameTime, "8", "8:00", true},
      {isSameTime, "08:5", "8:05", true},
      {isSameTime, "16:25", "4:25", true},
      {isSameTime, "8:30", "8:00", false},
      {isSameTime, "425", "4:25", true},
      {isSameTime, "425", "4:52", false},
      {isSameTime, ":25", "0:25", false},
      {isSameLength, "280 cm", "2 m 80 cm", true},
      {isSameLength, "2 m 80 cm", "280 cm", true},
      {isSameLength, "280", "280 cm", true},
      {isSameLength, "3", "3 m", true},
      {isSameLength, "300 cm", "3 m", true},
      {isSameLength, "3 cm", "3 m", false},
      {isSameLength, "", "3 m", false},
      {isSameLength, "1.5 m", "1.5 m", true},
      {isSameInUnits, "35 mm", "35 mm", true},
      {isSameInUnits, "35 mm", "35 cm", false},
      {isSameLength, "2 m + 80 cm", "2 m 80 cm", false},
      {isSameLength, "240 cm 40 cm", "280 cm", false},
      {isSameInUnits, "180", "180 cm", true},
      {isSameInUnits, "1 m 80 cm", "180 cm", false},
      {isSameInUnits, "3 m", "3 m 0 cm", true},
      {isSameInUnits, "300 cm", "3 m 0 cm", false},
  };
  for (auto& c : cases) EXPECT_EQ(c.same(c.own, c.wanted), c.is) << c.own << " for " << c.wanted;
}

namespace {
// A row of cards, a letter for each: digits, "t" for 000, "?" for one that lies face down, "+" and "=", and blanks for free places.
VMSB::Pieces row(std::string_view signs) {
  VMSB::Pieces all;
  for (int column = 0; column < static_cast<int>(signs.size()); ++column) {
    char sign = signs[static_cast<std::size_t>(column)];
    if (sign == ' ') continue;
    bool isSign = sign == '+' || sign == '=';
    auto card = record<VMSB::ObjDC>({2, column}, isSign ? "Sign" : "Number");
    if (isSign) card->SignType = sign == '+' ? "Plus" : "Equal";
    if (sign >= '0' && sign <= '9') card->Number = sign - '0';
    card->Zero3 = sign == 't';
    card->IsHided = sign == '?';
    all.push_back(card);
  }
  return all;
}
}  // namespace

TEST(Writing, IsReadAsNumbers) {
  const struct {
    const char *question, *own, *wanted;
    bool right;
  } cases[] = {
      {"7+3=", "7+3=10", "    10", true},
      {"7+3=", "7+3=1t", "    10", false},
      {"7+3=", "7+3=100", "    10", false},
      {"7+3=", "7+3=1", "    10", false},
      {"", "5t", "5000", true},
      {"", "5000", "5000", true},
      {"5 78", "5678", " 6", true},
      {"5 78", "5?78", " 6", false},
      {"1+2=", "1+2=3  9", "    3", true},
      {"+3=10", "7+3=10", "7", true},
  };
  for (auto& c : cases) {
    auto written = [question = Given(row(c.question))](std::string_view signs) { return Writing(question.answerIn(row(signs))); };
    EXPECT_EQ(written(c.own).holds(written(c.wanted)), c.right) << c.own << " for " << c.wanted;
  }
}
