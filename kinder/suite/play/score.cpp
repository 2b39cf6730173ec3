#include "kinder/suite/play/score.h"

#include "app/utilities/date_time_util.h"
#include "engine/base/numbers.h"
#include "engine/data/settings.h"
#include "engine/scene/world.h"
#include "kinder/suite/play/scene_manager_math.h"
#include "lesson/game_controller.h"

COMPONENT(Score)

std::string suiteDate() { return DateTimeUtil::Format(DateTimeUtil::GetNow(), "%Y-%m-%d"); }

void Score::Reset() {
  TotalQuestion = TotalTimeSec = TotalTimeMin = RightAnswer = RateRightAnswer = 0;
  Achievement = 0;
}

void Score::Keep(const std::string& chapter) {
  Settings::save(chapter + "_Title_1stPt", numberText(RightAnswer));
  Settings::save(chapter + "_Title_1stDt", suiteDate());
}

void Score::follow(const GameController& lesson) {
  TotalQuestion = static_cast<float>(lesson.totalStageCount);
  RightAnswer = static_cast<float>(lesson.rightAnswerCount());
  TimerStart = lesson.stageCount > 0 && !lesson.isFinished();
  if (!lesson.isFinished() || chapter.empty() || std::exchange(kept_, true)) return;
  Keep(chapter);
}

void Score::update() {
  if (Ref<GameController> lesson = get<GameController>(); lesson && lesson->hasStartProcedure()) follow(*lesson);
  if (sceneName() == SceneManagerMath::SCENE_WELCOME || sceneName() == SceneManagerMath::SCENE_CHAPTER) Reset();
  if (!TimerStart) return;
  TotalTimeSec += static_cast<float>(Time::delta);
  if (TotalTimeSec <= 59) return;  // its minutes have 59 seconds
  TotalTimeSec = 0;
  ++TotalTimeMin;
}
