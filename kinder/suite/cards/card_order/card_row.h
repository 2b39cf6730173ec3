// Number cards on a staircase, which change places, and an animal that climbs them as far as the numbers rise.
#pragma once
#include "engine/ui/image.h"
#include "lesson/pieces/drag_piece.h"

class CardRow : public Component {
 public:
  List<Ref<DragPiece>> cards;    // in the order in which they lie, from the left
  List<Ref<SceneObject>> steps;  // below them
  Ref<SceneObject> climber;
  FIELDS(CardRow, cards, steps, climber)

  void deal(const List<int>& row);
  bool rises() const { return rising() == numbers_.count(); }
  int placeOf(const Ref<SceneObject>& card) const;
  // The place whose card holds this point, other than `except`; -1 when there is none.
  int cardAt(Vec2 point, int except) const;
  void swap(int one, int other);
  Routine climb();
  Routine layInOrder();

 protected:
  void awake() override;

 private:
  int rising() const;  // so many from the first on
  List<int> numbers_;
  List<Vec2> places_;
  Vec2 foot_;
};
