#include "lesson/seen_on_board.h"

#include "engine/scene/canvas.h"
#include "engine/scene/world.h"
#include "engine/ui/control.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/area_board.h"
#include "lesson/pieces/lively.h"

namespace {
constexpr int kBackground = -10, kFrame = 8;  // canvases of these orders and beyond don't belong to the board

void collect(const SceneObject& o, float opacity, List<Ref<Visual>>& seen) {
  opacity *= o.opacity;
  if (!o.isShown() || opacity < 0.05f) return;
  if (Ref<Canvas> canvas = o.get<Canvas>(); canvas && (canvas->order <= kBackground || canvas->order >= kFrame)) return;
  if (Ref<Visual> visual = o.get<Visual>(); visual && visual->isActive() && visual->colour.a > 0.05f && visual->bounds().size() != Vec2())
    seen.push_back(visual);
  for (const Ref<SceneObject>& child : o.children()) collect(*child, opacity, seen);
}

bool covers(const Ref<Visual>& visual, const Ref<SceneObject>& words) {
  const SceneObject& picture = visual->object();
  return picture.get<Image>() && words->get<Worded>() && World::isOver(picture, *words) && picture.worldRect().holds(words->position());
}
}  // namespace

List<Ref<Visual>> seenOnBoard() {
  List<Ref<Visual>> seen;
  collect(world().scene(), 1, seen);
  return seen;
}

Rect placeOf(const Visual& visual) { return visual.object().matrix().box(visual.bounds()); }

List<Rect> partsOf(const Visual& visual) {
  if (auto* grid = dynamic_cast<const AreaBoard*>(&visual)) {
    const Vec2 a = grid->corner(0, 0), b = grid->corner(std::max(grid->wide, grid->otherWide), std::max(grid->high, grid->otherHigh));
    return {{{a.x, b.y}, {b.x, a.y}}};
  }
  auto* line = dynamic_cast<const LineVisual*>(&visual);
  if (!line || line->points.empty()) return {placeOf(visual)};
  constexpr double kLongest = 0.5;
  List<Rect> parts;
  const Matrix place = line->inWorld ? Matrix() : visual.object().matrix();
  for (int i = 0; i + 1 < line->points.count() + line->closed; ++i) {
    const Vec2 a = place * line->points[i], b = place * line->points[(i + 1) % line->points.count()];
    const int pieces = 1 + static_cast<int>(distance(a, b) / kLongest);
    for (int k = 0; k < pieces; ++k)
      parts.push_back(Rect::around(lerp(a, b, (k + 0.5) / pieces), Vec2(std::abs(b.x - a.x), std::abs(b.y - a.y)) / pieces).grown(0.05));
  }
  return parts;
}

float opacityOf(const SceneObject& object) {
  float opacity = object.opacity;
  for (Ref<SceneObject> o = object.parent(); o; o = o->parent()) opacity *= o->opacity;
  return opacity;
}

NewOnBoard::Look NewOnBoard::lookOf(const Visual& visual) {
  if (auto* words = dynamic_cast<const Worded*>(&visual)) return {visual.position(), words->text};
  if (auto* image = dynamic_cast<const Image*>(&visual)) return {visual.position(), image->picture};
  return {visual.position(), ""};
}

NewOnBoard::NewOnBoard() {
  for (const Ref<Visual>& visual : seenOnBoard()) before_[visual.get()] = lookOf(*visual);
}

void NewOnBoard::growIn() const {
  List<Ref<SceneObject>> fresh;
  const SceneObject* last = nullptr;  // what stands on it comes along
  for (const Ref<Visual>& visual : seenOnBoard()) {
    auto known = before_.find(visual.get());
    if ((known != before_.end() && known->second == lookOf(*visual)) || (last && visual->object().isUnder(last))) continue;
    if (!visual->bounds().holds({})) continue;  // drawn beside its own place, it would slide instead
    last = &visual->object();
    if (visual->object().getInParents<Control>() || visual->object().getInChildren<Control>())
      lively::grow(&visual->object());  // keys are there from the start
    else                                // before the words that it covers, so that they are never seen
      fresh.insert(std::ranges::find_if(fresh, [&](const auto& words) { return covers(visual, words); }), &visual->object());
  }
  const double apart = std::min(0.06, 0.6 / std::max(fresh.count(), 1));
  for (int i = 0; i < fresh.count(); ++i) lively::grow(fresh[i], apart * i);
}
