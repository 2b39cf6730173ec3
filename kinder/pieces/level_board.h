// A board that only shows: each press of next lays the next level's pictures out. Nothing is judged.
//
//   <LevelBoard places="/Places/*" pictures="cube:red, cube:blue" levels="0.1.0, 1.1.0" counter="/Counter"/>
//
// A level names a picture for each place by its number, from 0; places that it does not reach are empty. With `words` in place of pictures,
// texts are laid out. The press after the last level leaves the board empty, or as it is with `keepsLast`, and the counter counts on.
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
  std::string counts;  // stands before its number
  bool keepsLast = false;
  FIELDS(LevelBoard, places, pictures, texts, words, levels, counter, counts, keepsLast)
  ACTIONS(LevelBoard, next)

  int level = 0;  // 1 for the first
  void next();

 protected:
  void start() override { next(); }
};
