// A set that nobody could solve would be worse than none: this looks at all of them.
#include <gtest/gtest.h>

#include <regex>

#include "engine/base/numbers.h"
#include "engine/base/resources.h"
#include "engine/data/files.h"
#include "engine/draw/drawing.h"
#include "engine/draw/painter.h"
#include "questions/sets.h"

namespace {
CategoryData catalogue() { return fromJson<CategoryData>(readFile(resourceFolder() + "/resources/catalogue.json").value()).value(); }

// "27 + 5 = □" with the answer in its gap; none for what is no sum.
std::optional<bool> isTrue(std::string sum, const std::string& answer) {
  std::size_t gap = sum.find("□"), equals = sum.find(" = ");
  if (gap == std::string::npos || equals == std::string::npos) return {};
  sum.replace(gap, std::string("□").size(), answer);
  sum = std::regex_replace(sum, std::regex("([0-9]+/[0-9]+)"), "($1)");
  equals = sum.find(" = ");
  auto left = evaluate(sum.substr(0, equals)), right = evaluate(sum.substr(equals + 3));
  if (!left || !right) return {};
  return std::abs(*left - *right) < 1e-9;
}

// What the picture itself says to a question that only reads it; none for others.
std::optional<int> readOff(const Question& q) {
  std::vector<std::string> words;
  std::istringstream picture(q.picture);
  for (std::string word; std::getline(picture, word, ':');) words.push_back(word);
  auto number = [&](std::size_t i) { return std::stoi(words.at(i)); };
  if (words.empty() || !q.sum.empty()) return {};
  if (words[0] == "kitchen-scale" || words[0] == "beaker") return number(1);
  if (words[0] == "ribbon-on-ruler") return number(2) - number(1);
  if (words[0] == "things" && q.asks.en == "How many?") return number(2);
  if (words[0] == "domino") return number(1) + number(2);
  return {};
}
}  // namespace

TEST(Questions, EachChapterHasTestsThatCanBeSolved) {
  int checked = 0;
  for (const auto& chapter : catalogue().Category2Data)
    for (const char* item : {"test1", "test2", "test3", "test4", "steam"}) {
      SCOPED_TRACE(joined(chapter.Grade, "-", chapter.Chapter, " ", item));
      auto all = testQuestions(chapter, item);
      ASSERT_EQ(all.count(), 10);
      std::set<std::string> different;
      for (const Question& q : all) {
        different.insert(q.asks.en + q.sum + q.picture);
        EXPECT_FALSE(q.asks.ko.empty() || q.asks.en.empty() || q.answer.en.empty());
        EXPECT_GE(q.slips.count(), 2) << q.asks.en;
        if (!q.picture.empty()) EXPECT_NO_THROW(Painter::pictureSize(q.picture)) << q.picture;
        if (auto seen = readOff(q)) EXPECT_EQ(q.answer.en, std::to_string(*seen)) << q.picture;
        if (auto fits = isTrue(q.sum, q.answer.en)) {
          ++checked;
          EXPECT_TRUE(*fits) << q.sum << " " << q.answer.en;
          for (const Words& slip : q.slips) EXPECT_FALSE(isTrue(q.sum, slip.en).value_or(false)) << q.sum << " " << slip.en;
        }
      }
      EXPECT_EQ(different.size(), 10u);
    }
  EXPECT_GT(checked, 1000);
}

// The keys have digits only.
TEST(Questions, WhatIsTypedIsANumberInBothLanguages) {
  int typed = 0;
  for (const auto& chapter : catalogue().Category2Data)
    for (const char* item : {"test2", "test3", "test4", "steam"})
      for (const char* language : {"ko", "en"})
        for (const TestModel& q : testSet(chapter, item, language, true))
          if (q.AnsTChoice == false) {
            ++typed;
            EXPECT_TRUE(std::regex_match(std::string(q.Answer), std::regex("[0-9]+")))
                << chapter.Grade << "-" << chapter.Chapter << " " << std::string(q.Answer);
          }
  EXPECT_GT(typed, 1000);
}

TEST(Questions, BothLanguagesAndBothWaysOfAnsweringHaveTheSameOnes) {
  const Category2MenuModel chapter = *catalogue().chapter("3", "5");
  auto ko = testSet(chapter, "test2", "ko", true), en = testSet(chapter, "test2", "en", false);
  ASSERT_EQ(ko.count(), 10);
  for (int i = 0; i < 10; ++i) {
    EXPECT_EQ(ko[i].Answer, en[i].Answer);
    EXPECT_EQ(ko[i].QuestionNumber, i + 1);
    EXPECT_EQ(ko[i].GetUserAnsType(), UserAnswerModeEnum::Multiple);
    EXPECT_EQ(en[i].GetUserAnsType(), UserAnswerModeEnum::Extended);
  }
  EXPECT_EQ(toJson(testSet(chapter, "test2", "ko", true)), toJson(ko));
  EXPECT_TRUE(testSet(chapter, "game1", "ko", true).empty());
}
