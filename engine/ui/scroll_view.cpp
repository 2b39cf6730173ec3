/*
 * Moves its first child along one axis behind a Clip. `way_` says how far, in the view's own
 * units, and finger, bar, wheel, glide and code all go through place(), which clamps it, shifts
 * the child and tells `scrolled`. onDrag() records speed and frame; once onEndDrag() has run,
 * update() lets the content glide on from that speed.
 */
#include "engine/ui/scroll_view.h"

#include "engine/draw/painter.h"
#include "engine/input/fingers.h"
#include "engine/scene/canvas.h"
#include "engine/ui/style.h"

COMPONENT(ScrollView)

void ScrollView::awake() {
  if (!get<Clip>()) object().add<Clip>();
  if (Ref<SceneObject> c = content()) (sideways ? c->pivot.x : c->pivot.y) = sideways ? 0 : 1;  // so that it grows at its far end
}

Ref<SceneObject> ScrollView::content() const { return object().childCount() ? object().child(0) : nullptr; }

double ScrollView::hidden() const {
  Ref<SceneObject> c = content();
  if (!c) return 0;
  Vec2 more = c->fullSize() * c->scale - object().fullSize();
  return std::max(0.f, sideways ? more.x : more.y);
}

// Content that fits counts as being at the start, which also avoids dividing by zero. With 400
// hidden, a way of 100 gives 0.75; the limit serves content that has shrunk since the last
// place().
double ScrollView::position() const { return hidden() > 0 ? 1 - std::min(1.0, way_ / hidden()) : 1; }

void ScrollView::scrollTo(double position) { place((1 - position) * hidden()); }

void ScrollView::place(double way) {
  way_ = std::clamp(way, 0.0, hidden());
  Ref<SceneObject> c = content();
  if (!c) return;
  // The content's upper left corner stands at the view's, moved by the way.
  Rect view = object().rect();
  // `at` is where the pivot stands now, and the child is shifted by what is missing to the wanted
  // place. With the view's top at 200, a way of 50 and the pivot at the top, that is y = 250.
  Vec2 size = c->fullSize() * c->scale, at = c->localMatrix().at;
  if (sideways)
    c->at.x += view.min.x - static_cast<float>(way_) + c->pivot.x * size.x - at.x;
  else
    c->at.y += view.max.y + static_cast<float>(way_) - (1 - c->pivot.y) * size.y - at.y;
  if (double now = position(); now != seen_) {
    // Noted first, so that a handler that scrolls to the same position sets off no further event.
    seen_ = now;
    scrolled(now);
  }
}

void ScrollView::reveal(const Ref<SceneObject>& item) {
  Vec2 a = object().toOwn(item->worldRect().min), b = object().toOwn(item->worldRect().max);
  Rect view = object().rect();
  double before = sideways ? view.min.x - a.x : b.y - view.max.y, behind = sideways ? b.x - view.max.x : view.min.y - a.y;
  if (before > 0) place(way_ - before);
  if (behind > 0) place(way_ + behind);
}

// The content is pulled along; its bar is pulled the other way, and farther.
void ScrollView::onBeginDrag(PointerEvent& e) {
  constexpr double kBar = 48;  // for a finger
  speed_ = 0;
  Vec2 at = object().toOwn(e.pressedAt);
  Rect view = object().rect();
  byBar_ = hidden() > 0 && (sideways ? at.y - view.min.y : view.max.x - at.x) < kBar * pixel();
}

void ScrollView::onEndDrag(PointerEvent&) {
  dragged_ = false;
  if (byBar_) speed_ = 0;
  if (Time::frame > moved_ + 2) speed_ = 0;  // the finger had come to rest
}

void ScrollView::onDrag(PointerEvent& e) {
  dragged_ = true;
  moved_ = Time::frame;
  // Two points are converted and subtracted, so that the object's own place drops out.
  Vec2 moved = object().toOwn(e.world) - object().toOwn(e.world - e.moved);
  double way = sideways ? -moved.x : moved.y;
  if (byBar_) {
    double length = sideways ? object().rect().size().x : object().rect().size().y;
    // For a view of 300 with 600 hidden, the rod is 100 long and has 200 to travel, so each unit
    // moves the content by 3, which is (300 + 600) / 300.
    way *= -(length + hidden()) / length;
  }
  speed_ = way / Time::kStep;
  place(way_ + way);
}

void ScrollView::update() {
  constexpr double kNotch = 120;  // of a mouse's wheel
  for (const InputEvent& e : fingers().typed())
    if (e.text.starts_with("Wheel"))
      if (Ref<SceneObject> under = pointerTarget(fingers().world()); under && under->isUnder(&object()))
        place(way_ + (e.text == "Wheel Up" ? -kNotch : kNotch) * pixel());
  if (!dragged_ && std::abs(speed_) > 10 * pixel()) {
    place(way_ + speed_ * Time::realDelta);
    // A fiftieth of the speed is left after a second at any frame rate: 1000 becomes 20.
    speed_ *= std::pow(0.02, Time::realDelta);
  } else if (way_ > hidden()) {  // the content has become shorter
    place(way_);
  }
}

void ScrollView::draw(Painter& painter, const Matrix& at, Colour tint) {
  double more = hidden();
  if (more <= 0) return;
  // How much there is and where we are, at the far edge.
  double k = pixel();
  Rect view = object().rect();
  // The rod is to the view as the view is to the whole, but at least 60 design pixels long.
  double length = sideways ? view.size().x : view.size().y, bar = std::max(length * length / (length + more), 60 * k);
  double begin = (length - bar) * (1 - position());
  Rect rod = sideways ? Rect{{view.min.x + begin, view.min.y}, {view.min.x + begin + bar, view.min.y + 12 * k}}
                      : Rect{{view.max.x - 12 * k, view.max.y - begin - bar}, {view.max.x, view.max.y - begin}};
  painter.box(at, rod, 6 * k, style::softInk.withAlpha(0.5 * tint.a));
}
