/*
 * Completes the phrase keys once on waking, then fills the labels from them, and again after a
 * change of language. The overloads that take texts skip the lookup.
 */
#include "app/localisation/simple_text_localizer.h"

#include "app/localisation/lean_localization_manager.h"

// The unit is used up: a copy of this label would else get it a second time.
void SimpleTextLocalizer::awake() {
  if (phrase == "Default") phrase.clear();
  auto complete = [this](std::string& key) {
    // "Menu/" and "Login" give "Menu/Login". An empty key stays empty, so that it still means no
    // phrase.
    if (!key.empty()) key = phraseUnit + key;
  };
  complete(phrase);
  complete(phraseUI);
  for (std::string& key : phrases) complete(key);
  for (std::string& key : phrasesUI) complete(key);
  phraseUnit.clear();
  SetText();
}

void SimpleTextLocalizer::SetText() {
  // Without the manager the labels keep their words instead of showing bare keys.
  if (!LeanLocalizationManager::Instance()) return;
  if (worldText) worldText->text = GetTranslation(phrase);
  if (uiText) uiText->text = GetTranslation(phraseUI.empty() ? phrase : phraseUI);
  const List<std::string>& keysUI = phrasesUI.empty() ? phrases : phrasesUI;
  // Goes by the number of labels: there must be at least as many keys, and spare ones are ignored.
  for (std::size_t i = 0; i < worldTexts.size(); ++i) worldTexts[i]->text = GetTranslation(phrases[i]);
  for (std::size_t i = 0; i < uiTexts.size(); ++i) uiTexts[i]->text = GetTranslation(keysUI[i]);
}

void SimpleTextLocalizer::SetText(const std::string& text) {
  if (worldText) worldText->text = text;
  if (uiText) uiText->text = text;
}

void SimpleTextLocalizer::SetText(const List<std::string>& texts) {
  for (std::size_t i = 0; i < worldTexts.size(); ++i) worldTexts[i]->text = texts[i];
  for (std::size_t i = 0; i < uiTexts.size(); ++i) uiTexts[i]->text = texts[i];
}

void SimpleTextLocalizer::ChangeLanguage(int) { run(Refill()); }

Routine SimpleTextLocalizer::Refill() {
  // The language is read only after this wait, so a switch made later in the same frame still
  // counts.
  co_await endOfFrame();
  SetText();
}
COMPONENT(SimpleTextLocalizer)
