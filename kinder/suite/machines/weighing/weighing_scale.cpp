// The kitchen scale: the heavier the thing on its plate, the further its hand turns.
#include "engine/ui/image.h"
#include "kinder/pieces/free_board.h"
#include "kinder/suite/machines/weighing/weights.h"
#include "lesson/pieces/drag_piece.h"
#include "lesson/pieces/lively.h"

// The plate, which holds one thing.
class WeightSlot : public Component {
 public:
  Ref<SceneObject> weightRotate;  // the dial's hand
  FIELDS(WeightSlot, weightRotate)
  ACTIONS(WeightSlot, weigh)

  void weigh() {
    Ref<DragPiece> thing = DragPiece::on(&object());
    int degrees = thing ? weighing::degreesOf(thing->name()) : 0;
    if (degrees == std::exchange(shown_, degrees)) return;
    turn(weightRotate).to(-degrees).in(degrees ? 5 : 2);
  }

 private:
  int shown_ = 0;
};
COMPONENT(WeightSlot)

class WeightInput : public FreeBoard {
 public:
  List<Ref<DragPiece>> items;
  List<Ref<SceneObject>> shelf;
  Ref<SceneObject> out;  // where a thing comes to that the game chooses
  Ref<WeightSlot> plate;
  FIELDS(WeightInput, items, shelf, out, plate)
  ACTIONS(WeightInput, RandomItem)

  void RandomItem() { ResetGame(); }

 protected:
  void buildStage() override {
    for (int i = 0; i < items.count(); ++i) items[i]->startAt(shelf[i]->position());
    plate->weigh();
    Ref<DragPiece> item = chance().pick(items);
    item->moveTo(out);
    lively::hop(item);
  }
};
COMPONENT(WeightInput)
