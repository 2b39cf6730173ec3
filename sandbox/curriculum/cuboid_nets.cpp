// A box and its six sides as flat blocks. They are laid out as a net, or each is put on the side of the box that has its size; a finger turns
// the box to reach them all.
#include "sandbox/curriculum/cuboid_nets.h"

#include "engine/base/numbers.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/solid.h"
#include "sandbox/curriculum/kept_sheet.h"

namespace {
enum QuestionType { DrawFigure, MakeCube };
constexpr float kUnit = 84;  // of the blocks
constexpr const char* kNet = "243/.0./.5./.1.";
constexpr int kColumns = 14, kRows = 8, kBesideBox = 8;  // of the sheet where blocks lie; the columns that a box leaves of it
constexpr Vec2 kSheet{0, -10}, kHalfSheet = Vec2(kColumns, kRows) * kUnit / 2;
IntPair units(Vec2 size) { return {static_cast<int>(std::lround(size.x / kUnit)), static_cast<int>(std::lround(size.y / kUnit))}; }

// Blocks on their way to a box.
class Folding {
 public:
  explicit Folding(const Values<VMSB::ObjCuboid518::Block>& blocks) {
    for (const auto& block : blocks)
      if (block.Active) flat_.push_back(Rect::around(block.LocalPos, block.Scale));
  }
  bool closes() { return flat_.count() == cuboid_net::kSides && foldUp(0, {}) && flat_.empty(); }

 private:
  // And all that hang on it. No two may come to the same side, and where sides meet they must be equally long.
  bool foldUp(int block, const Pose& pose) {
    const Rect side = flat_[block];
    flat_.erase(flat_.begin() + block);
    if (std::ranges::any_of(out_, [&](Vec3 other) { return dot(other, pose.z) > 0.5; })) return false;
    out_.push_back(pose.z);
    for (float Vec3::* axis : {&Vec3::x, &Vec3::y, &Vec3::z}) {
      float length = std::abs(pose.x.*axis) * side.size().x + std::abs(pose.y.*axis) * side.size().y;
      if (length < kNear) continue;
      if (size_.*axis > 0 && std::abs(size_.*axis - length) > kNear) return false;
      size_.*axis = length;
    }
    for (int i = 0; i < flat_.count(); ++i) {
      Vec2 way = wayTo(side, flat_[i]);
      if (way == Vec2()) continue;
      if (!foldUp(i, pose * Pose::turned(cross(Vec3(way), Vec3(0, 0, 1)), 90))) return false;
      i = -1;  // others may have gone with it
    }
    return true;
  }

  // None when they don't share a whole edge.
  static Vec2 wayTo(const Rect& from, const Rect& to) {
    auto near = [](float a, float b) { return std::abs(a - b) < kNear; };
    if (near(from.min.y, to.min.y) && near(from.max.y, to.max.y)) return {0.0 + near(from.max.x, to.min.x) - near(from.min.x, to.max.x), 0};
    if (near(from.min.x, to.min.x) && near(from.max.x, to.max.x)) return {0, 0.0 + near(from.max.y, to.min.y) - near(from.min.y, to.max.y)};
    return {};
  }

  static constexpr float kNear = 8;
  List<Rect> flat_;
  List<Vec3> out_;
  Vec3 size_;
};
}  // namespace

Vec2 cuboid_net::onSheet(Vec2 middle, Vec2 size) {
  const Vec2 corner = middle - size / 2 - kSheet + kHalfSheet, most = (kHalfSheet * 2 - size) / kUnit;
  auto unit = [](float at, float last) { return std::clamp(std::floor(at / kUnit + 0.501f), 0.f, last); };  // halves go the same way for all
  return kSheet - kHalfSheet + size / 2 + Vec2(unit(corner.x, most.x), unit(corner.y, most.y)) * kUnit;
}

bool cuboid_net::folds(const Values<VMSB::ObjCuboid518::Block>& blocks) { return Folding(blocks).closes(); }

std::shared_ptr<VMSB::ObjCuboid518> cuboid_net::laidOut(Vec3 size, bool loose) {
  auto saved = record<VMSB::ObjCuboid518>();
  saved->CubeScale = size;
  for (const Face& face : Solid::net(kNet, size * kUnit, 0, kBlank).faces) {
    int i = saved->BlockDatas.count();
    Vec2 at = kSheet + (loose ? Vec2(i % 3 - 1, i / 3 - 0.5) * Vec2(380, -290) : Vec2(-290, 0) + face.middle.flat());
    saved->BlockDatas.push_back({true, onSheet(at, face.size), face.size, units(face.size)});
    saved->CubeDatas.push_back({kBlank, units(face.size)});
  }
  return saved;
}

class VMCuboid518RightBoard;

class CuboidBlock : public Component, public TakesDrags {
 public:
  IntPair Vector2Integer;  // its size in units
  void onBeginDrag(PointerEvent& e) override;
  void onDrag(PointerEvent& e) override { moveTo(e.world + grip_); }
  void onEndDrag(PointerEvent& e) override;
  bool takesDrags() const override { return ManipulationEntry::ManipulationMode != ManipulationEntry::ManipulationModeEnum::Grading; }
  bool dragsAtOnce() const override { return true; }
  Rect place() const { return Rect::around(object().at, object().size); }

 private:
  Vec2 grip_;
};
COMPONENT(CuboidBlock)

class VMCuboid518RightBoard : public Component {
 public:
  using Saved = VMSB::ObjCuboid518;
  List<Ref<CuboidBlock>> AllBlocks;
  Ref<SolidView> CubeObject;
  List<Ref<Button>> lengths;  // of the box: each press makes it one longer, and behind the longest comes 1
  FIELDS(VMCuboid518RightBoard, AllBlocks, CubeObject, lengths)
  ACTIONS(VMCuboid518RightBoard, Lengthen)

  void exchange(Saved& saved, Exchange with, int /*kind*/) {
    if (!with.saves()) {
      CubeObject->pose = Pose::fromCorner();  // the side that a question has coloured is in sight
      return showSaved(saved);
    }
    saved.CubeScale = size_;
    saved.BlockDatas = List<Saved::Block>();
    saved.CubeDatas = List<Saved::CubeData>();
    for (const Ref<CuboidBlock>& block : AllBlocks) {
      const SceneObject& o = block->object();
      saved.BlockDatas.push_back({o.shownItself(), o.at, o.size, block->Vector2Integer});
    }
    for (const Face& face : CubeObject->solid.faces) saved.CubeDatas.push_back({face.colour, units(face.size)});
  }
  void refresh(int kind) {
    if (std::exchange(kind_, kind) != kind && kind == MakeCube) makeRoom();
  }

  void Lengthen(int axis) {
    float& length = axis == 0 ? size_.x : axis == 1 ? size_.y : size_.z;
    length = length >= (axis == 0 ? 3 : 2) ? 1 : length + 1;  // the net must have room
    showSaved(*cuboid_net::laidOut(size_));
  }

  // While a block is in the hand the box stands still.
  void DraggingPlaneMode() { CubeObject->turns = false; }

  void OnBlockDragToCube(CuboidBlock& block, const PointerEvent& e) {
    CubeObject->turns = true;
    SceneObject& o = block.object();
    int at = kind_ == MakeCube ? CubeObject->faceAt(e.world) : -1;
    if (at < 0) {
      o.at = cuboid_net::onSheet(o.at, o.size);
      lively::note(0);
      return;
    }
    Face& face = CubeObject->solid.faces[at];
    IntPair mine = block.Vector2Integer, its = units(face.size);
    if (covered_[at] || !(mine == its || mine == IntPair{its.y, its.x})) return;
    o.hide();
    covered_[at] = true;
    face.colour = block.get<Image>()->colour;
    auto left = std::ranges::count(covered_, false);
    lively::note(static_cast<int>(6 - left));
    if (left == 0) CubeObject->spin({0, 1, 0}, 360);
  }

 protected:
  void awake() override {
    if (CubeObject->solid.faces.empty()) showSaved(*cuboid_net::laidOut(size_, true));
  }

 private:
  // The box appears: what would lie over it, or over its keys, moves to the nearest free place beside.
  void makeRoom() {
    for (const Ref<CuboidBlock>& block : AllBlocks) {
      const Rect now = block->place();
      const IntPair size = units(now.size());
      if (!block->object().shownItself() || now.max.x < kSheet.x - kHalfSheet.x + kBesideBox * kUnit + 1) continue;
      auto isTaken = [&](const Rect& place) {
        return std::ranges::any_of(
            AllBlocks, [&](const Ref<CuboidBlock>& other) { return other != block && other->object().shownItself() && other->place().meets(place.grown(-1)); });
      };
      List<Vec2> places;  // middles
      for (int column = 0; column + size.x <= kBesideBox; ++column)
        for (int row = 0; row + size.y <= kRows; ++row) places.push_back(kSheet - kHalfSheet + Vec2(column, row) * kUnit + now.size() / 2);
      block->object().at =
          std::ranges::min(places, {}, [&](Vec2 middle) { return std::pair(isTaken(Rect::around(middle, now.size())), distance(middle, now.middle())); });
    }
  }

  void showSaved(const Saved& saved) {
    const float all[] = {saved.CubeScale.x, saved.CubeScale.y, saved.CubeScale.z};
    bool isOurs = std::ranges::all_of(all, [](float length) { return length >= 1 && length <= 3; });
    if (!isOurs || saved.BlockDatas.count() != cuboid_net::kSides || saved.CubeDatas.count() != cuboid_net::kSides) return;
    size_ = saved.CubeScale;
    CubeObject->solid = Solid::net(kNet, size_ * kUnit, 1, cuboid_net::kBlank);
    covered_.assign(cuboid_net::kSides, false);
    for (int i = 0; i < 3; ++i) lengths[i]->text = numberText(all[i]);
    for (int i = 0; i < cuboid_net::kSides; ++i) {
      const Saved::Block& block = saved.BlockDatas[i];
      SceneObject& o = AllBlocks[i]->object();
      AllBlocks[i]->get<Image>()->colour = cuboid_net::colours[i];
      AllBlocks[i]->Vector2Integer = block.Vector2Scale;
      o.at = block.LocalPos;
      o.size = block.Scale;
      o.setShown(block.Active);
      CubeObject->solid.faces[i].colour = saved.CubeDatas[i].Col;
    }
  }

  Vec3 size_{3, 2, 2};
  List<bool> covered_;
  int kind_ = 0;
};
COMPONENT(VMCuboid518RightBoard)

void CuboidBlock::onBeginDrag(PointerEvent& e) {
  object().getInParents<VMCuboid518RightBoard>()->DraggingPlaneMode();
  grip_ = position() - e.pressedAt;
  object().toFront();
}
void CuboidBlock::onEndDrag(PointerEvent& e) { object().getInParents<VMCuboid518RightBoard>()->OnBlockDragToCube(*this, e); }

class VMCuboid518Controller : public KeptSheet<VMCuboid518RightBoard> {
 public:
  // Records of boxes are all alike. Here the same sides must be covered, or the blocks be a net; and a board as it was given is no answer.
  bool CheckBoard(const Pieces& CorrectAnswerObjects, const Pieces& UserAnswerObjects) const override {
    if (!VMController::CheckBoard(CorrectAnswerObjects, UserAnswerObjects)) return false;
    if (MainController() && MainController()->NowQuestion && text(MainController()->NowQuestion->ObjectDatas) == text(UserAnswerObjects)) return false;
    if (questionType == DrawFigure)
      return std::ranges::all_of(UserAnswerObjects, [](const VMSB::Piece& piece) {
        auto* saved = dynamic_cast<const Saved*>(piece.get());
        return saved && cuboid_net::folds(saved->BlockDatas);
      });
    auto isCovered = [](const Saved::CubeData& side) { return side.Col != Vec4(cuboid_net::kBlank); };
    for (const VMSB::Piece& wanted : CorrectAnswerObjects)
      for (const VMSB::Piece& piece : UserAnswerObjects)
        if (!std::ranges::equal(sides(wanted), sides(piece), {}, isCovered, isCovered)) return false;
    return true;
  }

 private:
  static std::string text(const Pieces& pieces) {
    std::string out;
    writeJson(out, pieces);
    return out;
  }
  static Values<Saved::CubeData> sides(const VMSB::Piece& piece) {
    auto* box = dynamic_cast<const Saved*>(piece.get());
    return box ? box->CubeDatas : Values<Saved::CubeData>();
  }
};
COMPONENT(VMCuboid518Controller)
