// The texts of the app, by phrase key and language.
#pragma once
#include <map>

#include "engine/scene/component.h"

// The text of a phrase key in the current language, in English where that language has none. An unknown key gives the key itself,
// and fails a test. Places like {0} are filled by formatted(), see numbers.h.
std::string GetTranslation(std::string_view key);
bool HasTranslation(std::string_view key);

class LeanLocalization : public Component {
 public:
  std::string CurrentLanguage = "English";

  void AddPhrase(const std::string& key, const std::string& language, const std::string& text) { phrases_[key][language] = text; }
  std::string GetTranslation(std::string_view key) const;
  bool Knows(std::string_view key) const { return phrases_.contains(key); }

 private:
  std::map<std::string, std::map<std::string, std::string>, std::less<>> phrases_;
};

// Reads tables into the lookup. A row is a phrase key, its Korean and its English text.
class LeanLocalizationLoader : public Component {
 public:
  void LoadFromCSV(LeanLocalization& lookup, std::string_view table) const;
};
