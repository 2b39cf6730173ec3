// The shipped data: the catalogue against the scenes, and the phrase tables against all who use them.
#include <gtest/gtest.h>

#include <filesystem>
#include <regex>
#include <set>

#include "app/game_manager.h"
#include "app/registries/scenes.h"
#include "engine/base/resources.h"
#include "engine/data/csv.h"
#include "engine/data/files.h"
#include "engine/play/play.h"
#include "engine/scene/scene_file.h"
#include "net/network_data.h"

static CategoryData catalogue() { return fromJson<CategoryData>(resourceText("resources/catalogue.json")).value(); }

TEST(Catalogue, LeadsToEveryLesson) {
  CategoryData data = catalogue();
  // `scenes` first collects what the chapters lead to; then the known scenes are struck off, and
  // what is left is checked by itself.
  std::set<std::string> scenes, titles, grades;
  std::set<int> ids;
  for (auto& grade : data.Category1Data) grades.insert(grade.Grade);
  for (auto& chapter : data.Category2Data) {
    EXPECT_TRUE(ids.insert(chapter.Id).second) << chapter.TitleEn;
    // Both languages share one set, so a Korean title may not equal any English one either, not
    // even that of its own chapter.
    EXPECT_TRUE(titles.insert(chapter.TitleKo).second && titles.insert(chapter.TitleEn).second) << chapter.TitleEn;
    EXPECT_TRUE(grades.contains(chapter.Grade));
    bool two = !chapter.GameSceneName2.empty();
    // Several chapters may lead to the same scene, as the four areas at the end do; the set keeps
    // it once.
    scenes.insert(chapter.GameSceneName);
    if (two) scenes.insert(chapter.GameSceneName2);
  }
  // Scenes up to Multiplayer in the list need no chapter. For the later ones erase returns 1 if a
  // chapter named the scene and 0 if none did.
  for (const SceneEntry& scene : SRScenes::All())
    if (scene.index > SRScenes::Multiplayer.index) EXPECT_TRUE(scenes.erase(scene.name)) << scene.name << " has no chapter";
  for (const std::string& younger : scenes) EXPECT_TRUE(canLoadScene(younger)) << younger << " is no scene";  // the fixed list has no place for it
  for (const char* area : {"6a", "6b", "6c", "6d"}) EXPECT_EQ(data.chapter("5", area)->GameSceneName, SRScenes::GeometryArea57.name);
}

TEST(Catalogue, OffersWhatCanBePlayed) {
  Play play;
  Ref<GameManager> state = GameManager::Instance();
  state->TakeCatalogue();
  std::set<std::string> playable;
  for (auto& chapter : state->AllCategory2List) {
    // IsReady is a number, 1 or 0, and must agree with whether the scene can be loaded.
    EXPECT_EQ(chapter.IsReady, canLoadScene(chapter.GameSceneName)) << chapter.GameSceneName;
    if (chapter.IsReady) playable.insert(chapter.Grade);
  }
  // A grade is ready as soon as one of its chapters is, which is why the chapters are gone through
  // first.
  for (auto& grade : state->AllCategory1List) EXPECT_EQ(grade.IsReady, playable.contains(grade.Grade)) << grade.CategoryMenuNameEn;
  // Without this the test would also pass with an empty catalogue, or with one in which nothing
  // can be played.
  EXPECT_FALSE(playable.empty());
}

TEST(Catalogue, HasOneItemForEachMenuKey) {
  const std::map<std::string, int> known{{"test1", 2}, {"game1", 3}, {"test2", 4},  {"game2", 5},  {"test3", 6}, {"game3", 7},
                                         {"test4", 8}, {"steam", 9}, {"game4", 12}, {"game5", 13}, {"game6", 14}};
  std::set<std::string> titles, keys;
  // The range is a data member of the temporary, which keeps the whole temporary alive through the
  // loop; a reference returned by a method wouldn't promise that.
  for (auto& item : catalogue().Category3Data) {
    keys.insert(item.MenuKey);
    EXPECT_TRUE(titles.insert(item.TitleKo).second && titles.insert(item.TitleEn).second) << item.MenuKey;
    // Only the keys listed above have a fixed Id; for others the number is free.
    if (auto found = known.find(item.MenuKey); found != known.end()) EXPECT_EQ(item.Id, found->second) << item.MenuKey;
  }
  using N = NetworkData;
  // Checked both ways: each constant must have an item, and after the erasing no item may be left
  // with a key that the constants don't name.
  for (const char* key :
       {N::MENUKEY_GAME, N::MENUKEY_GAME1, N::MENUKEY_GAME2, N::MENUKEY_GAME3, N::MENUKEY_GAME4, N::MENUKEY_GAME5, N::MENUKEY_GAME6, N::MENUKEY_TEST1,
        N::MENUKEY_TEST2, N::MENUKEY_TEST3, N::MENUKEY_TEST4, N::MENUKEY_TEST5, N::MENUKEY_STEAM, N::MENUKEY_VMANIPULATION, N::MENUKEY_VMANIPULATIONTEACHER})
    EXPECT_TRUE(keys.erase(key)) << key;
  EXPECT_TRUE(keys.empty());
}

// What code loads by path is not part of any scene.
TEST(Templates, CanBeMadeByTheirPaths) {
  // Takes off the four characters of ".xml" and keeps the leading "resources/"; files from other
  // folders are passed over.
  for (const std::string& file : resourcesEnding(".xml"))
    if (file.starts_with("resources/")) EXPECT_NO_THROW(loadTemplate(file.substr(0, file.size() - 4))) << file;
}

TEST(Phrases, AreThereInBothLanguagesForAllWhoAsk) {
  std::set<std::string> keys;
  const std::regex place("\\{\\d\\}");
  // Counts the places for values: "{0} of {1}" has two. A translation with another number of them
  // would lose a value or show a bare place.
  auto places = [&](const std::string& text) { return std::distance(std::sregex_iterator(text.begin(), text.end(), place), std::sregex_iterator()); };
  for (const std::string& table : resourcesEnding(".csv")) {
    for (auto& row : readCsv(resourceText(table))) {
      // Ends the test at a short row, since the columns for the two languages are read next.
      ASSERT_GE(row.count(), 3) << row[0];
      // The set spans all tables, so a key may not appear in two different files either.
      EXPECT_TRUE(keys.insert(row[0]).second) << row[0] << " is there twice";
      EXPECT_TRUE(!row[1].empty() && !row[2].empty()) << row[0];
      EXPECT_EQ(places(row[1]), places(row[2])) << row[0];
    }
  }
  // Keys put together while the app runs are heard of when a test plays their scene.
  const std::regex asks(R"re((GetTranslation|->say)\("(\w+)"\)|\s(phrase|hint)="(\w+)")re");
  // Two steps up from this file: first its folder, then the root that holds the folders below.
  std::filesystem::path sources = std::filesystem::path(__FILE__).parent_path().parent_path();
  for (const char* folder : {"app", "net", "lesson", "menu", "sandbox", "lessons", "kinder", "resources"}) {
    if (!std::filesystem::exists(sources / folder)) continue;
    for (auto& file : std::filesystem::recursive_directory_iterator(sources / folder)) {
      std::string ending = file.path().extension();
      // Tests are left out because they ask for missing phrases on purpose, such as No_Such_Key.
      if ((ending != ".cpp" && ending != ".h" && ending != ".xml") || file.path().string().ends_with("_test.cpp")) continue;
      std::string text = readFile(file.path()).value_or("");
      for (std::sregex_iterator one(text.begin(), text.end(), asks), end; one != end; ++one) {
        // Group 2 is filled by a call in code, group 4 by an attribute in a scene. The other one
        // is empty, so joining them gives the key in both cases.
        std::string key = (*one)[2].str() + (*one)[4].str();
        EXPECT_TRUE(keys.contains(key)) << file.path().filename() << " asks for the phrase " << key;
      }
    }
  }
}
