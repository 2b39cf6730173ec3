// Dots on a square or a round board mark the corners of a figure. Nothing is judged.
#include "app/utilities/string_util.h"
#include "kinder/pieces/level_board.h"
#include "lesson/pieces/lively.h"

namespace {
// A round board has 17 places, a square one five rows of eight.
constexpr Vec2 kRound[] = {{-0.9, 4}, {-3.7, 2.8}, {2, 2.8},   {-0.9, 2},    {-2.4, 1.5}, {0.5, 1.5}, {-5, 0},      {-3, 0},    {-0.9, 0},
                           {1.1, 0},  {3.1, 0},    {-0.9, -4}, {-3.7, -2.8}, {2, -2.8},   {-0.9, -2}, {-2.4, -1.5}, {0.5, -1.5}};
constexpr double kColumns[] = {-7.3, -5.55, -3.7, -1.85, 0, 1.75, 3.65, 5.5}, kRows[] = {3.6, 1.85, 0, -1.85, -3.6};
}  // namespace

// A level names its board, 0 the round one and 1 the square one, and the places that are marked.
class MBoardLvlMgr : public LevelBoard {
 public:
  List<Ref<SceneObject>> board;
  List<Ref<Image>> dots;
  std::string plain, marked;  // their pictures
  FIELDS(MBoardLvlMgr, board, dots, plain, marked)

  void next() override {
    if (repeats && level == levels.count()) level = 0;
    ++level;
    tellLevel();
    for (const auto& dot : dots) dot->picture = plain;
    List<int> row = StringUtil::SplitStringToIntArray(levels[level - 1], '.');
    lay(row[0]);
    for (int i = 1; i < row.count(); ++i) {
      dots[row[i]]->picture = marked;
      lively::grow(dots[row[i]], 0.1 * i);
    }
  }

 private:
  void lay(int which) {
    for (int i = 0; i < board.count(); ++i) board[i]->setShown(i == which);
    for (int i = 0; i < dots.count(); ++i) {
      bool round = which == 0;
      dots[i]->setShown(!round || i < std::ssize(kRound));
      if (dots[i]->isShown()) dots[i]->object().at = round ? kRound[i] : Vec2(kColumns[i % 8], kRows[i / 8]);
    }
  }
};
COMPONENT(MBoardLvlMgr)
