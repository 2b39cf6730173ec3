// A round board of pegs: the middle and three rings of 24, counted anticlockwise from the one that points up.
//
//   <object name="CircleBoard"><CircleBoard circular="Spoke"/><object name="Spoke"> the middle and one peg of each ring </object></object>
//   Vec2 place = board->peg(3, 6);
#pragma once
#include "engine/ui/label.h"
#include "lesson/pieces/game_board.h"

class CircleBoard : public GameBoard {
 public:
  static constexpr int kRings = 4, kSpokes = 24;

  Ref<SceneObject> circular;  // the spoke that points up; the others are made from it
  Ref<Worded> txtPrefab;      // writes the hours and minutes of MCIRCULAR_2, the degrees of MCIRCULAR_3
  FIELDS(CircleBoard, circular, txtPrefab)

  Vec2 peg(int ring, int spoke) const { return object().toWorld(gridVerticesArray[ring][spoke]); }

 protected:
  void SetUpGameBoard() override;

 private:
  void SetupBoardByType();
};
