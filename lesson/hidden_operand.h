// Which number of a sum the child looks for: the harder the question, the farther from the result.
#pragma once
#include "app/game_manager.h"

// Counted from the left: 0 and 1 are calculated with, 2 is the result.
inline int hiddenOperand(int difficulty) { return difficulty == GameManager::Hard ? 0 : difficulty == GameManager::Normal ? 1 : 2; }
