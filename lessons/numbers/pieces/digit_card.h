// A card with a digit that can lie face down. A child takes it to one of the number's places.
//
//   <image name="Card_1" size="1.8,2.3"><BoxCollider/><DigitCard places="/Places/*" freeOnly="true" touched="/GameController.Touched"
//   moved="/GameController.Moved"/></image>
#pragma once
#include "engine/ui/image.h"
#include "lesson/pieces/drag_piece.h"

class DigitCard : public DragPiece, public TakesPresses {
 public:
  Event touched, tapped;  // a finger is on it; one came and left at the same spot. Both hand on its object
  FIELDS(DigitCard, touched, tapped)

  int digit = 0;
  bool isOpen = false;
  Ref<DigitCard> instead;  // the one that a finger moves when it pulls this one

  void deal(int newDigit, Vec2 home, bool open = false);  // at the beginning of a question
  void open();
  void onPress(PointerEvent& e) override;
  void onRelease(PointerEvent& e) override;
  void onBeginDrag(PointerEvent& e) override;
  bool takesPresses() const override { return !locked; }

 protected:
  void settle(Vec2 finger) override;

 private:
  void show();
};

// Tells the right number on cards of its own, digit by digit.
Routine tellNumber(List<Ref<Image>> cards, int number);
// The number that lies there; empty places count as 0.
int numberOn(const List<Ref<SceneObject>>& places);
// The number that the digits make, or the first ones of them.
int numberOf(const List<int>& digits, int most = 9);
