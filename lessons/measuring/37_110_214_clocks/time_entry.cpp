#include "lessons/measuring/37_110_214_clocks/time_entry.h"

COMPONENT(TimeEntry)

namespace {
constexpr int kMost[] = {12, 59};
}  // namespace

std::string twoDigits(int number) { return std::to_string(100 + number).substr(1); }

void TimeEntry::prepare(bool forKeys) {
  typed = forKeys;
  for (int i : {0, 1}) {
    boxes[i]->touchable = forKeys;
    if (forKeys && beat > 0) boxes[i]->colour = dark;
    if (!movesOn) keys_[i].SetValueLimit(kMost[i]);
  }
  if (!forKeys && markers->children().count() == 1) markers->hide();  // there is nothing to choose
}

void TimeEntry::open(const std::string& hourText, const std::string& minuteText) {
  hour = minute = 0;
  write(0, hourText);
  write(1, minuteText);
  for (SimpleKeypadController& keys : keys_) keys.KeyPressed("clear");
  choose(0);
}

void TimeEntry::set(int minutes) {
  hour = minutes / 60 % 12 ? minutes / 60 % 12 : 12;
  minute = minutes % 60;
  write(0, written(hour));
  write(1, written(minute));
}

std::string TimeEntry::written(int number) const { return zeros == Always ? twoDigits(number) : std::to_string(number); }

void TimeEntry::choose(int box) {
  if (!typed) return;
  if (!keepsColour && beat > 0) boxes[1 - box]->colour = dark;
  chosen_ = box;
  since_ = 0;
  if (movesOn) keys_[box].KeyPressed("clear");
  if (markers->children().count() == 1) markers->moveTo({boxes[box]->position().x, markers->position().y});
}

void TimeEntry::key(const std::string& name) {
  const bool clears = name == "Clear";
  if (chosen_ < 0 || (clears && movesOn)) return;
  SimpleKeypadController& keys = keys_[chosen_];
  keys.KeyPressed(clears ? "clear" : name);
  int& value = chosen_ == 0 ? hour : minute;
  value = keys.GetCurrentKeyValueInt();
  if (value > kMost[chosen_]) value = chosen_ == 0 ? kMost[0] : 0;
  const std::string& text = keys.GetCurrentKeyValueString();
  write(chosen_, zeros == Never ? text : clears && chosen_ == 1 ? clearedMinutes : twoDigits(value));
  if (movesOn && text.size() >= 2) choose(1 - chosen_);
}

void TimeEntry::rest() {
  if (chosen_ >= 0) boxes[chosen_]->colour = dark;
  chosen_ = -1;
}

void TimeEntry::update() {
  if (chosen_ < 0 || beat <= 0) return;
  boxes[chosen_]->colour = std::fmod(since_, 2 * beat) < beat ? bright : dark;
  since_ += Time::delta;
}
