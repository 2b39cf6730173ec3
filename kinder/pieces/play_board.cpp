#include "kinder/pieces/play_board.h"

COMPONENT(PlayBoard)
