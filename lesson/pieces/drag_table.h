// The table that draggable pieces lie on: it knows which one was taken last, and its buttons turn, flip and clear away. A finger that begins
// beside the pieces takes the first one it meets.
//
//   <object name="Table"><DragTable pieces="/Pieces/*" turnStep="90"/><BoxCollider size="17,7"/></object>
//   <image name="1" …><BoxCollider/><DragPiece places="/Cells/*"/><PointerEvents pressed="/Table.Took"/></image>
//   <button … pressed="/Table.Rotate"/>
#pragma once
#include "engine/ui/control.h"
#include "lesson/pieces/drag_piece.h"

class DragTable : public Component, public TakesDrags {
 public:
  List<Ref<DragPiece>> pieces;  // none: a finger that begins beside them may meet any
  double turnStep = 90;         // degrees clockwise for each press
  List<Ref<Control>> keys;      // that turn and flip: pale until the first piece is taken
  Event changed;                // a piece was turned or flipped, or all went home
  FIELDS(DragTable, pieces, turnStep, keys, changed)
  ACTIONS(DragTable, Took, Rotate, Reverse, Reset)

  Ref<DragPiece> draggedObject;  // taken last: what the buttons turn and flip

  void Took(const Ref<SceneObject>& piece) { draggedObject = piece->get<DragPiece>(); }
  virtual void Rotate() { spin(-turnStep); }
  virtual void Reverse() { flip(); }  // a mirror image
  void Reset();                       // all go home, upright

  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent&) override { led_ = nullptr; }
  void onDrag(PointerEvent& e) override;
  void onEndDrag(PointerEvent& e) override;

 protected:
  void update() override;
  // Both go by the piece's own axes: a mirrored piece spins the other way round, and one that lies on its side is flipped top to bottom.
  void spin(double degrees);
  void flip(bool topToBottom = false);

 private:
  void endTurn();
  Ref<DragPiece> led_;  // by a finger that began beside it
  Ref<DragPiece> turning_;
  Tween turn_;
  float goal_ = 0;
};
