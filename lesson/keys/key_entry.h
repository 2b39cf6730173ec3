// Keys that write a whole number where it belongs on the board: digits, a minus sign, clear and enter. They come when a place is asked for
// and go with Enter. (A NumberPad takes one tap for an answer, an AnswerKeypad stays and shows the question, too.)
//   <use template="lesson/keys/key-entry" name="NumberPad" entered="/GameController.Entered"/>
#pragma once
#include "engine/ui/label.h"

class KeyEntry : public Component {
 public:
  enum Key { Clear = 11, Enter = 12, Minus = 13 };  // digits are themselves

  Event entered;  // hands on the number as it was typed
  int limit = 5;  // signs, the minus among them
  FIELDS(KeyEntry, entered, limit)
  ACTIONS(KeyEntry, NumberPad)

  // Empties the place and shows the keys.
  void ask(const Ref<Worded>& place);
  void NumberPad(int key);

 private:
  void write(const std::string& text);
  Ref<Worded> place_;
  std::string text_;
};
