// The lesson around a board of levels: the counter above follows the board. Nothing is judged.
#include "kinder/pieces/free_board.h"
#include "kinder/pieces/level_board.h"

class LevelLesson : public FreeBoard {
 public:
  Ref<LevelBoard> board;
  FIELDS(LevelLesson, board)

  LevelLesson() { hasLevels = true; }
  void CheckResult() override { board->goOn(); }

 protected:
  void prepare() override { totalStageCount = board->levels.count(); }
  void update() override {
    if (stageCount > 0) stageCount = std::max(board->level, 1);
  }
};
COMPONENT(LevelLesson)
