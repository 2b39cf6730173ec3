// Pentominoes: twelve pieces of five squares. Grey ones mark the cells that a child has to cover.
#include "app/pictures/puzzle_pieces.h"
#include "sandbox/boards/game_board_square.h"
#include "sandbox/tools/silhouettes.h"

class VMTetro : public SilhouettePiece {
 public:
  VMTetro() {
    DRAGMODE = DRAGMODE_GRIDCENTER;
    occupiableSpaceHor = occupiableSpaceVer = 0;  // the board takes the cells under its squares
  }

  void copyTaken() override;
  void StartDrag() override {
    if (gameBoard) gameBoard->get<GameBoardSquare>()->ResetOccupiedSpacePentominoOnBoard(&object(), IsGray);
  }
  bool DropVmObjectBySelfRule() override {
    place();
    return true;
  }
  void fitTo(const GameBoard&) override { object().scale = {2.1, 2.1}; }

  // On the cells below it; where they aren't free it goes.
  void place() {
    constexpr int kOrder = 100;
    Ref<GameBoardSquare> board = object().getInParents<GameBoardSquare>();
    if (!object().childCount())
      for (Vec2 square : PuzzlePiece::named(kind)->squares) makeObject("Square", &object())->at = square;
    SetGameBoard(board);
    SetSortOrder(orderOnBoard(kOrder));
    board->PlacePentaminoOnBoard(&object(), IsGray);
  }
};
COMPONENT(VMTetro)

class ManipulationPentomino : public SilhouetteTool {
 public:
  Ref<SceneObject> handObject;  // points to the tray's piece that was taken last: the keys turn this one, and all further copies with it
  FIELDS(ManipulationPentomino, handObject)

  void choose(const Ref<VMTetro>& ofTray) {
    selected = ofTray;
    handObject->show();
    handObject->moveTo(ofTray);
  }

  VMSB::Piece save(const TrayPiece& piece) const override {
    auto* tetro = dynamic_cast<const VMTetro*>(&piece);
    if (!tetro) return {};
    auto saved = record<VMSB::ObjPe>(piece.coordinateOnBoard, piece.kind);
    saved->RotateY = tetro->RotateY();
    saved->RotateZ = tetro->RotateZ();
    saved->IsGray = tetro->IsGray;
    return saved;
  }
  std::string kindOf(const VMSB::Obj& saved) const override { return dynamic_cast<const VMSB::ObjPe*>(&saved) ? saved.PrefabType : ""; }
  void restore(TrayPiece& piece, const VMSB::Obj& saved) const override {
    auto& tetro = static_cast<const VMSB::ObjPe&>(saved);
    static_cast<VMTetro&>(piece).restoreAs(tetro.RotateY, tetro.RotateZ, tetro.IsGray);
  }
  void lay(const Ref<TrayPiece>& piece, const VMSB::Obj& saved, GameBoard& on) const override {
    TrayTool::lay(piece, saved, on);
    static_cast<VMTetro&>(*piece).place();
  }

  // What lies beyond the silhouettes doesn't matter. Without any, all is right.
  bool CheckBoard(const Pieces&, const Pieces&) const override { return isCovered(); }

 protected:
  void pickedUp(VMObject&) override {}
};
COMPONENT(ManipulationPentomino)

void VMTetro::copyTaken() {
  if (Ref<ManipulationPentomino> tool = object().getInParents<ManipulationPentomino>()) tool->choose(this);
}
