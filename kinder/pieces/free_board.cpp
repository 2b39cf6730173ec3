#include "kinder/pieces/free_board.h"

COMPONENT(FreeBoard)
