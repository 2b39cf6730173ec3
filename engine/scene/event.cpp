/*
 * Reads the handlers that a scene file names, calls them along with those added by code, and
 * converts the values handed on. Reading resolves each action to an object, a component if one
 * offers it, and a function; a call then checks that these still exist. The functions get object
 * and component as arguments instead of holding them, which lets copyField point a copy at other
 * objects.
 */
#include "engine/scene/event.h"

#include <charconv>

#include "engine/scene/component.h"
#include "engine/scene/world.h"

// Text counts by the number it begins with: "3 pears" gives 3, "pears" gives 0.
double asNumber(const Value& v) {
  if (auto* i = std::get_if<int>(&v)) return *i;
  if (auto* d = std::get_if<double>(&v)) return *d;
  if (auto* b = std::get_if<bool>(&v)) return *b;
  double out = 0;
  if (auto* s = std::get_if<std::string>(&v)) std::from_chars(s->data(), s->data() + s->size(), out);
  return out;
}

std::string asText(const Value& v) {
  if (auto* s = std::get_if<std::string>(&v)) return *s;
  if (auto* i = std::get_if<int>(&v)) return std::to_string(*i);
  if (auto* d = std::get_if<double>(&v)) return joined(*d);
  if (auto* b = std::get_if<bool>(&v)) return *b ? "true" : "false";
  if (auto* o = std::get_if<Ref<SceneObject>>(&v)) return *o ? (*o)->name : "";
  return "";
}

void Event::operator()(const Value& value) const {
  // A handler may change this event, or destroy what holds it.
  auto bound = bound_;
  auto added = added_;
  for (auto& b : bound) {
    if (!b.object) continue;
    guarded(b.component, "handler", [&] { b.call(*b.object, b.component.get(), std::holds_alternative<std::monostate>(b.argument) ? value : b.argument); });
  }
  // An empty owner may mean that there never was one or that it is gone; owned tells the two
  // apart, and only the second is skipped.
  for (auto& a : added)
    if (!a.owned || a.owner) guarded(a.owner, "handler", [&] { a.call(value); });
}

namespace {
std::function<void(SceneObject&, Component*, const Value&)> objectAction(std::string_view name) {
  if (name == "show") return [](SceneObject& o, Component*, const Value&) { o.show(); };
  if (name == "hide") return [](SceneObject& o, Component*, const Value&) { o.hide(); };
  if (name == "toggle") return [](SceneObject& o, Component*, const Value&) { o.setShown(!o.shownItself()); };
  if (name == "destroy") return [](SceneObject& o, Component*, const Value&) { destroy(&o); };
  return nullptr;
}
}  // namespace

// Replaces what an earlier text bound; handlers added by code stay. The text is split at each ;
// before brackets are looked at, so an argument can't contain one.
void read(const Text& text, Event& event) {
  event.bound_.clear();
  std::string_view all = text.says;
  while (!all.empty()) {
    auto end = all.find(';');
    std::string_view one = all.substr(0, end);
    all = end == std::string_view::npos ? std::string_view() : all.substr(end + 1);
    while (one.starts_with(' ')) one.remove_prefix(1);
    while (one.ends_with(' ')) one.remove_suffix(1);

    Event::Bound b;
    // The bracket comes off before the dot is sought, so A.Go(1.5) isn't split inside its number.
    // The argument is kept as text.
    if (auto bracket = one.find('('); bracket != std::string_view::npos) {
      if (!one.ends_with(')')) throw Error("'", one, "' lacks its )");
      b.argument = std::string(one.substr(bracket + 1, one.size() - bracket - 2));
      one = one.substr(0, bracket);
    }
    auto dot = one.rfind('.');
    if (dot == std::string_view::npos || dot + 1 == one.size()) throw Error("'", one, "' is no action: write /Path/To/Object.Action");
    std::string_view name = one.substr(dot + 1), path = one.substr(0, dot);
    b.object = objectAt({path.empty() ? "." : path, text.here, text.roots});
    // The first component with an action of this name wins, even over a built-in one such as show.
    for (auto& c : b.object->components()) {
      if (const Action* action = Class::of(*c).action(name)) {
        b.component = c.get();
        b.call = [action](SceneObject&, Component* component, const Value& v) {
          if (component) action->call(*component, v);
        };
        break;
      }
    }
    if (!b.call) b.call = objectAction(name);
    if (!b.call) throw Error("no action '", name, "' on '", path, "'");
    event.bound_.push_back(std::move(b));
  }
}

void copyField(Event& to, const Event& from, const Copying& copying) {
  to.bound_ = from.bound_;
  for (auto& b : to.bound_) b.object = copying(b.object), b.component = copying(b.component);
}
