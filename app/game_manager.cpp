/*
 * Keeps the state that the app's scenes share. Init() settles the language and then loads the
 * catalogue, whose three lists serve all the lookups below. Choose() turns a scene's name into its
 * rows of those lists, and ClearChoice() and SignOut() drop them again. The lookups by name
 * compare in LanguageCode, so a name taken before a change of language may no longer be found
 * after it.
 */
#include "app/game_manager.h"

#include "app/country.h"
#include "app/localisation/lean_localization_manager.h"
#include "app/model/network_context.h"
#include "app/model/user_game_data.h"
#include "app/registries/scenes.h"
#include "engine/platform/device.h"

namespace {
// The first fitting row wins, and null means that none fits. The pointer leads into the list
// itself, so it is good only until that list changes.
template <class T, class Fits>
const T* first(const List<T>& rows, Fits fits) {
  auto found = std::find_if(rows.begin(), rows.end(), fits);
  return found == rows.end() ? nullptr : &*found;
}
// For rows that have to exist: a null becomes an error that names what was wanted.
template <class T>
const T& known(const T* row, const std::string& wanted) {
  if (!row) throw Error("the catalogue has no '", wanted, "'");
  return *row;
}
}  // namespace

void GameManager::Init() {
  SingletonPattern::Init();
  std::string language = UserGameData::GetStringData(UserGameData::KEY_LANGUAGECODE);
  // With no language stored, the device's is taken. SetCulture() stores it, so the next start
  // finds it and doesn't ask the device again.
  SetCulture(language.empty() ? deviceLanguage() : language);
  TakeCatalogue();  // any scene may be the first
}

void GameManager::SetCulture(const std::string& language) {
  LanguageCode = Country::GetLanguageCodeBySystemLanguage(language);
  LeanLocalizationManager::Instance()->LoadLanguage(language);
  // Built from LanguageCode, so it has to come after that is set. Changing LanguageCode elsewhere
  // would leave this context with the old one.
  networkContext = {ServerType == ServerTypeEnum::LocalTest, buildMode == BuildMode::Brimo, LanguageCode};
}

void GameManager::TakeCatalogue() {
  auto data = fromJson<CategoryData>(resourceText(CategoryDataAsset));
  if (!data) throw Error("the catalogue ", CategoryDataAsset, " can't be read");
  AllCategory1List = std::move(data->Category1Data);
  AllCategory2List = std::move(data->Category2Data);
  AllCategory3List = std::move(data->Category3Data);
  // What can't be played yet is not offered, nor is a grade without anything to play.
  std::set<std::string> playable;
  for (Category2MenuModel& chapter : AllCategory2List) {
    if (!canLoadScene(chapter.GameSceneName)) chapter.IsReady = 0;
    if (chapter.IsReady) playable.insert(chapter.Grade);
  }
  // Needs the finished set, hence a second loop. If grade "1" has two chapters and neither is
  // ready, "1" is not in the set and the grade gets 0. IsReady is only ever lowered: a grade that
  // the catalogue marks 0 stays at 0 even with playable chapters.
  for (Category1MenuModel& grade : AllCategory1List)
    if (!playable.contains(grade.Grade)) grade.IsReady = 0;
}

void GameManager::Choose(const std::string& scene, int difficulty, bool second) {
  ClearChoice();
  CurrentDifficulty = difficulty;
  auto* chapter = first(AllCategory2List, [&](auto& row) { return row.GameSceneName == scene || row.GameSceneName2 == scene; });
  // An unknown scene is no error: the old choice is gone by now, and only the difficulty is set.
  if (!chapter) return;
  // With "A" as first scene and "B" as second, "B" gives the second lesson and "A" the first,
  // whatever was asked. Only where both names are "A" does the caller's `second` decide.
  second = chapter->GameSceneName2 == scene && (second || chapter->GameSceneName != scene);
  std::string key = MenuKeys::ofLesson(difficulty, second);
  CurrentCategory2 = *chapter;
  // Unlike an unknown scene, a chapter whose grade or lesson item is missing raises an error.
  CurrentCategory1 = known(first(AllCategory1List, [&](auto& row) { return row.Grade == chapter->Grade; }), chapter->Grade);
  CurrentCategory3 = known(first(AllCategory3List, [&](auto& row) { return row.MenuKey == key; }), key);
}

bool GameManager::IsSecondLesson() const { return CurrentCategory3 && CurrentCategory3->isSecondLesson(); }

void GameManager::SignOut() {
  // Called while CurrentUser is still set. The test matters, as calling an empty std::function
  // throws.
  if (signedOut) signedOut();
  CurrentUser.reset();
  CurrentStudentModel.reset();
  levelInfoData.reset();
  clickGameScoreData = {};
  UserGameData::SaveStringData("LoginID", "");
  UserGameData::SaveStringData("LoginPassword", "");
  ClearChoice();
}

void GameManager::ClearChoice() {
  CurrentCategory1.reset();
  CurrentCategory2.reset();
  CurrentCategory3.reset();
}

std::string GameManager::GetCategory1NameByKey(const std::string& key) const {
  return known(first(AllCategory1List, [&](auto& row) { return row.Grade == key; }), key).GetCategory1NameByLanguageCode(LanguageCode);
}
std::string GameManager::GetCategory2NameByKey(const std::string& grade, const std::string& key) const {
  return known(first(AllCategory2List, [&](auto& row) { return row.Grade == grade && row.Chapter == key; }), key).GetCategory2NameByLanguageCode(LanguageCode);
}
std::string GameManager::GetCategory3NameByKey(const std::string& key) const {
  return known(first(AllCategory3List, [&](auto& row) { return row.MenuKey == key; }), key).GetCategory3NameByLanguageCode(LanguageCode);
}
std::string GameManager::GetCategory1KeyByName(const std::string& name) const {
  return known(first(AllCategory1List, [&](auto& row) { return row.GetCategory1NameByLanguageCode(LanguageCode) == name; }), name)
      .GetCategory1KeyByLanguageCode(LanguageCode);
}
// Searches the chapters of all grades, so a name that two grades share gives the Chapter of the
// first row.
std::string GameManager::GetCategory2KeyByName(const std::string& name) const {
  return known(first(AllCategory2List, [&](auto& row) { return row.GetCategory2NameByLanguageCode(LanguageCode) == name; }), name).Chapter;
}
MaybeText GameManager::GetCategory3KeyByName(const std::string& name) const {
  auto* row = first(AllCategory3List, [&](auto& row) { return row.GetCategory3NameByLanguageCode(LanguageCode) == name; });
  return row ? row->MenuKey : MaybeText();
}
Maybe<Category2MenuModel> GameManager::GetCategoryByName(const std::string& grade, const std::string& chapter) const {
  auto* row = first(AllCategory2List, [&](auto& row) { return row.Category1 == grade && row.Category2 == chapter; });
  return row ? Maybe<Category2MenuModel>(*row) : Maybe<Category2MenuModel>();
}

void GameManager::WebGLPreprocess() {
  CurrentDifficulty = Easy;
  CurrentCategory2 = Category2MenuModel{.Grade = "2", .Chapter = "3a"};
  // The item must exist before its MenuKey can be written. In a scene other than the three below
  // it keeps its default key. None of this is looked up in the catalogue, and CurrentCategory1
  // stays as it was.
  CurrentCategory3 = Category3MenuModel();
  if (sceneName() == SRScenes::vManipulation.name) CurrentCategory3->MenuKey = MenuKeys::MENUKEY_VMANIPULATION;
  if (sceneName() == SRScenes::AddSub2digitNumbers1digitNumbersB23.name) CurrentCategory3->MenuKey = MenuKeys::MENUKEY_GAME1;
  if (sceneName() == SRScenes::TestAndSTEAM.name) CurrentCategory3->MenuKey = MenuKeys::MENUKEY_TEST1;
}
COMPONENT(GameManager)
