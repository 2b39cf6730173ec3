// Rooms in which children wait for a match and play it. All in memory: a match is over when the service ends.
#pragma once
#include <functional>
#include <map>
#include <mutex>

#include "app/model/rooms.h"

class Rooms {
 public:
  static constexpr int kPlayers = 8;               // in one room
  static constexpr double kSilence = 12;           // seconds; who says nothing for longer has left
  static constexpr std::size_t kNameLength = 120;  // bytes of any name

  using Clock = std::function<double()>;  // in seconds
  Rooms();
  explicit Rooms(Clock clock) : clock_(std::move(clock)) {}

  // From any thread. Whoever is not in a room changes nothing in it.
  RoomReply answer(const RoomRequest& request);

 private:
  struct Hall : Room {
    int came = 0;  // how many have ever entered; the newest has this number
  };
  struct Player {
    int number = 0;  // of the newest request
    bool done = false;
    double heard = 0;
    std::shared_ptr<Hall> room;
    int actor = 0;  // within the room
  };

  bool grant(Player& player, const RoomRequest& request);
  bool create(Player& player, const RoomRequest& request);
  bool join(Player& player, const RoomRequest& request);
  void leave(Player& player);
  static bool move(Player& player, bool toLesson);
  void forgetSilent(double now);
  std::shared_ptr<Hall> named(const std::string& name) const;

  Clock clock_;
  std::mutex lock_;
  std::map<std::string, Player> players_;
  List<std::shared_ptr<Hall>> rooms_;  // the oldest first
};
