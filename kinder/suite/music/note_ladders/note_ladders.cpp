// Ladders of notes to play with, one more at each difficulty.
#include "kinder/pieces/free_board.h"
#include "kinder/suite/music/note_ladders/note_changer.h"

COMPONENT(NoteChanger)

class NoteDifficulty : public FreeBoard {
 public:
  List<Ref<NoteChanger>> bars;
  FIELDS(NoteDifficulty, bars)
  ACTIONS(NoteDifficulty, ChangeDifficulty)

  void ChangeDifficulty(int shown) {
    for (int i = 0; i < bars.count(); ++i) {
      bars[i]->setShown(i < shown);
      bars[i]->Reset();
    }
    bars[0]->object().parent()->at.y = (shown - bars.count()) * 1.25f;  // in the middle of the board
  }

 protected:
  void buildStage() override { ChangeDifficulty(difficulty); }
};
COMPONENT(NoteDifficulty)
