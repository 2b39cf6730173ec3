// A sign between pieces: its kind is "Plus", "Minus", "Multiply", "Divide", "Equal", "Less" or "Greater". Several tools have them.
#pragma once
#include "sandbox/boards/tray_piece.h"

class VMSign : public TrayPiece {
 public:
  bool IsNumberRodSign = false;
  FIELDS(VMSign, IsNumberRodSign)
  void fitTo(const GameBoard&) override {
    if (IsNumberRodSign) object().scale = {2, 2};
  }
};

// A sign that becomes a bar once it lies on the board.
class VMSignBar : public TrayPiece {
 public:
  std::string sprBar, sprOriginSign;  // its pictures on the board and elsewhere
  Ref<SceneObject> childSign;         // is drawn with the sign
  FIELDS(VMSignBar, sprBar, sprOriginSign, childSign)

  void StartDrag() override { show(false); }
  void EndDrag() override;
  void SetSortOrder(int so) override { TrayPiece::SetSortOrder(so + 1000); }

 private:
  void show(bool bar);
};
