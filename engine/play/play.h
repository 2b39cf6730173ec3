// Plays a scene without a window, in virtual time: for tests and the stage tool.
//
//   Play play({.difficulty = 2, .language = "ko"});
//   play.open("Numbers-1~10-11");
//   play.until([] { return bool(find("NumberPad")); });
//   play.tap("NumberPad/4");
//
// Its finger is a child's: it trembles in every tap. Minutes of play take milliseconds. While a request or a process is under way, virtual time waits for it,
// ten real seconds at most.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/scene/world.h"

class Painter;
class Window;

struct PlayOptions {
  int difficulty = 1;
  std::string language = "ko";
  std::uint64_t seed = 1;
  int width = 1920, height = 1080;
  int lesson = 1;  // 2: the other one, where a scene holds two
  int board = 0;   // and which of its boards, in which mode, where a scene has such
  std::string mode;
  std::string chapter;     // "4-9", grade and chapter: whose questions are asked, where a scene serves many
  double handMisses = 0;   // a tutorial's hand touches up to so many units beside its aim; a child's finger on a tablet: 0.2
  bool fromStart = false;  // a lesson begins with its tutorial's offer and its banner instead of the first question
  std::string dataFolder;  // settings and records; empty: a fresh one that goes with the Play
};

// The app's part in opening a scene as if the child had come the usual way: signed up by the folders that know languages and lessons.
struct PlaySetup {
  explicit PlaySetup(std::function<void(const PlayOptions&, const std::string& scene)> call);
};

// Where a finger would aim at an object: the middle of what can be touched of it.
Vec2 middleOf(const SceneObject& object);

class Play {
 public:
  explicit Play(PlayOptions options = {});
  ~Play();

  void open(const std::string& scene);  // and runs its first frames
  void frames(int count);
  void seconds(double s);
  // Steps until it holds; raises an error after so many virtual seconds.
  void until(const std::function<bool()>& holds, double atMost = 60);

  // Objects go by their name or a path that begins with one ("NumberPad/4").
  bool shows(std::string_view object) const;
  // An error when it is hidden or another control covers it.
  void tap(std::string_view object);
  void drag(std::string_view from, std::string_view to, double seconds = 0.3);
  void tapAt(Vec2 world);
  void tapSlowly(Vec2 world);  // as one who presses rather than taps
  void dragFrom(Vec2 world, Vec2 to, double seconds = 0.3);
  void hold(Vec2 world);  // a finger goes down, or moves when it is
  void lift();
  void type(const std::string& text);
  void hide(std::string_view object);  // if it is there
  void key(const std::string& name);
  // Taps and drags anywhere; every second one aims at something that can be touched.
  void random(double seconds);

  void savePicture(const std::string& path);
  std::function<void()> eachFrame;  // called after each one

  Vec2 placeOf(std::string_view object) { return middleOf(*shown(object)); }  // where tap() and drag() aim at
  Vec2 finger() const { return finger_; }
  bool isDown() const { return down_; }

  const std::vector<std::string>& errors() const { return errors_; }
  const PlayOptions& options() const { return options_; }

 private:
  Ref<SceneObject> shown(std::string_view object);
  PlayOptions options_;
  std::vector<std::string> errors_;
  Vec2 finger_;
  bool down_ = false;
  int taps_ = 0;
  std::string ownFolder_;
  std::unique_ptr<Window> window_;
  std::unique_ptr<Painter> painter_;
};
