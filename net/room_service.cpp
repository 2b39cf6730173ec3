/*
 * Keeps a player in touch with the match rooms by asking over the web again and again. Wishes wait
 * in a queue; update(), called in every frame, lets ask() send one at a time, or a plain question
 * when there is none. While connected, a failed request is sent again unchanged until an answer
 * comes or the patience runs out. A good answer carries the whole state, and take() compares it
 * with the last one and tells the listener the differences.
 */
#include "net/room_service.h"

#include <sodium.h>

#include "engine/base/utf8.h"
#include "engine/scene/world.h"
#include "engine/web/http.h"
#include "net/network_data.h"

namespace {
constexpr std::size_t kLongestNick = 30;  // characters; the service refuses long ones

std::string secret() {
  if (sodium_init() < 0) throw Error("the crypto library does not start");
  unsigned char bytes[16];
  randombytes_buf(bytes, sizeof bytes);
  char digits[2 * sizeof bytes + 1];
  return sodium_bin2hex(digits, sizeof digits, bytes, sizeof bytes);
}

void overTheWeb(const RoomRequest& request, RoomService::Answered answered) {
  HttpRequest http{.url = NetworkURL::LUMO_URL() + "/Match/Rooms", .post = true, .body = toJson(request), .headers = {"Content-Type: application/json"}};
  // Half the patience, so that a request that hangs leaves time for another try before the line
  // counts as lost.
  http.timeout = RoomService::kPatience / 2;
  fetch(http, [answered = std::move(answered)](const HttpReply& reply) { answered(reply.good() ? fromJson<RoomReply>(reply.body) : std::nullopt); });
}
}  // namespace

RoomService& RoomService::own() {
  static std::unique_ptr<RoomService> one;
  static int run = -1;
  // A new run of the world gets a new service, which ends the old one: keep no reference to it
  // across runs.
  if (std::exchange(run, world().run()) != run) one = std::make_unique<RoomService>(overTheWeb);
  return *one;
}
static const FrameCall everyFrame(Phase::Web, [] { RoomService::own().update(Time::realNow); });

RoomService::RoomService(Carry carry) : carry_(std::move(carry)), player_(secret()) {}

// --- What the player wants ---

void RoomService::forget() {
  connected_ = failed_ = false;
  room_.reset();
  all_.clear();
  wishes_.clear();
  asked_.reset();
  underWay_.reset();
  heard_.reset();
}

void RoomService::connect(const std::string& nickName) {
  forget();
  nickName_ = utf8(characters(nickName).substr(0, kLongestNick));
  on_ = true;
  wish({.Wanted = RoomRequest::Leave});  // the room of a line that was lost
}

// With on_ false the farewell is tried just once, since answered() drops it even if it fails.
void RoomService::disconnect() {
  forget();
  on_ = false;
  wish({.Wanted = RoomRequest::Disconnect});
}

void RoomService::create(const std::string& name, const RoomProperties& properties) {
  wish({.Wanted = RoomRequest::Create, .Name = name, .Properties = properties});
}
void RoomService::join(const std::string& name) { wish({.Wanted = RoomRequest::Join, .Name = name}); }

void RoomService::leave() {
  // Cleared at once, so that take() does not mistake the missing room for a lost line.
  room_.reset();
  wish({.Wanted = RoomRequest::Leave});
}

void RoomService::tell(const PlayerProperties& mine) {
  if (!wishes_.empty() && wishes_.back().Wanted == RoomRequest::Tell) wishes_.pop_back();  // out of date
  wish({.Wanted = RoomRequest::Tell, .Mine = mine});
}

void RoomService::leadToLesson() {
  // Who came during a match and became master, because its players have all left, ends it first.
  if (room_ && room_->InLesson) leadToLobby();
  wish({.Wanted = RoomRequest::GoToLesson});
}
void RoomService::leadToLobby() { wish({.Wanted = RoomRequest::GoToLobby}); }

// Points into room_, so it holds only until the next answer at the latest.
const RoomMember* RoomService::me() const {
  if (!room_) return nullptr;
  auto found = std::ranges::find(room_->Members, room_->Me, &RoomMember::ActorNumber);
  return found == room_->Members.end() ? nullptr : &*found;
}

// --- Asking ---

void RoomService::update(double now) {
  now_ = now;
  if (!on_ && wishes_.empty() && !asked_) return;
  if (!heard_) heard_ = now;
  if (on_ && now - *heard_ > kPatience) return lose();
  // After a good answer a waiting wish goes out at once; a retry or a plain question waits for its
  // turn.
  if (underWay_ || (now < turn_ && (failed_ || wishes_.empty()))) return;
  ask();
}

void RoomService::ask() {
  // After a failure asked_ is still set, so the retry carries the same number.
  if (!asked_) {
    asked_.emplace();
    if (!wishes_.empty()) {
      asked_ = std::move(wishes_.front());
      wishes_.pop_front();
    }
    asked_->Player = player_;
    asked_->Number = ++number_;
    asked_->NickName = nickName_;
  }
  turn_ = now_ + kTurn;
  // Made before carry_ is called and held only weakly by the callback: resetting it, or the end of
  // this service, silences a reply still on its way.
  underWay_ = std::make_shared<char>();
  carry_(RoomRequest(*asked_), [this, current = std::weak_ptr(underWay_)](const std::optional<RoomReply>& reply) {
    if (!current.expired()) answered(reply);
  });
}

void RoomService::answered(const std::optional<RoomReply>& reply) {
  underWay_.reset();
  failed_ = !reply;
  if (failed_ && on_) return;
  heard_ = now_;
  RoomRequest::Wish wish = asked_->Wanted;
  asked_.reset();
  if (on_) take(wish, *reply);
}

void RoomService::take(RoomRequest::Wish wish, const RoomReply& reply) {
  // The room that this still tells of has been left in the meantime.
  bool leaves = std::ranges::find(wishes_, RoomRequest::Leave, &RoomRequest::Wanted) != wishes_.end();
  std::optional<Room> before = std::exchange(room_, leaves ? std::nullopt : reply.Own);
  // leave() has emptied room_ already, so a room that vanishes here was not given up by the
  // player.
  if (before && !room_) return lose();

  List<News> news;
  if (!std::exchange(connected_, true)) news.push_back(Connected);
  if (std::exchange(all_, reply.All) != all_) news.push_back(RoomsChanged);
  if (wish == RoomRequest::Create) news.push_back(room_ ? Created : CreateFailed);
  if (wish == RoomRequest::Join && !room_) news.push_back(JoinFailed);
  if (room_ && !before) news.push_back(Joined);
  if (room_ && before) {
    // Lists of different length differ in each respect: when members 3 and 5 become 5 alone,
    // players, master, scores and exits are all reported.
    auto differs = [&](auto what) { return !std::ranges::equal(before->Members, room_->Members, {}, what, what); };
    if (differs(&RoomMember::ActorNumber)) news.push_back(PlayersChanged);
    if (before->Members.front().ActorNumber != room_->Members.front().ActorNumber) news.push_back(MasterChanged);
    if (differs([](const RoomMember& member) { return member.Properties.Score; })) news.push_back(ScoresChanged);
    if (differs([](const RoomMember& member) { return member.Properties.ExitConfirm; })) news.push_back(ExitsChanged);
    if (before->Moves != room_->Moves) news.push_back(Moved);
  }
  tellAll(news);
}

// The listener comes last, so a connect() that it makes is not undone here.
void RoomService::lose() {
  forget();
  on_ = false;
  tellAll({Lost});
}

void RoomService::tellAll(const List<News>& news) {
  for (News each : news)
    if (auto listener = told) listener(each);  // a copy: it may put another in its place
}
