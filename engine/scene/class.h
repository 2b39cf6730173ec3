// The list of component classes with the fields and actions that scene files may name.
#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/each.h"
#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/scene/event.h"
#include "engine/scene/scene_object.h"

// An attribute's text, the object it stands on, and the roots that a path with a leading / counts from, innermost first.
struct Text {
  std::string_view says;
  SceneObject* here;
  const std::vector<SceneObject*>* roots;
};

// Reading a field by its type. A text that doesn't fit raises an Error with the reason; the loader adds file and line.
void read(const Text& text, bool& out);
void read(const Text& text, int& out);
void read(const Text& text, float& out);
void read(const Text& text, double& out);
void read(const Text& text, std::string& out);
void read(const Text& text, Vec2& out);    // "1.2,-3" or "2" for both
void read(const Text& text, Colour& out);  // a name of the style sheet, or #RRGGBB or #RRGGBBAA
void read(const Text& text, Event& out);   // "/Path/To/Object.Action" or "….Action(argument)"; several with ;

// Paths: "Value/Text" from the object itself, "." it, ".." its parent, "/Balls/*" from the file's root, * for all children.
List<SceneObject*> objectsAt(const Text& path);
SceneObject* objectAt(const Text& path);
[[noreturn]] void missing(const Text& path, const char* what);

template <class T>
T* partOf(SceneObject* object) {
  if constexpr (std::is_base_of_v<T, SceneObject>)
    return object;
  else
    return object->get<T>().get();
}
template <class T>
void read(const Text& text, Ref<T>& out) {
  SceneObject* object = objectAt(text);
  out = partOf<T>(object);
  if (!out) missing(text, typeid(T).name());
}
// Enumerations read the names that ENUM_NAMES gives them, letter case ignored.
#define ENUM_NAMES(E, ...) \
  inline std::vector<std::string_view> namesOf(E) { return {EACH(ENUM_NAME_, E, __VA_ARGS__)}; }
#define ENUM_NAME_(E, x) #x,
int enumValue(const Text& text, const std::vector<std::string_view>& names);
template <class E>
  requires std::is_enum_v<E>
void read(const Text& text, E& out) {
  out = static_cast<E>(enumValue(text, namesOf(E())));
}
std::vector<std::string_view> splitList(std::string_view text);  // at commas, blanks trimmed
template <class T>
void read(const Text& text, List<T>& out) {
  out.clear();
  for (std::string_view part : splitList(text.says)) read({part, text.here, text.roots}, out.emplace_back());
}
template <class T>
void read(const Text& text, List<Ref<T>>& out) {
  out.clear();
  for (std::string_view part : splitList(text.says)) {
    for (SceneObject* object : objectsAt({part, text.here, text.roots})) {
      out.push_back(partOf<T>(object));
      if (!out.back()) missing(text, typeid(T).name());
    }
  }
}

// Which copy stands for which original while a tree is copied.
class Copying {
 public:
  void add(const Thing* original, Thing* copy) { made_[original] = copy; }
  template <class T>
  Ref<T> operator()(const Ref<T>& ref) const {
    auto found = ref ? made_.find(ref.get()) : made_.end();
    return found == made_.end() ? ref : Ref<T>(static_cast<T*>(found->second));
  }

 private:
  std::unordered_map<const Thing*, Thing*> made_;
};
template <class T>
void copyField(T& to, const T& from, const Copying&) {
  to = from;
}
template <class T>
void copyField(Ref<T>& to, const Ref<T>& from, const Copying& copying) {
  to = copying(from);
}
template <class T>
void copyField(List<Ref<T>>& to, const List<Ref<T>>& from, const Copying& copying) {
  to.clear();
  for (const auto& ref : from) to.push_back(copying(ref));
}
void copyField(Event& to, const Event& from, const Copying& copying);

struct Class {
  struct Told {};
  struct Field {
    std::string_view name;
    std::ptrdiff_t at;  // from the Component
    void (*read)(void*, const Text&);
    void (*copy)(void*, const void*, const Copying&);
  };
  std::string_view name;
  std::vector<Field> fields;
  std::vector<Action> actions;
  std::unique_ptr<Component> (*make)() = nullptr;

  const Field* field(std::string_view name) const;
  const Action* action(std::string_view name) const;

  // By its name, or nullptr.
  static const Class* find(std::string_view name);
  static const Class& of(const Component& component);
  static const Class& of(const std::type_info& type);
  static std::vector<std::string_view> names();

  // For the macros below: while `learning` is set, a component that is made tells its fields instead of using them.
  static inline Class* learning = nullptr;
  template <class F>
  static Told tell(F f) {
    if (learning) [[unlikely]]
      f(*learning);
    return {};
  }
  template <class C, class T>
  void tellField(std::string_view name, C* of, T& f) {
    fields.push_back({name, reinterpret_cast<char*>(&f) - reinterpret_cast<char*>(static_cast<Component*>(of)),
                      [](void* at, const Text& t) { read(t, *static_cast<T*>(at)); },
                      [](void* to, const void* from, const Copying& c) { copyField(*static_cast<T*>(to), *static_cast<const T*>(from), c); }});
  }
  template <class C, class R>
  void tellAction(std::string_view name, R (C::*f)()) {
    actions.push_back({name, [f](Component& c, const Value&) { (static_cast<C&>(c).*f)(); }});
  }
  template <class C, class R, class A>
  void tellAction(std::string_view name, R (C::*f)(A)) {
    actions.push_back({name, [f](Component& c, const Value& v) { (static_cast<C&>(c).*f)(valueAs<A>(v)); }});
  }
};

// In a class: the fields and functions that scene files may name. A base class's own come by themselves.
#define FIELDS(C, ...) [[no_unique_address]] Class::Told fields_ = Class::tell([this](Class& info) { EACH(FIELD_, C, __VA_ARGS__) });
#define ACTIONS(C, ...) [[no_unique_address]] Class::Told actions_ = Class::tell([](Class& info) { EACH(ACTION_, C, __VA_ARGS__) });
#define FIELD_(C, x) info.tellField(#x, this, x);
#define ACTION_(C, x) info.tellAction<C>(#x, &C::x);

// After a class: makes it known. Not static, so that two classes of one name fail to link.
#define COMPONENT(C) Registered registered_##C{#C, typeid(C), [] { return std::unique_ptr<Component>(new C); }};
struct Registered {
  Registered(const char* name, const std::type_info& type, std::unique_ptr<Component> (*make)());
};
