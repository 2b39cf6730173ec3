// A player's line to the rooms in which matches are played. It asks four times a second how things stand; a wish goes out at once.
//
//   RoomService& line = RoomService::own();
//   line.told = [self = Ref<Lobby>(this)](RoomService::News news) { if (self) self->hear(news); };
//   line.connect(name);
//
// News that comes while a scene changes finds no listener: each scene looks at room() when it starts.
#pragma once
#include <deque>
#include <functional>
#include <memory>

#include "app/model/rooms.h"

class RoomService {
 public:
  static constexpr double kTurn = 0.25;   // seconds from one question to the next
  static constexpr double kPatience = 6;  // seconds without an answer, then the line is lost

  enum News {
    Connected,
    RoomsChanged,
    Joined,  // for who has created the room, too
    JoinFailed,
    Created,
    CreateFailed,
    PlayersChanged,
    MasterChanged,
    ScoresChanged,
    ExitsChanged,
    Moved,  // the master has led everybody to the lesson or back: see room()->InLesson
    Lost    // no answer, or out of the room; nothing is asked any more until connect()
  };
  using Answered = std::function<void(const std::optional<RoomReply>&)>;  // none: no answer came
  using Carry = std::function<void(const RoomRequest&, Answered)>;

  // The app's own, over the web. It outlives scenes.
  static RoomService& own();
  explicit RoomService(Carry carry);

  std::function<void(News)> told;

  void connect(const std::string& nickName);
  void disconnect();
  void create(const std::string& name, const RoomProperties& properties);
  void join(const std::string& name);
  void leave();
  void tell(const PlayerProperties& mine);
  // Only the master's word counts.
  void leadToLesson();
  void leadToLobby();

  bool isConnected() const { return connected_; }
  const List<RoomEntry>& rooms() const { return all_; }  // known while in none
  const std::optional<Room>& room() const { return room_; }
  bool isMaster() const { return room_ && room_->Members.front().ActorNumber == room_->Me; }
  const RoomMember* me() const;  // none outside a room

  void update(double now);  // each frame

 private:
  void forget();
  void wish(RoomRequest request) { wishes_.push_back(std::move(request)); }
  void ask();
  void answered(const std::optional<RoomReply>& reply);
  void take(RoomRequest::Wish wish, const RoomReply& reply);
  void lose();
  void tellAll(const List<News>& news);

  Carry carry_;
  const std::string player_;
  std::string nickName_;
  bool on_ = false, connected_ = false;
  std::optional<Room> room_;
  List<RoomEntry> all_;

  std::deque<RoomRequest> wishes_;
  std::optional<RoomRequest> asked_;  // until it is answered, however often it has to be sent
  std::shared_ptr<char> underWay_;    // while somebody may still answer
  int number_ = 0;
  double now_ = 0, turn_ = 0;
  std::optional<double> heard_;  // when the last answer came
  bool failed_ = false;          // then even a wish waits for its turn
};
