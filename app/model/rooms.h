// What players and the room service tell each other. Every answer is the whole state, so late and lost messages need no care.
#pragma once
#include "engine/data/json.h"

// What a room plays, as ids of the catalogue. Set when the room is made.
struct RoomProperties {
  int Cate1Id = 0;         // the grade
  int Cate2Id = 0;         // the chapter
  int Cate3Id = 0;         // the lesson item: "game1", "game2" or "game3"
  std::string Difficulty;  // by its name: Easy, Normal or Hard
  MODEL(RoomProperties, Cate1Id, Cate2Id, Cate3Id, Difficulty)
};

// What each player tells the others; the service sets both to 0 when a match begins.
struct PlayerProperties {
  int Score = 0;        // right answers
  int ExitConfirm = 0;  // 1 once the player has seen the result and wants to go on
  MODEL(PlayerProperties, Score, ExitConfirm)
  bool operator==(const PlayerProperties&) const = default;
};

struct RoomMember {
  int ActorNumber = 0;
  std::string NickName;
  PlayerProperties Properties;
  MODEL(RoomMember, ActorNumber, NickName, Properties)
};

struct Room {
  std::string Name;
  RoomProperties Properties;
  List<RoomMember> Members;  // in the order of coming; the first is the master
  int Me = 0;                // the asking player's ActorNumber
  bool InLesson = false;     // where the master has led everybody
  int Moves = 0;             // how often
  MODEL(Room, Name, Properties, Members, Me, InLesson, Moves)
};

// A room in the list of all.
struct RoomEntry {
  std::string Name;
  int PlayerCount = 0;
  int MaxPlayers = 0;
  MODEL(RoomEntry, Name, PlayerCount, MaxPlayers)
  bool operator==(const RoomEntry&) const = default;
};

struct RoomRequest {
  enum Wish : int { Look, Create, Join, Leave, Tell, GoToLesson, GoToLobby, Disconnect };
  std::string Player;  // 32 random hex digits, made by the device and told to nobody else: who knows them is this player
  int Number = 0;      // counts up; one heard before changes nothing and gets the same answer
  Wish Wanted = Look;
  std::string NickName;
  std::string Name;           // of the room to create or to join
  RoomProperties Properties;  // of the room to create
  PlayerProperties Mine;      // to tell
  MODEL(RoomRequest, Player, Number, Wanted, NickName, Name, Properties, Mine)
};

struct RoomReply {
  bool Done = false;        // whether the wish was granted
  std::optional<Room> Own;  // the room that the player is in
  List<RoomEntry> All;      // only for those in no room
  MODEL(RoomReply, Done, Own, All)
};
