/*
 * Builds trees of SceneObjects from XML. A Builder walks a file from its top element down, makes
 * objects and components on the way, sets an object's own fields at once and queues those of
 * components. finish() reads that queue when the whole tree stands, so it has to come after
 * root(). A Scope goes down with the calls and carries the file, the values for braces and the
 * roots of paths; a template starts a new one, a repeat extends a copy. loadScene() finds its file
 * by name in a cached index, loadTemplate() by path.
 */
#include "engine/scene/scene_file.h"

#include <pugixml.hpp>

#include "engine/base/names.h"
#include "engine/base/numbers.h"
#include "engine/base/resources.h"
#include "engine/scene/component.h"
#include "engine/scene/world.h"

namespace {
using Node = pugi::xml_node;

struct File {
  std::string name, text;
  pugi::xml_document xml;

  explicit File(const std::string& name) : name(name), text(resourceText(name)) {
    auto result = xml.load_buffer(text.data(), text.size());
    if (!result) throw Error(name, ":", lineOf(result.offset), ": ", result.description());
  }
  std::ptrdiff_t lineOf(std::ptrdiff_t offset) const {
    return 1 + std::count(text.begin(), text.begin() + std::clamp<std::ptrdiff_t>(offset, 0, std::ssize(text)), '\n');
  }
};

// What a stretch of a file knows: its values for {…}, the roots of its paths, and the files that led here.
struct Scope {
  std::shared_ptr<const File> file;
  std::vector<std::pair<std::string, std::string>> values;
  std::vector<SceneObject*> roots;  // innermost first

  // Searched from the back so that the value added last wins: in a repeat within a repeat, {i} is
  // the inner one's.
  const std::string* value(std::string_view name) const {
    for (auto v = values.rbegin(); v != values.rend(); ++v)
      if (v->first == name) return &v->second;
    return nullptr;
  }
};

const std::map<std::string_view, void (*)(SceneObject&, const Text&), std::less<>> kObjectFields = {
    {"name", [](SceneObject& o, const Text& t) { read(t, o.name); }},
    {"tag", [](SceneObject& o, const Text& t) { read(t, o.tag); }},
    {"layer", [](SceneObject& o, const Text& t) { read(t, o.layer); }},
    {"shown",
     [](SceneObject& o, const Text& t) {
       bool shown;
       read(t, shown);
       o.setShown(shown);
     }},
    {"at",
     [](SceneObject& o, const Text& t) {
       Vec2 at;
       read(t, at);
       // Added, not set: a template whose top stands at 1,0 and is used with at 2,0 comes to 3,0.
       o.at += at;
     }},
    {"depth", [](SceneObject& o, const Text& t) { read(t, o.depth); }},
    {"turn", [](SceneObject& o, const Text& t) { read(t, o.turn); }},
    {"scale", [](SceneObject& o, const Text& t) { read(t, o.scale); }},
    {"mirrored", [](SceneObject& o, const Text& t) { read(t, o.mirrored); }},
    {"upsideDown", [](SceneObject& o, const Text& t) { read(t, o.upsideDown); }},
    {"size", [](SceneObject& o, const Text& t) { read(t, o.size); }},
    {"pivot", [](SceneObject& o, const Text& t) { read(t, o.pivot); }},
    {"anchor", [](SceneObject& o, const Text& t) { read(t, o.anchor); }},
    {"stretch", [](SceneObject& o, const Text& t) { read(t, o.stretch); }},
    {"opacity", [](SceneObject& o, const Text& t) { read(t, o.opacity); }},
};

// "lesson/frame" lies in that folder, "Prefabs/GameResultCanvas" under resources/, "stone-row" beside the file that uses it.
std::string templateFile(std::string_view path, std::string_view user = {}) {
  // A bare name is first sought in the user's folder: stone-row used by lesson/frame.xml is
  // lesson/stone-row.xml if there is one, else stone-row.xml, else resources/stone-row.xml. A path
  // with a slash skips this step.
  if (auto slash = user.rfind('/'); path.find('/') == path.npos && slash != user.npos)
    if (std::string file = joined(user.substr(0, slash + 1), path, ".xml"); !resourcePath(file).empty()) return file;
  for (const char* folder : {"", "resources/"})
    if (std::string file = joined(folder, path, ".xml"); !resourcePath(file).empty()) return file;
  throw Error("no template '", path, "'");
}

class Builder {
 public:
  // All objects first, then all fields, so that any field may refer to any object.
  void finish() {
    // Goes in the order of queuing: a template's own values come before those of its user, so the
    // user's win. Field::at is a byte offset from the Component pointer.
    for (Late& l : late_) at(l.file, l.line, [&] { l.field->read(reinterpret_cast<char*>(l.component) + l.field->at, {l.says, l.here, &l.roots}); });
  }

  using Given = std::vector<std::pair<std::string, std::string>>;
  // Builds what a file holds. `taken` gets the names of its parameters.
  std::unique_ptr<SceneObject> root(const std::string& fileName, const char* kind, const Given& given, const Scope* user, std::vector<std::string>* taken) {
    // open_ holds the files being built right now, outermost first. A name that comes up again
    // would nest without end; two uses side by side pass, as the first is popped before the second
    // begins.
    for (const std::string& open : open_)
      if (open == fileName) throw Error("template ", fileName, " uses itself");
    open_.push_back(fileName);
    auto file = std::make_shared<File>(fileName);
    Node top = file->xml.document_element();
    // The user's roots are handed on but not its values: a template sees no {i} or parameter from
    // outside unless it is passed in as an attribute.
    Scope scope{file, {}, user ? user->roots : std::vector<SceneObject*>()};
    auto object = std::make_unique<SceneObject>();
    scope.roots.insert(scope.roots.begin(), object.get());
    at(file, top, [&] {
      if (std::string_view(top.name()) != kind) throw Error("expected <", kind, ">, not <", top.name(), ">");
      takeParameters(top, given, scope);
    });
    if (taken)
      for (auto& [name, value] : scope.values) taken->push_back(name);
    attributes(top, *object, nullptr, scope, {"takes"});
    children(top, *object, scope);
    open_.pop_back();
    return object;
  }

 private:
  // A component field that waits for finish(). What the reading needs is copied, because the Scope
  // is gone by then; the shared file keeps its name for error messages.
  struct Late {
    std::shared_ptr<const File> file;
    std::ptrdiff_t line;
    SceneObject* here;
    Component* component;
    const Class::Field* field;
    std::string says;
    std::vector<SceneObject*> roots;
  };

  // Marks an error that has its place already. The at() calls nest along the tree, and without
  // this mark the outer ones would add their lines, too.
  struct Located : Error {
    using Error::Error;
  };
  // Adds file and line to what f throws.
  template <class F>
  void at(const std::shared_ptr<const File>& file, std::ptrdiff_t line, F f) {
    try {
      f();
    } catch (const Located&) {
      throw;
    } catch (const std::exception& e) {
      throw Located(file->name, ":", line, ": ", e.what());
    }
  }
  template <class F>
  void at(const std::shared_ptr<const File>& file, Node node, F f) {
    at(file, file->lineOf(node.offset_debug()), f);
  }

  // Goes from left to right, and a default sees the parameters before it: with keys=10,
  // last={keys} the value of last is 10, or 12 when the user gives 12 for keys.
  void takeParameters(Node top, const Given& given, Scope& scope) {
    for (std::string_view taken : splitList(top.attribute("takes").value())) {
      auto equals = taken.find('=');
      std::string name(taken.substr(0, equals));
      auto found = std::find_if(given.begin(), given.end(), [&](auto& g) { return g.first == name; });
      if (found == given.end() && equals == std::string_view::npos) throw Error("the template needs ", name, "=\"…\"");
      scope.values.emplace_back(name, found != given.end() ? found->second : filled(taken.substr(equals + 1), scope));
    }
  }

  // Puts values in for {name}; other words may be sums with them. {0} stays: it belongs to phrases.
  std::string filled(std::string_view text, const Scope& scope) {
    // For n{i*2-1} with i at 3, n is copied and the sum (3)*2-1 gives 5, so n5. What is put in is
    // not looked through again, so braces within a value stay as they are.
    std::string out;
    while (!text.empty()) {
      auto open = text.find('{');
      out += text.substr(0, open);
      if (open == std::string_view::npos) break;
      auto close = text.find('}', open);
      if (close == std::string_view::npos) throw Error("{ without }");
      std::string_view word = text.substr(open + 1, close - open - 1);
      text = text.substr(close + 1);
      if (!word.empty() && word.find_first_not_of("0123456789") == std::string_view::npos)
        out += joined('{', word, '}');
      else if (const std::string* value = scope.value(word))
        out += *value;
      else
        out += numberText(sum(word, scope));
    }
    return out;
  }
  double sum(std::string_view words, const Scope& scope) {
    std::string formula;
    for (std::size_t i = 0; i < words.size();) {
      std::size_t end = i;
      while (end < words.size() && std::isalpha(static_cast<unsigned char>(words[end]))) ++end;
      if (end == i) {
        formula += words[i++];
        continue;
      }
      const std::string* value = scope.value(words.substr(i, end - i));
      if (!value) throw Error("nothing is called '", words.substr(i, end - i), "' here");
      // The brackets keep a value that is itself a sum together: n at 1+2 makes n*2 into (1+2)*2,
      // which is 6 and not 5.
      formula += joined('(', *value, ')');
      i = end;
    }
    auto result = evaluate(formula);
    if (!result || !std::isfinite(*result)) throw Error("'", words, "' can't be worked out");
    return *result;
  }

  // An attribute belongs to the object, to `own` (the component that a short element stands for), or to a component on the object.
  void attributes(Node node, SceneObject& object, Component* own, const Scope& scope, const std::vector<std::string>& but = {}) {
    std::set<std::string_view> seen;
    for (pugi::xml_attribute a : node.attributes()) {
      std::string_view name = a.name();
      if (std::find(but.begin(), but.end(), name) != but.end()) continue;  // said to somebody else
      at(scope.file, node, [&] {
        if (!seen.insert(name).second) throw Error(name, " is given twice");
        std::string says = filled(a.value(), scope);
        // In a teller element, name goes to the new object and count to its Teller. In a Teller
        // element even name would go to the component, since the object has an element of its own
        // for that.
        if (auto field = kObjectFields.find(name); field != kObjectFields.end() && !(own && isComponent(node.name())))
          return field->second(object, {says, &object, &scope.roots});
        if (own && name == "enabled") {
          bool enabled;
          read({says, &object, &scope.roots}, enabled);
          return own->setEnabled(enabled);
        }
        if (own) return later(*own, name, says, node, scope);
        // Reached when no component is meant, as on a use: the first component on the template's
        // top object that has such a field gets the value. Those on objects below are not
        // searched.
        for (auto& c : object.components())
          if (Class::of(*c).field(name)) return later(*c, name, says, node, scope);
        throw Error("an object has no ", name);
      });
    }
  }
  void later(Component& component, std::string_view name, std::string says, Node node, const Scope& scope) {
    const Class& type = Class::of(component);
    const Class::Field* field = type.field(name);
    if (!field) throw Error(type.name, " has no field ", name);
    late_.push_back({scope.file, scope.file->lineOf(node.offset_debug()), component.objectPointer(), &component, field, std::move(says), scope.roots});
  }

  void children(Node node, SceneObject& parent, const Scope& scope) {
    for (Node child : node.children()) {
      if (child.type() == pugi::node_comment) continue;
      at(scope.file, child, [&] {
        if (child.type() != pugi::node_element) throw Error("stray text '", child.value(), "'");
        element(child, parent, scope);
      });
    }
  }

  void element(Node node, SceneObject& parent, const Scope& scope) {
    std::string_view name = node.name();
    if (isComponent(name)) {
      if (node.first_child()) throw Error("a component holds nothing: put <", node.first_child().name(), "> beside <", name, ">");
      std::string type = name == "component" ? filled(node.attribute("class").value(), scope) : std::string(name);
      attributes(node, parent, &component(type, parent, node.parent()), scope, {"class"});
    } else if (name == "repeat") {
      repeat(node, parent, scope);
    } else if (name == "use") {
      use(node, parent, scope);
    } else {
      SceneObject* object = new SceneObject;
      object->setParentKeepingLocalPlace(&parent);
      Component* own = name == "object" ? nullptr : &component(className(name), *object);
      attributes(node, *object, own, scope);
      children(node, *object, scope);
    }
  }

  // Also where a template's user chooses the class, and for classes with small names.
  static bool isComponent(std::string_view element) {
    return std::isupper(static_cast<unsigned char>(element[0])) || element == "component" || Class::find(element);
  }

  // "scroll-view" stands for ScrollView.
  static std::string className(std::string_view element) {
    std::string name;
    for (std::size_t i = 0; i < element.size(); ++i) {
      if (element[i] == '-') continue;
      bool first = i == 0 || element[i - 1] == '-';
      name += first ? static_cast<char>(std::toupper(static_cast<unsigned char>(element[i]))) : element[i];
    }
    return name;
  }

  // The object's component of that very class, made if it has none yet: so a file can set fields of what a template brings. Two that stand
  // side by side are two.
  Component& component(std::string_view name, SceneObject& object, Node holder = {}) {
    const Class* type = Class::find(name);
    if (!type) throw Error("no class ", name);
    // holders_ tells a second naming from a second component. Say a template brings a Teller and
    // its use holds two: the first finds it last named by the template's node, so it takes it over
    // and marks it with the use's node; for the second the mark already equals the holder, so a
    // new one is made.
    for (auto& c : object.components())
      if (&Class::of(*c) == type && (!holder || std::exchange(holders_[c.get()], holder) != holder)) return *c;
    Ref<Component> made = object.addComponent(type->make());
    if (holder) holders_[made.get()] = holder;
    return *made;
  }

  void use(Node node, SceneObject& parent, const Scope& scope) {
    std::string file = templateFile(filled(node.attribute("template").value(), scope), scope.file->name);
    Given given;
    for (pugi::xml_attribute a : node.attributes()) given.emplace_back(a.name(), filled(a.value(), scope));
    // Attributes that the template took as parameters are skipped below; the rest go to the made
    // object, after the template's own.
    std::vector<std::string> taken{"template"};
    SceneObject* made = root(file, "template", given, &scope, &taken).release();
    made->setParentKeepingLocalPlace(&parent);
    attributes(node, *made, nullptr, scope, taken);
    children(node, *made, scope);
  }

  void repeat(Node node, SceneObject& parent, const Scope& scope) {
    auto number = [&](const char* name, int otherwise) {
      int value = otherwise;
      if (auto a = node.attribute(name)) read({filled(a.value(), scope), nullptr, nullptr}, value);
      return value;
    };
    for (pugi::xml_attribute a : node.attributes())
      if (std::string_view known = " count in columns step from at "; known.find(joined(' ', a.name(), ' ')) == std::string_view::npos)
        throw Error("a repeat has no ", a.name());
    // A missing count becomes -1 and is refused below. Without columns everything goes in one row;
    // the max keeps columns at 1 for a count of 0.
    int count = number("count", -1), columns = number("columns", std::max(count, 1)), from = number("from", 1);
    if (count < 0 || columns < 1) throw Error("a repeat needs a count, and columns from 1 up");
    Vec2 step, middle;
    if (auto a = node.attribute("step")) read({filled(a.value(), scope), nullptr, nullptr}, step);
    if (auto a = node.attribute("at")) read({filled(a.value(), scope), nullptr, nullptr}, middle);

    SceneObject* holder = &parent;
    if (auto in = node.attribute("in")) {
      std::string name = filled(in.value(), scope);
      holder = parent.child(name).get();
      if (!holder) {
        holder = new SceneObject(name);
        holder->setParentKeepingLocalPlace(&parent);
      }
    }
    int rows = (count + columns - 1) / columns;
    for (int i = 0; i < count; ++i) {
      Scope inner = scope;
      inner.values.emplace_back("i", std::to_string(from + i));
      // Just what this round adds is shifted below; children from earlier rounds or from elsewhere
      // keep their place.
      int before = holder->childCount();
      children(node, *holder, inner);
      // Centres the grid on middle. With 4 in 2 columns and a step of 2,-1, i=0 lies at 2*-0.5 and
      // -1*-0.5, which is -1,0.5, and i=3 at 1,-0.5. A last row that is not full keeps to the
      // columns of the others.
      Vec2 cell = middle + step * Vec2(i % columns - (columns - 1) / 2.0, i / columns - (rows - 1) / 2.0);
      for (int k = before; k < holder->childCount(); ++k) holder->child(k)->at += cell;
    }
  }

  std::vector<Late> late_;
  std::vector<std::string> open_;
  std::unordered_map<const Component*, Node> holders_;  // where a component was named last
};

// The files of each scene name; loadScene() refuses a name with two.
using SceneFiles = std::map<std::string, std::vector<std::string>, std::less<>>;
// Reads the first tag of the scene files once, and again when resourceChanges() gives another
// number. The map is refilled in place, so an iterator into it doesn't outlive such a change.
const SceneFiles& sceneFiles() {
  static SceneFiles files;
  static int read = -1;
  if (read == resourceChanges()) return files;
  read = resourceChanges();
  files.clear();
  for (const std::string& file : resourcesEnding(".scene.xml")) {
    std::string text = resourceText(file);  // the first tag says the name; the rest is read when the scene opens
    auto start = text.find("<scene");
    auto end = start == std::string::npos ? start : text.find('>', start);
    if (end == std::string::npos) continue;
    pugi::xml_document head;
    head.load_string((text.substr(start, end - start) + "/>").c_str());
    files[head.document_element().attribute("name").value()].push_back(file);
  }
  return files;
}
}  // namespace

std::unique_ptr<SceneObject> loadScene(std::string_view name) {
  auto file = sceneFiles().find(name);
  if (file == sceneFiles().end()) throw Error("no scene '", name, "'");
  if (file->second.size() > 1) throw Error("two scenes are called '", name, "': ", file->second[0], " and ", file->second[1]);
  Builder builder;
  auto root = builder.root(file->second[0], "scene", {}, nullptr, nullptr);
  builder.finish();
  // The scene itself has no name, so that path() begins with a slash: an object A on top is /A.
  root->name.clear();
  return root;
}

std::unique_ptr<SceneObject> loadTemplate(std::string_view path) {
  Builder builder;
  auto root = builder.root(templateFile(path), "template", {}, nullptr, nullptr);
  builder.finish();
  return root;
}

std::vector<std::string> sceneNames() {
  std::vector<std::string> names;
  for (auto& [name, file] : sceneFiles()) names.push_back(name);
  return names;
}

bool canLoadScene(std::string_view name) { return sceneFiles().contains(name); }
