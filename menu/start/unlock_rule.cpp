#include "menu/start/unlock_rule.h"

ReferenceScores GetReferenceScore(int itemId) {
  switch (itemId) {
    case 2:
    case 3:
    case 12:
      return {100, 100, 90, 80, 70};
    case 4:
      return {100, 90, 80, 70, 60};
    case 5:
    case 13:
      return {90, 90, 80, 70, 60};
    case 6:
    case 7:
    case 14:
      return {80, 80, 70, 60, 50};
    case 8:
    case 9:
      return {70, 70, 60, 50, 40};
    default:
      return {};
  }
}

bool CheckTestScore(int score, int level, const ReferenceScores& references) {
  return score >= references[static_cast<std::size_t>(level >= 1 && level <= 4 ? level - 1 : 4)];
}

ItemState CheckOpen3Cate(int itemId, const Cate3GameTest& record, int level) {
  auto meets = [&](int score) { return CheckTestScore(score, level, GetReferenceScore(itemId)); };
  auto isDone = [&](int test) { return ScoreRecord::IsRecorded(record, test, ScoreRecord::kAttempts); };
  // A finished test is closed and shows how it went.
  auto test = [&](int test, bool ready) -> ItemState {
    if (isDone(test)) return {false, meets(ScoreRecord::Average(record, test)) ? ItemState::Passed : ItemState::Failed};
    return ready ? ItemState{true, ItemState::Attempts} : ItemState{false, ItemState::Lock};
  };
  auto lesson = [](bool open, ItemState::Marker marker) -> ItemState { return {open, open ? marker : ItemState::Lock}; };
  auto afterTest = [&](int test) { return lesson(isDone(test) || meets(ScoreRecord::Average(record, test)), ItemState::FollowsTest); };

  switch (itemId) {
    case 1:
    case 11:
      return {true, ItemState::None};
    case 2:
      return test(0, true);
    case 3:
      return lesson(true, ItemState::FollowsTest);
    case 4:
      return test(1, meets(record.GamePoint1));
    case 5:
      return afterTest(1);
    case 6:
      return test(2, meets(record.GamePoint2));
    case 7:
      return afterTest(2);
    case 8:
      return test(3, meets(record.GamePoint3));
    case 12:
      return lesson(meets(record.GamePoint3), ItemState::None);
    case 13:
      return lesson(meets(record.GamePoint4), ItemState::None);
    case 14:
      return lesson(meets(record.GamePoint5), ItemState::None);
    default:
      return lesson(false, ItemState::None);
  }
}

int UsedAttempts(const Cate3GameTest& record, int test, std::optional<int> firstScore) {
  if (!firstScore) return 0;
  int recorded = !ScoreRecord::IsRecorded(record, test, 1) ? 0 : !ScoreRecord::IsRecorded(record, test, 2) ? 1 : 2;
  return *firstScore == -1 ? recorded + 1 : recorded;
}
