// A card with a digit that can lie face down. A child takes it to one of the number's places.
//
//   <image name="Card_1" size="1.8,2.3"><BoxCollider/><DigitCard places="/Places/*" freeOnly="true" touched="/GameController.Touched"
//   moved="/GameController.Moved"/></image>
#pragma once
#include "engine/ui/image.h"
#include "lesson/pieces/drag_piece.h"

class DigitCard : public DragPiece, public TakesPresses {
 public:
  Event touched;  // a finger is on it; hands on its object
  FIELDS(DigitCard, touched)

  int digit = 0;
  bool isOpen = false;

  void deal(int newDigit, Vec2 home, bool open = false);  // at the beginning of a question
  void open();
  void onPress(PointerEvent&) override { touched(Ref<SceneObject>(&object())); }
  bool takesPresses() const override { return !locked; }

 private:
  void show();
};

// Says why a number is the right one: all cards lie open, and from the highest place on the one that belongs there goes to it, together with
// what stands `beside` that place, if anything does.
Routine layOut(List<Ref<DigitCard>> cards, List<Ref<SceneObject>> places, int number, List<Ref<Image>> beside = {});
// The number that lies there; empty places count as 0.
int numberOn(const List<Ref<SceneObject>>& places);
// The number that the digits make, or the first ones of them.
int numberOf(const List<int>& digits, int most = 9);
