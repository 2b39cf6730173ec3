// An hour and a minute, each in its box. Keys fill the chosen box, or a clock's hand writes into both.
//
//   <TimeEntry boxes="/Boxes/Hour, /Boxes/Minute"/>
//   answer->open("00", "00");  …  answer->key("7");  …  judge(answer->hour == 7 && answer->minute == 0);
#pragma once
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/keys/keypads.h"

std::string twoDigits(int number);  // "07"

class TimeEntry : public Component {
 public:
  enum Zeros { Typed, Always, Never };  // "07" instead of "7": what is typed, also what the hand sets, or nothing

  List<Ref<Image>> boxes;    // hour and minute, each with a label below it
  Ref<SceneObject> markers;  // below the boxes: one for each, or a single one that goes to the chosen box
  Zeros zeros = Typed;
  std::string clearedMinutes = "00";
  // After two digits the other box is chosen. A chosen one begins anew, so Clear does nothing, and too many minutes are a full hour.
  bool movesOn = false;
  double beat = 1;  // seconds in which the chosen box is bright, and again in which it is dark; 0: it doesn't blink
  Colour bright = Colour::hex(0x00FFFF), dark = Colour::hex(0xCCCCCC);
  bool keepsColour = false;  // a box that is left stays as it was at that moment; else it is dark
  FIELDS(TimeEntry, boxes, markers, zeros, clearedMinutes, movesOn, beat, bright, dark, keepsColour)
  ACTIONS(TimeEntry, choose)

  bool typed = false;        // by keys
  int hour = 0, minute = 0;  // of the answer; there is no hour before it

  void prepare(bool forKeys);
  void open(const std::string& hourText, const std::string& minuteText);  // nothing is answered yet
  void set(int minutes);                                                  // past twelve
  void choose(int box);
  void key(const std::string& name);  // "0" to "9" or "Clear"
  void rest();                        // no box is chosen any more
  int chosen() const { return chosen_; }
  int time() const { return hour % 12 * 60 + minute; }

  std::string written(int number) const;  // as the hand sets it

 protected:
  void update() override;

 private:
  void write(int box, const std::string& text) { boxes[box]->object().getInChildren<Label>()->text = text; }
  SimpleKeypadController keys_[2] = {{2, {}}, {2, {}}};
  int chosen_ = -1;
  double since_ = 0;
};
ENUM_NAMES(TimeEntry::Zeros, Typed, Always, Never)
