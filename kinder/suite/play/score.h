// What the suite knows of the play: questions, right answers and the time they took. It outlives scenes, so that result screens can show it.
//
//   <object name="GameController"><BallCompare …/><Score chapter="1-2"/></object>     reads the lesson beside it
#pragma once
#include "engine/scene/component.h"

class GameController;

class Score : public Component {
 public:
  static inline float TotalQuestion = 0, RightAnswer = 0;
  static inline float TotalTimeSec = 0, TotalTimeMin = 0;
  static inline float RateRightAnswer = 0;  // in percent; known once a result form has shown it
  static inline int Achievement = 0;
  static inline bool TimerStart = false;  // the clock runs

  std::string chapter;  // under its name the score of a finished play is kept
  FIELDS(Score, chapter)

  static void Reset();  // all but the clock's switch

  // Stores the right answers and the day under the chapter's keys, "1-3_Title_1stPt" and "1-3_Title_1stDt". The latest play counts.
  static void Keep(const std::string& chapter);

 protected:
  void update() override;

 private:
  void follow(const GameController& lesson);
  bool kept_ = false;
};

// Today's date as the suite stores it.
std::string suiteDate();
