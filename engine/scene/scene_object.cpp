/*
 * Keeps the tree of objects and switches their components on and off. A parent owns its children
 * by plain pointers; a destroyed one can still be in the list, so counts and searches skip it.
 * active_ follows from an object's own shown_, its parent's active_ and whether it is destroyed.
 * attach() and setShown() change what it depends on and then call refreshActive(), which sets the
 * flags of the objects concerned before it runs their hooks through wake() and sleep().
 */
#include "engine/scene/scene_object.h"

#include "engine/scene/component.h"
#include "engine/scene/world.h"

SceneObject::SceneObject(std::string name) : name(std::move(name)) {}

SceneObject::~SceneObject() {
  for (SceneObject* c : children_) delete c;
}

List<Ref<SceneObject>> SceneObject::children() const {
  List<Ref<SceneObject>> live;
  for (SceneObject* c : children_)
    if (!c->isDestroyed()) live.push_back(c);
  return live;
}

int SceneObject::childCount() const {
  return static_cast<int>(std::count_if(children_.begin(), children_.end(), [](SceneObject* c) { return !c->isDestroyed(); }));
}

Ref<SceneObject> SceneObject::child(int index) const {
  int i = index;
  for (SceneObject* c : children_)
    if (!c->isDestroyed() && i-- == 0) return c;
  throw Error("no child ", index, " of ", path());
}

Ref<SceneObject> SceneObject::child(std::string_view path) const {
  auto slash = path.find('/');
  std::string_view first = path.substr(0, slash);
  for (SceneObject* c : children_) {
    if (c->isDestroyed() || c->name != first) continue;
    if (slash == std::string_view::npos) return c;
    // Siblings may share a name, so a match without the rest of the path doesn't end the search.
    if (Ref<SceneObject> found = c->child(path.substr(slash + 1))) return found;
  }
  return {};
}

int SceneObject::siblingIndex() const {
  if (!parent_) return 0;
  int i = 0;
  for (SceneObject* c : parent_->children_) {
    if (c == this) break;
    if (!c->isDestroyed()) ++i;
  }
  return i;
}

void SceneObject::setSiblingIndex(int index) {
  if (!parent_) return;
  auto& all = parent_->children_;
  // Taken out first, so index counts the others: A put to 1 among A, B, C gives B, A, C. An index
  // past the end puts it last.
  all.erase(std::find(all.begin(), all.end(), this));
  auto place = all.begin();
  for (; place != all.end() && index > 0; ++place)
    if (!(*place)->isDestroyed()) --index;
  all.insert(place, this);
}

bool SceneObject::isUnder(const SceneObject* ancestor) const {
  for (const SceneObject* o = this; o; o = o->parent_)
    if (o == ancestor) return true;
  return false;
}

std::string SceneObject::path() const { return parent_ ? parent_->path() + "/" + name : name; }

void SceneObject::detach() {
  if (!parent_) return;
  auto& all = parent_->children_;
  all.erase(std::find(all.begin(), all.end(), this));
  parent_ = nullptr;
}

void SceneObject::attach(const Ref<SceneObject>& parent, bool keepPlace) {
  SceneObject* target = parent ? parent.get() : &world().scene();
  if (target == parent_) return;
  if (target->isUnder(this)) throw Error(path(), " can't go under its own child");
  Vec2 place, size;
  double angle = 0;
  Matrix before;
  if (keepPlace) place = position(), size = worldScale(), angle = worldTurn(), before = matrix();
  detach();
  parent_ = target;
  target->children_.push_back(this);
  if (keepPlace) {
    Vec2 outer = target->worldScale();
    scale = {outer.x != 0 ? size.x / outer.x : size.x, outer.y != 0 ? size.y / outer.y : size.y};
    turnTo(angle);
    // The sign of the area tells whether a matrix mirrors. Where old and new differ, mirrored is
    // flipped first, and turn is then worked out from the old x axis as the new parent sees it.
    if (matrix().area() * before.area() < 0) {  // out of a mirrored parent, or into one
      Vec2 level = target->matrix().inverse().direction(before.x) * (scale.x < 0 ? -1 : 1);
      mirrored = !mirrored;
      turn = static_cast<float>(std::atan2(upsideDown ? -level.y : level.y, mirrored ? -level.x : level.x) / kDegree);
    }
    moveTo(place);
  }
  refreshActive();
}

void SceneObject::setShown(bool shown) {
  if (this == &world().scene() || this == &world().kept()) throw Error("the scene itself can't be hidden");
  shown_ = shown;
  refreshActive();
}

void SceneObject::refreshActive() {
  bool now = shown_ && parent_ && parent_->active_ && !isDestroyed();
  if (now == active_) return;
  // First all flags, then the hooks: a hook may look at any of these objects, and may show, hide or destroy them.
  std::vector<SceneObject*> changed;
  auto collect = [&](auto& self, SceneObject& o) -> void {
    o.active_ = now;
    changed.push_back(&o);
    // On the way on, children hidden by themselves stay off; on the way off, those already off are
    // left alone.
    for (SceneObject* c : o.children_)
      if (now ? c->shown_ && !c->isDestroyed() : c->active_) self(self, *c);
  };
  collect(collect, *this);
  // A hook may switch this object back; the inner call has then run the opposite hooks, and the
  // check of active_ ends this loop. Counting by index bears components added meanwhile.
  for (SceneObject* o : changed)
    for (std::size_t i = 0; i < o->components_.size() && o->active_ == now; ++i) now ? o->wake(*o->components_[i]) : sleep(*o->components_[i]);
}

void SceneObject::wake(Component& c) {
  if (c.isDestroyed()) return;
  // The flags are set before the hooks, so a hook that leads back here doesn't run twice. awake()
  // may hide the object or disable the component, hence the fresh test before onEnable().
  if (!c.awake_) {
    c.awake_ = true;
    world().awake_.push_back(&c);
    world().toStart_.push_back(&c);
    World::call(c, "awake", &Component::awake);
  }
  if (c.enabled_ && active_ && !c.on_) {
    c.on_ = true;
    World::call(c, "onEnable", &Component::onEnable);
  }
}

void SceneObject::sleep(Component& c) {
  if (c.hasRoutines_) world().routines.stopAll(&c);
  if (!c.on_) return;
  c.on_ = false;
  World::call(c, "onDisable", &Component::onDisable);
}

Ref<Component> SceneObject::addComponent(std::unique_ptr<Component> component) {
  Component& c = *component;
  c.object_ = this;
  components_.push_back(std::move(component));
  if (isDestroyed())
    world().mark(c);
  else if (active_)
    wake(c);
  return &c;
}
