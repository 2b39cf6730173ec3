// A row of number keys for one answer: the first tap closes it, and the tapped key stays to be seen.
#pragma once
#include "engine/ui/button.h"

class NumberPad : public Component {
 public:
  Event press;  // hands on the number
  List<Ref<Button>> keys;
  FIELDS(NumberPad, press, keys)
  ACTIONS(NumberPad, choose)

  void choose(int number);
  void open();   // all keys can be pressed again
  void sleep();  // none can, until open()
  // What is to stay bright above the dim: the tapped key in the colour of the verdict, and the right one when that is another.
  List<Ref<Button>> showVerdict(int answer);
  List<Ref<Button>> showVerdict(bool) = delete;  // it takes the number, not the verdict

 protected:
  void onEnable() override { open(); }

 private:
  Ref<Button> chosen_;
};
