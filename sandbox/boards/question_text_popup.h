// The editor for words on a board.
#pragma once
#include <functional>

#include "engine/ui/input_field.h"

class InsertQuestionTextPopup : public Component {
 public:
  Ref<InputField> field;
  FIELDS(InsertQuestionTextPopup, field)
  ACTIONS(InsertQuestionTextPopup, OnOKButton, OnCancelButton)

  // Opens it with these words; `done` is called when they were changed.
  void SetNowEditingText(const Ref<Worded>& words, const std::string& now, std::function<void()> done);
  void OnOKButton();
  void OnCancelButton() { hide(); }

 private:
  Ref<Worded> NowEditingText;
  std::function<void()> done_;
};
