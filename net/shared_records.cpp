#include "net/shared_records.h"

#include <deque>
#include <random>

#include "app/game_manager.h"
#include "app/model/score_record.h"
#include "net/network_data.h"

namespace {
using Level = UserGameDataWeb;

// What waits for its turn. Each calls `next` at its end, whatever has become of it.
std::deque<std::function<void()>> turns;

// An error ends the one that made it; the others behind it go on.
bool works(const std::function<void()>& f) { return guarded({}, "changing a shared record", f); }

void begin() {
  while (!turns.empty() && !works(turns.front())) turns.pop_front();
}
void next() {
  turns.pop_front();
  begin();
}
void takeTurn(std::function<void()> job) {
  turns.push_back(std::move(job));
  if (turns.size() == 1) begin();
}
// Ends a turn with its answer. The answer comes last: it may ask for the next change.
template <class T>
void end(const std::function<void(T)>& told, const std::type_identity_t<T>& answer) {
  auto tell = told;
  next();
  if (tell) tell(answer);
}

// A pupil whose first record was never made gets it now; one that exists is never covered by it.
void freshLevel(int user, ModelCallback<Level> done) {
  NetworkData::GetUserGameDataText(user, [=](const MaybeText& reply) {
    if (reply != ApiResultModel::NETWORK_RESULT_EMPTY) return done(fromJson<Level>(reply));
    NetworkData::AddUserGameData(Level::First(user), [=](const MaybeText& made) {
      if (made == ApiResultModel::NETWORK_RESULT_FAIL) return done({});
      NetworkData::GetUserGameData(user, done);
    });
  });
}

void holdLevel(const Level& record) {
  Ref<GameManager> app = GameManager::Instance();
  if (app && app->CurrentUser && app->CurrentUser->Uid == record.UserModelUid) app->levelInfoData = record;
}

// Unlike any other on any device, and not from the game's own chance, which a seed repeats.
std::string newChangeId() {
  std::random_device device;
  char id[33];
  std::snprintf(id, sizeof id, "%08x%08x%08x%08x", device(), device(), device(), device());
  return id;
}

struct LevelChange {
  int user;
  std::function<void(Level&)> change;
  std::string id = newChangeId(), sent = {};  // the record with the change, as it was last sent
};

// Once more from the beginning when another device was faster. Whatever became of an answer, each change is made once: the service knows it
// by its id. One that tells no versions doesn't; there the record itself tells that the change has arrived.
void saveLevel(const std::shared_ptr<LevelChange>& one, const SharedRecords::Told& told) {
  freshLevel(one->user, [=](const std::optional<Level>& now) {
    if (!now) return end(told, false);
    if (NetworkData::AnswerVersion.empty() && toJson(*now) == one->sent) {
      holdLevel(*now);
      return end(told, true);
    }
    Level record = *now;
    if (!works([&] { one->change(record); })) return end(told, false);
    one->sent = toJson(record);
    auto answered = [=](const MaybeText& reply) {
      if (reply == ApiResultModel::NETWORK_RESULT_CHANGED) return saveLevel(one, told);
      if (reply == ApiResultModel::NETWORK_RESULT_ALREADY)
        return NetworkData::GetUserGameData(one->user, [=](const std::optional<Level>& stored) {
          if (stored) holdLevel(*stored);
          end(told, true);
        });
      bool saved = reply != ApiResultModel::NETWORK_RESULT_FAIL;
      if (saved) holdLevel(record);
      end(told, saved);
    };
    NetworkData::UpdateUserGameData(record, answered, NetworkData::AnswerVersion, one->id);
  });
}

void saveScores(int user, int chapter, const std::function<void(Cate3GameTest&)>& change, const SharedRecords::Told& told) {
  auto save = [=](std::optional<Cate3GameTest> record) {
    if (!record || !works([&] { change(*record); })) return end(told, false);
    auto answered = [=](const MaybeText& answer) {
      if (answer == ApiResultModel::NETWORK_RESULT_CHANGED) return saveScores(user, chapter, change, told);
      auto stored = readEnvelope<Cate3GameTest>(answer);
      Ref<GameManager> app = GameManager::Instance();
      if (stored && app && ScoreRecord::BelongsTo(app->clickGameScoreData, user, chapter)) app->clickGameScoreData = *stored;
      end(told, stored.has_value());
    };
    NetworkData::UpdateCate3GameTest(*record, answered, NetworkData::AnswerVersion);
  };
  NetworkData::GetCate3GameTest(user, chapter, [=](const MaybeText& reply) {
    auto now = readEnvelope<std::optional<Cate3GameTest>>(reply);
    if (!now || *now) return save(now.value_or(std::nullopt));
    // The first one is made empty: of two devices that make it at once, one is answered the other's.
    NetworkData::AddCate3GameTest(ScoreRecord::Make(user, chapter), [=](const MaybeText& made) { save(readEnvelope<Cate3GameTest>(made)); });
  });
}
}  // namespace

void SharedRecords::readLevel(int user, std::function<void(std::optional<Level>)> done) {
  takeTurn([=] { NetworkData::GetUserGameData(user, [=](const std::optional<Level>& record) { end(done, record); }); });
}

SharedRecords::Saving SharedRecords::levelSaving(int user, std::function<void(Level&)> change) {
  auto one = std::make_shared<LevelChange>(LevelChange{user, std::move(change)});
  return [one](const Told& told) { takeTurn([=] { saveLevel(one, told); }); };
}

void SharedRecords::changeScores(int user, int chapter, std::function<void(Cate3GameTest&)> change, Told told) {
  takeTurn([=] { saveScores(user, chapter, change, told); });
}
