// A board that only shows: each press of next lays the next level's pictures out. Nothing is judged.
//
//   <LevelBoard places="/Places/*" pictures="cube:red, cube:blue" levels="0.1.0, 1.1.0" counter="/Counter"/>
//
// A level names a picture for each place by its number, from 0; a place with -1 is empty, as are those that it does not reach. With `words` in
// place of pictures, texts are laid out. The press after the last level leaves the board empty, or as it is with `keepsLast`, and the counter
// counts on.
//
//   <use template="kinder/pieces/levels"/>      the lesson around it, its counter and the button that goes on
#pragma once
#include "engine/ui/image.h"
#include "engine/ui/label.h"

class LevelBoard : public Component {
 public:
  List<Ref<Image>> places;
  List<std::string> pictures;
  List<Ref<Worded>> texts;  // places for words
  List<std::string> words;
  List<std::string> levels;
  Ref<Worded> counter;
  std::string counts;        // stands before its number, where the language has it so
  bool beginsEmpty = false;  // the first press lays the first level out
  bool keepsLast = false;
  bool repeats = false;  // the first level follows the last one
  FIELDS(LevelBoard, places, pictures, texts, words, levels, counter, counts, beginsEmpty, keepsLast, repeats)
  ACTIONS(LevelBoard, goOn)

  int level = 0;  // 1 for the first
  virtual void next();
  void goOn();  // at a press of the key

 protected:
  void start() override;
  void tellLevel();
};
