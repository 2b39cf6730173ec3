// A pale copy of a figure that goes onto another place of the same shape: it glides, turns, or folds over like paper.
//
//   co_await carry(cornersOf(half), cornersOf(otherHalf));
//
// Corners stand in the world, those that belong together at the same number. The copy stays there until the next question.
#pragma once
#include "engine/scene/routine.h"
#include "engine/ui/shapes.h"

Routine carry(List<Vec2> from, List<Vec2> to);
Vec2 middleOf(const List<Vec2>& corners);  // their mean
