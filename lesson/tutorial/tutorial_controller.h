// A lesson's tutorial: a start card, then the steps that are its children, played one after another by a pointing hand.
// The child's fingers reach nothing meanwhile but the card's Skip button.
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/image.h"

class TutorialController : public Component {
 public:
  List<Ref<SceneObject>> DisableObjectsDuringTutorial;
  Ref<SceneObject> HandCanvas;  // where the hand is drawn; the scene itself when nothing is said
  std::string HandPrefab = "Prefabs/tutorial/Hand";
  FIELDS(TutorialController, DisableObjectsDuringTutorial, HandCanvas, HandPrefab)

  Ref<SceneObject> HandObject;

  void StartTutorial();
  void PopAction();  // a step has ended: starts the next, or ends the tutorial

 private:
  Routine startAfterCard();
  Ref<class TutorialAction> GetNextAction();
  void TutorialComplete();
  int tutorialStatus = 0;  // the child to look at next
  Ref<SceneObject> TutorialStartCanvasObject;
};

class TutorialStartCanvas : public Component {
 public:
  Ref<Button> SkipButton;
  Ref<SceneObject> SkipText;
  Ref<Transform> RightUpPosition;
  Ref<Image> BlackBackground, AnimatedImage;
  bool AnimationFinished = false;
  FIELDS(TutorialStartCanvas, SkipButton, SkipText, RightUpPosition, BlackBackground, AnimatedImage)

 protected:
  void start() override { run(animate()); }

 private:
  Routine animate();
};
