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

// Lays a number out in places, the first one left, with the cards that have its digits. The others go home.
void layOut(const List<Ref<DigitCard>>& cards, const List<Ref<SceneObject>>& places, int number);
// The number that lies there; empty places count as 0.
int numberOn(const List<Ref<SceneObject>>& places);
