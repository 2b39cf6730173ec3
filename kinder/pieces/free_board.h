// A board to play on: nothing is judged, counted or recorded. Next lays it out anew.
//
//   <FreeBoard begins="/Table.Reset"/>                                                   without code of its own
//   class ProtractorInputManager : public FreeBoard { void buildStage() override { … } };
#pragma once
#include "lesson/stage_lesson.h"

class FreeBoard : public StageLesson {
 public:
  Event begins;  // each time that it is laid out
  FIELDS(FreeBoard, begins)

  FreeBoard() {
    isKidsGame = true;
    records = false;
  }
  void CheckResult() override { ResetGame(); }

 protected:
  void start() override;
  void buildStage() override { begins(); }
  bool hasLevels = false;  // which the counter in the top bar counts; else it is away
};
