/*
 * Sets up the lookup of texts and switches its language. Init() has to run before LoadLanguage()
 * or GetTextFont(), since both use leanLocalization without a check.
 */
#include "app/localisation/lean_localization_manager.h"

#include "app/country.h"
#include "app/model/user_game_data.h"
#include "engine/ui/label.h"

// Labels and buttons with a phrase find their words here.
static const bool wordsForLabels = (Worded::phraseText = [](const std::string& key) { return GetTranslation(key); }, true);

// The object's component, on a kept object of its own where there is none yet.
template <class T>
static Ref<T> findOrMake(const char* name) {
  Ref<SceneObject> object = find(name);
  Ref<T> part = object ? object->get<T>() : Ref<T>();
  if (part) return part;
  // Also reached when an object of that name exists but lacks the component: it is left alone and
  // a second one is made.
  object = makeObject(name);
  keep(object);
  return object->add<T>();
}

void LeanLocalizationManager::Init() {
  SingletonPattern::Init();
  leanLocalizationLoader = findOrMake<LeanLocalizationLoader>("LeanLocalizationLoader");
  leanLocalization = findOrMake<LeanLocalization>("LeanLocalization");
  List<std::string> tables = resourcesEnding(TranslationGameCSV);
  // The general table is read first, so a lesson's table wins where both have the same key.
  tables.insert(tables.begin(), TranslationCSV);
  for (const std::string& table : tables) leanLocalizationLoader->LoadFromCSV(*leanLocalization, resourceText(table));
}

void LeanLocalizationManager::LoadLanguage(const std::string& language) {
  leanLocalization->CurrentLanguage = language;
  // Only after CurrentLanguage is set, or the labels would fetch their old words again.
  Worded::refreshAll();
  UserGameData::SaveStringData(UserGameData::KEY_LANGUAGECODE, language);
}

std::string LeanLocalizationManager::GetTextFont() const { return leanLocalization->CurrentLanguage == Country::LANGUAGE_KO ? KoreanFont : EnglishFont; }
COMPONENT(LeanLocalizationManager)
