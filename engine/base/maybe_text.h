// A text that may be absent: records and replies tell "nothing" from "empty".
#pragma once
#include <string>

// Used like any std::string; an absent one reads as the empty text.
// A trap: `known ? text : MaybeText()` is never absent when `text` is a std::string. Make both sides a MaybeText.
class MaybeText : public std::string {
 public:
  MaybeText() = default;
  MaybeText(std::nullptr_t) {}
  MaybeText(const char* text) : std::string(text), given(true) {}
  MaybeText(std::string text) : std::string(std::move(text)), given(true) {}

  bool isNull() const { return !given && empty(); }

 private:
  bool given = false;
};
