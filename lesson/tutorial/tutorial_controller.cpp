#include "lesson/tutorial/tutorial_controller.h"

#include "engine/ui/pointer.h"
#include "lesson/tutorial/tutorial_actions.h"

COMPONENT(TutorialController)
COMPONENT(TutorialStartCanvas)

namespace {
void switchControls(bool on) {
  if (Ref<SceneObject> o = find("EventSystem")) o->get<EventSystem>()->setEnabled(on);
}
}  // namespace

void TutorialController::StartTutorial() {
  HandObject = makeFrom(HandPrefab, HandCanvas);
  switchControls(false);
  if (Ref<SceneObject> home = find("ButtonHome")) DisableObjectsDuringTutorial.push_back(home);  // it would not answer
  for (const auto& o : DisableObjectsDuringTutorial) o->hide();
  TutorialStartCanvasObject = makeFrom("Prefabs/tutorial/TutorialStartCanvas");
  auto card = TutorialStartCanvasObject->get<TutorialStartCanvas>();
  card->SkipButton->pressed.add(
      [this, card] {
        if (card->AnimationFinished) TutorialComplete();
      },
      this);
  run(startAfterCard());
}

Routine TutorialController::startAfterCard() {
  Time::scale = 0;
  auto card = TutorialStartCanvasObject->get<TutorialStartCanvas>();
  co_await until([card] { return card->AnimationFinished; });
  Time::scale = 1;
  PopAction();
}

Ref<TutorialAction> TutorialController::GetNextAction() {
  while (tutorialStatus < object().childCount())
    if (Ref<TutorialAction> action = object().child(tutorialStatus++)->get<TutorialAction>()) return action;
  return {};
}

void TutorialController::PopAction() {
  Ref<TutorialAction> next = GetNextAction();
  if (!next) return TutorialComplete();
  next->show();
  next->run(next->ExcuteAction());
}

void TutorialController::TutorialComplete() {
  for (const auto& o : DisableObjectsDuringTutorial) o->show();
  switchControls(true);
  Time::scale = 1;  // a step that was skipped may have left another
  destroy(TutorialStartCanvasObject);
  destroy(HandObject);
  destroy(&object());
}

Routine TutorialStartCanvas::animate() {
  punchScale(AnimatedImage, 1.3).in(1).realTime();
  turn(AnimatedImage).from(-8).to(8).in(0.45).ease(Ease::SineInOut).pingPong().realTime();  // waves
  co_await realSeconds(3);
  turn(AnimatedImage).to(0).in(0.3).realTime();
  move(AnimatedImage).to(RightUpPosition).in(1).realTime();
  scale(AnimatedImage).to(0.35).in(1).realTime();
  co_await realSeconds(1);
  AnimationFinished = true;
  BlackBackground->hide();
  SkipText->show();
}
