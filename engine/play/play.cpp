/*
 * Drives the process's one world by hand: step() and endFrame() stand in for a window's loop, and
 * input events from a single finger, number 0, stand in for the child. Each gesture comes down to
 * hold() and lift(), which run frames themselves, so the scene has had time to react when a call
 * returns. World, random numbers, screen size and speech service are shared by the whole process,
 * so two Plays at once would disturb each other. Errors that reach onError gather in a list
 * instead of ending the play.
 */
#include "engine/play/play.h"

#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <thread>

#include "engine/base/random.h"
#include "engine/data/files.h"
#include "engine/draw/painter.h"
#include "engine/input/fingers.h"
#include "engine/physics/collider.h"
#include "engine/platform/window.h"
#include "engine/scene/canvas.h"
#include "engine/sound/speech.h"
#include "engine/ui/control.h"

namespace {
std::vector<std::function<void(const PlayOptions&, const std::string&)>>& setups() {
  // Made at the first call, since a PlaySetup in another file may be constructed before this
  // file's globals.
  static std::vector<std::function<void(const PlayOptions&, const std::string&)>> all;
  return all;
}

// Nobody hears a virtual play. Its voice is silence, as long as the words would take, and is there at once.
class SilentVoice : public SpeechService {
  struct Silence : Speech {
    explicit Silence(std::size_t letters) : letters(letters) {}
    bool isReady() override { return true; }
    // A text of 10 bytes gives 24,000 zero bytes; an empty one gives an empty string, not nullopt.
    std::optional<std::string> samples() override { return std::string(2 * 1200 * letters, '\0'); }
    std::size_t letters;  // in bytes: Korean ones take three of them, and three times as long
  };
  std::unique_ptr<Speech> speak(const std::string& text, const std::string&) override { return std::make_unique<Silence>(text.size()); }
};
}  // namespace

PlaySetup::PlaySetup(std::function<void(const PlayOptions&, const std::string&)> call) { setups().push_back(std::move(call)); }

Play::Play(PlayOptions options) : options_(std::move(options)) {
  if (options_.dataFolder.empty()) {
    static int count = 0;
    // The process id keeps test processes apart that run at once, the count several Plays in one
    // process. ownFolder_ stays empty when the caller names a folder, and so the destructor leaves
    // that one alone.
    ownFolder_ = (std::filesystem::temp_directory_path() / joined("play-", getpid(), "-", ++count)).string();
    options_.dataFolder = ownFolder_;
  }
  setDataFolder(options_.dataFolder);
  chance().seed(options_.seed);
  Screen::pixels = Vec2(options_.width, options_.height);
  fingers().clear();
  setSpeechService(std::make_unique<SilentVoice>());
  onError = [this](const std::string& what) { errors_.push_back(what); };
}

Play::~Play() {
  // The world goes first, while the voice, the error list and the data folder are still there for
  // whatever its objects do at their end.
  world().clear();
  setSpeechService({});
  // The handler holds a bare `this` and must not outlive it.
  onError = nullptr;
  if (!ownFolder_.empty()) std::filesystem::remove_all(ownFolder_);
}

void Play::open(const std::string& scene) {
  // Checked before the setups run, so that a wrong name changes nothing.
  if (!canLoadScene(scene)) throw Error("no scene '", scene, "'");
  for (auto& setup : setups()) setup(options_, scene);
  changeScene(scene);
  world().endFrame();
  frames(2);
}

void Play::frames(int count) {
  for (int i = 0; i < count; ++i) {
    world().step();
    world().endFrame();
    // Work outside runs in real time: give it some, with the clocks standing still.
    for (int wait = 0; world().busy() && wait < 10'000; ++wait) {
      // If the work is still busy after 10,000 sleeps, the play goes on without an error.
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      world().poll();
    }
    if (eachFrame) eachFrame();
  }
}

// Rounded to whole frames: 0.2 gives 12, and less than half a frame gives none.
void Play::seconds(double s) { frames(static_cast<int>(std::lround(s * 60))); }

// Asks before the first frame, so it may return without running one. The message names what is
// needed to repeat the run.
void Play::until(const std::function<bool()>& holds, double atMost) {
  for (int i = 0; !holds(); ++i) {
    if (i > atMost * 60) throw Error("waited ", atMost, " seconds in vain in ", sceneName(), " --difficulty ", options_.difficulty, " --seed ", options_.seed);
    frames(1);
  }
}

Vec2 middleOf(const SceneObject& o) { return o.toWorld(boundsOf(o).middle()); }

// Splits at the first slash only: "NumberPad/4" finds NumberPad, then asks it for the child "4".
// Null when either is missing.
static Ref<SceneObject> byPath(std::string_view object) {
  auto slash = object.find('/');
  Ref<SceneObject> found = find(object.substr(0, slash));
  return found && slash != std::string_view::npos ? found->child(object.substr(slash + 1)) : found;
}

bool Play::shows(std::string_view object) const {
  Ref<SceneObject> found = byPath(object);
  return found && found->isShown();
}

Ref<SceneObject> Play::shown(std::string_view object) {
  Ref<SceneObject> found = byPath(object);
  if (!found) throw Error("no '", object, "' is shown");
  if (!found->isShown()) throw Error("'", object, "' is hidden");
  return found;
}

void Play::hold(Vec2 at) {
  finger_ = at;
  // finger_ stays in world units and is turned into pixels at each event, with the camera as it
  // stands then.
  feedInput({down_ ? InputEvent::FingerMove : InputEvent::FingerDown, 0, Camera::toScreen(at), {}});
  down_ = true;
  frames(1);
}

void Play::lift() {
  // tapAt() shifts finger_ after its hold(), so a move has to bring the finger there before it
  // goes up.
  feedInput({InputEvent::FingerMove, 0, Camera::toScreen(finger_), {}});
  feedInput({InputEvent::FingerUp, 0, Camera::toScreen(finger_), {}});
  down_ = false;
  frames(2);
}

void Play::tapAt(Vec2 at) {
  constexpr double kTremble = 0.04;  // units: 4 pixels of 1080
  hold(at);
  finger_ = at + turned({kTremble, 0}, 137.5 * ++taps_);  // each time another way
  lift();
}

void Play::tapSlowly(Vec2 at) {
  hold(at);
  seconds(0.2);
  lift();
}

void Play::dragFrom(Vec2 from, Vec2 to, double seconds) {
  hold(from);
  // One step a frame, so 0.3 seconds make 18. At least 2, so that the quickest drag still has a
  // place between its ends.
  int steps = std::max(2, static_cast<int>(std::lround(seconds * 60)));
  for (int i = 1; i <= steps; ++i) hold(lerp(from, to, double(i) / steps));
  frames(2);  // rests a moment, as a finger does
  lift();
}

void Play::tap(std::string_view object) {
  Ref<SceneObject> found = shown(object);
  Vec2 at = middleOf(*found);
  Ref<SceneObject> met = pointerTarget(at);
  // Asked only of objects with a Control in them. A target below the object is no cover, and
  // meeting no target at all passes too.
  if (found->getInChildren<Control>() && met && !met->isUnder(found.get())) throw Error("'", met->path(), "' covers '", object, "'");
  tapAt(at);
}

// Both ends are looked up before the finger goes down, so a goal that appears only during the drag
// is an error.
void Play::drag(std::string_view from, std::string_view to, double seconds) { dragFrom(middleOf(*shown(from)), middleOf(*shown(to)), seconds); }

void Play::hide(std::string_view object) {
  if (Ref<SceneObject> found = byPath(object)) found->hide();
}

void Play::type(const std::string& text) {
  feedInput({InputEvent::Text, 0, {}, text});
  frames(1);
}

void Play::key(const std::string& name) {
  feedInput({InputEvent::Key, 0, {}, name});
  frames(1);
}

void Play::random(double duration) {
  double end = Time::realNow + duration;
  Random& dice = chance();
  while (Time::realNow < end) {
    Rect view = Camera::view();
    auto anywhere = [&] { return Vec2(dice.real(view.min.x, view.max.x), dice.real(view.min.y, view.max.y)); };
    auto place = [&] {
      // Gathered anew for each place, as the gesture before may have changed the scene. What has
      // both a Collider and a Control is in the list twice.
      List<Ref<SceneObject>> targets;
      for (auto& c : findAll<Collider>()) targets.push_back(c);
      for (auto& c : findAll<Control>()) targets.push_back(c);
      return targets.empty() || dice.coin() ? anywhere() : middleOf(*dice.pick(targets));
    };
    if (dice.between(0, 2))
      tapAt(place());
    else
      dragFrom(place(), place(), dice.real(0.05, 0.5));
    frames(dice.between(0, 20));
  }
}

void Play::savePicture(const std::string& path) {
  // Made at the first picture, so that a play without pictures opens no window.
  if (!window_) {
    window_ = std::make_unique<Window>(Window::Hidden, options_.width, options_.height);
    painter_ = std::make_unique<Painter>(*window_);
  }
  painter_->time = Time::realNow;
  painter_->begin(Camera::view());
  world().draw(*painter_);
  painter_->end();
  window_->savePicture(path);
}
