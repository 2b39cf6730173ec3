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
#include "net/network_data.h"
#include "service/behind_test.h"

namespace {
struct Menus : testing::Test {
  explicit Menus(PlayOptions options = {.language = "en"}) : play(std::move(options)) {}
  // Compared with an empty list rather than by its size, so that a failing test prints the errors
  // themselves. This holds for each test built on the fixture.
  ~Menus() override { EXPECT_EQ(play.errors(), std::vector<std::string>()); }

  // The level is set before the scene opens, because the menu takes its items from the chosen
  // level.
  void openChapters(int level) {
    SceneManagerMath::Instance()->CurrentGameLevel = level;
    play.open("SuiteChapters");
    play.seconds(1.5);
  }
  // The number is the game's number in the suite's list, not its place in the menu: level 2 has an
  // item 19 though it has only twelve items.
  void tapItem(int number) {
    play.tap(joined("Items/", number));
    play.seconds(0.6);
  }
  // By the home button, which asks.
  void leaveGame() {
    // The game has to have begun its first stage before the home button is tapped.
    play.until([] { return findFirst<GameController>()->stageCount > 0; });
    play.tap("ButtonHome");
    play.tap("alertObject/Answers/Ok");
    play.seconds(1.5);
  }
  Play play;
};
}  // namespace

// With nothing stored, game 2 is next, so a tap on 4 only brings the warning and stores nothing.
// Then 2 moves the progress to 3, and 3 moves it to 4. Playing 2 once more must leave it at 4: a
// replay never sets the child back.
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

// The choice starts at one star, and each tap adds one: two, three, then round to one, and two
// again. That last choice is what game 2 must open with, as Normal.
TEST_F(Menus, StarsSayHowHardItsGamesAre) {
  openChapters(1);
  // DifficultyKey dims the stars beyond the choice to 0.2, so only an opacity of exactly 1 counts
  // as bright.
  auto bright = [] { return std::ranges::count_if(find("Difficulty")->child("Stars")->children(), [](const auto& star) { return star->opacity == 1; }); };
  for (int difficulty : {2, 3, 1, 2}) {
    play.tap("Difficulty");
    EXPECT_EQ(bright(), difficulty);
  }
  tapItem(2);
  EXPECT_EQ(GameManager::Instance()->CurrentDifficulty, GameManager::Normal);
  GameController::atFirstQuestion = true;
  leaveGame();
  EXPECT_EQ(bright(), 2) << "the menu keeps its choice";
  play.open("SuiteShelf");
  // The same game 2, now opened from the shelf: it must come up easy although the chapter menu
  // still stands at two stars.
  SceneManagerMath::Instance()->goNextScene(2);
  EXPECT_EQ(GameManager::Instance()->CurrentDifficulty, GameManager::Easy) << "and the other menu its own";
}

// Level 1 holds games 2 to 12, so 7 is at place 5, and 13, behind the last, at place 11. Level 2
// begins at 15 and skips 18, 23 and 27: a stored 18 leads on to 19 at place 3. A number from
// outside the level falls back to its first game, and level 3 has no games and gives 0.
TEST_F(Menus, TheNextGameIsTheNextOfTheList) {
  play.open("Demo");
  Ref<ChapterHandler> progress = ChapterHandler::Instance();
  // A reference into the singleton: each assignment to it below switches the level that
  // ChapterHandler answers for.
  int& level = SceneManagerMath::Instance()->CurrentGameLevel;
  struct {
    int level, stored, next, place;
  } cases[] = {{1, 0, 2, 0},  {1, 7, 7, 5},   {1, 13, 13, 11}, {1, 16, 2, 0},  // the other level's
               {2, 0, 15, 0}, {2, 18, 19, 3}, {2, 23, 24, 7},  {2, 27, 28, 10}, {2, 30, 30, 12}, {2, 5, 15, 0}, {3, 5, 0, 0}};
  for (auto& c : cases) {
    // Wiped for every case, so that no number from the case before can answer. A stored 0 in the
    // table stands for a setting that is absent.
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
  // Had the 3 replaced the 21, this would be 15, as the stored 5 gives for level 2 in the table
  // above.
  EXPECT_EQ(progress->IndexToPlay(), 21);
}

// While 17 is next, 19 is closed. Opening 17 moves the progress behind it, and since level 2 has
// no item 18, the next one must be 19 and not a number that nobody can tap.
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
  // At 360 pixels high a way of 0.22 is beyond the 0.2 units but still within the 8 pixels, so it
  // opens the game. 0.3 is beyond both limits on either screen.
  struct {
    int width, height;
    double way;
    bool opens;
  } cases[] = {{1920, 1080, 0.15, true}, {1920, 1080, 0.3, false}, {640, 360, 0.22, true}, {640, 360, 0.3, false}};
  for (auto& c : cases) {
    // A fixture made by hand, since each case needs its own screen size. testing::Test leaves
    // TestBody pure virtual, so an empty one is needed to create the object. Its destructor checks
    // for errors at the end of every round.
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

TEST_F(Menus, EveryGameOfTheListOpensAndLeadsBack) {
  std::set<std::string> scenes, titles;
  // Counts up from the first number until suiteGame() returns null, so a game added to the list is
  // tried without a change here.
  for (int number = 2; const SuiteGame* game = suiteGame(number); ++number) {
    play.open("SuiteShelf");
    SceneManagerMath::Instance()->goNextScene(number);
    GameController::atFirstQuestion = true;
    play.seconds(0.6);
    EXPECT_EQ(sceneName(), game->scene);
    EXPECT_TRUE(HasTranslation(game->title)) << game->title;
    scenes.insert(game->scene);
    titles.insert(GetTranslation(game->title));
    leaveGame();
    EXPECT_EQ(sceneName(), "SuiteShelf") << game->scene;
  }
  // Sets drop duplicates, so 57 means that no scene is listed twice and no two titles read the
  // same once translated. Both counts must grow with the list.
  EXPECT_EQ(scenes.size(), 57u);
  EXPECT_EQ(titles.size(), 57u);
}

// The child signs in, plays a game that no chapter has, and finds the menu again.
TEST_F(Menus, TheEndOfAGameKeepsItsRecordsAndLeadsBack) {
  // Has to be there before the first request, and lives until the records have been fetched.
  ServiceBehindTest service;
  play.open("SuiteShelf");
  UserModel child;
  child.Email = "mina@school.test";
  child.UserName = "Mina";
  child.Password = child.ConfirmPassword = "sesame";
  NetworkData::RegisterStudent(child, [](const MaybeText& reply) { GameManager::Instance()->CurrentUser = readEnvelope<UserModel>(reply).value(); });
  // The user is set in the callback of the registration, so the game must not begin before it has
  // run.
  play.until([] { return GameManager::Instance()->CurrentUser.has_value(); });
  SceneManagerMath::Instance()->goNextScene("NumberTrainMinus");
  GameController::atFirstQuestion = true;
  play.until([] { return findFirst<GameController>() && findFirst<GameController>()->stageCount == 1; });
  // Shortens the game to the stage already running, so that one check ends it.
  findFirst<GameController>()->totalStageCount = 1;
  play.tap("Keys/Check");
  // Two messages come one after the other. The loop's value is also the number of seconds to wait
  // after closing each.
  for (int message : {1, 2}) {
    play.until([] { return bool(find("alertObject")); });
    play.tap("alertObject/Ok");
    play.seconds(message);
  }
  play.tap("GameResultCanvas/Panel/OK");
  play.seconds(1);
  EXPECT_EQ(sceneName(), "SuiteShelf");
  // Empty until the reply arrives, which tells "no answer yet" from a list without records. The
  // callback writes to this local, so the wait below must come before the test ends.
  std::optional<List<StudyDataModel>> records;
  NetworkData::GetStudyResultData(GameManager::Instance()->CurrentUser->Uid, "", [&](auto found) { records = found; });
  play.until([&] { return records.has_value(); });
  EXPECT_EQ(records->count(), 1);
}

// Game 12 is Kids1_3UFO, the scene opened again further down by the app's own way. First it must
// lead back to the planets, but once the child has gone home, to the start menu: the suite's way
// back must not outlast the suite.
TEST_F(Menus, AfterwardsTheAppsChaptersLeadToTheStartMenuAsEver) {
  play.open("SuitePlanets");
  SceneManagerMath::Instance()->goNextScene(12);
  play.seconds(0.6);
  SceneMgr::Instance()->GoLessonMenu();
  play.seconds(0.6);
  EXPECT_EQ(sceneName(), "SuitePlanets");
  play.tap("Home");
  play.seconds(1);
  EXPECT_EQ(sceneName(), "StartMenu");
  GameController::atFirstQuestion = true;
  SceneMgr::Instance()->ChangeScene("Kids1_3UFO");
  play.seconds(1);
  leaveGame();
  EXPECT_EQ(sceneName(), "StartMenu");
}

TEST_F(Menus, APlanetOpensItsLevel) {
  play.open("SuitePlanets");
  // Opens no level, as the scene's name confirms below; only the ribbon follows such a tap.
  play.tapAt({0, -5});
  play.seconds(0.2);
  play.tap("Quit");
  EXPECT_FALSE(play.shows("Quit"));
  play.tap("Stay");
  EXPECT_FALSE(play.shows("Leave"));
  EXPECT_EQ(sceneName(), "SuitePlanets");
  play.tapAt({3.5, -1});
  play.seconds(1);
  EXPECT_EQ(sceneName(), "SuiteChapters");
  // The twelve games of level 2, which shows that the planet's name was read as the level.
  EXPECT_EQ(find("Items")->childCount(), 12);
  play.tap("Games/Back");
  play.seconds(0.2);
  EXPECT_EQ(sceneName(), "SuitePlanets");
  EXPECT_EQ(SceneManagerMath::Instance()->CurrentGameLevel, 2);
}

// A part begins at 2 + 15 * (part - 1), which gives 2, 17, 32 and 47. The list ends at 58, so the
// fourth part has only 12 games and its other tiles must be hidden.
TEST_F(Menus, TheShelfHoldsFourPartsOfFifteen) {
  struct {
    const char *planet, *grade;
    int first, count;
  } parts[] = {{"One", "Grade One", 2, 15}, {"Two", "Grade Two", 17, 15}, {"Three", "Grade Three", 32, 15}, {"Four", "Grade Four", 47, 12}};
  play.open("SuiteShelf");
  for (auto& part : parts) {
    play.tap(joined("Choice/", part.planet));
    play.seconds(1);
    EXPECT_EQ(find("Heading")->child("Text")->get<Label>()->text, part.grade);
    EXPECT_EQ(find("First")->child("1/Top/Title")->get<Label>()->text, GetTranslation(suiteGame(part.first)->title));
    int shown = 0;
    for (const Ref<GameTile>& tile : find("Games")->all<GameTile>()) shown += tile->isShown();
    EXPECT_EQ(shown, part.count);
    play.tap("Up");
    play.seconds(1);
    play.tap("Grade/Back");
    play.seconds(1);
  }
  play.tap("Choice/Two");
  play.seconds(1);
  play.tap("Up");
  play.seconds(1);
  // The tile's number is 14 + 2 + 15 = 31. It lies on the second page, hence the tap on Up before
  // it.
  play.tap("Second/15");
  play.seconds(0.2);
  EXPECT_EQ(sceneName(), "FindTheCard");  // 31
  SceneMgr::Instance()->GoLessonMenu();
  play.seconds(1);
  // The stage is still 2, so SubGradeMgr presses that grade's button on start. SubGrade() always
  // slides to the first page, so that one is in view although the game was opened from the second.
  EXPECT_TRUE(play.shows("First/1")) << "it opens where the child left it";
}

TEST_F(Menus, EachBoardOpensBehindItsTile) {
  struct {
    const char *kind, *tile, *scene;
  } boards[] = {{"", "2/Sum", "CardsSum"},
                {"", "2/Mixed", "CardsPlusMinus"},
                {"", "2/Product", "CardsProduct"},
                {"", "2/Quotient", "CardsQuotient"},
                {"Things", "3/Cube", "CubeBoard"},
                {"Things", "3/Rod", "RodSentences"},
                {"Things", "3/Plus", "RodKeysPlus"},
                {"Things", "3/Minus", "RodKeysMinus"},
                {"Things", "4/Row", "DominoRow"},
                {"Things", "4/Column", "DominoColumn"},
                {"Things", "5/Protractor", "ProtractorBoard"},
                {"Things", "5/Ruler", "RulerBoard"},
                {"Things", "5/Graph", "GraphBoard"},
                {"1/Compare/Tile", "1/One", "CardsCompared"},
                {"1/Compare/Tile", "1/Two", "CardsComparedTens"},
                {"1/Compare/Tile", "1/Three", "CardsGreatest"}};
  for (auto& board : boards) {
    // Opened anew for each board, because the tap of the round before has left this menu.
    play.open("SuiteBoards");
    play.seconds(0.3);
    // Some boards are hidden until their kind is chosen; the ways to compare unfold only after a
    // tap on their common tile.
    if (*board.kind) play.tap(board.kind);
    play.tap(joined(board.tile, "/Tile"));
    play.seconds(0.2);
    EXPECT_EQ(sceneName(), board.scene);
  }
}

// SplashLogo goes on after 3 seconds, so it is still there at 2.5 and gone at 3.5. The splash goes
// on at the touch itself, while the finger is down.
TEST_F(Menus, BothOpeningsLeadToThePlanets) {
  play.open("SuiteLogo");
  play.seconds(2.5);
  EXPECT_EQ(sceneName(), "SuiteLogo");
  play.seconds(1);
  EXPECT_EQ(sceneName(), "SuitePlanets");
  play.open("SuiteSplash");
  play.hold({-4, -0.7});  // where a planet will be
  play.seconds(0.3);
  EXPECT_EQ(sceneName(), "SuitePlanets");
  play.seconds(1);  // the finger still rests there
  EXPECT_EQ(sceneName(), "SuitePlanets");
  // This lift has no press in the new scene: pressed_ is still false there, so MenuInputManager
  // returns before it looks for a planet under the finger.
  play.lift();
  play.seconds(1);
  EXPECT_EQ(sceneName(), "SuitePlanets");
}

// The language is chosen on the sheet, and its code is checked only after the planets are back.
TEST_F(Menus, AnotherLanguageIsThereWhenTheOptionsClose) {
  play.open("SuitePlanets");
  play.tap("Options");
  play.seconds(1);
  EXPECT_EQ(sceneName(), "SuiteOptions");
  play.tap("Sheet/Korean");
  play.tap("Sheet/Close");
  play.seconds(1);
  EXPECT_EQ(sceneName(), "SuitePlanets");
  EXPECT_EQ(GameManager::Instance()->LanguageCode, "ko");
}
