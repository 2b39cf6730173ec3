#include "lesson/keys/number_pad.h"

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

Ref<SceneObject> NumberPad::showVerdict(bool right) {
  if (chosen_) chosen_->colour = right ? style::sun : style::wrong;
  return chosen_;
}
