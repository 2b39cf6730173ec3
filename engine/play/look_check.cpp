/*
 * Finds words too small to read or without room, and things too small to touch, and describes each
 * in a line of text. lookFaults() goes through words, then controls, then the pieces that
 * AlsoTaken objects have named. Controls and pieces are measured by what a touch would meet: it
 * probes from the middle to all four sides and adds up opposite reaches.
 */
#include "engine/play/look_check.h"

#include "engine/physics/collider.h"
#include "engine/scene/world.h"
#include "engine/ui/control.h"

namespace {
// The least width and height of a control and of a piece, in design pixels; a hundred of them make
// one unit of the world.
constexpr double kTouch = 130, kPiece = 84;

// Made at the first call, so an AlsoTaken that is itself a static of another file can register at
// any time during start-up.
std::vector<std::function<List<Ref<SceneObject>>()>>& alsoTaken() {
  static std::vector<std::function<List<Ref<SceneObject>>()>> all;
  return all;
}

// The same for a piece, which is met by its colliders.
double pieceReachesTo(const SceneObject& piece, Vec2 middle, Vec2 direction) {
  // Goes out 4 pixels at a time and stops at the first probe that misses. A collider that ends 50
  // from the middle is met at 48 and missed at 52, which gives 48.
  double reach = 0;
  while (reach < kPiece) {
    Ref<Collider> met = hitAt(middle + direction * ((reach + 4) / 100));
    if (!met || !met->object().isUnder(&piece)) break;
    reach += 4;
  }
  return reach;
}

// How far a finger can go from the middle in one direction and still mean the control; in design pixels, as far as is asked for.
double reachTowards(const SceneObject& control, Vec2 middle, Vec2 direction) {
  // Halves the range five times, with `near` on the control and `far` not known to be. For an edge
  // at 60 it tries 65, 32.5, 48.75, 56.875 and 60.9375, and returns 60.9375. The result is at most
  // about 4 too large, and stays 130 if every probe hits.
  double near = 0, far = kTouch;
  for (int i = 0; i < 5; ++i) {
    double half = (near + far) / 2;
    Ref<SceneObject> met = pointerTarget(middle + direction * (half / 100));
    (met && met->isUnder(&control) ? near : far) = half;
  }
  return far;
}
}  // namespace

// The function is kept for good and called anew by each lookFaults(), so what it refers to must
// last as long.
AlsoTaken::AlsoTaken(std::function<List<Ref<SceneObject>>()> things) { alsoTaken().push_back(std::move(things)); }

std::vector<std::string> lookFaults() {
  std::vector<std::string> faults;
  Rect view = Camera::view();
  for (const Ref<Worded>& words : findAll<Worded>()) {
    const SceneObject& o = words->object();
    Vec2 middle = o.toWorld(words->bounds().middle());
    if (!view.holds(middle)) continue;
    // A mirrored object has a negative scale, hence std::abs. The half pixel below lets through
    // sizes that are short only by rounding.
    double size = textStyle(words->font).size * std::abs(o.worldScale().y) * words->pixel() * 100;
    if (!words->text.empty() && size < style::note - 0.5) faults.push_back(joined(o.path(), ": letters of ", std::lround(size)));
    if (!words->fits()) faults.push_back(joined(o.path(), ": no room for '", words->text, "'"));
  }
  for (const Ref<Control>& control : findAll<Control>()) {
    const SceneObject& o = control->object();
    Vec2 middle = o.toWorld(control->bounds().middle());
    Ref<SceneObject> met = pointerTarget(middle);
    if (!view.holds(middle) || !met || !met->isUnder(&o)) continue;  // out of sight or covered for now
    double wide = reachTowards(o, middle, {-1, 0}) + reachTowards(o, middle, {1, 0});
    double high = reachTowards(o, middle, {0, -1}) + reachTowards(o, middle, {0, 1});
    if (wide < kTouch || high < kTouch) faults.push_back(joined(o.path(), ": only ", std::lround(wide), " x ", std::lround(high), " to touch"));
  }
  for (auto& things : alsoTaken()) {
    for (const Ref<SceneObject>& o : things()) {
      // Whatever is registered must have a Collider. Its box is used in world places as it is, and
      // unlike controls, pieces are measured out of view too.
      Rect box = o->get<Collider>()->shape().box();
      double wide = pieceReachesTo(*o, box.middle(), {-1, 0}) + pieceReachesTo(*o, box.middle(), {1, 0});
      double high = pieceReachesTo(*o, box.middle(), {0, -1}) + pieceReachesTo(*o, box.middle(), {0, 1});
      if (wide < kPiece || high < kPiece) faults.push_back(joined(o->path(), ": only ", std::lround(wide), " x ", std::lround(high), " to take hold of"));
    }
  }
  return faults;
}
