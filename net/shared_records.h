// Records that more than one device changes: a pupil's level, which a teacher sets and lessons raise, and a chapter's scores, which lessons
// raise and a teacher marks. Only this place changes them: it reads a record as the service has it now, changes what the caller says and
// nothing else, and sends it; and once more if another device has changed it in that moment.
//
//   SharedRecords::changeLevel(pupil, [](UserGameDataWeb& record) { record.UserLevel = 3; }, [](bool saved) { … });
//
// All wait for their turn, in the order of the calls; so who reads here reads what this device has changed.
#pragma once
#include <functional>

#include "app/model/study.h"

struct SharedRecords {
  using Told = std::function<void(bool saved)>;
  // May be called again until it has saved. What a lost answer hid isn't added twice.
  using Saving = std::function<void(Told)>;

  static void readLevel(int user, std::function<void(std::optional<UserGameDataWeb>)> done);
  static void changeLevel(int user, std::function<void(UserGameDataWeb&)> change, Told told = {}) { levelSaving(user, std::move(change))(std::move(told)); }
  static Saving levelSaving(int user, std::function<void(UserGameDataWeb&)> change);
  // `change` must give the same when it is applied to its own result: raise to a best score, set a mark.
  static void changeScores(int user, int chapter, std::function<void(Cate3GameTest&)> change, Told told = {});
};
