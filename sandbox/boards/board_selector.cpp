#include "sandbox/boards/board_selector.h"

#include "engine/base/numbers.h"
#include "lesson/pieces/game_board.h"

COMPONENT(BoardSelector)

void BoardSelector::SelectBoard(const std::string& name) {
  std::size_t from = name.find('_');
  if (from == name.npos) return;
  int index = toInt(name.substr(from + 1, name.find('_', from + 1) - from - 1), -1);
  if (index < 0 || index >= gameBoards.count()) return;
  for (int i = 0; i < gameBoards.count(); ++i) {
    gameBoards[i]->setShown(i == index);
    thumbs[i]->chosen = i == index;
  }
  const Ref<SceneObject>& layout = gameBoards[index];
  NowMboardName = layout->name;
  layout->get<GameBoard>()->ResetGameBoard(false);
  chosen(layout);
}
