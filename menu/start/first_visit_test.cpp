// A child's way through the whole app: from a cold start to a finished lesson and what it opens.
#include <gtest/gtest.h>

#include <filesystem>

#include "app/game_manager.h"
#include "app/model/score_record.h"
#include "engine/base/options.h"
#include "engine/data/credentials.h"
#include "engine/data/files.h"
#include "engine/play/play.h"
#include "engine/web/http.h"
#include "lesson/game_controller.h"
#include "lesson/test_balls.h"
#include "lesson/verdict/game_result.h"
#include "menu/start/start_menu_controller.h"
#include "net/network_data.h"
#include "service/service.h"

namespace {
// The app under play and a service of its own for one test. The destructor's body runs while both
// still live; then the service goes before the play, as members are destroyed in reverse order.
struct Visit {
  Play play{{.language = "en", .seed = 3, .fromStart = true}};
  std::unique_ptr<Service> service;

  Visit() {
    std::filesystem::create_directories(dataFolder());
    service = std::make_unique<Service>(Service::Files{.database = dataFolder() / "service.db", .catalogue = resourcePath("resources/catalogue.json")});
    // The port is what start() returns, so the service must run before the app can be told its
    // address.
    setOption("server", joined("http://127.0.0.1:", service->start()));
    setCredentials(credentialsInMemory(true));
  }
  ~Visit() {
    // An EXPECT only notes a failure, so the resetting below still happens.
    EXPECT_EQ(play.errors(), std::vector<std::string>());
    setOption("server", "");
    setCredentials(nullptr);
  }

  // Her account, with the easy lesson played and the second check passed once: game2 is open.
  void register_(const std::string& email) {
    UserModel mina;
    mina.Email = email;
    mina.UserName = "Mina";
    mina.Password = mina.ConfirmPassword = "sesame";
    NetworkData::RegisterStudent(mina, [](const MaybeText& reply) {
      // The uid is known only from this reply, which is why the record and the study result are
      // sent from inside the callback.
      int uid = readEnvelope<UserModel>(reply)->Uid;
      // The second argument is a chapter's id and must fit the stone that goToTheFirstChapter
      // taps. The menu looks records up by user and chapter, so with another id these scores would
      // open nothing there.
      Cate3GameTest record = ScoreRecord::Make(uid, 25);
      record.GamePoint1 = 100;
      ScoreRecord::AddAttempt(record, 1, List<int>(10, 10));
      NetworkData::AddCate3GameTest(record, [](auto&) {});
      NetworkData::UpdateStudyResultData({{.UserId = uid, .Category1 = "1", .Category2 = "1", .Category3 = "test2", .QuestionNumber = 1, .Score = 10}},
                                         [](auto&) {});
    });
    finishRequests();
  }
  void logIn(const std::string& email) {
    for (auto& [field, text] : {std::pair("Login/Email", email), std::pair("Login/Password", std::string("sesame"))}) {
      play.tap(field);
      play.type(text);
    }
    play.tap("Login/Ok");
    play.seconds(2);
  }
  void goToTheFirstChapter() {
    play.tap("English/Planets/Grade1");
    // The flight to the planet takes 1.5 seconds, and the stones stay hidden until the records
    // have been asked for.
    play.seconds(3);
    play.tap("Buttons/Chapter(Clone)");
    play.seconds(2);
  }
  // Watches the balls fly and tells how many were caught, ten times.
  void countBalls() {
    play.tap("No");  // no tutorial
    for (int stage = 1; stage <= 10; ++stage) {
      play.tap(joined("NumberPad/Keys/", countCatches(play)));
      // Waits until the answer has counted before watching the next balls: after stage 1 until
      // stageCount is 2 or more, after stage 10 until it is past 10.
      play.until([stage] { return findFirst<GameController>()->stageCount > stage; });
    }
    play.seconds(2);
  }
  // Items are found by their menu key, which AddItem gives them as a name.
  bool isOpen(const char* item) { return find("Items")->child(item)->get<Button>()->interactable; }
  std::string badge(const char* item) { return find("Items")->child(item)->child("Top/Status/Attempts/Count")->get<Label>()->text; }
};
}  // namespace

// One story in three parts that build on each other: a lesson passed opens test3, a new start
// still finds it open, and without the service she becomes a guest.
TEST(FirstVisit, LeadsFromTheStartToALessonThatOpensTheNextCheck) {
  Visit visit;
  Play& play = visit.play;
  play.open("Splash");
  visit.register_("mina@home.test");
  play.tap("Start");
  play.tap("MyPage");
  visit.logIn("mina@home.test");
  visit.goToTheFirstChapter();
  // One attempt was stored by register_. The badge is filled in after the tiles stand, once the
  // study results have come.
  EXPECT_EQ(visit.badge("test2"), "1 / 3");
  EXPECT_FALSE(visit.isOpen("test3"));
  play.tap("Items/game2");
  play.seconds(1);
  EXPECT_EQ(sceneName(), "Numbers-1~10-11");
  EXPECT_EQ(findFirst<GameController>()->difficulty, GameManager::Normal);
  visit.countBalls();
  while (find("alertObject")) play.tap("alertObject/Ok");
  play.seconds(1);
  play.tap("Panel/OK");
  play.seconds(2);
  EXPECT_EQ(sceneName(), "StartMenu");
  EXPECT_TRUE(visit.isOpen("test3"));

  // The next start knows her.
  GameManager::Instance()->CurrentUser.reset();
  // Only the user and the choice are forgotten. The credentials and the service's data stay, and
  // from them the menu must find her again.
  GameManager::Instance()->ClearChoice();
  play.open("StartMenu");
  play.seconds(2);
  EXPECT_EQ(GameManager::Instance()->CurrentUser->UserName, "Mina");
  EXPECT_TRUE(find("Level") && find("Grade1"));
  visit.goToTheFirstChapter();
  EXPECT_TRUE(visit.isOpen("test3"));

  // Without internet the login can be given up, and she plays as a guest.
  GameManager::Instance()->CurrentUser.reset();
  GameManager::Instance()->ClearChoice();
  // The service keeps running; only the address changes, so the requests no longer reach it.
  setOption("server", "http://127.0.0.1:9");
  play.open("StartMenu");
  play.seconds(2);
  play.tap("alertObject/Ok");
  play.tap("UserAuthController/Back");
  play.seconds(1);
  EXPECT_TRUE(find("Grade1") && !find("Level"));
}

// Begins without a login, so that the locks must change when the user does, in the middle of a
// lesson.
TEST(FirstVisit, AGuestWhoLogsInAfterALessonSeesTheirOwnLocks) {
  Visit visit;
  Play& play = visit.play;
  play.open("Splash");
  visit.register_("mina@home.test");
  play.tap("Start");
  visit.goToTheFirstChapter();
  // For a guest AddItem returns before it asks for locks, so even a late test is open.
  EXPECT_TRUE(visit.isOpen("test4"));
  play.tap("Items/game1");
  play.seconds(1);
  visit.countBalls();
  play.tap("Answers/Ok");  // wants to keep the results
  play.seconds(1);
  visit.logIn("mina@home.test");
  while (find("alertObject")) play.tap("alertObject/Ok");
  play.seconds(1);
  play.tap("Panel/OK");
  play.seconds(2);
  // Now her stored record decides: it opens game2 but doesn't reach as far as test4.
  EXPECT_FALSE(visit.isOpen("test4"));
  EXPECT_TRUE(visit.isOpen("game2"));
}
