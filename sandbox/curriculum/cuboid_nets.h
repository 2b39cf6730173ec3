// What the board of boxes and nets and its questions share.
#pragma once
#include "engine/ui/style.h"
#include "sandbox/records/vmsb.h"

namespace cuboid_net {
constexpr int kSides = 6;  // 0 lies opposite 1, 2 opposite 3, 4 opposite 5
constexpr Colour kBlank = style::white;
// Of the block of each side, which colours what it is put on.
constexpr Colour colours[kSides] = {style::rods[1], style::rods[8], style::rods[9], style::rods[2], style::rods[4], style::rods[6]};

// A blank box of whole lengths from 1 to 3, and its blocks: as a net beside it, or loose.
std::shared_ptr<VMSB::ObjCuboid518> laidOut(Vec3 size, bool loose = false);

// The nearest place for a block on the sheet, which is ruled in units, so that edges meet however a finger misses. Both by their middles.
Vec2 onSheet(Vec2 middle, Vec2 size);

// Whether the blocks close to a box when each is folded up along the whole edge that it shares with another.
bool folds(const Values<VMSB::ObjCuboid518::Block>& blocks);
}  // namespace cuboid_net
