#include "lesson/keys/key_entry.h"

#include "engine/base/numbers.h"
#include "engine/ui/button.h"

COMPONENT(KeyEntry)

void KeyEntry::ask(const Ref<Worded>& place) {
  place_ = place;
  write("");
  show();
}

void KeyEntry::write(const std::string& text) {
  text_ = text;
  place_->text = text;
  for (const Ref<Button>& key : object().all<Button>())
    if (key->name() == "Enter") key->colour = readInt(text) ? style::sun : style::white;
}

void KeyEntry::NumberPad(int key) {
  bool hasRoom = std::ssize(text_) < limit;
  if (key == Clear) {
    write("");
  } else if (key == Minus) {
    if (hasRoom && !text_.starts_with('-')) write("-" + text_);
  } else if (key != Enter) {
    if (hasRoom) write(text_ + std::to_string(key));
  } else if (!readInt(text_)) {
    write("");  // nothing, or a minus alone
  } else {
    hide();
    entered(text_);
  }
}
