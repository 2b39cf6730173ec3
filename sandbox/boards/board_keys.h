// Typing with the keys of board-keys.xml into words on a board.
#pragma once
#include "engine/base/utf8.h"

// What a key makes of a text: it grows, up to 20 signs, or is empty again.
inline std::string typed(const std::string& text, const std::string& key, const std::string& empty = "") {
  return key == "Clear" ? empty : utf8(characters(text + key).substr(0, 20));
}
