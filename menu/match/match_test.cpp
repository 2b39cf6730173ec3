// The lobby and the lesson of one player on the screen; the others are lines to the same service.
#include <gtest/gtest.h>
#include <httplib.h>

#include <deque>

#include "app/dialogs/lumo_ui_panel.h"
#include "app/game_manager.h"
#include "app/localisation/lean_localization.h"
#include "lesson/match.h"
#include "lesson/test_lesson.h"
#include "menu/match/lobby_manager.h"
#include "menu/match/multiplayer_in_game.h"
#include "service/behind_test.h"
#include "service/shaky_way.h"

namespace {
struct MatchTest : testing::Test {
  static constexpr const char* kLesson = "Numbers-1~10-11";
  static inline const RoomProperties kEasyLesson{2, 25, 3, "Easy"};

  ServiceBehindTest service;
  const std::string address = option("server");
  Play play{{.language = "en"}};
  std::deque<RoomService> friends;

  void SetUp() override {
    play.open("Demo");
    GameManager::Instance()->CurrentUser = UserModel{.Uid = 1, .UserName = "Mina"};
    play.open("Multiplayer");
    until([] { return RoomService::own().isConnected(); });
  }
  void TearDown() override { EXPECT_TRUE(play.errors().empty()) << play.errors().front(); }

  RoomService& befriend(const std::string& name) {
    RoomService& line = friends.emplace_back([this](const RoomRequest& request, const RoomService::Answered& answered) {
      answered(fromJson<RoomReply>(httplib::Client(address).Post("/Match/Rooms", toJson(request), "application/json")->body));
    });
    line.connect(name);
    until([&] { return line.isConnected(); });
    return line;
  }
  void until(const std::function<bool()>& holds, double atMost = 30) {
    play.until(
        [&] {
          for (RoomService& line : friends) line.update(Time::realNow);
          return holds();
        },
        atMost);
  }
  void pass(double seconds) {
    until([end = Time::realNow + seconds] { return Time::realNow >= end; });
  }

  void joinFirstRoom() {
    until([&] { return play.shows("Row(Clone)"); });
    play.tap("Row(Clone)");
  }
  // The one message that is open; and closes it.
  std::string message() {
    until([&] { return play.shows("alertObject"); });
    std::string text = find("alertObject")->child("Message")->get<Label>()->text;
    play.tap("alertObject/Ok");
    return text;
  }
  // A friend is the master of a match in which this player is, too.
  RoomService& beginMatch() {
    RoomService& master = befriend("Ben");
    master.create("Den", kEasyLesson);
    joinFirstRoom();
    until([&] { return play.shows("Room"); });
    EXPECT_FALSE(play.shows("Room/Start"));
    master.leadToLesson();
    until([] { return sceneName() == kLesson && MultiplayerInGame::Instance; });
    return master;
  }
  void endClock() {
    MultiplayerInGame::Instance->RemainingTime = 0.1f;
    until([&] { return play.shows("Result"); });
  }
};
std::string text(std::string_view object, std::string_view path) { return find(object)->child(path)->get<Worded>()->text; }
}  // namespace

TEST_F(MatchTest, ARoomPlaysWhatItsMakerSees) {
  Ref<GameManager> app = GameManager::Instance();
  // A chapter of the second grade that has the same title as one of the first.
  auto chapter = [&](int id) { return std::ranges::find(app->AllCategory2List, id, &Category2MenuModel::Id); };
  chapter(37)->TitleEn = chapter(25)->TitleEn;

  play.tap("Make");
  play.tap("NewRoom/Sheet/Ok");
  EXPECT_EQ(message(), GetTranslation("Multi_EnterRoomName"));
  play.tap("NewRoom/Sheet/Name");
  play.type("Den");
  play.tap("NewRoom/Sheet/Ok");
  EXPECT_EQ(message(), GetTranslation("Multi_ChooseDifficulty"));
  play.tap("NewRoom/Sheet/Normal");
  play.tap("NewRoom/Sheet/Close");

  // Another room brings a difficulty of its own; the key that is down still counts for one's own.
  RoomService& ben = befriend("Ben");
  ben.create("Ben's", {2, 25, 7, "Hard"});
  joinFirstRoom();
  until([&] { return play.shows("Room"); });
  EXPECT_EQ(app->CurrentDifficulty, GameManager::Hard);
  play.tap("Room/Leave");

  play.tap("Make");
  play.frames(5);
  find("NewRoom")->child("Sheet/Grade")->get<Dropdown>()->choose(1);
  play.frames(5);
  play.tap("NewRoom/Sheet/Name");
  play.type("Den");
  play.tap("NewRoom/Sheet/Ok");
  until([&] { return play.shows("Room/Start"); });
  const RoomProperties& made = RoomService::own().room()->Properties;
  EXPECT_EQ(made.Cate2Id, 37);
  EXPECT_EQ(made.Cate3Id, 5);
  EXPECT_EQ(made.Difficulty, "Normal");
}

TEST_F(MatchTest, AFriendWhoComesInTakesNoRoomFromUnderAFinger) {
  befriend("Ben").create("Den", kEasyLesson);
  until([&] { return play.shows("Row(Clone)"); });
  pass(1);
  play.hold(middleOf(*find("Row(Clone)")));
  befriend("Ada").join("Den");
  until([] { return find("Row(Clone)")->get<LobbyServerEntry>()->roomInfo.PlayerCount == 2; });
  play.lift();
  until([&] { return play.shows("Room"); });
}

TEST_F(MatchTest, ARoomThatNamesNoMatchIsLeft) {
  RoomService& ben = befriend("Ben");
  for (const RoomProperties& odd : {RoomProperties{2, 999, 3, "Easy"}, {2, 25, 2, "Easy"}, {2, 25, 3, "Hard"}, {2, 25, 3, "../x"}, {2, 1, 3, "Easy"}}) {
    ben.create("Den", odd);
    joinFirstRoom();
    EXPECT_EQ(message(), GetTranslation("Multi_FailedJoin"));
    EXPECT_FALSE(play.shows("Room"));
    ben.leave();
    until([&] { return play.shows("Nothing"); });
  }
}

TEST_F(MatchTest, TheRankingKeepsTheRoomsOrderAmongEquals) {
  RoomService& a = beginMatch();
  // This player is the second of five.
  const int scores[] = {7, 9, 9, 3, 10};
  for (const char* name : {"C", "D", "E"}) befriend(name).join("Den");
  until([&] { return a.room()->Members.count() == 5; });
  a.leadToLobby();
  until([] { return sceneName() == "Multiplayer"; });
  a.leadToLesson();
  until([] { return sceneName() == kLesson && MultiplayerInGame::Instance; });
  play.frames(1);
  EXPECT_EQ(text("Clock", "Text"), "2:59");

  Match::tellScore(scores[1]);
  for (std::size_t i = 0; i < friends.size(); ++i) friends[i].tell({.Score = scores[i ? i + 1 : 0]});
  pass(1);
  play.tap("ShowPlayers");
  std::string live, best;
  for (const Ref<SceneObject>& row : find("Players")->children()) live += row->child("Score")->get<Label>()->text + " ";
  EXPECT_EQ(live, "7 9 9 3 10 ");

  friends[3].leave();  // E is still ranked
  MultiplayerInGame::Instance->RemainingTime = 65.5f;
  play.frames(1);
  EXPECT_EQ(text("Clock", "Text"), "1:05");
  endClock();
  Match::tellScore(20);  // too late
  pass(1);
  for (const Ref<SceneObject>& row : find("Best")->children()) best += row->child("Name")->get<Label>()->text + " ";
  EXPECT_EQ(best, "E Mina C ");
  EXPECT_EQ(text("Mine", "Rank") + text("Mine", "Score"), "29");
}

TEST_F(MatchTest, WhoeverIsMasterThenLeadsBack) {
  RoomService& ben = beginMatch();
  RoomService& cleo = befriend("Cleo");  // comes too late and waits: she confirms nothing
  cleo.join("Den");
  endClock();
  play.tap("Result/Sheet/Exit");
  EXPECT_EQ(text("Result", "Sheet/Exit"), "Waiting");
  ben.leave();
  pass(5);
  EXPECT_EQ(sceneName(), kLesson);
  until([] { return sceneName() == "Multiplayer"; }, 6);
  until([&] { return play.shows("Room/Start"); });
  EXPECT_EQ(text("Room", "Owner/Text"), "Mina");
}

TEST_F(MatchTest, ALostLineLeadsToTheLobby) {
  {
    ShakyWay way;
    beginMatch();
    way.cut = true;
    EXPECT_EQ(message(), GetTranslation("NetworkError"));
  }
  until([&] { return sceneName() == "Multiplayer" && play.shows("Row(Clone)"); });
  EXPECT_FALSE(play.shows("Room"));
  play.open(kLesson);  // as if the room had gone while the scene changed
  EXPECT_EQ(message(), GetTranslation("NetworkError"));
  until([&] { return sceneName() == "Multiplayer"; });
}
