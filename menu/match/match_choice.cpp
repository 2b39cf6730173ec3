#include "menu/match/match_choice.h"

#include "app/catalogue.h"
#include "app/model/scene_entry.h"
#include "app/scene_mgr.h"

namespace {
constexpr std::string_view kDifficulties[] = {"Easy", "Normal", "Hard"};  // as they travel

bool isForMatches(const Category2MenuModel& chapter) { return chapter.MultiEnable && chapter.IsReady == 1; }
}  // namespace

List<Category1MenuModel> MatchChoice::Grades() {
  List<Category1MenuModel> grades = Catalogue::Grades(Catalogue::AllEditions);
  std::erase_if(grades, [](auto& grade) { return grade.Category1 == "preschool1" || grade.Category1 == "preschool2" || Chapters(grade).empty(); });
  return grades;
}

List<Category2MenuModel> MatchChoice::Chapters(const Category1MenuModel& grade) {
  List<Category2MenuModel> chapters = Catalogue::Chapters(Catalogue::GradeKey(grade), Catalogue::AllEditions);
  std::erase_if(chapters, [](auto& chapter) { return !isForMatches(chapter); });
  return chapters;
}

void MatchChoice::ChooseDifficulty(int difficulty) {
  Ref<GameManager> app = GameManager::Instance();
  app->CurrentDifficulty = difficulty;
  for (const Category3MenuModel& item : app->AllCategory3List)
    if (item.MenuKey == MenuKeys::ofLesson(difficulty)) app->CurrentCategory3 = item;
}

RoomProperties MatchChoice::ForRoom() {
  Ref<GameManager> app = GameManager::Instance();
  return {app->CurrentCategory1->Id, app->CurrentCategory2->Id, app->CurrentCategory3->Id,
          std::string(kDifficulties[static_cast<std::size_t>(app->CurrentDifficulty - GameManager::Easy)])};
}

bool MatchChoice::TakeFrom(const RoomProperties& room) {
  Ref<GameManager> app = GameManager::Instance();
  auto name = std::ranges::find(kDifficulties, room.Difficulty);
  if (name == std::end(kDifficulties)) return false;
  int difficulty = GameManager::Easy + static_cast<int>(name - kDifficulties);
  auto grade = std::ranges::find(app->AllCategory1List, room.Cate1Id, &Category1MenuModel::Id);
  auto chapter = std::ranges::find(app->AllCategory2List, room.Cate2Id, &Category2MenuModel::Id);
  auto item = std::ranges::find(app->AllCategory3List, room.Cate3Id, &Category3MenuModel::Id);
  if (grade == app->AllCategory1List.end() || chapter == app->AllCategory2List.end() || item == app->AllCategory3List.end()) return false;
  if (!isForMatches(*chapter) || item->MenuKey != MenuKeys::ofLesson(difficulty)) return false;
  app->CurrentCategory1 = *grade;
  app->CurrentCategory2 = *chapter;
  app->CurrentCategory3 = *item;
  app->CurrentDifficulty = difficulty;
  return true;
}

void MatchChoice::OpenLesson() {
  const Category2MenuModel& chapter = *GameManager::Instance()->CurrentCategory2;
  AreaEntry::TakeChapter(chapter.Chapter);
  SceneMgr::Instance()->ChangeScene(chapter.GameSceneName);
}
