// The suite's two openings: its animals, and its title. Both lead to the planets.
#include "engine/input/fingers.h"
#include "engine/ui/image.h"
#include "kinder/suite/play/scene_manager_math.h"

namespace {
void goToPlanets() { SceneManagerMath::Instance()->goNextScene(SceneManagerMath::SCENE_WELCOME); }
}  // namespace

// The animals stretch, and the button comes up.
class Splash : public Component {
 public:
  Ref<SceneObject> giraffe, frog, button;
  FIELDS(Splash, giraffe, frog, button)
  ACTIONS(Splash, ToWelcome)

  void ToWelcome() { goToPlanets(); }

 protected:
  void start() override {
    moveLocal(button).to(Vec2(button->at.x, 180)).in(3).ease(Ease::BackInOut);
    moveY(giraffe).to(0.5).in(3).ease(Ease::BackInOut).pingPong();
    moveY(frog).to(1.0).in(2).after(0.1).ease(Ease::BackInOut).pingPong();
  }
};
COMPONENT(Splash)

// A touch anywhere does what the button does.
class SplashInputManager : public Component {
 protected:
  void update() override {
    if (!fingers().all().empty() && fingers().all()[0].isDown()) goToPlanets();
  }
};
COMPONENT(SplashInputManager)

// The title grows while the picture behind it fills; then it goes on by itself.
class SplashLogo : public Component {
 public:
  Ref<SceneObject> target;
  Ref<Image> background, splash;
  FIELDS(SplashLogo, target, background, splash)

 protected:
  void start() override {
    scale(target).to(1.0).in(3);
    run(GoOn());
  }
  void update() override {
    time_ += Time::delta;
    background->amount = static_cast<float>(std::min(time_ / kFull, 1.0));
    splash->amount = static_cast<float>(std::clamp(time_ - kFull, 0.0, 1.0));
  }

 private:
  static constexpr double kFull = 1.5;
  Routine GoOn() {
    co_await seconds(3);
    goToPlanets();
  }
  double time_ = 0;
};
COMPONENT(SplashLogo)
