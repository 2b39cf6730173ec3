#include "lesson/pop_up_quiz_text.h"

#include "app/localisation/lean_localization.h"
#include "app/polly_controller.h"
#include "lesson/game_controller.h"

COMPONENT(PopUpQuizText)

namespace {
constexpr double kSlideSeconds = 2, kLeastSeconds = 5;
}

std::string PopUpQuizText::phraseFor(int difficulty) const {
  static constexpr const char* kOwn[] = {"_Easy", "_Normal", "_Hard"};
  const std::string* fields[] = {&tmEasy, &tmNormal, &tmHard};
  if (difficulty < 1 || difficulty > 3) return "";
  std::string suffix = *fields[difficulty - 1];
  if (suffix.empty()) return "Common_QuizBasic";
  bool known = suffix == "_Question" || std::find(std::begin(kOwn), std::end(kOwn), suffix) != std::end(kOwn);
  std::string own = phrase + (known ? suffix : kOwn[difficulty - 1]);
  return HasTranslation(own) ? own : phrase;
}

void PopUpQuizText::onEnable() {
  if (!gc) gc = GameManager::Instance()->CurrentController<GameController>();
  panel->moveTo(startPos);
  isPopUpFinish = false;
  if (std::string key = phraseFor(gc ? gc->difficulty : 0); !key.empty()) tmText->say(key);
  Time::scale = 0;
  PollyController::Instance()->InitializePolly(get<AudioSource>());
  PollyController::Instance()->PlayTextToSpeech(tmText->text);
  run(SetPopUpQuiz());
}

Routine PopUpQuizText::SetPopUpQuiz() {
  move(panel).to(&object()).in(kSlideSeconds).ease(Ease::ElasticOut).realTime();
  co_await realSeconds(kLeastSeconds);
  co_await until([voice = get<AudioSource>()] { return !voice || !voice->isPlaying(); });
  co_await until([this] { return !gc || !gc->asksToLeave(); });  // that question holds the time as well
  Time::scale = 1;
  isPopUpFinish = true;
  destroy(&object());
}
