// Boxes for numbers that one set of keys fills: a tap chooses a box, digits go there, the tick hands the answer in. It is yellow, the
// next thing to do, when no box is empty.
//
//   <canvas name="Answer" kind="World" order="5">
//     <NumberBoxes boxes="Panel/Box" entered="/GameController.CheckResult"/>
//     <image name="Panel" picture="panel" at="491,-72" size="920,875" touchable="false">
//       <image name="Box" picture="slot:full" at="0,330" size="320,132"><label size="300,120" font="Number"/></image>
//       <use template="lesson/keys/key-rows" name="Keys" at="0,70" press="/Answer.key"/>
//
//   answer->open();  …  judge(answer->value() == sum);  …  answer->show(sum);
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
  bool partly = false;      // the tick also hands in what has empty boxes
  Event changed, entered;   // entered: otherwise only when no box is empty
  FIELDS(NumberBoxes, boxes, most, digits, full, empty, partly, changed, entered)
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
