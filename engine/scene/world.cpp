/*
 * Runs the world frame by frame. step() moves the clocks, then gives signed-up calls, components,
 * tweens and routines their turns; endFrame() buries what was destroyed and opens the scene asked
 * for. Destroying has two halves: destroy() marks and queues, while bury() runs the last hooks and
 * moves things to graves, which endScene() empties. Searching, making and copying further down
 * work on the trees under the two roots, scene_ and kept_.
 */
#include "engine/scene/world.h"

#include "engine/scene/scene_file.h"

bool guarded(const Ref<Component>& where, std::string_view doing, const std::function<void()>& f) {
  std::string why;
  try {
    f();
    return true;
  } catch (const std::exception& e) {
    why = e.what();
  } catch (...) {
    why = "unknown error";
  }
  // The path is asked for only now: a component that f itself destroyed counts as none and is
  // reported without one.
  reportError(joined(where ? where->object().path() : "", " (", doing, "): ", why));
  return false;
}

// --- Signing up ---

namespace {
struct SignedUp {
  std::map<Phase, std::vector<std::function<void()>>> calls;
  std::vector<std::function<bool()>> busy;
};
SignedUp& signedUp() {
  // Made at the first call, so FrameCall and BusyCheck variables at file level can sign up in
  // whatever order the files are initialised.
  static SignedUp all;
  return all;
}
void take(Phase phase) {
  // Each call is guarded by itself, so one that throws does not cost the others their turn. None
  // may sign up for the same phase meanwhile, as its vector is being walked.
  for (auto& f : signedUp().calls[phase]) guarded({}, "frame", f);
}
}  // namespace

FrameCall::FrameCall(Phase phase, std::function<void()> call) { signedUp().calls[phase].push_back(std::move(call)); }
BusyCheck::BusyCheck(std::function<bool()> busy) { signedUp().busy.push_back(std::move(busy)); }
bool World::busy() const {
  auto& all = signedUp().busy;
  // Stops at the first that is busy; a check must not count on being asked each time.
  return std::any_of(all.begin(), all.end(), [](auto& f) { return f(); });
}

void World::poll() { take(Phase::Web); }

namespace {
bool quits = false;
}
void quitApp() { quits = true; }
bool appQuits() { return quits; }

// --- The world ---

World& world() {
  static World* one = new World;  // lives to the very end; clear() is what ends a run
  return *one;
}

World::World() : scene_(new SceneObject), kept_(new SceneObject) { scene_->active_ = kept_->active_ = true; }

void World::call(Component& c, const char* hook, void (Component::*f)()) {
  // The std::function for guarded() is built only after a throw, which keeps the many ordinary
  // hook calls cheap.
  try {
    (c.*f)();
  } catch (...) {
    guarded(&c, hook, [error = std::current_exception()] { std::rethrow_exception(error); });
  }
}

void World::step(double seconds) {
  ++Time::frame;
  Time::realDelta = seconds;
  Time::realNow += seconds;
  // At scale 0.5 a step of 1/60 s moves game time by 1/120 s; at scale 0 it stands still while the
  // real clock goes on.
  Time::delta = seconds * Time::scale;
  Time::now += Time::delta;

  take(Phase::Web);
  take(Phase::Input);
  take(Phase::Physics);
  for (auto& [when, object] : later_)
    if (object && Time::now >= when) destroy(object);
  // Drops the entries just destroyed as well as those whose object went some other way before its
  // time.
  std::erase_if(later_, [](auto& l) { return !l.second; });

  // Those that are hidden or switched off wait for their first showing.
  std::vector<Component*> waiting;
  // The size is read anew each round, so whatever a start() adds to the list is still dealt with
  // in this step.
  for (std::size_t i = 0; i < toStart_.size(); ++i) {
    Component* c = toStart_[i];
    if (c->isDestroyed()) continue;
    if (!c->isActive()) {
      waiting.push_back(c);
      continue;
    }
    // Set before the hook: a start() that throws is reported once and not tried again.
    c->started_ = true;
    call(*c, "start", &Component::start);
  }
  toStart_ = std::move(waiting);
  // The count is fixed beforehand, so what an update() adds to awake_ waits for a later pass.
  // Going by index stays valid when the vector grows.
  for (std::size_t i = 0, n = awake_.size(); i < n; ++i)
    if (Component* c = awake_[i]; c->started_ && c->isActive()) call(*c, "update", &Component::update);
  tweens.update();
  routines.update(false);
  for (std::size_t i = 0, n = awake_.size(); i < n; ++i)
    if (Component* c = awake_[i]; c->started_ && c->isActive()) call(*c, "lateUpdate", &Component::lateUpdate);
  take(Phase::AfterUpdates);
}

void World::endFrame() {
  routines.update(true);
  take(Phase::EndOfFrame);
  // After the routines and calls above, so what they destroy still goes in this frame. The scene
  // change comes last, outside the update hooks, because it frees the objects they belong to.
  bury();
  if (changing_) openNextScene();
}

// --- Destroying ---

void World::mark(SceneObject& object) {
  object.visit([](SceneObject& o) {
    o.destroyed_ = true;
    for (auto& c : o.components_) world().mark(*c);
  });
}

void World::mark(Component& component) {
  component.destroyed_ = true;
  // At once and not in bury(), so that no routine goes on for a component already marked.
  if (component.hasRoutines_) routines.stopAll(&component);
}

static void refuseScene(const Ref<SceneObject>& object) {
  if (object.get() == &world().scene() || object.get() == &world().kept()) throw Error("the scene itself can't be destroyed");
}

void destroy(const Ref<SceneObject>& object) {
  if (!object) return;
  refuseScene(object);
  // Only the top of the tree is queued; bury() goes down to the children itself.
  world().doomed_.push_back(object.get());
  world().mark(*object);
}

void destroy(const Ref<SceneObject>& object, double afterSeconds) {
  refuseScene(object);
  // The small slack takes up rounding in the summed steps: 0.5 s at 60 steps a second falls due at
  // the thirtieth, even if the sum comes out a hair below 0.5.
  if (object) world().later_.emplace_back(Time::now + afterSeconds - 1e-6, object);
}

void destroyComponent(const Ref<Component>& component) {
  if (!component) return;
  world().doomedParts_.push_back(component.get());
  world().mark(*component);
}

void World::bury() {
  auto last = [](Component& c) {
    SceneObject::sleep(c);
    // Clearing awake_ afterwards keeps onDestroy() to one call, even when a component and its
    // object are destroyed in the same frame. One that never woke gets none.
    if (c.awake_) call(c, "onDestroy", &Component::onDestroy);
    c.awake_ = false;
  };
  bool any = !doomed_.empty() || !doomedParts_.empty();
  // By index and with the size read anew, since an onDestroy() may destroy more and so lengthen
  // the queue.
  for (std::size_t i = 0; i < doomedParts_.size(); ++i) {
    Component* c = doomedParts_[i];
    last(*c);
    auto& all = c->object_->components_;
    auto found = std::find_if(all.begin(), all.end(), [&](auto& p) { return p.get() == c; });
    if (found == all.end()) continue;
    // Moved, not freed: awake_ and toStart_ still hold plain pointers to it, and so may a Ref.
    partGraves_.push_back(std::move(*found));
    all.erase(found);
  }
  doomedParts_.clear();
  // An onDestroy() in this loop may queue a single component, whose loop is already over. It waits
  // for the next bury(), which is why endScene() repeats until both queues are empty.
  for (std::size_t i = 0; i < doomed_.size(); ++i) {
    SceneObject* o = doomed_[i];
    auto end = [&](auto& self, SceneObject& one) -> void {
      one.active_ = false;
      for (auto& c : one.components_) last(*c);
      for (std::size_t k = 0; k < one.children_.size(); ++k) self(self, *one.children_[k]);
    };
    end(end, *o);
    // A child destroyed before its parent is also queued before it and has left the tree when the
    // parent's turn comes, so it gets one grave only.
    o->detach();
    graves_.emplace_back(o);
  }
  doomed_.clear();
  if (!any) return;
  // Reads the flag in the components themselves, so this has to happen while the graves still hold
  // them.
  auto gone = [](Component* c) { return c->isDestroyed(); };
  std::erase_if(awake_, gone);
  std::erase_if(toStart_, gone);
}

void keep(const Ref<SceneObject>& object) { object->setParent(&world().kept()); }

// --- Scenes ---

const std::string& sceneName() { return world().sceneName_; }

void changeScene(std::string_view name) {
  // Checked here so that the caller gets the error, not the end of the frame. A second call in the
  // same frame replaces the first.
  if (!canLoadScene(name)) throw Error("no scene '", name, "'");
  world().nextScene_ = name;
  world().changing_ = true;
}

void World::openNextScene() {
  // Cleared before loading, or a broken scene would be tried again every frame.
  changing_ = false;
  std::unique_ptr<SceneObject> next;
  if (!guarded({}, "scene " + nextScene_, [&] { next = loadScene(nextScene_); })) return;  // a broken scene: stay in this one
  endScene();
  sceneName_ = nextScene_;
  Time::scale = 1;  // what the last scene had paused is gone
  scene_ = std::move(next);
  scene_->active_ = false;
  scene_->parent_ = kept_.get();  // for a moment: showing it needs a shown parent
  scene_->refreshActive();
  scene_->parent_ = nullptr;
}

void World::endScene() {
  scene_->active_ = false;  // what last hooks still make here never wakes, and goes with the rest
  for (const Ref<SceneObject>& o : scene_->children()) destroy(o);
  for (auto& c : scene_->components()) destroyComponent(c.get());
  while (!doomed_.empty() || !doomedParts_.empty()) bury();
  take(Phase::SceneGone);
  routines.forgetDestroyed();  // their frames may hold what lives in the objects
  tweens.sweep();
  // Last, when routines and tweens have let go. Until here a Ref held from an earlier frame can
  // still be read.
  graves_.clear();
  partGraves_.clear();
}

void World::clear() {
  // Only queued here; endScene() buries them together with the scene's own objects. The root kept_
  // itself stays.
  for (const Ref<SceneObject>& o : kept_->children()) destroy(o);
  endScene();
  scene_ = std::make_unique<SceneObject>();
  scene_->active_ = true;
  later_.clear();
  sceneName_.clear();
  changing_ = false;
  Time::scale = 1;
  quits = false;
  ++run_;
}

// --- Finding ---

namespace {
// Depth first, parents before children. A hidden child is passed over with all that is under it;
// the object the search begins with is not asked whether it is shown.
template <class F>
SceneObject* search(SceneObject& o, const F& fits) {
  if (fits(o)) return &o;
  for (const Ref<SceneObject>& c : o.children())
    if (c->isShown())
      if (SceneObject* found = search(*c, fits)) return found;
  return nullptr;
}
}  // namespace

Ref<SceneObject> find(std::string_view name) {
  for (SceneObject* root : {&world().scene(), &world().kept()})
    if (SceneObject* found = search(*root, [&](SceneObject& o) { return o.name == name && &o != root; })) return found;
  return {};
}

List<Ref<SceneObject>> findByTag(std::string_view tag) {
  List<Ref<SceneObject>> found;
  for (SceneObject* root : {&world().scene(), &world().kept()})
    search(*root, [&](SceneObject& o) {
      if (o.tag == tag) found.push_back(&o);
      // Never fits, so the search goes through all shown objects instead of ending at the first.
      return false;
    });
  return found;
}

// --- Making ---

Ref<SceneObject> makeObject(std::string name, const Ref<SceneObject>& parent) {
  auto* made = new SceneObject(std::move(name));
  made->setParentKeepingLocalPlace(parent);
  return made;
}

Ref<SceneObject> makeFrom(std::string_view templatePath, const Ref<SceneObject>& parent) {
  SceneObject* made = loadTemplate(templatePath).release();
  made->setParentKeepingLocalPlace(parent);
  return made;
}

namespace {
// First of two passes: makes all objects and components and notes in `copying` which new one
// stands for which old one. Fields wait for copyFields(), as a reference may point to something
// further on in the tree.
SceneObject* copyTree(const SceneObject& from, Copying& copying) {
  auto* to = new SceneObject(from.name);
  // Assigns the Placement part alone; name, tag, layer and the rest are dealt with one by one.
  static_cast<Placement&>(*to) = from;
  to->tag = from.tag;
  to->layer = from.layer;
  if (!from.shownItself()) to->hide();
  copying.add(&from, to);
  for (auto& c : from.components()) {
    if (c->isDestroyed()) continue;
    auto made = Class::of(*c).make();
    copying.add(c.get(), made.get());
    if (!c->enabled()) made->setEnabled(false);
    to->addComponent(std::move(made));
  }
  for (const Ref<SceneObject>& c : from.children()) copyTree(*c, copying)->setParentKeepingLocalPlace(to);
  return to;
}

void copyFields(const SceneObject& from, const SceneObject& to, const Copying& copying) {
  // Counts live components only, just as copyTree() made them: of A, a destroyed B and C, the copy
  // has two, and C belongs to index 1.
  std::size_t i = 0;
  for (auto& c : from.components()) {
    if (c->isDestroyed()) continue;
    auto& made = to.components()[i++];
    for (const Class::Field& f : Class::of(*c).fields)
      f.copy(reinterpret_cast<char*>(made.get()) + f.at, reinterpret_cast<const char*>(c.get()) + f.at, copying);
  }
  auto olds = from.children(), news = to.children();
  for (int k = 0; k < olds.count(); ++k) copyFields(*olds[static_cast<std::size_t>(k)], *news[static_cast<std::size_t>(k)], copying);
}
}  // namespace

Ref<SceneObject> copy(const Ref<SceneObject>& what, const Ref<SceneObject>& parent) {
  const SceneObject& from = *what;
  Copying copying;
  SceneObject* made = copyTree(from, copying);
  copyFields(from, *made, copying);
  made->name += "(Clone)";
  // Enters its tree only now, with its fields filled, so whatever runs on entering finds them set.
  made->setParentKeepingLocalPlace(parent ? parent : from.parent());
  return made;
}
