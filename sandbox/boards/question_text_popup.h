// The editor for words on a board.
#pragma once
#include <functional>

#include "engine/ui/input_field.h"

class InsertQuestionTextPopup : public Component {
 public:
  Ref<InputField> field;
  FIELDS(InsertQuestionTextPopup, field)
  ACTIONS(InsertQuestionTextPopup, OnOKButton, OnCancelButton, OnTyped)

  // Opens it with these words; `done` is called when they were changed, and `fits` tells whether there is room for so many, if not the words themselves.
  using Fits = std::function<bool(const std::string& text)>;
  void SetNowEditingText(const Ref<Worded>& words, const std::string& now, std::function<void()> done, Fits fits = {});
  void OnOKButton();
  void OnCancelButton() { hide(); }
  void OnTyped(const std::string& text);  // takes no more than there is room for on the board

 private:
  bool fits(const std::string& text) const;
  Ref<Worded> NowEditingText;
  std::string taken_;
  std::function<void()> done_;
  Fits fits_;
};
