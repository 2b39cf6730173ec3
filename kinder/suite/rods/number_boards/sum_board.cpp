// Two sums at a time, and a board of numbers for each: a number that is touched is copied to its sum. Nothing is judged.
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kinder/pieces/level_board.h"
#include "lesson/pieces/lively.h"

class ButtonNumMgr : public LevelBoard {
 public:
  List<Ref<Button>> original;  // the numbers from 1
  List<Ref<Image>> copy;       // the two answers, a label on each
  FIELDS(ButtonNumMgr, original, copy)
  ACTIONS(ButtonNumMgr, ChangeText, ChangeText2)

  void ChangeText(int number) { show(0, original[number - 1]->text, original[number - 1]->colour); }
  void ChangeText2(int number) { show(1, original[number - 1]->text, original[number - 1]->colour); }

  void next() override {
    LevelBoard::next();
    for (int sum : {0, 1}) show(sum, "?", style::white);
  }

 private:
  void show(int sum, const std::string& text, Colour colour) {
    copy[sum]->colour = colour;
    Ref<Label> label = copy[sum]->child("Text")->get<Label>();
    label->text = text;
    label->colour = style::textOn(colour);
    if (text != "?") lively::hop(copy[sum]);
  }
};
COMPONENT(ButtonNumMgr)
