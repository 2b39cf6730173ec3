// What all round boards are: spokes of pegs around a middle, 24 of them with 4 pegs each, on which pieces and bands snap to the pegs.
//
//   <object name="Board" at="2,0"><GameBoardCircular mBoardType="5" circular="Spoke" txtPrefab="/Label"/>
//     <object name="Spoke">…a child for each ring at its place, the innermost first…</object></object>
//
// A peg is (ring, spoke). Spoke 0 points up from the middle, the others follow anticlockwise: 6 points left, 12 down, 18 right.
#pragma once
#include "engine/ui/label.h"
#include "lesson/pieces/game_board.h"

class RingBoard : public GameBoard {
 public:
  static constexpr int kRings = 4, kSpokes = 24;
  RingBoard() { GRID_ROW_COUNT = kRings, GRID_COLUMN_COUNT = kSpokes, mBoardType = MCIRCULAR_1; }

  Ref<SceneObject> circular;  // the spoke that points up; the others are its copies
  Ref<Worded> txtPrefab;      // of the labels around the rings: clock numbers on MCIRCULAR_2, degrees on MCIRCULAR_3
  FIELDS(RingBoard, circular, txtPrefab)

  bool CheckBoardAvailability(const Ref<SceneObject>& object) override;

 protected:
  void SetUpGameBoard() override;

 private:
  void addLabels();
};
