// What gives a figure its name, drawn on it for a proof: small strokes across equal sides, squares in right angles, arcs in others.
//
//   markEqualSides(corners), markRightAngles(corners);
//
// Corners stand in the world, one after another. The marks go with the question; see lesson/pieces/proof.h.
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/list.h"

void markEqualSides(const List<Vec2>& corners);  // one stroke on the first ones that are equal, two on the next
void markRightAngles(const List<Vec2>& corners);
void markAngle(const List<Vec2>& corners, int corner);  // a square when it is right, else an arc
bool isRightAngle(const List<Vec2>& corners, int corner);
