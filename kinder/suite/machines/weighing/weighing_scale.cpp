// The kitchen scale: the heavier the thing on its plate, the further its hand turns.
#include "engine/physics/trigger.h"
#include "kinder/pieces/free_board.h"
#include "kinder/suite/machines/weighing/weights.h"
#include "lesson/pieces/drag_piece.h"
#include "lesson/pieces/lively.h"

// The plate: its dial tells of the thing that touched it last.
class WeightSlot : public Component, public TriggerListener {
 public:
  Ref<SceneObject> weightRotate;  // the dial's hand
  FIELDS(WeightSlot, weightRotate)

  void onTriggerEnter(Collider& thing) override {
    things_.push_back(&thing.object());
    weigh();
  }
  void onTriggerExit(Collider& thing) override {
    things_.remove(Ref<SceneObject>(&thing.object()));
    weigh();
  }

 private:
  void weigh() {
    const int degrees = things_.empty() ? 0 : weighing::degreesOf(things_.back()->name);
    turn(weightRotate).to(-degrees).in(degrees ? 5 : 2);
  }
  List<Ref<SceneObject>> things_;
};
COMPONENT(WeightSlot)

class WeightInput : public FreeBoard {
 public:
  List<Ref<DragPiece>> items;
  List<Ref<SceneObject>> shelf;
  Ref<SceneObject> out;  // where a thing comes to that the game chooses
  FIELDS(WeightInput, items, shelf, out)
  ACTIONS(WeightInput, RandomItem)

  void RandomItem() {
    Ref<DragPiece> item = chance().pick(items);
    stopTweens(item);
    item->moveTo(out);
    lively::hop(item);
  }

 protected:
  void buildStage() override {
    for (int i = 0; i < items.count(); ++i) items[i]->startAt(shelf[i]->position());
  }
};
COMPONENT(WeightInput)
