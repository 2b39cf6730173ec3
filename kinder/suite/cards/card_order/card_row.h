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

  // Writes numbers on cards that stay where they lie. Those that an earlier row has brought besides stay, too, with their old numbers.
  void number(const List<int>& row, const List<Ref<DragPiece>>& onto);
  int count() const;  // cards that are there
  // Whether the first places, at most `places` of them, never fall.
  bool rises(int places) const { return rising(places) == std::min(places, count()); }
  void judgesOnly(int places);  // the steps behind them pale
  int placeOf(const Ref<SceneObject>& card) const;
  // The place whose card holds this point, other than `except`; -1 when there is none.
  int cardAt(Vec2 point, int except) const;
  void swap(int one, int other, double firstsTime = 0.15, double othersTime = 0.15);
  // As far as the first `places` rise, within `time`; there the next card shakes.
  Routine climb(int places, double time);

 protected:
  void awake() override;

 private:
  int rising(int places) const;  // so many from the first on
  List<int> numbers_;            // place by place
  List<Vec2> places_;
  Vec2 foot_;
};
