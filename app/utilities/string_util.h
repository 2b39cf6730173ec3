// Taking texts apart, and the checks of e-mail addresses and passwords.
#pragma once
#include <string>
#include <string_view>

#include "engine/base/list.h"

struct StringUtil {
  // Empty parts are kept. An empty text gives 5 empty parts.
  static List<std::string> SplitString(std::string_view text, char separator = '.');
  // 0 for a part that is no whole number; nothing for an empty text.
  static List<int> SplitStringToIntArray(std::string_view text, char separator = '_');
  // Whether an e-mail address stands anywhere in the text.
  static bool IsValidEmail(std::string_view email);
  // At least 3 characters; else errorMessage says so in both languages.
  static bool IsPasswordValid(std::string_view password, std::string& errorMessage);
  static std::string ReplaceAllWhiteSpaces(std::string_view text);
  static std::string ReplaceAllWhiteSpacesToLower(std::string_view text);
  static std::string GetNormalizedString(std::string_view text) { return ReplaceAllWhiteSpacesToLower(text); }
};
