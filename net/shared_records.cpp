#include "net/shared_records.h"

#include <deque>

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
  NetworkData::GetUserGameData(user, [=](const std::optional<Level>& record) {
    if (record) return done(record);
    NetworkData::AddUserGameData(Level::First(user), [=](const MaybeText& reply) {
      if (reply == ApiResultModel::NETWORK_RESULT_FAIL) return done({});
      NetworkData::GetUserGameData(user, done);
    });
  });
}

bool sameGrowth(const Level& a, const Level& b) { return a.Level == b.Level && a.CurrentLevelExp == b.CurrentLevelExp && a.StarPoint == b.StarPoint; }

void holdLevel(const Level& record) {
  Ref<GameManager> app = GameManager::Instance();
  if (app && app->CurrentUser && app->CurrentUser->Uid == record.UserModelUid) app->levelInfoData = record;
}

// What was sent last, until it is known to have arrived.
struct Sent {
  std::optional<Level> before, after;
};

// Once more from the beginning when another device was faster.
void saveLevel(int user, const std::function<void(Level&)>& change, const std::shared_ptr<Sent>& sent, const SharedRecords::Told& told) {
  freshLevel(user, [=](const std::optional<Level>& now) {
    if (!now) return end(told, false);
    // Sent before, and only the answer was lost?
    if (sent->after && !sameGrowth(*sent->before, *sent->after) && sameGrowth(*now, *sent->after)) {
      holdLevel(*now);
      return end(told, true);
    }
    Level record = *now;
    if (!works([&] { change(record); })) return end(told, false);
    *sent = {now, record};
    auto answered = [=](const MaybeText& reply) {
      if (reply == ApiResultModel::NETWORK_RESULT_CHANGED) {
        *sent = {};
        return saveLevel(user, change, sent, told);
      }
      bool saved = reply != ApiResultModel::NETWORK_RESULT_FAIL;
      if (saved) holdLevel(record);
      end(told, saved);
    };
    NetworkData::UpdateUserGameData(record, answered, NetworkData::AnswerVersion);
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
  auto sent = std::make_shared<Sent>();
  return [=](const Told& told) { takeTurn([=] { saveLevel(user, change, sent, told); }); };
}

void SharedRecords::changeScores(int user, int chapter, std::function<void(Cate3GameTest&)> change, Told told) {
  takeTurn([=] { saveScores(user, chapter, change, told); });
}
