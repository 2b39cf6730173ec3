// Chooses among several layouts of one board. A layout is named with its number: "gameBoardCircular_4".
#pragma once
#include "engine/ui/button.h"

class GameBoard;

class BoardSelector : public Component {
 public:
  List<Ref<SceneObject>> gameBoards;  // the layouts
  List<Ref<Button>> thumbs;           // and a key for each, in the same order; the chosen one's stays down
  Event chosen;                       // hands on the layout, which is empty then
  FIELDS(BoardSelector, gameBoards, thumbs, chosen)

  std::string NowMboardName;  // saved with the board

  // By the layout's name or its picture's, whose numbers are the same. A name without the number of a layout changes nothing.
  void SelectBoard(const std::string& name);
  ACTIONS(BoardSelector, SelectBoard)
};
