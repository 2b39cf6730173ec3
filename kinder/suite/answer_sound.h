// The suite's own sign for an answer, for games that go on while it shows: AnswerSound::answer = "right".
#pragma once
#include "engine/scene/world.h"
#include "engine/ui/particles.h"

// Shows a sign with its sound: it springs up within 2 seconds, shrinks for half a second and is gone.
Routine SuiteFeedback(Ref<Component> owner, Ref<SceneObject> sign);

class AnswerSound : public Component {
 public:
  // "right" or "wrong", taken in the next frame. While a sign shows, the latest one waits.
  static inline std::string answer;

  Ref<SceneObject> right_answer, wrong_answer;
  Ref<Particles> particle;  // flies with the right one
  FIELDS(AnswerSound, right_answer, wrong_answer, particle)

  Ref<SceneObject> temp;  // the sign that shows
  bool isRunning = false;

 protected:
  void start() override;
  void update() override;

 private:
  Routine show(Ref<SceneObject> sign);
};
