// A thing of which copies are laid end to end along a line. A tap takes a copy away, and so does a drag back to the thing or behind the keys;
// the row closes up.
//
//   <image name="Item" picture="worm"><ItemMove start="/Start" changed="/GameController.Counted"/><BoxCollider/></image>
//
// Let go near the end of the row, a copy joins it; elsewhere it stays where it is.
#pragma once
#include "lesson/pieces/carried.h"

class ItemMove : public Component, public TakesPresses, public TakesDrags {
 public:
  Ref<Transform> start;        // the left end of the row
  bool below = false;          // the row hangs from the line instead of standing on it
  bool isCloneAllowed = true;  // else the thing itself is moved
  Event changed;               // the number of copies, or of those in the row
  FIELDS(ItemMove, start, below, isCloneAllowed, changed)

  int copies() const { return made_.count(); }
  int laid() const { return row_.count(); }
  const List<Ref<ItemMove>>& row() const { return row_; }
  void startAt(Vec2 home);  // without copies
  void lay();               // one more copy, at the end of the row

  void onClick(PointerEvent&) override;
  void onBeginDrag(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override { carried_.follow(e.world); }
  void onEndDrag(PointerEvent&) override;

 private:
  Ref<ItemMove> makeCopy();
  Vec2 placeInRow(int place) const;
  void closeUp();
  void goAway();                    // a copy
  Ref<ItemMove> origin_;            // of a copy
  List<Ref<ItemMove>> made_, row_;  // of the origin
  Carried carried_;
};
