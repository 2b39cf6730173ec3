// The figures that a teacher reads, against records reckoned by hand.
#include "menu/study/study_figures.h"

#include <gtest/gtest.h>

#include "engine/base/numbers.h"

namespace {
StudyDataSimple record(const std::string& chapter, const std::string& item, int question, int score, int seconds = 0) {
  StudyDataSimple r;
  r.Category1 = "2", r.Category2 = chapter, r.Category3 = item, r.QuestionNumber = question, r.Score = score, r.ClearTime = seconds;
  return r;
}
std::string itemOf(const StudyDataSimple& r) { return r.Category3; }

// "game1 50, test1 100, Average 75"
std::string told(const CalculatedDatas& datas) {
  std::string all;
  for (auto& [key, data] : datas) all += joined(all.empty() ? "" : ", ", data.CategoryName, " ", numberText(data.CalculatedValue, "0.##"));
  return all;
}
}  // namespace

TEST(StudyFigures, MinutesOfEachItemAndTheirSum) {
  EXPECT_EQ(told(StudyFigures::LearningActivities({record("1", "game1", 1, 10, 30), record("1", "game1", 2, 0, 40)}, itemOf, "Sum")), "game1 1.17, Sum 1.17");
  EXPECT_EQ(told(StudyFigures::LearningActivities({record("1", "game1", 1, 10, 20)}, itemOf, "Sum")), "game1 1, Sum 0.33") << "one minute at least";
  EXPECT_EQ(told(StudyFigures::LearningActivities({}, itemOf, "Sum")), "Sum 0");
}

TEST(StudyFigures, PercentOfItemsChaptersAndAllPlayers) {
  List<StudyDataSimple> records = {record("1", "game1", 1, 10), record("1", "game1", 2, 10), record("1", "game1", 3, 0), record("1", "game1", 4, -1),
                                   record("2", "test1", 1, 10)};
  EXPECT_EQ(told(StudyFigures::UnitLearning(records, itemOf, "Mean")), "game1 50, test1 100, Mean 75") << "a question that waits for its mark counts";
  EXPECT_EQ(told(StudyFigures::UnitLearning({}, itemOf, "Mean")), "Mean 0");
  EXPECT_EQ(told(StudyFigures::Comprehensive(records, [](auto& r) { return joined("Chapter ", r.Category2); })), "Chapter 1 50, Chapter 2 100");
  EXPECT_EQ(told(StudyFigures::UnitLearningOfAll({record("1", "game1", 1, 7), record("1", "game1", 2, 8)}, itemOf, "Mean")), "game1 15, Mean 15");

  // Whole percents are exact: what is compared as a whole number must not lose one.
  for (int right = 0; right <= 100; ++right) {
    List<StudyDataSimple> hundred;
    for (int i = 0; i < 100; ++i) hundred.push_back(record("1", "game1", i + 1, i < right ? 10 : 0));
    EXPECT_EQ(StudyFigures::UnitLearning(hundred, itemOf, "").value("game1"), right);
  }
}

TEST(StudyFigures, RecordsStandInTheCataloguesOrder) {
  // Another grade's chapter "3a" comes early in the catalogue and says nothing about this grade's.
  List<Category2MenuModel> chapters = {
      {.Id = 1, .Grade = "1", .Chapter = "3a"}, {.Id = 5, .Grade = "2", .Chapter = "2"}, {.Id = 6, .Grade = "2", .Chapter = "3a"}};
  List<Category3MenuModel> items = {{.Id = 1, .MenuKey = "test1"}, {.Id = 2, .MenuKey = "game1"}};
  std::string order;
  for (auto& r : StudyFigures::Sorted({record("9", "game1", 1, 0), record("3a", "test1", 1, 0), record("2", "lost", 1, 0), record("2", "game1", 2, 0),
                                       record("2", "game1", 1, 0), record("2", "test1", 1, 0)},
                                      chapters, items))
    order += joined(r.Category2, " ", r.Category3, " ", r.QuestionNumber, "; ");
  EXPECT_EQ(order, "2 test1 1; 2 game1 1; 2 game1 2; 2 lost 1; 3a test1 1; 9 game1 1; ");
}

TEST(StudyFigures, VerdictsBeginAboveTheirLimits) {
  for (auto [minutes, phrase] :
       {std::pair(250.1, "Assessment_Learning21"), {250, "Assessment_Learning22"}, {150, "Assessment_Learning23"}, {110, "Assessment_Learning24"}})
    EXPECT_EQ(StudyFigures::LearningPhrase(minutes), phrase);
  for (auto [percent, phrase] :
       {std::pair(90.5, "Assessment_Unit11"), {90, "Assessment_Unit12"}, {75, "Assessment_Unit13"}, {50.01, "Assessment_Unit13"}, {50, "Assessment_Unit14"}})
    EXPECT_EQ(StudyFigures::UnitPhrase(percent), phrase);
}
