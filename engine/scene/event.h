// What controls tell: handlers bound by a scene file ("/GameController.CheckAnswer(3)") and handlers added by code.
#pragma once
#include <functional>
#include <string>
#include <variant>

#include "engine/base/list.h"
#include "engine/scene/scene_object.h"

// What an event carries along: the number on a key, the text of a field, the object that was pressed.
using Value = std::variant<std::monostate, bool, int, double, std::string, Ref<SceneObject>>;
double asNumber(const Value& v);  // 0 for what holds no number
std::string asText(const Value& v);
template <class T>
std::remove_cvref_t<T> valueAs(const Value& v) {
  using V = std::remove_cvref_t<T>;
  if constexpr (std::is_same_v<V, Value>) {
    return v;
  } else if constexpr (std::is_same_v<V, bool>) {
    return std::holds_alternative<bool>(v) ? std::get<bool>(v) : asText(v) == "true" || asNumber(v) != 0;
  } else if constexpr (std::is_arithmetic_v<V> || std::is_enum_v<V>) {
    return static_cast<V>(asNumber(v));
  } else if constexpr (std::is_same_v<V, std::string>) {
    return asText(v);
  } else {
    auto* object = std::get_if<Ref<SceneObject>>(&v);
    if constexpr (std::is_same_v<V, Ref<SceneObject>>)
      return object ? *object : V();
    else
      return object && *object ? V((*object)->template get<std::remove_pointer_t<decltype(V().get())>>()) : V();
  }
}

// A function of a component that scene files may name; see ACTIONS.
struct Action {
  std::string_view name;
  std::function<void(Component&, const Value&)> call;
};

class Event {
 public:
  // Calls all handlers, the scene file's first. An error ends the one handler that threw it.
  void operator()(const Value& value = {}) const;
  // Adds a handler that takes nothing or one argument: a number, text, bool or Ref. It is silent once `owner` is destroyed.
  template <class F>
  void add(F handler, const Ref<Component>& owner = {}) {
    added_.push_back({wrap(std::function(std::move(handler))), owner, static_cast<bool>(owner)});
  }
  void clear() { added_.clear(); }  // what code added
  bool empty() const { return bound_.empty() && added_.empty(); }
  // Whether a scene file leads it to this component.
  bool leadsTo(const Component& component) const {
    return std::any_of(bound_.begin(), bound_.end(), [&](const Bound& b) { return b.component.get() == &component; });
  }

 private:
  struct Bound {
    Ref<Component> component;  // none: an action of the object itself
    Ref<SceneObject> object;
    std::function<void(SceneObject&, Component*, const Value&)> call;
    Value argument;  // given in the scene file; else the event's own value is handed on
  };
  struct Added {
    std::function<void(const Value&)> call;
    Ref<Component> owner;
    bool owned;
  };
  static std::function<void(const Value&)> wrap(std::function<void()> f) {
    return [f = std::move(f)](const Value&) { f(); };
  }
  template <class A>
  static std::function<void(const Value&)> wrap(std::function<void(A)> f) {
    return [f = std::move(f)](const Value& v) { f(valueAs<A>(v)); };
  }
  friend void read(const struct Text& text, Event& event);
  friend void copyField(Event& to, const Event& from, const class Copying& copying);
  std::vector<Bound> bound_;
  std::vector<Added> added_;
};
