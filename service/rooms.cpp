/*
 * Keeps the players and their rooms in memory and answers each request with the state that follows
 * from it. One lock covers a whole answer: silent players are dropped, a new wish is tried, and
 * the reply shows either the player's own room or the list of rooms. A room is shared between the
 * list and its players, and goes when its last member leaves.
 */
#include "service/rooms.h"

#include <chrono>

#include "service/routes.h"

namespace {
constexpr std::size_t kLongestRequest = 4096;

// A steady clock, so that setting the system's time makes nobody seem silent.
double steadySeconds() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

bool isName(const std::string& text) { return !text.empty() && text.size() <= Rooms::kNameLength; }
bool isPlayer(const std::string& key) { return key.size() == 32 && key.find_first_not_of("0123456789abcdef") == std::string::npos; }

// The actor must be a member, as nothing checks the result; join and leave keep player.room and
// Members in step.
RoomMember& memberOf(Room& room, int actor) { return *std::ranges::find(room.Members, actor, &RoomMember::ActorNumber); }
}  // namespace

Rooms::Rooms() : Rooms(steadySeconds) {}

RoomReply Rooms::answer(const RoomRequest& request) {
  if (!isPlayer(request.Player)) throw Malformed("nobody's request");
  std::lock_guard guard(lock_);
  double now = clock_();
  // Comes before the lookup: a player who was silent too long begins anew, with number 0 and no
  // room.
  forgetSilent(now);

  Player& player = players_[request.Player];
  player.heard = now;
  // If request 5 arrives twice, it is granted once and the second answer repeats the stored
  // result. A late 4 changes nothing either. Numbers must begin at 1, as a new player stands at 0.
  if (request.Number > player.number) {
    player.number = request.Number;
    player.done = grant(player, request);
  }
  RoomReply reply{.Done = player.done};
  if (player.room) {
    reply.Own = *player.room;
    // Set in the reply's copy only, since Me differs for each member.
    reply.Own->Me = player.actor;
  } else {
    for (auto& room : rooms_) reply.All.push_back({room->Name, room->Members.count(), kPlayers});
  }
  return reply;
}

bool Rooms::grant(Player& player, const RoomRequest& request) {
  switch (request.Wanted) {
    case RoomRequest::Look:
      return true;
    case RoomRequest::Create:
      return create(player, request);
    case RoomRequest::Join:
      return join(player, request);
    case RoomRequest::Leave:
    case RoomRequest::Disconnect:
      leave(player);
      return true;
    case RoomRequest::Tell:
      if (player.room) memberOf(*player.room, player.actor).Properties = request.Mine;
      return player.room != nullptr;
    case RoomRequest::GoToLesson:
    case RoomRequest::GoToLobby:
      return move(player, request.Wanted == RoomRequest::GoToLesson);
  }
  return false;  // no such wish
}

bool Rooms::create(Player& player, const RoomRequest& request) {
  if (player.room || !isName(request.Name) || !isName(request.Properties.Difficulty) || named(request.Name)) return false;
  rooms_.push_back(std::make_shared<Hall>(Hall{{.Name = request.Name, .Properties = request.Properties}}));
  // join can still refuse the nickname; the room just added is then taken back, so none stays
  // empty.
  if (join(player, request)) return true;
  rooms_.pop_back();
  return false;
}

bool Rooms::join(Player& player, const RoomRequest& request) {
  std::shared_ptr<Hall> room = named(request.Name);
  if (player.room || !room || room->Members.count() >= kPlayers || !isName(request.NickName)) return false;
  player.room = room;
  // Numbers are not used again: when 2 of 1, 2, 3 has left, the next to come is 4.
  player.actor = ++room->came;
  room->Members.push_back({player.actor, request.NickName, {}});
  return true;
}

void Rooms::leave(Player& player) {
  if (!player.room) return;
  std::erase_if(player.room->Members, [&](const RoomMember& member) { return member.ActorNumber == player.actor; });
  if (player.room->Members.empty()) std::erase(rooms_, player.room);
  player.room.reset();
}

// Only the master leads, and each way once: pressed twice, the second press asks for where everybody is already.
bool Rooms::move(Player& player, bool toLesson) {
  // New members go to the back, so the front is whoever has been in longest; when the master
  // leaves, the next one leads.
  if (!player.room || player.room->Members.front().ActorNumber != player.actor || player.room->InLesson == toLesson) return false;
  player.room->InLesson = toLesson;
  ++player.room->Moves;
  if (toLesson)
    for (RoomMember& member : player.room->Members) member.Properties = {};
  return true;
}

void Rooms::forgetSilent(double now) {
  for (auto each = players_.begin(); each != players_.end();) {
    // Steps on before the erase, which makes the erased iterator invalid.
    auto player = each++;
    if (now - player->second.heard <= kSilence) continue;
    // Must come before the erase, or the room would keep a member whom no player stands for.
    leave(player->second);
    players_.erase(player);
  }
}

auto Rooms::named(const std::string& name) const -> std::shared_ptr<Hall> {
  auto found = std::ranges::find(rooms_, name, [](auto& room) -> const std::string& { return room->Name; });
  return found == rooms_.end() ? nullptr : *found;
}

std::string matchRooms(Records& records, const Request& in) {
  // Checked before the text is parsed.
  if (in.body.size() > kLongestRequest) throw Malformed("a request too long");
  return toJson(records.rooms.answer(in.json<RoomRequest>()));
}
