// Whole matches, each player with a world of its own.
#include "app/game_manager.h"
#include "engine/play/together.h"
#include "lesson/game_controller.h"
#include "lesson/test_balls.h"
#include "menu/match/multiplayer_in_game.h"
#include "service/behind_test.h"
#include "service/shaky_way.h"

namespace {
constexpr const char* kLesson = "Numbers-1~10-11";

// Comes in through the lobby; the first player makes the room, and all are in it then.
struct Comer {
  Play play;
  Comer(int player, int players) : play({.seed = player + 1u}) {
    play.open("Demo");
    GameManager::Instance()->CurrentUser = UserModel{.Uid = player + 1, .UserName = joined("Player ", player)};
    play.open("Multiplayer");
    if (player == 0) {
      play.tap("Make");
      play.frames(5);
      play.tap("NewRoom/Sheet/Name");
      play.type("Den");
      play.tap("NewRoom/Sheet/Easy");
      play.tap("NewRoom/Sheet/Ok");
    } else {
      play.until([&] { return play.shows("Row(Clone)"); });
      play.seconds(0.3 * player);  // so that they come in this order
      play.tap("Row(Clone)");
    }
    play.until([&] { return play.shows("Room") && RoomService::own().room()->Members.count() == players; });
  }
  ~Comer() { EXPECT_TRUE(play.errors().empty()) << play.errors().front(); }

  // Until the first question.
  void start() {
    if (RoomService::own().isMaster()) play.tap("Room/Start");
    play.until([] { return sceneName() == kLesson && findFirst<GameController>()->stageCount == 1; });
  }
  std::string ranking() {
    MultiplayerInGame::Instance->RemainingTime = 0.1f;
    play.until([&] { return play.shows("Result"); });
    play.seconds(1);
    std::string all;
    for (const Ref<SceneObject>& row : find("Best")->children())
      if (row->isShown()) all += row->child("Name")->get<Label>()->text + ": " + row->child("Score")->get<Label>()->text + " ";
    play.tap("Result/Sheet/Exit");
    play.until([&] { return sceneName() == "Multiplayer"; }, 5);  // all have confirmed
    return all;
  }
};
}  // namespace

TEST(WholeMatch, TwoInARowAndTheMasterLeavesBetweenThem) {
  ServiceBehindTest service;
  playTogether(3, [](int player) {
    Comer comer(player, 3);
    Play& play = comer.play;
    auto answer = [&](int questions) {
      double end = Time::realNow + 60;
      for (int i = 0; i < questions; ++i) {
        play.tap(joined("NumberPad/Keys/", countCatches(play)));
        play.until([stage = findFirst<GameController>()->stageCount] { return findFirst<GameController>()->stageCount > stage; });
      }
      play.until([=] { return Time::realNow >= end; });
    };
    comer.start();
    answer(player);
    EXPECT_EQ(comer.ranking(), "Player 2: 2 Player 1: 1 Player 0: 0 ");
    play.until([&] { return play.shows("Room"); });
    if (player == 0) return play.tap("Room/Leave"), play.seconds(1);
    play.until([] { return RoomService::own().room()->Members.count() == 2; });
    comer.start();
    answer(2 - player);
    EXPECT_EQ(comer.ranking(), "Player 1: 1 Player 2: 0 ");
  });
}

TEST(WholeMatch, EightTapAnywhereAndOneIsLost) {
  ServiceBehindTest service;
  playTogether(8, [](int player) {
    ShakyWay way;
    Comer comer(player, 8);
    comer.start();
    comer.play.random(30);
    if (player == 3) {
      way.cut = true;
      comer.play.until([&] { return comer.play.shows("alertObject"); });
      way.cut = false;
      comer.play.tap("alertObject/Ok");
      comer.play.until([] { return sceneName() == "Multiplayer" && RoomService::own().isConnected(); });
      return;
    }
    comer.play.random(30);
    MultiplayerInGame::Instance->RemainingTime = 1;
    comer.play.until([] { return sceneName() == "Multiplayer"; }, 15);
    EXPECT_EQ(RoomService::own().room()->Members.count(), 7);
  });
}
