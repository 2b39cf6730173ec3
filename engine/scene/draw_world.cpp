// What is drawn over what, and the drawing of all that is shown.
#include "engine/draw/painter.h"
#include "engine/scene/canvas.h"
#include "engine/scene/visual.h"
#include "engine/scene/world.h"

// An object without a size of its own takes the bounds of its Visual; lacking that too, it gets
// its rect.
Rect boundsOf(const SceneObject& object) {
  if (object.fullSize() == Vec2())
    if (Ref<Visual> visual = object.get<Visual>()) return visual->bounds();
  return object.rect();
}

namespace {
// Sort key: the smaller layer is drawn first and so lies beneath. Canvas decides, then order, then
// depth, where the greater depth counts as smaller: of 5 and 2, 5 is drawn first.
struct Layer {
  int canvas = 0, order = 0;
  float depth = 0;
  friend bool operator<(const Layer& a, const Layer& b) {
    return a.canvas != b.canvas ? a.canvas < b.canvas : a.order != b.order ? a.order < b.order : a.depth > b.depth;
  }
};
Layer layerUnder(const Layer& parent, const SceneObject& o) {
  Layer l = parent;
  l.depth += o.depth;
  // The order of components matters: a Canvas sets order back to 0, so a Visual listed before it
  // loses its share. Raised changes the canvas number but keeps the order gathered so far.
  for (auto& c : o.components()) {
    if (c->isDestroyed()) continue;
    if (auto* canvas = dynamic_cast<Canvas*>(c.get())) l.canvas = canvas->order, l.order = 0;
    if (auto* raised = dynamic_cast<Raised*>(c.get())) l.canvas = raised->order;
    if (auto* visual = dynamic_cast<Visual*>(c.get())) l.order += visual->order;
  }
  return l;
}
Layer layerOf(const SceneObject& o) { return layerUnder(o.parent() ? layerOf(*o.parent()) : Layer(), o); }
}  // namespace

// Follows the order that draw() paints in: layers first, and on a tie the tree, where a child lies
// over its ancestors and a later sibling over an earlier one.
bool World::isOver(const SceneObject& a, const SceneObject& b) {
  Layer la = layerOf(a), lb = layerOf(b);
  if (la < lb || lb < la) return lb < la;
  if (a.isUnder(&b)) return &a != &b;
  if (b.isUnder(&a)) return false;
  const SceneObject *x = &a, *y = &b;
  while (x->parent_ && !b.isUnder(x->parent_)) x = x->parent_;
  while (y->parent_ && y->parent_ != x->parent_) y = y->parent_;
  if (!x->parent_) return x == world().kept_.get();  // kept things lie over the scene's
  auto& all = x->parent_->children_;
  return std::find(all.begin(), all.end(), x) > std::find(all.begin(), all.end(), y);
}

namespace {
struct Cut {  // a stretch of the tree that is cut off at a rectangle, or at a mask's shape
  Matrix place;
  Rect box;
  Mask* mask;
  int outer;  // the cut around it, or -1
};
struct Item {
  Layer layer;
  Visual* visual;
  Matrix place;
  float opacity;
  int cut;
};
struct Collected {
  std::vector<Item> items;
  std::vector<Cut> cuts;

  // Visits parents before children, an order that the stable sort keeps within a layer. cut and
  // opacity are copies, so a change reaches the children but not the siblings.
  void collect(const SceneObject& o, const Layer& above, const Matrix& outer, float opacity, int cut) {
    if (!o.isShown() || o.isDestroyed()) return;
    Matrix place = outer * o.localMatrix();
    Layer layer = layerUnder(above, o);
    opacity *= o.opacity;
    if (opacity <= 0) return;
    auto cutAt = [&](Mask* mask) {
      cuts.push_back({place, o.rect(), mask, cut});
      cut = static_cast<int>(cuts.size()) - 1;
    };
    // Masks go first so that they also cut visuals listed before them; a Clip cuts only the
    // visuals after it, and the children.
    for (auto& c : o.components())
      if (auto* mask = dynamic_cast<Mask*>(c.get()); mask && mask->isActive() && mask->shape) cutAt(mask);
    for (auto& c : o.components()) {
      if (!c->isActive()) continue;
      if (auto* visual = dynamic_cast<Visual*>(c.get())) items.push_back({layer, visual, place, opacity, cut});
      if (dynamic_cast<Clip*>(c.get())) cutAt(nullptr);
    }
    for (const Ref<SceneObject>& c : o.children()) collect(*c, layer, place, opacity, cut);
  }
};
}  // namespace

void World::draw(Painter& painter) {
  Collected all;
  all.collect(*scene_, {}, {}, 1, -1);
  all.collect(*kept_, {}, {}, 1, -1);
  std::stable_sort(all.items.begin(), all.items.end(), [](const Item& a, const Item& b) { return a.layer < b.layer; });
  int current = -1;
  std::vector<const Cut*> open;
  // Closes all open cuts, then opens the chain for this one, innermost first. With cut 2 inside
  // cut 0, open holds 2, 0, and popping from the back undoes the pushes in reverse.
  auto use = [&](int cut) {
    if (cut == current) return;
    for (; !open.empty(); open.pop_back()) open.back()->mask ? painter.popMask() : painter.popClip();
    for (int c = cut; c >= 0; c = open.back()->outer) open.push_back(&all.cuts[static_cast<std::size_t>(c)]);
    for (const Cut* c : open) {
      if (!c->mask) {
        painter.pushClip(c->place, c->box);
        continue;
      }
      Visual& shape = *c->mask->shape;
      painter.pushMask([&] { guarded(&shape, "draw", [&] { painter.guard([&] { shape.draw(painter, shape.object().matrix(), Colour()); }); }); },
                       c->mask->hole);
    }
    current = cut;
  };
  for (const Item& i : all.items) {
    use(i.cut);
    Colour tint = i.visual->colour;
    guarded(i.visual, "draw", [&] { painter.guard([&] { i.visual->draw(painter, i.place, tint.withAlpha(tint.a * i.opacity)); }); });
  }
  // Pops what the last item left open, so that pushes and pops balance.
  use(-1);
}
