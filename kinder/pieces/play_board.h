// A board to play on: nothing is judged or recorded. Next lays it out anew.
//
//   class ProtractorInputManager : public PlayBoard { void buildStage() override { … } };
#pragma once
#include "lesson/stage_lesson.h"

class PlayBoard : public StageLesson {
 public:
  PlayBoard() {
    isKidsGame = true;
    records = false;
  }
  void CheckResult() override { ResetGame(); }
};
