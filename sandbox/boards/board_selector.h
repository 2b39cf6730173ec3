// Chooses among several layouts of one board. A layout is named with its number: "gameBoardCircular_4".
#pragma once
#include "engine/scene/world.h"

class GameBoard;

class BoardSelector : public Component {
 public:
  List<Ref<SceneObject>> gameBoards, thumbs;  // the layouts, and a small picture of each, in the same order
  Ref<SceneObject> indicator;                 // lies over the chosen one's picture
  Event chosen;                               // hands on the layout, which is empty then
  FIELDS(BoardSelector, gameBoards, thumbs, indicator, chosen)

  std::string NowMboardName;  // saved with the board

  // By the layout's name or its picture's, whose numbers are the same. A name without the number of a layout changes nothing.
  void SelectBoard(const std::string& name);
  ACTIONS(BoardSelector, SelectBoard)
};
