#include "engine/base/utf8.h"

namespace {
// Reads one character and moves on.
char32_t next(std::string_view& text) {
  auto byte = [&](std::size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0u; };
  char32_t first = byte(0);
  std::size_t length = first < 0x80 ? 1 : first >> 5 == 6 ? 2 : first >> 4 == 14 ? 3 : first >> 3 == 30 ? 4 : 0;
  char32_t c = length == 1 ? first : length ? first & (0xFFu >> (length + 1)) : 0xFFFD;
  for (std::size_t i = 1; i < length; ++i) {
    if (byte(i) >> 6 != 2) {
      length = 1, c = 0xFFFD;
      break;
    }
    c = c << 6 | (byte(i) & 63);
  }
  text.remove_prefix(std::max<std::size_t>(length, 1));
  return c;
}

// A syllable is a first consonant, a vowel and perhaps a last consonant; their numbers count up through all combinations.
constexpr char32_t kFirst = 0x1100, kVowel = 0x1161, kLast = 0x11A7, kSyllable = 0xAC00;
bool join(char32_t& before, char32_t c) {
  if (before >= kFirst && before < kFirst + 19 && c >= kVowel && c < kVowel + 21) {
    before = kSyllable + ((before - kFirst) * 21 + (c - kVowel)) * 28;
    return true;
  }
  if (before >= kSyllable && before < kSyllable + 11172 && (before - kSyllable) % 28 == 0 && c > kLast && c < kLast + 28) {
    before += c - kLast;
    return true;
  }
  return false;
}
}  // namespace

std::u32string characters(std::string_view text) {
  std::u32string out;
  while (!text.empty()) {
    char32_t c = next(text);
    if (out.empty() || !join(out.back(), c)) out.push_back(c);
  }
  return out;
}

std::string utf8(std::u32string_view characters) {
  std::string out;
  for (char32_t c : characters) {
    int more = c < 0x80 ? 0 : c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
    out += static_cast<char>(more ? (0xFF00u >> (more + 1) & 0xFF) | c >> (6 * more) : c);
    while (more--) out += static_cast<char>(0x80 | (c >> (6 * more) & 63));
  }
  return out;
}
