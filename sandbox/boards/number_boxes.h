// Boxes for numbers on the maths tools' boards, which one set of keys fills: a tap chooses a box, and digits go there. (A lesson's places are filled
// by a KeyEntry.)
//
//   <NumberBoxes boxes="Boxes/Kilograms, Boxes/Grams" digits="4" most="99, 9999"/>
//   boxes->open();  boxes->key("7");  …  boxes->value(1)
#pragma once
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/pointer.h"

class NumberBoxes : public Component {
 public:
  enum Full { Anew, Ignore, Shift };  // one digit too many starts the number anew, is lost, or pushes the first one out
  List<Ref<Image>> boxes;             // "slot:full" pictures, each with a label below it; a hidden one asks nothing
  List<int> most;                     // the largest number of each, where there is one; a larger one is a digit too many
  int digits = 2;
  Full full = Anew;
  std::string empty = "?";  // "00": also shows zeros in front of what is typed
  Event changed, entered;   // entered: otherwise only when no box is empty
  FIELDS(NumberBoxes, boxes, most, digits, full, empty, changed, entered)
  ACTIONS(NumberBoxes, key, open)

  void open();                        // empties all and chooses the first
  void choose(int box);               // as a tap on it does
  void key(const std::string& name);  // "0" to "9", "Clear" or "Enter"; also "." and "-" where such keys stand
  int chosen() const { return chosen_; }

  std::optional<int> value(int box = 0) const;      // none while it is empty, or no whole number
  std::optional<double> number(int box = 0) const;  // with its decimals
  const std::string& typed(int box = 0) const { return box < typed_.count() ? typed_[box] : none_; }
  void type(int number, int box = 0) { write(box, std::to_string(number)); }
  void type(const std::string& number, int box = 0) { write(box, number); }
  void show(int number, int box = 0) { show(std::to_string(number), box); }  // the right one, once the answer is judged
  void show(const std::string& number, int box = 0);

 protected:
  void awake() override;

 private:
  void add(const std::string& sign);
  void write(int box, const std::string& text);
  bool fits(const std::string& text) const;
  int missing() const;  // the first that is empty, -1: none
  List<std::string> typed_;
  std::string none_;
  int chosen_ = 0;
};
ENUM_NAMES(NumberBoxes::Full, Anew, Ignore, Shift)
