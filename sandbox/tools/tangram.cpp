// The seven pieces of the tangram.
#include "sandbox/tools/silhouettes.h"

class ManipulationTangram : public SilhouetteTool {
 public:
  VMSB::Piece save(const TrayPiece& piece) const override {
    auto* tan = dynamic_cast<const SilhouettePiece*>(&piece);
    if (!tan) return {};
    auto saved = record<VMSB::ObjTa>({}, piece.kind);
    saved->LocalPos = tan->object().at;
    saved->RotateY = tan->RotateY();
    saved->RotateZ = tan->RotateZ();
    saved->IsGray = tan->IsGray;
    return saved;
  }
  std::string kindOf(const VMSB::Obj& saved) const override { return dynamic_cast<const VMSB::ObjTa*>(&saved) ? saved.PrefabType : ""; }
  void restore(TrayPiece& piece, const VMSB::Obj& saved) const override {
    auto& tan = static_cast<const VMSB::ObjTa&>(saved);
    static_cast<SilhouettePiece&>(piece).restoreAs(tan.RotateY, tan.RotateZ, tan.IsGray);
  }
  // Exactly there, whatever the places of this board are.
  void lay(const Ref<TrayPiece>& piece, const VMSB::Obj& saved, GameBoard& on) const override {
    piece->object().at = static_cast<const VMSB::ObjTa&>(saved).LocalPos;
    if (!on.IsPositionInBoardCorner(piece->position())) return destroy(piece);
    piece->SetSortOrder(piece->orderOnBoard(on.SORTORDER));
    piece->SetGameBoard(&on.object());
    on.AddObjectToPool(piece);
  }
};
COMPONENT(ManipulationTangram)
