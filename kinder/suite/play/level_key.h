// The key in the top bar that says how hard a game of the suite is: <use template="kinder/suite/play/level-key"/> in its scene file.
//
// It begins with the menu's level, by which reward and record go on counting: `difficulty` stays as it was. The game asks chosenLevel() instead,
// and where it asks says from when another choice counts: in draw() or buildStage() from the next question on, in prepare() for a whole play.
// A game that answers at once names one of its actions: changed="/GameController.ChangeDifficulty".
#pragma once
#include "app/difficulty.h"
#include "engine/ui/dropdown.h"

class LevelKey : public Dropdown {
 public:
  int first = 1;  // the level that the first option stands for; a scene may name its own options
  FIELDS(LevelKey, first)

 protected:
  void start() override;
};

int chosenLevel();  // for byLevel(); the menu's where the scene has no such key
