// A thing of the scene: a name, a place in the tree, children, and components that make it do something.
#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/list.h"
#include "engine/scene/transform.h"

class SceneObject final : public Transform {
 public:
  explicit SceneObject(std::string name = {});
  ~SceneObject() override;

  std::string name;
  std::string tag;
  int layer = 0;

  // Shown with all its parents. A hidden object gets no updates, touches or triggers, and its routines end for good.
  bool isShown() const { return active_; }
  bool shownItself() const { return shown_; }  // whatever its parents are
  void show() { setShown(true); }
  void hide() { setShown(false); }
  void setShown(bool shown);

  // The tree. Counts, places and searches see live children only, hidden ones included.
  Ref<SceneObject> parent() const { return parent_; }  // of what stands on top: the scene itself, which has no name
  List<Ref<SceneObject>> children() const;
  int childCount() const;
  Ref<SceneObject> child(int index) const;  // raises an error past the end
  // By a path like "Value/Text"; none when there is no such child.
  Ref<SceneObject> child(std::string_view path) const;
  int siblingIndex() const;
  void setSiblingIndex(int index);
  void toFront() { setSiblingIndex(1 << 30); }  // drawn over its siblings
  // The same place in the world under another parent (none: the scene itself), or the same place in the parent's own space.
  void setParent(const Ref<SceneObject>& parent) { attach(parent, true); }
  void setParentKeepingLocalPlace(const Ref<SceneObject>& parent) { attach(parent, false); }
  bool isUnder(const SceneObject* ancestor) const;  // itself included
  std::string path() const;

  // Its first component of a class; none when it has none.
  template <class T>
  Ref<T> get() const {
    for (const auto& c : components_)
      if (auto* t = live<T>(c.get())) return t;
    return {};
  }
  template <class T>
  Ref<T> getInChildren() const {  // itself first, then depth first, hidden ones included
    if (Ref<T> own = get<T>()) return own;
    for (SceneObject* c : children_)
      if (Ref<T> found = c->isDestroyed() ? Ref<T>() : c->getInChildren<T>()) return found;
    return {};
  }
  template <class T>
  Ref<T> getInParents() const {  // itself first
    Ref<T> own = get<T>();
    return own || !parent_ ? own : parent_->getInParents<T>();
  }
  template <class T>
  List<Ref<T>> all() const {  // on itself and below, hidden ones included
    List<Ref<T>> found;
    visit([&](SceneObject& o) {
      for (const auto& c : o.components_)
        if (auto* t = live<T>(c.get())) found.push_back(t);
    });
    return found;
  }
  // Adds a component; its awake() has run when this returns, if the object is shown.
  template <class T>
  Ref<T> add() {
    auto* made = new T;
    addComponent(std::unique_ptr<Component>(made));
    return made;
  }
  Ref<Component> addComponent(std::unique_ptr<Component> component);
  const std::vector<std::unique_ptr<Component>>& components() const { return components_; }

  // Calls f(object) for itself and every live object below, in scene order.
  template <class F>
  void visit(F&& f) const {
    f(const_cast<SceneObject&>(*this));
    for (std::size_t i = 0; i < children_.size(); ++i)
      if (!children_[i]->isDestroyed()) children_[i]->visit(f);
  }

 private:
  friend class World;
  friend class Component;
  template <class T, class C>
  static T* live(C* component) {
    return component->isDestroyed() ? nullptr : dynamic_cast<T*>(component);
  }
  void attach(const Ref<SceneObject>& parent, bool keepPlace);
  void refreshActive();                     // after a change of shown_ or of the parent: runs hooks
  void wake(Component& component);          // awake once, then onEnable
  static void sleep(Component& component);  // onDisable; ends its routines
  void detach();

  std::vector<SceneObject*> children_;  // owned
  std::vector<std::unique_ptr<Component>> components_;
  bool shown_ = true;
  bool active_ = false;  // shown, with all parents, in the running world
};
