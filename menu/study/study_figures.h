// Every figure and verdict of the personal study page, worked out from the records alone.
#pragma once
#include <functional>

#include "app/model/catalogue.h"
#include "app/model/study.h"

// What one row of a table or one bar of a chart shows.
struct CalculatedData {
  std::string CategoryName;
  double CalculatedValue = 0;
};

// Rows by key, in the order in which the keys first came.
class CalculatedDatas {
 public:
  CalculatedData& operator[](const std::string& key);
  const CalculatedData* find(std::string_view key) const;  // null for an unknown one
  double value(std::string_view key) const { return find(key) ? find(key)->CalculatedValue : 0; }
  auto begin() const { return rows_.begin(); }
  auto end() const { return rows_.end(); }
  int count() const { return rows_.count(); }

 private:
  List<std::pair<std::string, CalculatedData>> rows_;
};

// A record's Score is 10 for right, 0 for wrong and -1 while it waits for a teacher: that counts as a question without points.
struct StudyFigures {
  static constexpr const char *SUM = "Sum", *AVERAGE = "Average";
  using NameOf = std::function<std::string(const StudyDataSimple& record)>;

  // Minutes for each lesson item, one at least; their true sum at the end.
  static CalculatedDatas LearningActivities(const List<StudyDataSimple>& records, const NameOf& nameOf, const std::string& sumName);
  // The share of right answers in percent for each lesson item; the items' mean at the end.
  static CalculatedDatas UnitLearning(const List<StudyDataSimple>& records, const NameOf& nameOf, const std::string& averageName);
  // The same from the averages of all players, whose scores already add up to percent.
  static CalculatedDatas UnitLearningOfAll(const List<StudyDataSimple>& averages, const NameOf& nameOf, const std::string& averageName);
  // The share of right answers in percent for each chapter.
  static CalculatedDatas Comprehensive(const List<StudyDataSimple>& records, const NameOf& nameOf);

  // By chapter, lesson item and question, as the catalogue has them; what it doesn't know comes last.
  static List<StudyDataSimple> Sorted(List<StudyDataSimple> records, const List<Category2MenuModel>& chapters, const List<Category3MenuModel>& items);
  // The first record of each lesson item.
  static List<StudyDataSimple> FirstOfEachItem(const List<StudyDataSimple>& records);

  // The phrase that judges the minutes of a chapter, and its mean in percent.
  static std::string LearningPhrase(double minutes);
  static std::string UnitPhrase(double percent);

  // "G1" for "game1"; empty for what has no short name.
  static std::string ConvertCategory3ToShortName(std::string_view menuKey);
};
