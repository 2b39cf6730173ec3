// Small parts that scenes of the shell may carry.
#include "app/registries/scenes.h"
#include "app/singleton_pattern.h"
#include "engine/ui/label.h"
#include "engine/ui/video_player.h"

// Goes on to the start menu when the film on its object is over, after 3 seconds at the earliest.
class IntroMovie : public Component {
 public:
  Ref<VideoPlayer> video;

 protected:
  void awake() override {
    video = get<VideoPlayer>();
    run(Intro_Check());
  }

 private:
  Routine Intro_Check() {
    co_await seconds(3);
    co_await until([this] { return !video || !video->isPlaying(); });
    changeScene(SRScenes::StartMenu.name);
  }
};
COMPONENT(IntroMovie)

// Keeps the first object that carries it across scene changes; later ones go.
class DDOL : public Component {
 protected:
  void awake() override {
    if (!instance) instance = this;
    if (instance != this) destroy(this);
    keep(this);
  }

 private:
  static inline Ref<DDOL> instance;
};
COMPONENT(DDOL)

// Lines on the screen, for developers.
class LogCanvas : public Component {
 public:
  Ref<Worded> logText;
  FIELDS(LogCanvas, logText)
  void SetLogText(const std::string& log) { logText->text = log; }
};
COMPONENT(LogCanvas)

class UILogger : public Component {
 public:
  static inline Ref<UILogger> instance;
  void SetLog(const std::string& log) {
    logger->show();
    logger->SetLogText(log);
  }
  void InvalidateLogger() {
    if (logger) logger->hide();
  }

 protected:
  void awake() override {
    logger = makeFrom("Prefabs/LogCanvas")->get<LogCanvas>();
    if (!instance) instance = this;
  }

 private:
  Ref<LogCanvas> logger;
};
COMPONENT(UILogger)

// Empty; scenes may still carry it.
class NetworkDemo : public Component {};
COMPONENT(NetworkDemo)
