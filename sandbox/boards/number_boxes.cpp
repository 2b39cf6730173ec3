/*
 * Turns key names into the text of the chosen box and keeps that text apart from what the label
 * shows. Each key edits typed_ through one writer, which also refreshes the label and the Enter
 * keys' colour. Enter hands in only when no shown box lacks a number; otherwise it leads to the
 * first that does.
 */
#include "sandbox/boards/number_boxes.h"

#include "engine/base/numbers.h"
#include "engine/ui/button.h"
#include "engine/ui/style.h"

COMPONENT(NumberBoxes)

// On each box: a tap chooses it.
class NumberBox : public Component, public TakesPresses {
 public:
  Ref<NumberBoxes> owner;
  int place = 0;
  void onClick(PointerEvent&) override { owner->choose(place); }
};
COMPONENT(NumberBox)

void NumberBoxes::awake() {
  typed_.resize(boxes.size());
  for (int i = 0; i < boxes.count(); ++i) {
    Ref<NumberBox> box = boxes[i]->object().add<NumberBox>();
    box->owner = this;
    box->place = i;
  }
}

void NumberBoxes::open() {
  typed_.assign(boxes.size(), "");
  for (int i = 0; i < boxes.count(); ++i) write(i, "");
  // With all boxes hidden missing() gives -1, and box 0 is chosen.
  choose(std::max(missing(), 0));
}

int NumberBoxes::missing() const {
  for (int i = 0; i < boxes.count(); ++i)
    if (boxes[i]->isShown() && !readNumber(typed_[i])) return i;  // a lone minus is no number
  return -1;
}

void NumberBoxes::choose(int box) {
  chosen_ = box;
  for (int i = 0; i < boxes.count(); ++i) boxes[i]->colour = i == box ? style::chosen : style::white;
}

void NumberBoxes::key(const std::string& name) {
  if (name == "Enter") {
    int next = missing();
    if (next < 0) return entered();
    choose(next);
    punchScale(boxes[next], 1.1).in(0.3);
  } else if (name == "Clear") {
    write(chosen_, "");
    changed();
  } else {
    add(name);
    changed();
  }
}

// The minus is split off first, so it can be toggled at any time and takes no room from the
// digits: "5" and "-" give "-5", a second "-" gives "5" again.
void NumberBoxes::add(const std::string& sign) {
  const bool below = typed_[chosen_].starts_with('-');
  const std::string now = typed_[chosen_].substr(below), minus = below ? "-" : "";
  if (sign == "-") return write(chosen_, below ? now : "-" + now);
  if (sign == ".") {
    if (now.find('.') == std::string::npos) write(chosen_, minus + (now.empty() ? "0." : now + "."));
    return;
  }
  // A lone zero is replaced, so "0" and "7" give "7".
  std::string longer = now == "0" ? sign : now + sign;
  if (!fits(longer) && full == Ignore) return;
  // With two digits, "42" and "5" become "425" and then "25". If that is still above the largest
  // number, the new digit stands alone.
  if (!fits(longer) && full == Shift) longer = longer.substr(1);
  if (!fits(longer)) longer = sign;  // anew
  // A single digit that is too large empties the box: 7 where the most is 5.
  write(chosen_, fits(longer) ? minus + longer : "");
}

// Gets the text without its minus, so `most` limits the size of a negative number too; the point
// isn't counted as a digit.
bool NumberBoxes::fits(const std::string& text) const {
  if (std::ranges::count_if(text, [](unsigned char c) { return std::isdigit(c); }) > digits) return false;
  return chosen_ >= most.count() || readNumber(text).value_or(0) <= most[chosen_];
}

void NumberBoxes::write(int box, const std::string& text) {
  typed_.resize(boxes.size());  // it may be hidden still
  typed_[box] = text;
  std::string shown = text.empty() ? empty : text;
  // Only the label is padded: with "00" a typed "7" shows as "07" but stays "7" in typed_.
  if (empty.starts_with('0') && shown.size() < empty.size()) shown.insert(0, empty.size() - shown.size(), '0');
  boxes[box]->object().getInChildren<Label>()->text = shown;
  for (const Ref<Button>& key : world().scene().all<Button>())
    if (key->value == "Enter" && key->pressed.leadsTo(*this)) key->colour = missing() < 0 ? style::sun : style::white;
}

std::optional<int> NumberBoxes::value(int box) const { return readInt(typed(box)); }
std::optional<double> NumberBoxes::number(int box) const { return readNumber(typed(box)); }

void NumberBoxes::show(const std::string& number, int box) {
  write(box, number);
  boxes[box]->colour = style::sun;
  punchScale(boxes[box], 1.2).in(0.3);
}
