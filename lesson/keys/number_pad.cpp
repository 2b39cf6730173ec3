#include "lesson/keys/number_pad.h"

#include "lesson/pieces/lively.h"

COMPONENT(NumberPad)

void NumberPad::open() {
  for (const Ref<Button>& key : keys) {
    key->interactable = true;
    key->colour = style::white;
  }
  chosen_ = nullptr;
}

void NumberPad::sleep() {
  for (const Ref<Button>& key : keys) key->interactable = false;
}

void NumberPad::choose(int number) {
  if (chosen_) return;
  for (const Ref<Button>& key : keys) {
    bool own = key->name() == std::to_string(number);
    key->interactable = own;
    if (own) chosen_ = key;
  }
  if (chosen_) chosen_->colour = style::chosen;
  press(number);
}

List<Ref<Button>> NumberPad::showVerdict(int answer) {
  if (!chosen_) return {};
  bool right = chosen_->name() == std::to_string(answer);
  chosen_->colour = right ? style::sun : style::wrong;
  List<Ref<Button>> shown{chosen_};
  for (const Ref<Button>& key : keys) {
    if (right || key->name() != std::to_string(answer)) continue;
    key->interactable = true;  // bright; choose() takes no second answer
    key->colour = style::sun;
    lively::hop(key);
    shown.push_back(key);
  }
  return shown;
}
