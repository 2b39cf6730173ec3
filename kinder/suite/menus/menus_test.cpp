// The suite's menus by taps: what they open, in which order, and the ways back.
#include <set>

#include "app/localisation/lean_localization.h"
#include "app/scene_mgr.h"
#include "engine/data/settings.h"
#include "engine/scene/canvas.h"
#include "engine/ui/button.h"
#include "kinder/suite/menus/chapter_menu.h"
#include "kinder/suite/menus/suite_games.h"
#include "kinder/suite/play/scene_manager_math.h"
#include "lesson/test_lesson.h"

namespace {
struct Menus : testing::Test {
  explicit Menus(PlayOptions options = {.language = "en"}) : play(std::move(options)) {}
  ~Menus() override { EXPECT_EQ(play.errors(), std::vector<std::string>()); }

  void openChapters(int level) {
    SceneManagerMath::Instance()->CurrentGameLevel = level;
    play.open("SuiteChapters");
    play.seconds(1.5);
  }
  void tapItem(int number) {
    play.tap(say("Items/", number));
    play.seconds(0.6);
  }
  // By the home button, which asks.
  void leaveGame() {
    play.until([] { return findFirst<GameController>()->stageCount > 0; });
    play.tap("ButtonHome");
    play.tap("alertObject/Answers/Ok");
    play.seconds(1.5);
  }
  Play play;
};
}  // namespace

TEST_F(Menus, GamesArePlayedInTheirOrder) {
  openChapters(1);
  tapItem(4);
  EXPECT_EQ(sceneName(), "SuiteChapters");
  EXPECT_EQ(find("Toast")->getInChildren<Label>()->text, GetTranslation("Chapter_Skip_Warning"));
  EXPECT_FALSE(Settings::has("indextoplay"));
  struct {
    int item;
    const char* scene;
    int stored;
  } steps[] = {{2, "FruitPattern", 3}, {3, "Kids1_1Ball", 4}, {2, "FruitPattern", 4}};
  for (auto& step : steps) {
    tapItem(step.item);
    EXPECT_EQ(sceneName(), step.scene);
    EXPECT_EQ(Settings::number("indextoplay"), step.stored);
    EXPECT_EQ(GameManager::Instance()->CurrentDifficulty, GameManager::Easy);
    GameController::atFirstQuestion = true;
    leaveGame();
    EXPECT_EQ(sceneName(), "SuiteChapters");
  }
}

TEST_F(Menus, TheNextGameIsTheNextOfTheList) {
  play.open("Demo");
  Ref<ChapterHandler> progress = ChapterHandler::Instance();
  int& level = SceneManagerMath::Instance()->CurrentGameLevel;
  struct {
    int level, stored, next, place;
  } cases[] = {{1, 0, 2, 0},  {1, 7, 7, 5},   {1, 13, 13, 11}, {1, 16, 2, 0},  // the other level's
               {2, 0, 15, 0}, {2, 18, 19, 3}, {2, 23, 24, 7},  {2, 27, 28, 10}, {2, 30, 30, 12}, {2, 5, 15, 0}, {3, 5, 0, 0}};
  for (auto& c : cases) {
    Settings::removeAll();
    if (c.stored) Settings::save("indextoplay", c.stored);
    level = c.level;
    EXPECT_EQ(progress->IndexToPlay(), c.next) << "level " << c.level << ", stored " << c.stored;
    EXPECT_EQ(progress->GetBlickItemIdx(), c.place) << "level " << c.level << ", stored " << c.stored;
  }
  // What is reached on one level stays while the other is played.
  level = 2;
  progress->SetIndexToPlay(21);
  level = 1;
  EXPECT_EQ(progress->IndexToPlay(), 2);
  progress->SetIndexToPlay(3);
  level = 2;
  EXPECT_EQ(progress->IndexToPlay(), 21);
}

TEST_F(Menus, AnItemBeforeAGapOpensTheOneBehindIt) {
  Settings::save("indextoplay", 17);
  openChapters(2);
  tapItem(19);
  EXPECT_EQ(sceneName(), "SuiteChapters");
  tapItem(17);
  EXPECT_EQ(sceneName(), "Kids2_4NumberCard");
  openChapters(2);
  tapItem(19);
  EXPECT_EQ(sceneName(), "Kids1_12Ball");
}

// On a small screen 8 pixels are more than 0.2 units of the world, on a large one less: the wider limit counts.
TEST(MenuTaps, AFingerThatScrollsOpensNothing) {
  struct {
    int width, height;
    double way;
    bool opens;
  } cases[] = {{1920, 1080, 0.15, true}, {1920, 1080, 0.3, false}, {640, 360, 0.22, true}, {640, 360, 0.3, false}};
  for (auto& c : cases) {
    struct Screened : Menus {
      using Menus::Menus;
      void TestBody() override {}
    } menus({.language = "en", .width = c.width, .height = c.height});
    menus.openChapters(1);
    Vec2 item = menus.play.placeOf("Items/2");
    menus.play.dragFrom(item, item + Vec2(0, c.way));
    menus.play.seconds(0.2);
    EXPECT_EQ(sceneName(), c.opens ? "FruitPattern" : "SuiteChapters") << c.way << " at " << c.height;
  }
}
