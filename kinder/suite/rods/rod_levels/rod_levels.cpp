// Rod sentences: three rods and two signs, one rod missing. The child makes a rod longer or shorter and puts it there. Nothing is judged.
#include "kinder/pieces/level_board.h"
#include "lesson/pieces/drag_piece.h"
#include "lesson/pieces/lively.h"

class NumberRodLvlMgr : public LevelBoard {
 public:
  Ref<Image> a1;
  Ref<DragPiece> ansRod;
  FIELDS(NumberRodLvlMgr, a1, ansRod)
  ACTIONS(NumberRodLvlMgr, Up, Down)

  void Up() { setLength(index + 1); }
  void Down() { setLength(index - 1); }

  void next() override {
    ansRod->startAt(ansRod->home());
    setLength(1);
    LevelBoard::next();
  }

 private:
  void setLength(int length) {
    index = std::clamp(length, 1, 9);
    a1->picture = joined("rod:", index, ":digit");
    lively::note(index - 1);
  }

  int index = 1;
};
COMPONENT(NumberRodLvlMgr)
