// The service behind all texts: reads the tables, switches the language and remembers it.
#pragma once
#include "app/localisation/lean_localization.h"
#include "app/singleton_pattern.h"

class LeanLocalizationManager : public SingletonPattern<LeanLocalizationManager> {
 public:
  Ref<LeanLocalization> leanLocalization;
  Ref<LeanLocalizationLoader> leanLocalizationLoader;
  std::string TranslationCSV = "resources/texts/general.csv";
  std::string TranslationGameCSV = ".texts.csv";  // how the tables that stand beside lessons and boards end
  std::string KoreanFont = "NanumSquareRound", EnglishFont = "NanumSquareRound";
  FIELDS(LeanLocalizationManager, TranslationCSV, TranslationGameCSV, KoreanFont, EnglishFont)

  void Init() override;
  // By its name: "Korean", "English", "Spanish"…
  void LoadLanguage(const std::string& language);
  std::string GetTextFont() const;
};
