// The running world: its objects, its scenes, and the frame in which everything takes its turn.
#pragma once
#include <functional>
#include <string>

#include "engine/base/log.h"
#include "engine/scene/component.h"

class Painter;

// Runs f and reports what it throws, with the path of the object it happened on; the app goes on. False when it threw.
bool guarded(const Ref<Component>& where, std::string_view doing, const std::function<void()>& f);

// --- What every component may call -------------------------------------------------------------------------------------------------

// Searches see shown objects only, in scene order, those that outlive scenes last.
Ref<SceneObject> find(std::string_view name);
List<Ref<SceneObject>> findByTag(std::string_view tag);
template <class T>
List<Ref<T>> findAll();  // live, active components of a class
template <class T>
Ref<T> findFirst();

// Marks it at once: every Ref to it equals none, searches skip it. Hooks run and it leaves the tree at the end of the frame.
void destroy(const Ref<SceneObject>& object);
void destroy(const Ref<SceneObject>& object, double afterSeconds);
void destroyComponent(const Ref<Component>& component);  // the component only, its object stays
// Moves it to a root of its own, where it outlives scene changes.
void keep(const Ref<SceneObject>& object);
// A deep copy named like the template plus "(Clone)", its inner references and the handlers of the scene file pointing to the copy.
// It keeps its local place under `parent`, or under the template's own parent. A copy of a hidden template is hidden.
Ref<SceneObject> copy(const Ref<SceneObject>& what, const Ref<SceneObject>& parent = {});
template <class T>
Ref<T> copyWith(const Ref<T>& what, const Ref<SceneObject>& parent = {}) {  // the copy's component of the same class
  return copy(Ref<SceneObject>(what), parent)->template get<T>();
}
Ref<SceneObject> makeObject(std::string name, const Ref<SceneObject>& parent = {});
// From a template file: makeFrom("lesson/frame"); those under resources/ without that word: makeFrom("Prefabs/GameResultCanvas").
// Raises an error when there is none.
Ref<SceneObject> makeFrom(std::string_view templatePath, const Ref<SceneObject>& parent = {});

// The scene changes at the end of the frame; the caller's remaining statements still run in the old one.
void changeScene(std::string_view name);
bool canLoadScene(std::string_view name);
const std::string& sceneName();

void quitApp();  // ends the app after this frame
bool appQuits();

// --- The frame ---------------------------------------------------------------------------------------------------------------------

// Where the engine's other parts take their turn in a frame; in this order, hooks, tweens and routines after Physics.
enum class Phase { Web, Input, Physics, AfterUpdates, EndOfFrame, SceneGone };
struct FrameCall {  // a variable of this type at file level signs a function up
  FrameCall(Phase phase, std::function<void()> call);
};
// Signs up a test for work under way outside (a request, a process): virtual time waits for it.
struct BusyCheck {
  explicit BusyCheck(std::function<bool()> busy);
};

class World {
 public:
  // One update of 1/60 s, or of another length.
  void step(double seconds = Time::kStep);
  void draw(Painter& painter);
  void endFrame();  // after drawing: waits for the end of the frame, removal, scene change
  bool busy() const;
  void poll();  // only hears what outside work has brought, while the clocks stand still

  SceneObject& scene() { return *scene_; }
  SceneObject& kept() { return *kept_; }
  Routines routines;
  Tweens tweens;

  // What is drawn over what: true when a lies over b. Sorting order first, then depth, then the later in the tree.
  static bool isOver(const SceneObject& a, const SceneObject& b);
  // Ends everything, as at the end of the app. Tests begin anew with it.
  void clear();
  int run() const { return run_; }  // how many runs have ended

 private:
  friend class SceneObject;
  friend class Component;
  friend void destroy(const Ref<SceneObject>&);
  friend void destroy(const Ref<SceneObject>&, double);
  friend void destroyComponent(const Ref<Component>&);
  friend void keep(const Ref<SceneObject>&);
  friend void changeScene(std::string_view);
  friend const std::string& sceneName();
  friend World& world();
  World();
  void mark(SceneObject& object);
  void mark(Component& component);
  void bury();  // removes what was destroyed, after its last hooks
  void openNextScene();
  void endScene();  // destroys all that is in it
  static void call(Component& c, const char* hook, void (Component::*f)());

  std::unique_ptr<SceneObject> scene_, kept_;
  std::string sceneName_, nextScene_;
  bool changing_ = false;
  int run_ = 0;
  std::vector<Component*> awake_;  // all whose awake() has run, in that order
  std::vector<Component*> toStart_;
  std::vector<SceneObject*> doomed_;
  std::vector<Component*> doomedParts_;
  std::vector<std::pair<double, Ref<SceneObject>>> later_;  // to be destroyed at a game time
  std::vector<std::unique_ptr<SceneObject>> graves_;        // removed, but still readable through a held Ref
  std::vector<std::unique_ptr<Component>> partGraves_;
};
World& world();

template <class T>
List<Ref<T>> findAll() {
  List<Ref<T>> found;
  for (SceneObject* root : {&world().scene(), &world().kept()})
    for (const Ref<T>& c : root->all<T>())
      if (c->isActive()) found.push_back(c);
  return found;
}
template <class T>
Ref<T> findFirst() {
  List<Ref<T>> all = findAll<T>();
  return all.empty() ? Ref<T>() : all[0];
}
