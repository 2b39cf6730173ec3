// A thing that a finger takes to a place, and that goes home from anywhere else. A place holds one: who was there goes home.
//
//   <image name="Card1" picture="number-card:3" size="1.6"><BoxCollider/><DragPiece places="/Places/*" moved="/GameController.Moved"/></image>
//   card->startAt(home);                                   // at the beginning of a question
//   if (DragPiece::on(places[0])) …                        // who lies there
//
// In the world it needs a collider, on a canvas a touchable picture. While the board is closed no finger reaches it.
#pragma once
#include "engine/scene/canvas.h"
#include "engine/ui/pointer.h"

class DragPiece : public Component, public TakesDrags {
 public:
  List<Ref<SceneObject>> places;  // none: it always goes home. Hidden ones don't count
  float reach = 1;                // how near to a place it must be dropped
  float held = 1.08f, rest = 1;   // its scale in the hand, and let go
  float atHome = 0;               // its scale at home, where that is another
  bool byMiddle = false;          // its middle hangs on the finger, instead of where that took it
  bool freeOnly = false;          // a place that is taken counts as none, instead of sending home who lies there
  bool staysBeside = false;       // beside the places it stays where it falls, if a finger finds it there, instead of going home
  Event moved;                    // it lies on a place, or is on its way home; hands on its object
  FIELDS(DragPiece, places, reach, held, rest, atHome, byMiddle, freeOnly, staysBeside, moved)

  Ref<SceneObject> place;  // where it lies; none at home
  bool locked = false;     // stays where it is

  void startAt(Vec2 home);  // at once, as at the beginning of a question
  void put(const Ref<SceneObject>& place);
  void goHome();
  Vec2 home() const { return home_.value_or(position()); }
  void setHome(Vec2 home) { home_ = home; }  // without moving it there

  static Ref<DragPiece> on(const Ref<SceneObject>& place);  // who lies there
  bool isInHand() const { return raised_ != nullptr; }

  bool takesDrags() const override { return !locked; }
  bool dragsAtOnce() const override { return !byMiddle; }  // it would jump under a finger that only taps
  void onBeginDrag(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent& e) override;

 protected:
  // Where it belongs now that it was let go: the nearest place in reach, or home.
  virtual void settle(Vec2 finger);
  Ref<SceneObject> nearestPlace(Vec2 finger) const;  // the piece's, or else the finger's
  void stayHere();                                   // on no place; home, if no finger would find it here
  void glide(Vec2 to, float size);
  void grip(Vec2 finger) { grip_ = byMiddle ? Vec2() : position() - finger; }
  void lift();  // off the board, into the hand

 private:
  float homeScale() const { return atHome > 0 ? atHome : rest; }
  std::optional<Vec2> home_;  // where it was taken first, until startAt() says another
  Vec2 grip_;                 // from the finger to the piece
  Ref<Raised> raised_;
};
