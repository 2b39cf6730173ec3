// The way through the start menu by taps, with the web service inside the test.
#include "menu/start/start_menu_controller.h"

#include <gtest/gtest.h>

#include "app/catalogue.h"
#include "app/dialogs/lumo_ui_panel.h"
#include "app/model/scene_entry.h"
#include "app/model/score_record.h"
#include "app/scene_mgr.h"
#include "engine/base/options.h"
#include "engine/data/files.h"
#include "engine/play/play.h"
#include "engine/web/test_server.h"
#include "net/network_data.h"
#include "service/service.h"
#include "service/shaky_way.h"

namespace {
// The app's own catalogue with every chapter ready, and the engine's demonstration in place of all lessons but one, which is missing.
CategoryData readyCatalogue() {
  auto data = fromJson<CategoryData>(resourceText("resources/catalogue.json")).value();
  for (auto& chapter : data.Category2Data) {
    chapter.IsReady = 1;
    chapter.GameSceneName = chapter.TitleEn == "Plus and minus to 20" ? "Lost" : "Demo";
  }
  return data;
}
}  // namespace

class StartMenuTest : public testing::Test {
 protected:
  StartMenuTest() : play({.language = "en"}) {
    writeFile(dataFolder() / "catalogue.json", toJson(catalogue));
    service = std::make_unique<Service>(Service::Files{.database = dataFolder() / "service.db", .catalogue = dataFolder() / "catalogue.json"});
    setOption("server", joined("http://127.0.0.1:", service->start()));
  }
  ~StartMenuTest() override {
    setOption("server", "");
    EXPECT_TRUE(play.errors().empty());
  }

  void openMenu() {
    if (sceneName().empty()) play.open("Demo");
    app()->AllCategory1List = catalogue.Category1Data;
    app()->AllCategory2List = catalogue.Category2Data;
    app()->AllCategory3List = catalogue.Category3Data;
    SceneMgr::Instance()->GoStartMenu();
    play.seconds(2);
  }
  // A new student, signed in, at a learning level.
  void signIn(const std::string& email, int level = 5, void (*sign)(const UserModel&, TextCallback) = NetworkData::RegisterStudent) {
    UserModel user;
    user.Email = email;
    user.UserName = "Mina";
    user.Password = user.ConfirmPassword = "sesame";
    sign(user, [this](const MaybeText& reply) { app()->CurrentUser = readEnvelope<UserModel>(reply).value(); });
    finishRequests();
    app()->levelInfoData = UserGameDataWeb{.Level = 3, .StarPoint = 40, .UserModelUid = app()->CurrentUser->Uid, .UserLevel = static_cast<std::int8_t>(level)};
  }
  Cate3GameTest stored(int chapterId) {
    std::optional<Cate3GameTest> record;
    NetworkData::GetCate3GameTest(app()->CurrentUser->Uid, chapterId,
                                  [&](const MaybeText& reply) { record = readEnvelope<std::optional<Cate3GameTest>>(reply).value(); });
    finishRequests();
    return record.value_or(Cate3GameTest());
  }
  void fly(const std::string& planet) {
    play.tap("English/Planets/" + planet);
    play.seconds(3);
  }
  // Presses a stone of the map, counted from 0.
  void choose(int chapter) {
    play.tapAt(middleOf(*stones()[static_cast<std::size_t>(chapter)]->child("Plate")));  // its title belongs to it
    play.seconds(2);
  }
  List<Ref<SceneObject>> stones() { return menu()->SelectedPlanet->Category2MapObject->get<StartMenuPlanetMap>()->ButtonsParent->children(); }
  Ref<Button> item(const std::string& key) { return menu()->Category3GridParent->child(key)->get<Button>(); }
  std::string marker(const std::string& key) {
    for (const Ref<SceneObject>& m : item(key)->child("Top/Status")->children())
      if (m->shownItself()) return m->name;
    return "";
  }
  int chaptersOfGrade1() const {
    return static_cast<int>(std::ranges::count_if(catalogue.Category2Data, [](const auto& chapter) { return chapter.Grade == "1"; }));
  }
  Ref<StartMenuController> menu() { return findFirst<StartMenuController>(); }
  Ref<GameManager> app() { return GameManager::Instance(); }

  Play play;
  CategoryData catalogue = readyCatalogue();
  std::unique_ptr<Service> service;
};

TEST_F(StartMenuTest, AGuestFliesToAPlanetAndPlays) {
  openMenu();
  fly("Grade1");
  EXPECT_EQ(stones().count(), chaptersOfGrade1());
  choose(2);
  EXPECT_TRUE(item("game4")) << "this chapter has a second lesson";
  EXPECT_FALSE(menu()->Category3GridParent->child("v.manipulation_teacher"));
  for (const Ref<SceneObject>& each : menu()->Category3GridParent->children()) EXPECT_TRUE(each->get<Button>()->interactable && marker(each->name).empty());
  play.tap("Items/game2");
  EXPECT_EQ(sceneName(), "Demo");
  EXPECT_EQ(app()->CurrentDifficulty, GameManager::Normal);
  EXPECT_EQ(app()->CurrentCategory2->Chapter, "3");

  openMenu();
  EXPECT_TRUE(item("game2")) << "it opens where the child left it";
  play.tap("Back");
  play.seconds(2);
  choose(11);
  play.tap("Items/game1");
  EXPECT_EQ(find("Message")->get<Worded>()->text, "This isn't ready yet.");
  play.tap("Ok");
  EXPECT_TRUE(menu()->ViewCategory1->isShown());
}

TEST_F(StartMenuTest, AStudentSeesWhatIsOpenAndOpensMore) {
  openMenu();
  signIn("mina@school.test", 2);
  openMenu();
  fly("Grade1");
  int chapterId = stones()[0]->get<CategoryModelContainer>()->Category2->Id;
  EXPECT_EQ(stones()[0]->get<Image>()->picture, "stone");
  EXPECT_EQ(stored(chapterId).Cate3TestResults->count(), 5) << "made at the first visit";
  choose(0);
  EXPECT_EQ(marker("test1"), "Attempts");
  EXPECT_EQ(item("test1")->child("Top/Status/Attempts/Count")->get<Label>()->text, "0 / 3");
  EXPECT_TRUE(item("game1")->interactable);
  EXPECT_FALSE(item("test2")->interactable);
  EXPECT_EQ(marker("test2"), "Lock");

  // The easy lesson went well, and the first test is marked.
  app()->clickGameScoreData.GamePoint1 = 90;
  ScoreRecord::AddAttempt(app()->clickGameScoreData, 0, List<int>(10, 10));
  NetworkData::UpdateCate3GameTest(app()->clickGameScoreData, [](auto&) {});
  StudyDataModel study{.UserId = app()->CurrentUser->Uid, .Category1 = "1", .Category2 = "1", .Category3 = "test1", .QuestionNumber = 1, .Score = 10};
  NetworkData::UpdateStudyResultData({study}, [](auto&) {});
  openMenu();
  EXPECT_TRUE(item("test2")->interactable);
  EXPECT_EQ(item("test1")->child("Top/Status/Attempts/Count")->get<Label>()->text, "1 / 3");
  play.tap("Back");
  play.seconds(2);
  EXPECT_EQ(stones()[0]->get<Image>()->picture, "stone:3");
  EXPECT_EQ(stones()[1]->get<Image>()->picture, "stone");
  EXPECT_EQ(stored(chapterId).GamePoint1, 90);
}

// Who signs in at a lesson's end comes back to a chapter whose record was nobody's.
TEST_F(StartMenuTest, WhoSignsInDuringALessonFindsTheirOwnLocks) {
  openMenu();
  fly("Grade2");
  choose(1);
  play.tap("Items/game1");
  signIn("lee@school.test");
  openMenu();
  EXPECT_EQ(marker("test2"), "Lock");
  EXPECT_EQ(app()->clickGameScoreData.UserModelUid, app()->CurrentUser->Uid);
  EXPECT_GT(stored(app()->CurrentCategory2->Id).ID, 0);
}

TEST_F(StartMenuTest, TheViewCanAlwaysBeMovedAndNothingIsLeftOver) {
  openMenu();
  signIn("kim@school.test");
  openMenu();
  auto moves = [&] {
    float before = menu()->cameraMove->position().x;
    play.dragFrom(menu()->cameraMove->position() + Vec2(3, -4.6), menu()->cameraMove->position() + Vec2(-3, -4.6), 0.2);
    float after = menu()->cameraMove->position().x;
    play.dragFrom(menu()->cameraMove->position() + Vec2(-3, -4.6), menu()->cameraMove->position() + Vec2(3, -4.6), 0.2);
    play.seconds(1);
    return after > before + 0.5;
  };
  auto count = [] { return world().scene().all<Component>().count(); };
  int atFirst = 0;
  for (int round = 0; round < 20; ++round) {
    ASSERT_TRUE(menu()->ViewCategory1->isShown());
    EXPECT_TRUE(moves()) << "grades, round " << round;
    play.tap("Rank");
    play.seconds(1);
    EXPECT_FALSE(moves());
    play.tap(round % 2 ? "Rank" : "Back");
    EXPECT_TRUE(moves()) << "after the ranking, round " << round;
    fly("Grade3");
    EXPECT_TRUE(moves()) << "map, round " << round;
    auto tapTwice = [&] {
      for (int i = 0; i < 2; ++i) play.tapAt({-5.5, 1.1});  // between the stones
      play.seconds(0.6);
    };
    tapTwice();
    EXPECT_FLOAT_EQ(Camera::main()->halfHeight, 7.3f);
    EXPECT_FALSE(moves());
    if (round % 3 == 0) tapTwice();
    if (round % 3 == 1) {
      choose(0);
      play.tap("Back");
      play.seconds(1);
      EXPECT_TRUE(moves()) << "map after its items, round " << round;
    }
    play.tap("Back");
    play.seconds(1);
    EXPECT_FLOAT_EQ(Camera::main()->halfHeight, 5.4f);
    if (round == 1) atFirst = count();
  }
  EXPECT_EQ(count(), atFirst);
}

TEST_F(StartMenuTest, WithoutALevelRecordTestsAreWrittenForATeacher) {
  openMenu();
  signIn("han@school.test");
  openMenu();
  fly("Grade1");
  choose(0);
  app()->levelInfoData.reset();  // as while it is still on its way
  TestEntry::UserAnswerMode = UserAnswerModeEnum::Multiple;
  play.tap("Items/test1");
  EXPECT_EQ(TestEntry::UserAnswerMode, UserAnswerModeEnum::Extended);
}

// An empty record in place of one that only could not be fetched would cover real scores.
TEST_F(StartMenuTest, ARecordThatCannotBeFetchedIsNeverMadeAnew) {
  openMenu();
  signIn("seo@school.test");
  std::atomic<int> fetched = 0, made = 0;
  TestServer broken([&](const httplib::Request& asked, httplib::Response& reply) {
    if (asked.path.ends_with("AddCate3GameTest")) ++made;
    if (asked.path.ends_with("GetCate3GameTest")) ++fetched;
    reply.set_content("fail", "text/plain");
  });
  setOption("server", broken.url());
  openMenu();
  fly("Grade1");
  EXPECT_EQ(fetched, chaptersOfGrade1());
  EXPECT_TRUE(stones().back()->isShown());
  choose(0);
  EXPECT_EQ(made, 0);
  EXPECT_EQ(menu()->Category3GridParent->childCount(), 0);
  EXPECT_NE(LumoUIPanel::Instance()->CurrentPanel(), LumoUIPanel::ePanelSort::loading);
  play.tap("Ok");
  EXPECT_TRUE(menu()->ViewCategory3->isShown()) << "with its title and the way back";
}

TEST_F(StartMenuTest, AStarWaitsUntilASlowServiceHasBroughtAChaptersItems) {
  openMenu();
  signIn("seo@school.test");
  openMenu();
  fly("Grade1");
  choose(0);
  ShakyWay slow;
  slow.delay = 30;
  SceneMgr::Instance()->GoStartMenu();  // back from a lesson
  auto frame = [] {                     // without waiting for answers, as on a device
    world().step();
    world().endFrame();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  };
  for (int i = 0; i < 2; ++i) frame();  // the scene changes and starts
  int waited = 0;
  for (; menu()->Category3GridParent->childCount() == 0; ++waited) {
    ASSERT_TRUE(find("Loading")) << "frame " << waited;
    ASSERT_LT(waited, 10'000);
    frame();
  }
  EXPECT_GT(waited, 10);
  EXPECT_FALSE(find("Loading"));
  play.seconds(1);
}

// The items come one by one: going back in the middle must not mix two chapters.
TEST_F(StartMenuTest, ItemsOfAChapterThatWasLeftDoNotFollow) {
  openMenu();
  signIn("jin@school.test");
  openMenu();
  fly("Grade1");
  play.tapAt(stones()[2]->position());
  play.frames(4);
  EXPECT_GT(menu()->Category3GridParent->childCount(), 0);
  play.tap("Back");
  play.seconds(1);
  choose(0);
  EXPECT_FALSE(menu()->Category3GridParent->child("game4"));
  EXPECT_EQ(menu()->Category3GridParent->childCount(), 9);
}

TEST_F(StartMenuTest, AStudentFindsTheTeachersQuestions) {
  openMenu();
  signIn("teacher@school.test", 5, NetworkData::RegisterTeacher);
  List<TestModel> questions(1);
  questions[0].CultureCode = "en", questions[0].Category1 = "1", questions[0].Category2 = "1";
  questions[0].Category3 = NetworkData::MENUKEY_VMANIPULATIONTEACHER, questions[0].TeacherId = app()->CurrentUser->Uid;
  questions[0].QuestionNumber = 1, questions[0].QuestionType = 1, questions[0].AnsTDraw = false;
  NetworkData::UploadTestData(questions, [](auto&) {});
  signIn("ha@school.test");
  app()->CurrentUser->InstitutionId = "teacher@school.test";
  openMenu();
  fly("Grade1");
  for (int chapter : {0, 1}) {
    choose(chapter);
    EXPECT_EQ(bool(menu()->Category3GridParent->child("v.manipulation_teacher")), chapter == 0);
    play.tap("Back");
    play.seconds(1);
  }
}

TEST_F(StartMenuTest, TheRankingShowsTheBestThreeAndOnesOwnPlace) {
  openMenu();
  for (int i = 0; i < 3; ++i) {
    signIn(joined("player", i, "@school.test"));
    NetworkData::UpdateUserGameData({.Level = 9 - i, .StarPoint = 10 * i, .UserModelUid = app()->CurrentUser->Uid});
  }
  app()->levelInfoData->Level = 7;
  openMenu();
  play.tap("Rank");
  play.seconds(1);
  auto cell = [](const char* path) { return find("Rows")->child(path)->get<Label>()->text; };
  EXPECT_EQ(cell("First/Level") + cell("Second/Level") + cell("Third/Level"), "987");
  EXPECT_EQ(cell("First/Name"), "Mina");
  EXPECT_EQ(cell("Own/Place"), "3");
  play.tap("Sheet/Stars");
  play.seconds(1);
  EXPECT_EQ(cell("First/Points"), "20");
  EXPECT_EQ(cell("Own/Place"), "1");
}

TEST_F(StartMenuTest, ATeacherChoosesWhatToMakeQuestionsFor) {
  std::erase_if(catalogue.Category2Data, [](auto& chapter) { return chapter.Grade == "11"; });
  openMenu();
  signIn("teacher@school.test", 5, NetworkData::RegisterTeacher);
  openMenu();
  EXPECT_FALSE(find("Rank") || find("Multiplayer"));
  play.tap("Tools");
  play.tap("Make");
  for (bool shown : {true, false}) {
    play.tap("Back");
    EXPECT_EQ(menu()->SelectVManipulationPanel->isShown(), shown);
  }
  play.tap("Back");
  play.tap("Cancel");  // stays
  play.tap("Tools");
  play.tap("Make");
  play.seconds(0.5);
  EXPECT_EQ(menu()->Category2Dropdown->caption(), "As many balls");
  menu()->Category1Dropdown->choose(1);
  play.seconds(0.5);
  EXPECT_FALSE(menu()->nextButton->interactable) << "a grade without chapters";
  menu()->Category1Dropdown->choose(2);
  play.seconds(0.5);
  menu()->Category2Dropdown->choose(3);
  play.tap("Next");
  EXPECT_EQ(app()->CurrentCategory2->TitleEn, "Comparing");
  EXPECT_EQ(app()->CurrentCategory3->MenuKey, NetworkData::MENUKEY_VMANIPULATIONTEACHER);
  EXPECT_EQ(ManipulationEntry::ManipulationMode, ManipulationEntry::ManipulationModeEnum::MakeQuestion);
  EXPECT_EQ(ManipulationEntry::TeacherUserModel->Uid, app()->CurrentUser->Uid);
}

// However many lessons there are so far.
TEST_F(StartMenuTest, PlanetsAndStonesAreInViewAndApart) {
  const CategoryData all = catalogue;
  auto check = [](const List<Ref<SceneObject>>& shown, Vec2 size, int count) {
    ASSERT_EQ(shown.count(), count);
    Rect view = Camera::view();
    for (int i = 0; i < count; ++i) {
      Vec2 at = shown[i]->position();
      EXPECT_TRUE(view.holds(at - size / 2) && view.holds(at + size / 2)) << i << " of " << count;
      for (int j = 0; j < i; ++j) {
        Vec2 way = at - shown[j]->position();
        EXPECT_TRUE(std::abs(way.x) >= size.x || std::abs(way.y) >= size.y) << i << " and " << j << " of " << count;
      }
    }
  };
  for (int count = 1; count <= 8; ++count) {
    catalogue = all;
    catalogue.Category1Data.resize(static_cast<std::size_t>(count));
    std::erase_if(catalogue.Category2Data, [&](auto& chapter) { return std::stoi(chapter.Chapter) > count; });
    openMenu();
    List<Ref<SceneObject>> planets;
    for (auto& planet : menu()->planet_En)
      if (planet->isShown()) planets.push_back(planet);
    check(planets, {3.4, 3.4}, count);
    fly("Kindergarten1");
    check(stones(), {3.5, 2.2}, count);
    app()->ClearChoice();
  }
}

TEST_F(StartMenuTest, EveryChaptersTitleFitsUnderItsStone) {
  openMenu();
  Vec2 plate = menu()->category2wayBtn->child("Title")->size * 100;
  for (auto& chapter : catalogue.Category2Data)
    for (const std::string& title : {chapter.TitleKo, chapter.TitleEn}) EXPECT_LE(measure(title, textStyle(Font::Note), plate.x).y, plate.y) << title;
}
