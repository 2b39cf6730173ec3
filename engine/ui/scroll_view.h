// Shows a part of something larger that a finger moves: its first child, usually with a Row or Grid that grows.
#pragma once
#include "engine/ui/element.h"
#include "engine/ui/pointer.h"

class ScrollView : public Element, public TakesDrags {
 public:
  bool sideways = false;
  Event scrolled;  // at each change, with the position
  FIELDS(ScrollView, sideways, scrolled)

  ScrollView() { touchable = true; }
  // 1 at the top (or the left), 0 at the bottom.
  double position() const;
  void scrollTo(double position);
  ACTIONS(ScrollView, scrollTo)
  void reveal(const Ref<SceneObject>& item);  // scrolls just so far that it is seen whole

  void onBeginDrag(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent&) override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  void awake() override;
  void start() override { place(way_); }
  void update() override;

 private:
  Ref<SceneObject> content() const;
  double hidden() const;  // how much longer the content is than the view
  void place(double way);
  double way_ = 0;  // how far it is scrolled from the top
  double speed_ = 0, seen_ = 1;
  bool dragged_ = false, byBar_ = false;
  std::int64_t moved_ = 0;  // the frame of the last move
};
