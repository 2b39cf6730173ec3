// A board to play on: nothing is judged or recorded. Next lays it out anew.
//
//   <PlayBoard begins="/Table.Reset"/>                                                   without code of its own
//   class ProtractorInputManager : public PlayBoard { void buildStage() override { … } };
#pragma once
#include "lesson/stage_lesson.h"

class PlayBoard : public StageLesson {
 public:
  Event begins;  // each time that it is laid out
  FIELDS(PlayBoard, begins)

  PlayBoard() {
    isKidsGame = true;
    records = false;
  }
  void CheckResult() override { ResetGame(); }

 protected:
  void buildStage() override { begins(); }
};
