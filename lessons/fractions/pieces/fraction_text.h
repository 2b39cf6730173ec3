// A fraction in digits, with a whole number before it where there is one.
//
//   <use template="lessons/fractions/pieces/fraction-text" name="Sum" at="3,1"/>
//   sum->write({3, 4});  …  sum->write({1, 4}, 2);  …  sum->ask();
#pragma once
#include "engine/ui/label.h"
#include "lessons/fractions/pieces/fraction_util.h"

class FractionText : public Component {
 public:
  Ref<Worded> num, deno, whole;
  Ref<SceneObject> line;
  FIELDS(FractionText, num, deno, whole, line)

  void write(Fraction f, int wholes = 0);
  void write(const MixedNumber& number) { write(number.rest, number.whole); }
  void ask();  // "?" over "?"
  // Any words; a whole number alone has nothing above and below.
  void say(const std::string& above, const std::string& below, const std::string& before = "");
};
