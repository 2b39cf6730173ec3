#include "lesson/pieces/drag_table.h"

#include "engine/scene/world.h"

COMPONENT(DragTable)

namespace {
constexpr double kTurnSeconds = 0.15;
}

void DragTable::update() {
  for (const Ref<Control>& key : keys) key->interactable = bool(draggedObject);
}

void DragTable::spin(double degrees) {
  if (!draggedObject || draggedObject->locked) return;
  endTurn();
  turning_ = draggedObject;
  const float before = turning_->object().turn;
  goal_ = before + static_cast<float>(degrees);
  turn_ = turn(turning_).from(before).to(goal_).in(kTurnSeconds).then([this] { changed(); });
}

// A press that comes while the last turn is still seen goes on from its end.
void DragTable::endTurn() {
  if (turn_.done() || !turning_) return;
  turn_.stop();
  turning_->object().turn = goal_;
}

void DragTable::flip(bool topToBottom) {
  if (!draggedObject || draggedObject->locked) return;
  endTurn();
  SceneObject& piece = draggedObject->object();
  piece.mirrored = !piece.mirrored;
  piece.turn = (topToBottom ? 180 : 0) - piece.turn;
  changed();
}

void DragTable::Reset() {
  endTurn();
  for (const Ref<DragPiece>& piece : pieces) {
    piece->object().turn = 0;
    piece->object().mirrored = false;
    piece->goHome();
  }
  changed();
}

void DragTable::onDrag(PointerEvent& e) {
  if (!led_) {
    Ref<SceneObject> met = pointerTarget(e.world, &object());
    Ref<DragPiece> piece = met ? met->getInParents<DragPiece>() : Ref<DragPiece>();
    if (!piece || !piece->takesDrags() || !(pieces.empty() || pieces.has(piece))) return;
    led_ = piece;
    Took(led_);
    PointerEvent taken = e;
    taken.pressedAt = e.world;
    led_->onBeginDrag(taken);
  }
  led_->onDrag(e);
}

void DragTable::onEndDrag(PointerEvent& e) {
  if (led_) led_->onEndDrag(e);
  led_ = nullptr;
}
