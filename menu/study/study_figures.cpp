#include "menu/study/study_figures.h"

#include <map>
#include <set>
#include <tuple>

#include "engine/base/numbers.h"

CalculatedData& CalculatedDatas::operator[](const std::string& key) {
  for (auto& [known, data] : rows_)
    if (known == key) return data;
  rows_.push_back({key, {}});
  return rows_.back().second;
}

const CalculatedData* CalculatedDatas::find(std::string_view key) const {
  for (auto& [known, data] : rows_)
    if (known == key) return &data;
  return nullptr;
}

namespace {
struct Total {
  std::string name;
  int points = 0, seconds = 0, questions = 0;
};
// What the records of each key come to.
List<std::pair<std::string, Total>> totals(const List<StudyDataSimple>& records, MaybeText StudyDataSimple::* key, const StudyFigures::NameOf& nameOf) {
  List<std::pair<std::string, Total>> all;
  for (const StudyDataSimple& record : records) {
    const std::string& of = record.*key;
    auto known = std::find_if(all.begin(), all.end(), [&](auto& row) { return row.first == of; });
    if (known == all.end()) known = all.insert(all.end(), {of, Total{.name = nameOf(record)}});
    known->second.points += std::max(0, record.Score);
    known->second.seconds += record.ClearTime;
    ++known->second.questions;
  }
  return all;
}

// Multiplied first: 57 points of 100 are 57 percent and not a hair less.
double percent(const Total& total) { return total.points * 10.0 / total.questions; }

void addMean(CalculatedDatas& datas, const std::string& name) {
  float sum = 0;
  for (auto& [key, data] : datas) sum += static_cast<float>(data.CalculatedValue);
  float mean = datas.count() ? sum / static_cast<float>(datas.count()) : 0;
  datas[StudyFigures::AVERAGE] = {name, mean};
}
}  // namespace

CalculatedDatas StudyFigures::LearningActivities(const List<StudyDataSimple>& records, const NameOf& nameOf, const std::string& sumName) {
  CalculatedDatas datas;
  int seconds = 0;
  for (auto& [item, total] : totals(records, &StudyDataSimple::Category3, nameOf)) {
    datas[item] = {total.name, std::max(1.f, static_cast<float>(total.seconds) / 60)};
    seconds += total.seconds;
  }
  datas[SUM] = {sumName, static_cast<float>(seconds) / 60};
  return datas;
}

CalculatedDatas StudyFigures::UnitLearning(const List<StudyDataSimple>& records, const NameOf& nameOf, const std::string& averageName) {
  CalculatedDatas datas;
  for (auto& [item, total] : totals(records, &StudyDataSimple::Category3, nameOf)) datas[item] = {total.name, percent(total)};
  addMean(datas, averageName);
  return datas;
}

CalculatedDatas StudyFigures::UnitLearningOfAll(const List<StudyDataSimple>& averages, const NameOf& nameOf, const std::string& averageName) {
  CalculatedDatas datas;
  for (auto& [item, total] : totals(averages, &StudyDataSimple::Category3, nameOf)) datas[item] = {total.name, static_cast<double>(total.points)};
  addMean(datas, averageName);
  return datas;
}

CalculatedDatas StudyFigures::Comprehensive(const List<StudyDataSimple>& records, const NameOf& nameOf) {
  CalculatedDatas datas;
  for (auto& [chapter, total] : totals(records, &StudyDataSimple::Category2, nameOf)) datas[chapter] = {total.name, percent(total)};
  return datas;
}

List<StudyDataSimple> StudyFigures::Sorted(List<StudyDataSimple> records, const List<Category2MenuModel>& chapters, const List<Category3MenuModel>& items) {
  constexpr int last = std::numeric_limits<int>::max();
  std::map<std::pair<std::string, std::string>, int> chapterIds;  // chapters of different grades share their keys
  std::map<std::string, int> itemIds;
  for (auto& row : chapters) chapterIds.try_emplace({row.Grade, row.Chapter}, row.Id);
  for (auto& row : items) itemIds.try_emplace(row.MenuKey, row.Id);
  auto idOf = [](auto& ids, const auto& key) {
    auto found = ids.find(key);
    return found == ids.end() ? last : found->second;
  };
  auto place = [&](const StudyDataSimple& r) {
    return std::tuple(idOf(chapterIds, std::pair<std::string, std::string>(r.Category1, r.Category2)), idOf(itemIds, std::string(r.Category3)),
                      r.QuestionNumber);
  };
  std::stable_sort(records.begin(), records.end(), [&](auto& a, auto& b) { return place(a) < place(b); });
  return records;
}

List<StudyDataSimple> StudyFigures::FirstOfEachItem(const List<StudyDataSimple>& records) {
  List<StudyDataSimple> first;
  std::set<std::string> seen;
  for (const StudyDataSimple& record : records)
    if (seen.insert(record.Category3).second) first.push_back(record);
  return first;
}

std::string StudyFigures::LearningPhrase(double minutes) {
  return minutes > 250 ? "Assessment_Learning21" : minutes > 150 ? "Assessment_Learning22" : minutes > 110 ? "Assessment_Learning23" : "Assessment_Learning24";
}

std::string StudyFigures::UnitPhrase(double percent) {
  return percent > 90 ? "Assessment_Unit11" : percent > 75 ? "Assessment_Unit12" : percent > 50 ? "Assessment_Unit13" : "Assessment_Unit14";
}

std::string StudyFigures::ConvertCategory3ToShortName(std::string_view menuKey) {
  using K = MenuKeys;
  static const std::map<std::string_view, const char*> names = {
      {K::MENUKEY_GAME, "G"},   {K::MENUKEY_GAME1, "G1"}, {K::MENUKEY_GAME2, "G2"}, {K::MENUKEY_GAME3, "G3"},        {K::MENUKEY_GAME4, "G4"},
      {K::MENUKEY_GAME5, "G5"}, {K::MENUKEY_GAME6, "G6"}, {K::MENUKEY_TEST1, "T1"}, {K::MENUKEY_TEST2, "T2"},        {K::MENUKEY_TEST3, "T3"},
      {K::MENUKEY_TEST4, "T4"}, {K::MENUKEY_TEST5, "T5"}, {K::MENUKEY_STEAM, "ST"}, {K::MENUKEY_VMANIPULATION, "VM"}};
  auto found = names.find(menuKey);
  return found == names.end() ? "" : found->second;
}
