// Cubes and flat tiles in five colours, to build with.
#include "sandbox/tools/cube.h"
#include "sandbox/tools/sign.h"

class ManipulationCube : public StackTool {
 public:
  VMSB::Piece save(const TrayPiece& piece) const override {
    if (auto* cube = dynamic_cast<const Cube*>(&piece)) return recordOf<VMSB::ObjCu>(*cube);
    if (dynamic_cast<const VMSign*>(&piece)) return record<VMSB::ObjCu>(piece.coordinateOnBoard, piece.kind);
    return {};
  }
  std::string kindOf(const VMSB::Obj& saved) const override { return dynamic_cast<const VMSB::ObjCu*>(&saved) ? saved.PrefabType : ""; }
  void restore(TrayPiece& piece, const VMSB::Obj& saved) const override {
    if (auto* cube = dynamic_cast<Cube*>(&piece)) restoreNeighbours(*cube, static_cast<const VMSB::ObjCu&>(saved));
  }
};
COMPONENT(ManipulationCube)
