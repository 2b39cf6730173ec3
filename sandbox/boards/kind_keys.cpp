/*
 * Ties each button below it to the kind of question with the same index, and colours the buttons
 * by what the board says is chosen, not by the last tap.
 */
#include "sandbox/boards/kind_keys.h"

#include "sandbox/boards/make_edit.h"
#include "sandbox/boards/vm_controller.h"

COMPONENT(KindKeys)

void KindKeys::show(const List<Ref<Button>>& keys, int chosen) {
  constexpr Colour kOther = Colour::hex(0xC9C6D2);
  for (int i = 0; i < keys.count(); ++i) keys[i]->colour = i == chosen ? style::white : kOther;
}

void KindKeys::awake() {
  object().setShown(MakeEdit::works());
  keys_ = object().all<Button>();
  for (int i = 0; i < keys_.count(); ++i) {
    auto choose = [this, i] {
      Ref<VMController> board = object().getInParents<VMController>();
      Ref<SandboxHub> hub = board->MainController();
      // With a hub the choice goes through it; a board that stands alone is set directly.
      hub ? hub->ChooseQuestionKind(i) : board->SetQuestionSubType(i);
    };
    keys_[i]->pressed.add(choose, this);
  }
}

void KindKeys::update() { show(keys_, object().getInParents<VMController>()->GetQuestionSubType()); }
