// The suite's big sign for one answer, over everything. A game adds a fresh one to its own object for each answer:
//
//   object().add<BrimoGameResult>()->ShowCorrectResult([this] { nextQuestion(); });  // called after 3.5 seconds
#pragma once
#include "engine/ui/particles.h"

class BrimoGameResult : public Component {
 public:
  using OnResultComplete = std::function<void()>;
  static constexpr int CORRECT = 1;

  void ShowCorrectResult(OnResultComplete done);
  void ShowWrongResult(OnResultComplete done);
  void ShowAnswerAnim(int status);  // anything but CORRECT is a wrong answer
  void OnAnimComplete() { run(close()); }

  // In pixels of the screen, for one that is 1080 high until the sign shows.
  float PARTICLE_SCALE = 35, SPRITE_SCALE = 1, ANIM_UP_SCALE = 5;
  Ref<SceneObject> resultObj, imgObj;
  Ref<Particles> particle;

 protected:
  void onDisable() override;  // a game that ends takes its sign along

 private:
  Routine close();
  OnResultComplete listener;
};
