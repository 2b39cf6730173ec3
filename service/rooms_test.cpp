// Players on one service, without worlds or wires: every request arrives twice, as on a bad line.
#include "service/rooms.h"

#include <gtest/gtest.h>
#include <httplib.h>

#include <deque>

#include "net/room_service.h"
#include "service/behind_test.h"

namespace {
// Ties several RoomService lines directly to one Rooms, with a clock that moves only in pass.
// Silence and patience thus run out without any real waiting.
struct Table : testing::Test {
  struct Player {
    std::unique_ptr<RoomService> line;
    List<RoomService::News> news;
    bool cut = false;  // nothing of it arrives

    const Room& room() const { return line->room().value(); }
    bool heard(RoomService::News what) const { return news.has(what); }
  };

  double now = 100;
  Rooms rooms{[this] { return now; }};
  // A deque, because the lambdas in come keep references to players, and adding at the end leaves
  // those valid.
  std::deque<Player> players;

  // Hands each request to Rooms twice and passes on only the second answer, so a wish that was
  // carried out twice, or whose result was forgotten, would show in the tests. A cut line gets an
  // empty answer and Rooms hears nothing.
  Player& come() {
    Player& player = players.emplace_back();
    player.line = std::make_unique<RoomService>([&player, this](const RoomRequest& request, const RoomService::Answered& answered) {
      if (player.cut) return answered({});
      rooms.answer(request);
      answered(rooms.answer(request));
    });
    player.line->told = [&player](RoomService::News news) { player.news.push_back(news); };
    player.line->connect(joined("Player ", players.size()));
    pass(1);
    return player;
  }
  // Moves in steps of 0.05 seconds, so one second gives each line about 20 updates.
  void pass(double seconds) {
    for (double end = now + seconds; now < end; now += 0.05)
      for (Player& player : players) player.line->update(now);
  }
  // The first has made a room, the others are in it.
  void meet(int count) {
    for (int i = 0; i < count; ++i) {
      Player& player = come();
      i ? player.line->join("Den") : player.line->create("Den", {1, 25, 3, "Easy"});
      pass(0.5);
    }
  }
  // One entry for each member in order of entry, with "!" after the score of those who confirmed
  // the exit: "0 4! 0 ".
  std::string scores(const Player& seenBy) {
    std::string all;
    for (const RoomMember& member : seenBy.room().Members) all += joined(member.Properties.Score, member.Properties.ExitConfirm ? "! " : " ");
    return all;
  }
};
}  // namespace

TEST_F(Table, HoldsEightAndEachNameOnce) {
  meet(8);
  EXPECT_EQ(players[7].room().Members.count(), 8);
  EXPECT_EQ(players[7].room().Properties.Cate2Id, 25);
  Player& ninth = come();
  // The name, the members and the limit.
  EXPECT_EQ(ninth.line->rooms(), (List<RoomEntry>{{"Den", 8, 8}}));
  ninth.line->join("Den");
  ninth.line->create("Den", {});
  // 200 bytes is more than the 120 of kNameLength; the wish before it fails because the name is
  // taken.
  ninth.line->create(std::string(200, 'x'), {});
  pass(1);
  EXPECT_FALSE(ninth.line->room());
  EXPECT_TRUE(ninth.heard(RoomService::JoinFailed) && ninth.heard(RoomService::CreateFailed));
  // Frees one place, so the ninth gets in and stands last among the members.
  players[3].line->leave();
  ninth.line->join("Den");
  pass(1);
  EXPECT_EQ(ninth.room().Members.back().NickName, "Player 9");
}

TEST_F(Table, OnlyTheMasterLeadsAndEachMatchBeginsAtNothing) {
  meet(3);
  players[1].line->leadToLesson();
  pass(1);
  EXPECT_FALSE(players[0].room().InLesson);
  for (int match = 1; match <= 2; ++match) {
    players[0].line->leadToLesson();
    pass(1);
    // In the second match this shows that the 4 of the first is gone, since going to the lesson
    // clears what members told.
    EXPECT_EQ(scores(players[2]), "0 0 0 ");
    EXPECT_TRUE(players[2].room().InLesson && players[2].heard(RoomService::Moved));
    players[1].line->tell({.Score = 3});
    players[1].line->tell({.Score = 4, .ExitConfirm = 1});
    pass(1);
    // The later tell replaced the earlier one as a whole, so 3 is not added to 4.
    EXPECT_EQ(scores(players[2]), "0 4! 0 ");
    players[0].line->leadToLobby();
    pass(1);
    // Each match moves the room twice, there and back: 2 after the first, 4 after the second.
    EXPECT_EQ(players[2].room().Moves, 2 * match);
  }
}

TEST_F(Table, GoesOnWithoutThoseWhoAreLost) {
  meet(3);
  players[0].line->leadToLesson();
  pass(1);
  players[0].cut = true;
  // The line gives up before the service does: the player has no room any more, but Rooms still
  // counts it as the master until kSilence has passed.
  pass(RoomService::kPatience + 1);
  EXPECT_TRUE(players[0].heard(RoomService::Lost));
  EXPECT_FALSE(players[0].line->room());
  EXPECT_FALSE(players[1].line->isMaster());  // the line may be back in a moment
  pass(Rooms::kSilence);
  EXPECT_TRUE(players[1].line->isMaster() && players[1].heard(RoomService::MasterChanged));

  players[0].cut = false;
  players[0].line->connect("Player 1");
  players[0].line->join("Den");
  pass(1);
  for (int i : {1, 2}) players[static_cast<std::size_t>(i)].line->leave();
  pass(1);
  players[0].line->leadToLesson();  // whose match the others have left
  pass(1);
  // The room was still in the lesson of move 1, and Rooms refuses the same way twice. So 3 means
  // that it went to the lobby (2) and to a lesson again (3).
  EXPECT_EQ(players[0].room().Moves, 3);
  players[0].line->disconnect();
  pass(1);
  // The last member has gone, and the room with it.
  EXPECT_TRUE(players[1].line->rooms().empty());
}

TEST_F(Table, ALostLineLeavesItsRoomWhenItComesBack) {
  meet(2);
  players[0].cut = true;
  pass(RoomService::kPatience + 1);
  players[0].cut = false;
  players[0].line->connect("Player 1");
  pass(1);
  EXPECT_TRUE(players[0].line->isConnected() && !players[0].line->room());
  // The place from before the cut is given up as well, or the count would still be 2.
  EXPECT_EQ(players[1].room().Members.count(), 1);
}

TEST(RoomsRoute, RefusesWhatIsNoRequest) {
  ServiceBehindTest service;
  httplib::Client client(option("server"));
  auto ask = [&](const std::string& body) { return client.Post("/Match/Rooms", body, "application/json")->status; };
  // A request that passes; each case below spoils one thing in a copy of it.
  RoomRequest request{.Player = std::string(32, 'a'), .Number = 1, .NickName = "Mina", .Name = "Den"};
  auto with = [&](auto change) {
    RoomRequest changed = request;
    change(changed);
    return toJson(changed);
  };
  EXPECT_EQ(ask(toJson(request)), 200);
  EXPECT_EQ(ask(""), 400);
  EXPECT_EQ(ask("[1, 2"), 400);
  EXPECT_EQ(ask(with([](auto& r) { r.Player = "me"; })), 400);
  // The body exceeds the 4096 bytes that matchRooms takes.
  EXPECT_EQ(ask(with([](auto& r) { r.Name = std::string(5000, 'x'); })), 400);
  // Needs a new number: under 1 the service would repeat the stored result and never look at the
  // wish. 77 is no known wish, so grant falls through to false.
  auto unknown = client.Post("/Match/Rooms", with([](auto& r) { r.Number = 2, r.Wanted = static_cast<RoomRequest::Wish>(77); }), "application/json");
  EXPECT_FALSE(fromJson<RoomReply>(unknown->body)->Done);
}
