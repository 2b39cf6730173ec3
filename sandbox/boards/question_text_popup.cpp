#include "sandbox/boards/question_text_popup.h"

COMPONENT(InsertQuestionTextPopup)

void InsertQuestionTextPopup::SetNowEditingText(const Ref<Worded>& words, const std::string& now, std::function<void()> done) {
  NowEditingText = words;
  done_ = std::move(done);
  show();
  field->setText(now);
  field->focus();
}

void InsertQuestionTextPopup::OnOKButton() {
  if (NowEditingText) {
    NowEditingText->text = field->text();
    if (done_) done_();
  }
  hide();
}
