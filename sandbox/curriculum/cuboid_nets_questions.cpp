// Questions about boxes: put all six sides on, find the one that lies opposite, or lay out a net.
#include "sandbox/curriculum/cuboid_nets.h"
#include "sandbox/sets/board_questions.h"

namespace {
using Box = std::shared_ptr<VMSB::ObjCuboid518>;
enum Kind { DrawFigure, MakeCube };

void cover(const Box& box, int side) {
  box->CubeDatas[side].Col = cuboid_net::colours[side];
  box->BlockDatas[side].Active = false;
}

BoardQuestion all(Vec3 size) {
  Box given = cuboid_net::laidOut(size), answer = cuboid_net::laidOut(size);
  for (int side = 0; side < cuboid_net::kSides; ++side) cover(answer, side);
  return {"상자를 돌리며 모든 면에 블록을 붙여 보세요.", "Turn the box, and put a block on each side.", List<VMSB::Piece>{given}, List<VMSB::Piece>{answer},
          MakeCube};
}
BoardQuestion opposite(Vec3 size, int side) {
  Box given = cuboid_net::laidOut(size), answer = cuboid_net::laidOut(size);
  for (const Box& box : {given, answer}) cover(box, side);
  cover(answer, side ^ 1);
  return {"색칠한 면과 마주 보는 면에 블록을 붙여 보세요.", "Put a block on the side opposite the coloured one.", List<VMSB::Piece>{given},
          List<VMSB::Piece>{answer}, MakeCube};
}
BoardQuestion net(Vec3 size) {
  Box given = cuboid_net::laidOut(size, true), answer = cuboid_net::laidOut(size);
  for (VMSB::ObjCuboid518::Block& block : answer->BlockDatas)
    block.LocalPos = cuboid_net::onSheet(Vec2(block.LocalPos) + Vec2(290, 0), block.Scale);  // there is no box beside it
  return {"접으면 상자가 되도록 블록을 이어 놓아 보세요.", "Lay the blocks so that they fold up to a box.", List<VMSB::Piece>{given}, List<VMSB::Piece>{answer},
          DrawFigure};
}

// The coloured side is seen at once, the opposite one only when the box is turned.
List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  return {all({2, 2, 2}), opposite({3, 2, 2}, 0), net({2, 2, 2}), opposite({3, 1, 2}, random.between(3, 4)),
          all({3, 2, 1}), opposite({2, 2, 1}, 4), net({3, 1, 2})};
}
const BoardQuestions questions{26, write};
}  // namespace
