// Fills labels with phrases that share the beginning of their keys. A single label says its phrase by itself: <label phrase="Login"/>.
#pragma once
#include "engine/ui/label.h"

class SimpleTextLocalizer : public Component {
 public:
  Ref<Worded> worldText, uiText;
  std::string phrase = "Default";  // no phrase
  std::string phraseUI;            // of uiText; empty: the same as worldText
  List<Ref<Worded>> worldTexts, uiTexts;
  List<std::string> phrases, phrasesUI;  // by place
  std::string phraseUnit;                // stands before every key
  FIELDS(SimpleTextLocalizer, worldText, uiText, phrase, phraseUI, worldTexts, uiTexts, phrases, phrasesUI, phraseUnit)

  void SetText();
  void SetText(const std::string& text);  // as it stands
  void SetText(const List<std::string>& texts);
  // Fills the labels anew at the end of the frame.
  void ChangeLanguage(int index);

 protected:
  void awake() override;

 private:
  Routine Refill();
};
