/*
 * Edits a copy of the words in a field and writes it back only on OK, then calls the callback.
 * Typing is held against the last accepted text, taken_, and cut to what fits.
 */
#include "sandbox/boards/question_text_popup.h"

#include "engine/base/utf8.h"

COMPONENT(InsertQuestionTextPopup)

void InsertQuestionTextPopup::SetNowEditingText(const Ref<Worded>& words, const std::string& now, std::function<void()> done, Fits fits) {
  NowEditingText = words;
  // Set before the field is filled, so that OnTyped takes this text for nothing new.
  taken_ = now;
  done_ = std::move(done);
  fits_ = std::move(fits);
  show();
  field->setText(now);
  field->focus();
}

bool InsertQuestionTextPopup::fits(const std::string& text) const {
  if (fits_) return fits_(text);
  // Tries the text in the words themselves, then puts the old one back.
  std::string before = std::exchange(NowEditingText->text, text);
  bool all = NowEditingText->fits();
  NowEditingText->text = before;
  return all;
}

void InsertQuestionTextPopup::OnTyped(const std::string& text) {
  if (!NowEditingText || text == taken_) return;
  std::u32string letters = characters(text), before = characters(taken_);
  // Letters put in elsewhere than at the end are refused whole; those added at the end are cut one
  // by one until they fit.
  if (letters.size() > before.size() && !fits(text) && !letters.starts_with(before)) letters = before;
  while (letters.size() > before.size() && !fits(utf8(letters))) letters.pop_back();
  taken_ = utf8(letters);
  if (taken_ != text) field->setText(taken_);
}

void InsertQuestionTextPopup::OnOKButton() {
  if (NowEditingText) {
    NowEditingText->text = field->text();
    if (done_) done_();
  }
  hide();
}
