#include "app/utilities/string_util.h"

#include "engine/base/names.h"
#include "engine/base/numbers.h"

List<std::string> StringUtil::SplitString(std::string_view text, char separator) {
  if (text.empty()) return List<std::string>(5);
  List<std::string> parts;
  for (;;) {
    auto end = text.find(separator);
    parts.emplace_back(text.substr(0, end));
    if (end == text.npos) return parts;
    text.remove_prefix(end + 1);
  }
}

List<int> StringUtil::SplitStringToIntArray(std::string_view text, char separator) {
  List<int> numbers;
  if (!text.empty())
    for (const std::string& part : SplitString(text, separator)) numbers.push_back(toInt(part));
  return numbers;
}

// By hand: the address is found in one pass, however long the text is. Behind a sign of the name and "@", a label, a dot and the
// beginning of another label are enough.
bool StringUtil::IsValidEmail(std::string_view email) {
  auto alphanumeric = [](char c) { return (c >= '0' && c <= '9') || (lower(c) >= 'a' && lower(c) <= 'z'); };
  auto inName = [&](char c) { return alphanumeric(c) || (c && std::string_view("!#$%&'*+/=?^_`{|}~-").find(c) != std::string_view::npos); };
  for (std::size_t at = email.find('@'); at != email.npos; at = email.find('@', at + 1)) {
    if (at == 0 || !inName(email[at - 1])) continue;
    std::size_t end = at + 1;
    while (end < email.size() && (alphanumeric(email[end]) || email[end] == '-')) ++end;
    bool label = end > at + 1 && alphanumeric(email[at + 1]) && alphanumeric(email[end - 1]);
    if (label && end + 1 < email.size() && email[end] == '.' && alphanumeric(email[end + 1])) return true;
  }
  return false;
}

// Counts as other devices of the same account do: in units of 16 bits, of which signs beyond the common ones take two.
static int length16(std::string_view text) {
  int units = 0;
  for (char c : text) {
    auto byte = static_cast<unsigned char>(c);
    if ((byte & 0xC0) != 0x80) units += byte >= 0xF0 ? 2 : 1;
  }
  return units;
}

bool StringUtil::IsPasswordValid(std::string_view password, std::string& errorMessage) {
  int length = length16(password);
  errorMessage = length == 0  ? "비밀번호는 공백이 허용되지 않습니다 (Password should not be empty)"
                 : length < 3 ? "비밀번호는 3자 이상 입력하세요 (Password should be more than 3 charactors)"
                              : "";
  return length >= 3;
}

std::string StringUtil::ReplaceAllWhiteSpaces(std::string_view text) {
  std::string out(text);
  std::erase_if(out, [](char c) { return std::string_view(" \t\r\n\f\v").find(c) != std::string_view::npos; });
  for (std::string_view wide : {"\u00A0", "\u3000"})  // the blank that doesn't break, and the one of East Asian keyboards
    for (auto at = out.find(wide); at != out.npos; at = out.find(wide, at)) out.erase(at, wide.size());
  return out;
}
std::string StringUtil::ReplaceAllWhiteSpacesToLower(std::string_view text) { return lowered(ReplaceAllWhiteSpaces(text)); }
