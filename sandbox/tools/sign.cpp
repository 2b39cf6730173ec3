#include "sandbox/tools/sign.h"

#include "engine/ui/image.h"

COMPONENT(VMSign)
COMPONENT(VMSignBar)

void VMSignBar::show(bool bar) {
  get<Image>()->picture = bar ? sprBar : sprOriginSign;
  childSign->setShown(!bar);
}

void VMSignBar::EndDrag() { show(gameBoard && gameBoard->get<GameBoard>()->IsPositionInBoardCorner(position())); }
