// A digit with its amount below it, for children who count rather than read.
//
//   <use template="kinder/pieces/counted" name="One" at="-3,2"/>       one->show(7, "soccer-ball");
#pragma once
#include "engine/ui/label.h"
#include "kinder/pieces/several.h"

class Counted : public Component {
 public:
  Ref<Label> digit;
  Ref<Several> amount;
  FIELDS(Counted, digit, amount)

  int number() const { return amount->count; }
  void show(int number, const std::string& picture) {
    digit->text = std::to_string(number);
    amount->picture = picture;
    amount->count = number;
  }
};
