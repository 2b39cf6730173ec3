/*
 * Finds component classes by name or C++ type and turns the texts of scene files into values.
 * Registered objects fill two tables, one from name to type and one from type to class. The fields
 * and actions of a class are learnt at its first lookup, from a component made while
 * Class::learning points to the Class to fill. The readers stored with the fields lead back to the
 * read() functions here, and those for references follow paths through the tree of objects. A text
 * that doesn't fit raises an Error.
 */
#include "engine/scene/class.h"

#include <charconv>
#include <typeindex>

#include "engine/base/names.h"
#include "engine/scene/component.h"
#include "engine/ui/style.h"

// --- The list of classes ---

namespace {
struct Known {
  const char* name;
  std::unique_ptr<Component> (*make)();
  // Null until somebody first asks for the class.
  std::unique_ptr<Class> learnt;
};
std::unordered_map<std::type_index, Known>& classes() {
  // Inside a function, because Registered objects of other files may be constructed before this
  // file's globals.
  static std::unordered_map<std::type_index, Known> all;
  return all;
}
std::map<std::string_view, std::type_index, std::less<>>& classNames() {
  static std::map<std::string_view, std::type_index, std::less<>> all;
  return all;
}
// Makes one component to hear its fields, and drops it.
const Class& learnt(Known& known) {
  if (!known.learnt) {
    auto info = std::make_unique<Class>();
    info->name = known.name;
    info->make = known.make;
    // The outer value is put back afterwards, as a constructor may itself look up a class and so
    // start learning within learning.
    Class* outer = std::exchange(Class::learning, info.get());
    known.make();
    Class::learning = outer;
    known.learnt = std::move(info);
  }
  return *known.learnt;
}
}  // namespace

Registered::Registered(const char* name, const std::type_info& type, std::unique_ptr<Component> (*make)()) {
  classes().emplace(type, Known{name, make, nullptr});
  // The key is a view into `name`, so that text must last as long as the program; COMPONENT passes
  // a literal. Of two entries with one key, emplace() keeps the first.
  classNames().emplace(name, type);
}

const Class* Class::find(std::string_view name) {
  auto found = classNames().find(name);
  return found == classNames().end() ? nullptr : &learnt(classes().at(found->second));
}

// typeid looks at the object itself, so a Component& is answered with its actual subclass.
const Class& Class::of(const Component& component) { return of(typeid(component)); }

const Class& Class::of(const std::type_info& type) {
  auto found = classes().find(type);
  if (found == classes().end()) throw Error("class ", type.name(), " lacks its COMPONENT line");
  return learnt(found->second);
}

std::vector<std::string_view> Class::names() {
  std::vector<std::string_view> all;
  for (auto& [name, type] : classNames()) all.push_back(name);
  return all;
}

// The last one wins, so that a subclass may tell a field of its base's name again.
const Class::Field* Class::field(std::string_view name) const {
  // A base class is constructed first and tells its fields first, so those of the subclass stand
  // further back.
  auto found = std::find_if(fields.rbegin(), fields.rend(), [&](auto& f) { return f.name == name; });
  return found == fields.rend() ? nullptr : &*found;
}
const Action* Class::action(std::string_view name) const {
  auto found = std::find_if(actions.rbegin(), actions.rend(), [&](auto& a) { return a.name == name; });
  return found == actions.rend() ? nullptr : &*found;
}

// --- Reading fields ---

namespace {
std::string_view trimmed(std::string_view s) {
  while (!s.empty() && (s.front() == ' ' || s.front() == '\n' || s.front() == '\t')) s.remove_prefix(1);
  while (!s.empty() && (s.back() == ' ' || s.back() == '\n' || s.back() == '\t')) s.remove_suffix(1);
  return s;
}
template <class N>
void readNumber(std::string_view text, N& out) {
  text = trimmed(text);
  // from_chars() takes neither leading blanks nor a plus sign, so both have to go before.
  if (text.starts_with('+')) text.remove_prefix(1);
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), out);
  // The whole text must be used up, or "12px" would pass as 12 and "1.5" as the whole number 1. A
  // number out of range is refused too.
  if (error != std::errc() || end != text.data() + text.size()) throw Error("'", text, "' is no ", std::is_integral_v<N> ? "whole " : "", "number");
  // from_chars() accepts "inf" and "nan" as well.
  if constexpr (std::is_floating_point_v<N>)
    if (!std::isfinite(out)) throw Error("'", text, "' is no number");
}
}  // namespace

// A comma at the end adds no part, but "1,,2" gives three, the middle one empty. The parts are
// views into `text` and last no longer than it does.
std::vector<std::string_view> splitList(std::string_view text) {
  std::vector<std::string_view> parts;
  while (!trimmed(text).empty()) {
    auto comma = text.find(',');
    parts.push_back(trimmed(text.substr(0, comma)));
    text = comma == std::string_view::npos ? std::string_view() : text.substr(comma + 1);
  }
  return parts;
}

void read(const Text& text, bool& out) {
  if (text.says != "true" && text.says != "false") throw Error("'", text.says, "' is neither true nor false");
  out = text.says == "true";
}
void read(const Text& text, int& out) { readNumber(text.says, out); }
void read(const Text& text, float& out) { readNumber(text.says, out); }
void read(const Text& text, double& out) { readNumber(text.says, out); }
void read(const Text& text, std::string& out) { out = text.says; }
void read(const Text& text, Vec2& out) {
  auto parts = splitList(text.says);
  if (parts.empty() || parts.size() > 2) throw Error("'", text.says, "' is no point");
  // With a single part, front() and back() are the same one.
  readNumber(parts.front(), out.x);
  readNumber(parts.back(), out.y);
}

void read(const Text& text, Colour& out) { out = styleColour(text.says); }

// The result is the place in the list, so ENUM_NAMES must name the values in their order, counting
// from 0: Screen is 1 in Canvas::Kind.
int enumValue(const Text& text, const std::vector<std::string_view>& names) {
  for (std::size_t i = 0; i < names.size(); ++i)
    if (sameName(names[i], text.says)) return static_cast<int>(i);
  std::string all;
  for (auto n : names) all += joined(all.empty() ? "" : ", ", n);
  throw Error("'", text.says, "' is none of ", all);
}

// --- Paths ---

namespace {
void follow(SceneObject* from, std::string_view path, List<SceneObject*>& found) {
  // The path is used up, so this object is what it names. An empty path therefore means the
  // starting object, as "." does.
  if (path.empty()) return found.push_back(from);
  auto slash = path.find('/');
  std::string_view step = path.substr(0, slash), rest = slash == std::string_view::npos ? "" : path.substr(slash + 1);
  if (step == ".") return follow(from, rest, found);
  if (step == "..") {
    // Above the topmost object there is nothing to find, and objectsAt() raises the error.
    if (from->parent()) follow(from->parent().get(), rest, found);
    return;
  }
  for (const Ref<SceneObject>& c : from->children()) {
    if (step != "*" && c->name != step) continue;
    follow(c.get(), rest, found);
    // With two children named Row, "Row/Text" goes on to the second when the first has no Text,
    // and stops at the first hit. A * goes through all children.
    if (step != "*" && !found.empty()) return;
  }
}
}  // namespace

void missing(const Text& path, const char* what) { throw Error("no ", what, " at '", path.says, "'"); }

List<SceneObject*> objectsAt(const Text& text) {
  List<SceneObject*> found;
  if (text.says.starts_with('/')) {
    // The first root where the path leads somewhere wins, so an inner file's objects come before
    // those of the files around it. The path starts with a child of the root, not with the root's
    // own name.
    for (std::size_t i = 0; i < text.roots->size() && found.empty(); ++i) follow((*text.roots)[i], text.says.substr(1), found);
  } else {
    follow(text.here, text.says, found);
  }
  if (found.empty()) missing(text, "object");
  return found;
}

SceneObject* objectAt(const Text& text) {
  auto found = objectsAt(text);
  // objectsAt() never returns an empty list, so too many is the only case left to refuse.
  if (found.size() > 1) throw Error("'", text.says, "' names ", found.size(), " objects, not one");
  return found[0];
}
