// Names and codes of countries and languages, and which of them the app speaks.
#pragma once
#include <string>
#include <string_view>

struct Country {
  static constexpr const char *COUNTRY_NAME_US = "United States", *COUNTRY_NAME_KO = "Korea", *COUNTRY_NAME_KOS = "Korea South", *COUNTRY_NAME_CN = "China",
                              *COUNTRY_NAME_FR = "France", *COUNTRY_NAME_DE = "Germany", *COUNTRY_NAME_JP = "Japan", *COUNTRY_NAME_RU = "Russia",
                              *COUNTRY_NAME_ES = "Spain";
  // The app's own codes, not all of them ISO 639: that has "zh" for Chinese and "ja" for Japanese.
  // Compare with these constants only.
  static constexpr const char *LANGUAGE_CODE_EN = "en", *LANGUAGE_CODE_KO = "ko", *LANGUAGE_CODE_CN = "cn", *LANGUAGE_CODE_FR = "fr", *LANGUAGE_CODE_DE = "de",
                              *LANGUAGE_CODE_JP = "jp", *LANGUAGE_CODE_RU = "ru", *LANGUAGE_CODE_ES = "es";
  static constexpr const char *LANGUAGE_EN = "English", *LANGUAGE_KO = "Korean", *LANGUAGE_CN = "Chinese", *LANGUAGE_FR = "French", *LANGUAGE_DE = "German",
                              *LANGUAGE_JP = "Japanese", *LANGUAGE_RU = "Russian", *LANGUAGE_ES = "Spanish";

  // "ko" or "en": the app has no other texts.
  static std::string GetLanguageCodeBySystemLanguage(std::string_view systemLanguage) {
    // The whole name must match, capitals included: "Korean" gives "ko", while "korean", "Spanish"
    // and an empty name give "en".
    return systemLanguage == LANGUAGE_KO ? LANGUAGE_CODE_KO : LANGUAGE_CODE_EN;
  }
  static std::string GetLanguageCodeByCountryName(std::string_view isoCountryName) {
    // Expects a country's name, not its code: "Korea" and "Korea South" give "ko", but "KR" gives
    // "en". Comparing with a string_view compares the characters, not the pointers.
    return isoCountryName == COUNTRY_NAME_KO || isoCountryName == COUNTRY_NAME_KOS ? LANGUAGE_CODE_KO : LANGUAGE_CODE_EN;
  }
};
