/*
 * Looks up the text of a phrase key and fills that lookup from tables. The two free functions
 * reach the lookup through LeanLocalizationManager. A text added again for the same key and
 * language replaces the earlier one.
 */
#include "app/localisation/lean_localization.h"

#include "app/country.h"
#include "app/localisation/lean_localization_manager.h"
#include "engine/data/csv.h"

std::string LeanLocalization::GetTranslation(std::string_view key) const {
  if (key.empty()) return "";
  auto phrase = phrases_.find(key);
  if (phrase == phrases_.end()) {
    reportError(joined("no text for the phrase '", key, "'"));
    return std::string(key);
  }
  auto text = phrase->second.find(CurrentLanguage);
  // With "Spanish" chosen and only Korean and English loaded, this gives the English text. The key
  // itself is the last resort.
  if (text == phrase->second.end()) text = phrase->second.find(Country::LANGUAGE_EN);
  return text == phrase->second.end() ? std::string(key) : text->second;
}

void LeanLocalizationLoader::LoadFromCSV(LeanLocalization& lookup, std::string_view table) const {
  for (auto& row : readCsv(table)) {
    // A short row ends the load with an error, while the rows before it stay in the lookup.
    // Columns after the third are ignored.
    if (row.count() < 3) throw Error("the phrase '", row[0], "' needs a Korean and an English text");
    lookup.AddPhrase(row[0], Country::LANGUAGE_KO, row[1]);
    lookup.AddPhrase(row[0], Country::LANGUAGE_EN, row[2]);
  }
}

std::string GetTranslation(std::string_view key) {
  Ref<LeanLocalizationManager> manager = LeanLocalizationManager::Instance();
  return manager ? manager->leanLocalization->GetTranslation(key) : std::string(key);  // none only while the app ends
}

bool HasTranslation(std::string_view key) {
  Ref<LeanLocalizationManager> manager = LeanLocalizationManager::Instance();
  return manager && manager->leanLocalization->Knows(key);
}
COMPONENT(LeanLocalization)
COMPONENT(LeanLocalizationLoader)
