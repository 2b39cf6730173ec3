// The things everything else lies on: toy-block buttons, panels, cards, pills, slots and speech bubbles.
// Lengths are design pixels; each stands around its matrix's origin.
#pragma once
#include "engine/draw/painter.h"
#include "engine/ui/style.h"

// A button or key. `size` is its face, the part that can be touched; the lip and the shadow hang below.
struct Block {
  Colour face = style::white;
  double radius = style::key, lip = style::lip;
  double down = 0;  // 0 at rest, 1 pressed
  bool disabled = false;
  bool chosen = false;  // stays down and sun-yellow

  // How far what stands on the face has moved.
  double drop() const { return disabled ? 0 : style::pressed * (chosen ? 1 : down); }
};
void drawBlock(Painter& painter, const Matrix& place, Vec2 size, const Block& block);

// Lies flat, with a shadow: panels, cards, pills.
void drawFlat(Painter& painter, const Matrix& place, Vec2 size, Colour face, double radius);

// Something belongs here: dotted while empty.
struct Slot {
  Colour face = style::white, line = style::ink;
  double radius = style::key;
  bool full = false;
};
void drawSlot(Painter& painter, const Matrix& place, Vec2 size, const Slot& slot);
