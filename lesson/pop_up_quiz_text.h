// The banner that says, and reads aloud, what a lesson is about. It holds the time while it is up, and removes itself.
#pragma once
#include "engine/ui/label.h"

class GameController;

class PopUpQuizText : public Component {
 public:
  Ref<GameController> gc;  // the scene's own when nothing is said
  Ref<Worded> tmText;
  // Another difficulty's text ("_Normal"), a "_Question", or with an empty field the text that fits every lesson.
  std::string tmEasy = "_Easy", tmNormal = "_Normal", tmHard = "_Hard";
  std::string phrase;  // the phrase key without its ending: "Lesson11"
  Ref<Transform> startPos;
  Ref<SceneObject> panel;
  bool isPopUpFinish = false;
  FIELDS(PopUpQuizText, gc, tmText, tmEasy, tmNormal, tmHard, phrase, startPos, panel)

  // The phrase key of the task at a difficulty: "Lesson11_Hard", or "Lesson11" where one text serves them all.
  std::string phraseFor(int difficulty) const;

 protected:
  void onEnable() override;

 private:
  Routine SetPopUpQuiz();
};
