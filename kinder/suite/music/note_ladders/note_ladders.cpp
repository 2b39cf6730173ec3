// Ladders of notes to play with. The level is their number.
#include "kinder/pieces/free_board.h"
#include "kinder/suite/music/note_ladders/note_changer.h"
#include "kinder/suite/play/level_key.h"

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
  void buildStage() override { ChangeDifficulty(chosenLevel()); }
};
COMPONENT(NoteDifficulty)
