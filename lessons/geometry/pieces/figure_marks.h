// What gives a figure its name, drawn on it for a proof: small strokes across equal sides, squares in right angles, arcs in others.
//
//   markEqualSides(corners), markRightAngles(corners);
//
// Corners stand in the world, one after another. The marks go with the question; see lesson/pieces/proof.h.
#pragma once
#include "engine/scene/routine.h"
#include "lessons/geometry/pieces/figures.h"

void fillFigure(const List<Vec2>& corners);      // so that it is seen among others that it crosses
void markEqualSides(const List<Vec2>& corners);  // one stroke on the first ones that are equal, two on the next
void markRightAngles(const List<Vec2>& corners);
void markAngle(const List<Vec2>& corners, int corner);  // a square when it is right, else an arc
bool isRightAngle(const List<Vec2>& corners, int corner);

// A right angle stands on one side of the corner. What lies between it and the other side is too much, or missing.
void layRightAngle(const List<Vec2>& corners, int corner);
void markGap(Vec2 at, Vec2 one, Vec2 other, double reach);  // between two directions

// What keeps a figure from being of this kind: a right angle that a corner misses, or a side that is laid on another one and isn't as long.
Routine showMisfit(List<Vec2> corners, Figure kind);
Routine compareSides(List<Vec2> corners, int corner);  // of the two that meet there the shorter one turns onto the longer one
