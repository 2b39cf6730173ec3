// What a Ref can refer to, and Ref itself: a pointer that knows when its target has been destroyed.
#pragma once
#include <concepts>
#include <cstdint>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "engine/base/error.h"

class Component;
class SceneObject;

// An object or a component. Its memory outlives destroy() until the next scene change at the latest.
class Thing {
 public:
  Thing();
  virtual ~Thing();
  Thing(const Thing&) = delete;
  Thing& operator=(const Thing&) = delete;
  // Set by destroy(); from then on every Ref to it equals none.
  bool isDestroyed() const { return destroyed_; }

 private:
  template <class T>
  friend class Ref;
  friend class World;
  [[noreturn]] static void cantUse(const std::type_info& type, bool gone);
  static inline std::vector<std::uint32_t> lives_{1};  // one number for each slot; slot 0 is none's
  std::uint32_t slot_, life_;                          // taken from a free slot; the destructor raises lives_[slot_]
  bool destroyed_ = false;
};

// How components and objects hold each other. A Ref to a destroyed thing compares equal to none, though its fields can still be read;
// once the thing's memory has gone (with its scene), using it raises an error.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : target_(target) { take(target); }
  // From a derived class to its base.
  template <class D>
    requires(!std::same_as<D, T> && std::convertible_to<D*, T*>)
  Ref(const Ref<D>& other) : target_(other.target_), slot_(other.slot_), life_(other.life_) {}
  // From a component to the object it stands on.
  template <class C>
    requires(std::derived_from<C, Component> && !std::derived_from<C, T> && std::derived_from<SceneObject, T>)
  Ref(const Ref<C>& component) : Ref(component.here() ? component.target_->objectPointer() : nullptr) {}
  template <class C>
    requires(std::derived_from<C, Component> && !std::derived_from<C, T> && std::derived_from<SceneObject, T>)
  Ref(C* component) : Ref(component ? component->objectPointer() : nullptr) {}

  T* operator->() const {
    if (!here()) [[unlikely]]
      Thing::cantUse(typeid(T), target_);
    return target_;
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return here() && !target_->destroyed_; }
  // The plain pointer, for use within one call; nullptr for none.
  T* get() const { return *this ? target_ : nullptr; }
  friend bool operator==(const Ref& a, const Ref& b) { return a.get() == b.get(); }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

 private:
  template <class U>
  friend class Ref;
  bool here() const { return Thing::lives_[slot_] == life_; }
  void take(const Thing* thing) {
    if (thing) slot_ = thing->slot_, life_ = thing->life_;
  }
  T* target_ = nullptr;
  std::uint32_t slot_ = 0, life_ = 0;
};

// The same thing seen as a more special class, or none.
template <class T, class B>
Ref<T> as(const Ref<B>& thing) {
  return thing ? Ref<T>(dynamic_cast<T*>(thing.get())) : Ref<T>();
}
