// The panel on the left: the board's own pieces, or the common items that lie on every board; and the marks while a teacher looks through
// answers.
#pragma once
#include "engine/ui/button.h"
#include "sandbox/boards/common_items.h"

class VMController;

class VMForTeacherItemController : public Component, public PieceKeeper {
 public:
  Ref<Button> MainLeftBoardButton, CommonItemButton;  // open the board's own panel, whose name it has, or the common one
  Ref<SceneObject> CommonItemLeftBoard, GradingLeftBoard;
  List<Ref<SceneObject>> onlyInQuestions;  // items that are offered only while a question is made
  FIELDS(VMForTeacherItemController, MainLeftBoardButton, CommonItemButton, CommonItemLeftBoard, GradingLeftBoard, onlyInQuestions)
  ACTIONS(VMForTeacherItemController, OnMainLeftBoardButton, OnForTeacherButton)

  void GradingMode(bool on);
  void OnBoardChange(const Ref<VMController>& shown);
  void OnMainLeftBoardButton() { open(false); }
  void OnForTeacherButton() { open(true); }

  VMSB::Piece save(const TrayPiece& piece) const override;
  std::string kindOf(const VMSB::Obj& saved) const override;
  void restore(TrayPiece& piece, const VMSB::Obj& saved) const override;
  // Saved boards have the common items in groups.
  static void sort(VMSB::Pieces& saved);

 private:
  void open(bool common);
  Ref<VMController> board_;
  bool IsGradingMode = false;
};
