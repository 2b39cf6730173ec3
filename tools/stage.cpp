// Opens any scene without window, menu or login, plays a script in virtual time and saves pictures.
//
//   stage SCENE --difficulty 2 --language ko --seed 7 --size 1440x1080 --do "wait 2; tap NumberPad/4; wait 1; shot answer.png"
//   stage SCENE --do "tap 'GridSlot 11'"    names with blanks stand in quotes
//   stage --list                every scene that can be loaded, one a line
//   stage SCENE --random 60     random taps and drags for 60 virtual seconds
//   --lesson 2                  the other one, where a scene holds two; the areas are four
//   --board 4 --mode make       a board of the maths tools, to solve, make, or marking; free play when nothing is said
//   --mode solve --chapter 4-9  the maths tools with that chapter's questions
//   --from start                a lesson begins with its tutorial's offer and its banner
//   --data DIR                  keeps settings and records there instead of in a fresh folder
//   --server URL                the web service, when it is not the one on this machine
//
// The exit status is not 0 when anything went wrong; the seed is printed then.
#include <cstdio>
#include <iomanip>
#include <sstream>

#include "engine/base/numbers.h"
#include "engine/base/options.h"
#include "engine/data/credentials.h"
#include "engine/play/look_check.h"
#include "engine/play/play.h"
#include "engine/scene/scene_file.h"
#include "tools/film.h"

namespace {
constexpr const char* kHelp =
    "stage SCENE [--difficulty 1] [--language ko] [--seed 1] [--size 1920x1080] [--lesson 2] [--board 4] [--mode solve|make|marking] [--chapter 4-9] "
    "[--from start] [--data DIR] [--server URL] [--random SECONDS] "
    "[--do SCRIPT]\n"
    "stage --list\n"
    "A script's steps, parted by ;\n"
    "  film FILE.mp4 | cut (what happens between is filmed, with a hand that shows each tap and drag)\n"
    "  wait SECONDS | until OBJECT | tap OBJECT | drag FROM TO | hide OBJECT | tapat X,Y | dragat X,Y X,Y [X,Y…] | type TEXT | key NAME | shot FILE.png | tree "
    "| look "
    "(what is too "
    "small to read or touch)\n";

double number(const std::string& text) {
  if (auto value = readNumber(text)) return *value;
  throw Error("'", text, "' is no number");
}

Vec2 point(const std::string& text) {
  Vec2 p;
  read({text, nullptr, nullptr}, p);
  return p;
}

void tree(const SceneObject& o, int depth) {
  std::printf("%*s%s%s", depth * 2, "", o.name.c_str(), o.shownItself() ? "" : " (hidden)");
  for (auto& c : o.components()) std::printf(" %s", std::string(Class::of(*c).name).c_str());
  std::printf("  %g,%g\n", o.position().x, o.position().y);
  for (const Ref<SceneObject>& c : o.children()) tree(*c, depth + 1);
}

std::unique_ptr<Film> film;  // has to end before its play

void dragAlong(Play& play, const std::vector<Vec2>& way) {
  if (way.size() == 2) return play.dragFrom(way[0], way[1], film ? 1.2 : 0.3);
  constexpr int kSteps = 12;  // of each leg
  play.hold(way[0]);
  for (std::size_t leg = 1; leg < way.size(); ++leg)
    for (int i = 1; i <= kSteps; ++i) play.hold(lerp(way[leg - 1], way[leg], double(i) / kSteps));
  play.lift();
}

void step(Play& play, const std::string& line) {
  std::istringstream words(line);
  std::string what, a, b;
  words >> what >> std::ws;
  if (what == "type") return std::getline(words, a), play.type(a);
  words >> std::quoted(a, '\'') >> std::quoted(b, '\'');
  if (what == "film") return film.reset(), film = std::make_unique<Film>(play, a), void();
  if (what == "cut") return film->cut();
  if (film && (what == "tap" || what == "drag")) film->pointAt(play.placeOf(a));
  if (film && what == "drag") return play.drag(a, b, 1.2);
  if (what == "dragat") {
    std::vector<Vec2> way{point(a), point(b)};
    for (std::string more; words >> more;) way.push_back(point(more));
    if (film) film->pointAt(way[0]);
    return dragAlong(play, way);
  }
  if (what == "hide") return play.hide(a);
  if (what == "wait") return play.seconds(number(a));
  if (what == "until") return play.until([&] { return play.shows(a); });
  if (what == "tap") return play.tap(a);
  if (what == "drag") return play.drag(a, b);
  if (what == "tapat") return play.tapAt(point(a));
  if (what == "key") return play.key(a);
  if (what == "shot") return play.savePicture(a);
  if (what == "look") {
    for (const std::string& fault : lookFaults()) std::puts(fault.c_str());
    return;
  }
  if (what == "tree") return tree(world().scene(), 0), tree(world().kept(), 0);
  throw Error("no step '", what, "'\n", kHelp);
}
}  // namespace

int main(int argc, char** argv) try {
  PlayOptions options;
  std::string scene, script;
  double random = 0;
  for (int i = 1; i < argc; ++i) {
    std::string word = argv[i];
    auto next = [&]() -> std::string { return i + 1 < argc ? argv[++i] : throw Error(word, " needs a value\n", kHelp); };
    if (word == "--list") {
      for (const std::string& name : sceneNames()) std::puts(name.c_str());
      return 0;
    }
    if (word == "--help") {
      std::fputs(kHelp, stdout);
      return 0;
    }
    if (word == "--difficulty")
      options.difficulty = static_cast<int>(number(next()));
    else if (word == "--language")
      options.language = next();
    else if (word == "--seed")
      options.seed = static_cast<std::uint64_t>(std::max(0.0, number(next())));
    else if (word == "--size") {
      std::string size = next();
      if (std::sscanf(size.c_str(), "%dx%d", &options.width, &options.height) != 2 || options.width < 1 || options.height < 1)
        throw Error("'", size, "' is no size like 1920x1080");
    } else if (word == "--lesson")
      options.lesson = static_cast<int>(number(next()));
    else if (word == "--board")
      options.board = static_cast<int>(number(next()));
    else if (word == "--mode")
      options.mode = next();
    else if (word == "--chapter")
      options.chapter = next();
    else if (word == "--from")
      options.fromStart = next() == "start";
    else if (word == "--data")
      options.dataFolder = next();
    else if (word == "--server")
      setOption("server", next());
    else if (word == "--random")
      random = number(next());
    else if (word == "--do")
      script = next();
    else if (scene.empty() && !word.starts_with('-'))
      scene = word;
    else
      throw Error("what is '", word, "'?\n", kHelp);
  }
  if (scene.empty()) throw Error(kHelp);

  setCredentials(credentialsInMemory());  // a script never touches the developer's own key ring
  Play play(options);
  std::string wrong;
  try {
    play.open(scene);
    std::istringstream steps(script);
    for (std::string line; std::getline(steps, line, ';');)
      if (line.find_first_not_of(" \n") != std::string::npos) step(play, line);
    if (random > 0) play.random(random);
  } catch (const std::exception& e) {
    wrong = e.what();
  }
  film.reset();
  if (wrong.empty() && play.errors().empty()) return 0;
  std::fprintf(stderr, "%s\n%s --seed %llu: %zu errors\n", wrong.c_str(), scene.c_str(), static_cast<unsigned long long>(options.seed), play.errors().size());
  return 1;
} catch (const std::exception& e) {
  std::fprintf(stderr, "%s\n", e.what());
  return 2;
}
