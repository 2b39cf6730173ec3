/*
 * Rewrites school texts with sums in them as a voice should say them, in Korean or English.
 * tokensOf cuts the text into words, blanks, numbers, fractions, units and signs. inKorean and
 * inEnglish then walk over the tokens and ask meaning() what a sign stands for between its
 * neighbours, since a hyphen or an x is often no sign at all. They may leave blanks doubled, which
 * spokenText clears up at the end. koreanAsItSounds is a separate step for the finished Korean
 * text and shifts consonants to where they are heard.
 */
#include "engine/sound/spoken_text.h"

#include <algorithm>
#include <cctype>
#include <vector>

#include "engine/base/numbers.h"
#include "engine/base/utf8.h"

namespace {
// The text is as written, except that numbers and fractions have lost their commas. The sign is
// set for the kind Sign alone and is 0 otherwise.
struct Token {
  enum Kind { Word, Blank, Number, Fraction, Unit, Unknown, Bracket, Sign } kind;
  std::string text;
  char sign = 0;
  // Brackets count as operands, so that the minus in "(7 + 3) - 2" stands between two of them.
  bool isOperand() const { return kind != Word && kind != Blank && kind != Sign; }
};

struct SignName {
  const char* written;
  char sign;
};
// The second letter is a code for meaning(), not the sign itself: ':' is division and 'r' a
// written colon. '~' is a dash that can hardly be a hyphen, while '-' may be one. 'x' and '/' are
// signs just between operands.
constexpr SignName kSigns[] = {{"+", '+'}, {"＋", '+'}, {"-", '-'}, {"−", '~'},  {"－", '~'}, {"–", '~'},  {"×", '*'}, {"✕", '*'}, {"÷", ':'},
                               {"=", '='}, {"＝", '='}, {"<", '<'}, {"＜", '<'}, {">", '>'},  {"＞", '>'}, {"x", 'x'}, {"*", 'x'}, {"/", '/'}, {":", 'r'}};
constexpr const char *kUnknowns[] = {"□", "▢", "☐", "⬜"}, *kBrackets[] = {"(", ")", "[", "]", "{", "}"};

struct UnitName {
  const char *written, *korean, *english;
};
// The first match wins, so longer units stand before those they begin with: "cm²" before "cm" and
// "°C" before "°". Where a plain letter follows, as in "mm" for "m", tokensOf sees to it itself.
constexpr UnitName kUnits[] = {{"cm²", "제곱센티미터", "square centimeter"},
                               {"cm³", "세제곱센티미터", "cubic centimeter"},
                               {"m²", "제곱미터", "square meter"},
                               {"m³", "세제곱미터", "cubic meter"},
                               {"km", "킬로미터", "kilometer"},
                               {"cm", "센티미터", "centimeter"},
                               {"mm", "밀리미터", "millimeter"},
                               {"㎞", "킬로미터", "kilometer"},
                               {"㎝", "센티미터", "centimeter"},
                               {"㎜", "밀리미터", "millimeter"},
                               {"m", "미터", "meter"},
                               {"kg", "킬로그램", "kilogram"},
                               {"mg", "밀리그램", "milligram"},
                               {"㎏", "킬로그램", "kilogram"},
                               {"g", "그램", "gram"},
                               {"t", "톤", "ton"},
                               {"mL", "밀리리터", "milliliter"},
                               {"ml", "밀리리터", "milliliter"},
                               {"㎖", "밀리리터", "milliliter"},
                               {"L", "리터", "liter"},
                               {"l", "리터", "liter"},
                               {"ℓ", "리터", "liter"},
                               {"%", "퍼센트", "percent"},
                               {"°C", "도", "degree"},
                               {"℃", "도", "degree"},
                               {"°", "도", "degree"}};

// Things that are counted: 세 개, not 삼 개. And what only begins like one.
constexpr const char* kCounted[] = {"개", "마리", "명",   "사람", "살", "시간", "시", "번",   "장",   "송이", "권",   "대",   "그루", "켤레", "자루", "잔",
                                    "병", "벌",   "가지", "칸",   "줄", "바퀴", "배", "자리", "조각", "묶음", "상자", "접시", "봉지", "쌍",   "달",   "도막"};

// These begin like 개, 달, 시 and 벌 but aren't counted that way.
constexpr const char* kNotCounted[] = {"개월", "달러", "시작", "벌써"};
bool isCounted(std::string_view thing) {
  // The beginning is enough, because endings are written onto the word: 개와 is still 개.
  auto begins = [&](const char* word) { return thing.starts_with(word); };
  return std::any_of(std::begin(kCounted), std::end(kCounted), begins) && std::none_of(std::begin(kNotCounted), std::end(kNotCounted), begins);
}

bool isDigit(char c) { return c >= '0' && c <= '9'; }
bool isLetter(char c) { return std::isalpha(static_cast<unsigned char>(c)) != 0; }
std::size_t lengthOfLetter(std::string_view text) {
  auto first = static_cast<unsigned char>(text[0]);
  // The first byte of a UTF-8 letter tells its length. A stray byte counts as one and a cut letter
  // ends with the text, so the caller moves on by at least a byte. The text must not be empty.
  return std::min<std::size_t>(first < 0xC0 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4, text.size());
}
std::size_t lengthOfTag(std::string_view text) {
  // A letter, '/' or '#' must follow at once, so "7 < 10" is no tag but "<b>" is. The '>' has to
  // come on the same line.
  if (text.size() < 3 || text[0] != '<' || !(isLetter(text[1]) || text[1] == '/' || text[1] == '#')) return 0;
  std::size_t end = text.find_first_of(">\n");
  return end == std::string_view::npos || text[end] != '>' ? 0 : end + 1;
}
// Digits with thousands and decimals: 1,234.5
std::size_t lengthOfNumber(std::string_view text) {
  std::size_t at = 0;
  // A comma belongs to the number if exactly three digits follow it: "1,234" is one number, but
  // "1,2" and "1,2345" end before the comma.
  while (at < text.size() && (isDigit(text[at]) || (at > 0 && text[at] == ',' && at + 3 < text.size() && isDigit(text[at + 1]) && isDigit(text[at + 2]) &&
                                                    isDigit(text[at + 3]) && !(at + 4 < text.size() && isDigit(text[at + 4])))))
    ++at;
  if (at > 0 && at + 1 < text.size() && text[at] == '.' && isDigit(text[at + 1]))
    for (++at; at < text.size() && isDigit(text[at]);) ++at;
  return at;
}
std::string withoutCommas(std::string_view text) {
  std::string plain(text);
  std::erase(plain, ',');
  return plain;
}

// "□/12" is a fraction as "3/12" is.
void joinFractions(std::vector<Token>& all) {
  // tokensOf has already joined fractions of plain digits, so this is for those with an unknown.
  // The three must touch: in "□ / 12" the blanks keep the slash a sign.
  for (std::size_t i = 1; i + 1 < all.size(); ++i) {
    auto isPart = [](const Token& t) { return t.kind == Token::Number || t.kind == Token::Unknown; };
    if (all[i].sign != '/' || !isPart(all[i - 1]) || !isPart(all[i + 1])) continue;
    all[i - 1] = {Token::Fraction, all[i - 1].text + "/" + all[i + 1].text};
    all.erase(all.begin() + static_cast<std::ptrdiff_t>(i), all.begin() + static_cast<std::ptrdiff_t>(i) + 2);
  }
}
std::pair<std::string, std::string> partsOf(const Token& fraction) {
  std::size_t line = fraction.text.find('/');
  return {fraction.text.substr(0, line), fraction.text.substr(line + 1)};
}

std::vector<Token> tokensOf(std::string_view text) {
  std::vector<Token> all;
  char before = ' ';  // the letter before, to tell "x" from the end of "box"
  // A number, a gap, or the question how many: "몇 cm", "many cm"
  auto afterAmount = [&] {
    std::size_t n = all.size();
    // Blanks in a row are one token, so a single step back passes any gap.
    if (n > 1 && all[n - 1].kind == Token::Blank) --n;
    if (n == 0) return false;
    const Token& t = all[n - 1];
    return t.kind == Token::Number || t.kind == Token::Fraction || t.kind == Token::Unknown || t.text.ends_with("몇") || t.text.ends_with("many");
  };
  while (!text.empty()) {
    if (std::size_t tag = lengthOfTag(text)) {
      text.remove_prefix(tag);
      continue;
    }
    Token next{Token::Word, std::string(text.substr(0, lengthOfLetter(text)))};
    if (std::size_t digits = lengthOfNumber(text)) {
      next = {Token::Number, withoutCommas(text.substr(0, digits))};
      std::string_view rest = text.substr(digits);
      std::size_t below = rest.starts_with('/') ? lengthOfNumber(rest.substr(1)) : 0;
      // The slash and the digits below it must follow directly, as in "3/4"; the whole is taken as
      // one token.
      if (below) next = {Token::Fraction, next.text + "/" + withoutCommas(rest.substr(1, below))};
      text.remove_prefix(digits + (below ? 1 + below : 0));
      all.push_back(next);
      // Any digit will do: it says that no letter stands before, so the x in "3x" can be a sign.
      before = '0';
      continue;
    }
    // A unit counts just behind an amount, and one ending in a letter must not run on into a word:
    // "3 m" has a unit, "3 miles" has none.
    const UnitName* unit = !afterAmount() ? nullptr : std::find_if(std::begin(kUnits), std::end(kUnits), [&](const UnitName& u) {
      std::string_view written = u.written;
      return text.starts_with(written) && !(isLetter(written.back()) && text.size() > written.size() && isLetter(text[written.size()]));
    });
    if (unit && unit != std::end(kUnits)) next = {Token::Unit, unit->written};
    auto is = [&](const char* written) { return next.text == written; };
    if (next.text[0] == ' ' || next.text[0] == '\t') next.kind = Token::Blank;
    if (std::any_of(std::begin(kUnknowns), std::end(kUnknowns), is)) next.kind = Token::Unknown;
    if (std::any_of(std::begin(kBrackets), std::end(kBrackets), is)) next.kind = Token::Bracket;
    // The x is a word's letter as soon as a letter touches it on either side. What stays a Word
    // here is said as written.
    if (next.kind == Token::Word)
      for (const SignName& s : kSigns)
        if (is(s.written) && !(s.sign == 'x' && (isLetter(before) || (text.size() > 1 && isLetter(text[1]))))) next.kind = Token::Sign, next.sign = s.sign;
    text.remove_prefix(next.text.size());
    before = next.text.back();
    // Letters are gathered into words and blanks into gaps. The other kinds stay apart, since
    // meaning() and isSaid() look at single tokens.
    if (!all.empty() && all.back().kind == next.kind && (next.kind == Token::Word || next.kind == Token::Blank))
      all.back().text += next.text;
    else
      all.push_back(next);
  }
  // Comes last, as it needs the token on either side of the slash.
  joinFractions(all);
  return all;
}

// Brackets are said where they belong to a sum: "(25 + 57) × 2", but not "(see above)".
bool isSaid(const std::vector<Token>& all, std::size_t bracket) {
  const bool opens = all[bracket].text == "(" || all[bracket].text == "[" || all[bracket].text == "{";
  bool reckons = false;
  // Walks from the bracket inwards to the next one. Going left past the start, the unsigned index
  // wraps round to a huge number, which ends the loop too.
  for (std::size_t i = bracket + (opens ? 1 : -1); i < all.size() && all[i].kind != Token::Bracket; i += opens ? 1 : -1) {
    if (all[i].kind == Token::Word) return false;
    reckons |= all[i].kind == Token::Sign;
  }
  // Without a sign there is nothing to reckon, so the brackets in "(5)" are passed over.
  return reckons;
}
bool isMixed(const std::vector<Token>& all, std::size_t fraction) {  // 1 4/6
  // A number, a gap and a fraction make a mixed number. The check for more than 1 keeps both looks
  // back inside the list.
  return fraction > 1 && all[fraction - 1].kind == Token::Blank && all[fraction - 2].kind == Token::Number;
}

// What stands beside a sign, blanks aside.
const Token* beside(const std::vector<Token>& all, std::size_t at, int step) {
  // With a step of -1, going below 0 wraps round to a huge index, so the same test ends the loop
  // on both sides.
  for (std::size_t i = at + static_cast<std::size_t>(step); i < all.size(); i += static_cast<std::size_t>(step))
    if (all[i].kind != Token::Blank) return &all[i];
  return nullptr;
}

// What is said for each meaning; 'n' stands before a number below nought, 'l' and 'g' are the signs alone.
struct SignWords {
  char sign;
  const char *korean, *english;
};
constexpr SignWords kWords[] = {{'+', " 더하기 ", " plus "},
                                {'-', " 빼기 ", " minus "},
                                {'*', " 곱하기 ", " times "},
                                {':', " 나누기 ", " divided by "},
                                {'=', "", " equals "},
                                {'r', " 대 ", " to "},
                                {'<', "보다 작습니다", " is less than "},
                                {'>', "보다 큽니다", " is greater than "},
                                {'n', "마이너스 ", "minus "},
                                {'l', "작다", "less than"},
                                {'g', "크다", "greater than"}};
const SignWords& wordsFor(char sign) {
  // There must be a row for each sign that meaning() can return apart from 0, as a missing one
  // isn't caught here.
  return *std::find_if(std::begin(kWords), std::end(kWords), [&](const SignWords& w) { return w.sign == sign; });
}

// Which sign is meant, if any: a hyphen, an x or a slash is one only between numbers.
char meaning(const std::vector<Token>& all, std::size_t at) {
  const Token *left = beside(all, at, -1), *right = beside(all, at, 1);
  // Both neighbours must be there and be operands; at the start or end of a text a sign is never
  // between.
  bool between = left && right && left->isOperand() && right->isOperand();
  char sign = all[at].sign;
  switch (sign) {
    case '~':
    case '-':
      if (between) return '-';
      // A minus of its own touches the number behind it and doesn't touch a word before it: ", -5"
      // is minus 5, and so is the -5 in "3 × -5", but "A-5" keeps its hyphen.
      if (at + 1 < all.size() && all[at + 1].kind == Token::Number && (!left || left->kind != Token::Word || all[at - 1].kind == Token::Blank)) return 'n';
      // A 0 means no sign at all, and the callers then put out the text as written.
      return sign == '~' ? '-' : 0;
    case 'r':  // 3 : 5, but not 3:05
      // The blank before the colon decides.
      return between && all[at - 1].kind == Token::Blank ? 'r' : 0;
    case 'x':
      return between ? '*' : 0;
    case '/':
      return between ? ':' : 0;
    case '<':
    case '>':
      // Without two sides to compare, the sign is called by its name, as in "choose < or >".
      return between ? sign : sign == '<' ? 'l' : 'g';
    default:
      return sign;
  }
}

// --- Korean ------------------------------------------------------------------------------------------------------------------------

constexpr const char* kDigits[] = {"영", "일", "이", "삼", "사", "오", "육", "칠", "팔", "구"};

// The last letter of the text so far closes with a consonant: 은 follows it, not 는.
bool closes(const std::string& text) {
  // A Korean syllable takes three bytes in UTF-8, so a shorter text can't end with one.
  if (text.size() < 3) return false;
  auto byte = [&](std::size_t fromEnd) { return static_cast<unsigned char>(text[text.size() - fromEnd]); };
  // Puts the last three bytes together into one code point. Syllables are numbered from 0xAC00 in
  // rows of 28, and the first of a row has no closing consonant: 삼 closes, 오 doesn't. Digits and
  // Latin letters count as open.
  int letter = (byte(3) & 0x0F) << 12 | (byte(2) & 0x3F) << 6 | (byte(1) & 0x3F);
  return byte(3) >= 0xEA && byte(3) <= 0xED && letter >= 0xAC00 && letter <= 0xD7A3 && (letter - 0xAC00) % 28 != 0;
}
// If there are just blanks, nothing is found, and npos + 1 is 0, which clears the text.
void trimEnd(std::string& text) { text.erase(text.find_last_not_of(' ') + 1); }

std::string inKorean(const std::vector<Token>& all) {
  std::string out, comparison;  // what a comparison still has to say: 삼은 오보다 작습니다
  // Turns what was said so far into the subject: the blank goes, since the particle is written
  // onto the word, 삼은 or 오는. At the very beginning there is nothing to attach it to.
  auto subject = [&] {
    trimEnd(out);
    if (!out.empty()) out += closes(out) ? "은 " : "는 ";
  };
  // The verb comes after the second side. For "7 < 10" the sign gives 칠은 and keeps 보다 작습니다 back
  // until 십 has been said.
  auto endComparison = [&] {
    if (comparison.empty()) return;
    trimEnd(out);
    out += comparison;
    comparison.clear();
  };
  for (std::size_t i = 0; i < all.size(); ++i) {
    const Token& t = all[i];
    char sign = t.kind == Token::Sign ? meaning(all, i) : 0;
    // A word or another relation ends the second side, so what was kept back must come out before
    // it.
    if (t.kind == Token::Word || sign == '=' || sign == '<' || sign == '>') endComparison();
    if (t.kind == Token::Number) {
      const Token* thing = beside(all, i, 1);
      std::optional<int> count = readInt(t.text);
      // Needs a whole number from 1 to 99, the range koreanCount accepts without throwing, and a
      // counter behind it. Others are read digit by place: 120개 is 백이십개.
      bool counted = thing && thing->kind == Token::Word && count && *count > 0 && *count < 100 && isCounted(thing->text);
      bool month = thing && thing->text.starts_with("월");
      // June and October lose the closing consonant of their number: 유월, 시월. The 월 itself comes
      // with the next token.
      out += counted ? koreanCount(*count) + " " : month && count == 6 ? "유" : month && count == 10 ? "시" : koreanNumber(t.text);
    } else if (t.kind == Token::Fraction) {
      auto said = [](const std::string& part) { return isDigit(part[0]) ? koreanNumber(part) : "네모"; };
      auto [over, under] = partsOf(t);
      // 1 4/6 is joined by "and": the blank goes, and 일 closes, so it becomes 일과.
      if (isMixed(all, i)) trimEnd(out), out += closes(out) ? "과 " : "와 ";
      // The lower number is said first: 3/4 is 사분의 삼.
      out += said(under) + "분의 " + said(over);
    } else if (t.kind == Token::Unit) {
      for (const UnitName& u : kUnits)
        if (t.text == u.written) out += std::string(" ") + u.korean;
    } else if (t.kind == Token::Unknown) {
      out += "네모";
    } else if (sign == '=') {
      subject();
    } else if (sign == '<' || sign == '>') {
      subject();
      comparison = wordsFor(sign).korean;
    } else if (sign) {
      out += wordsFor(sign).korean;
    } else if (t.kind != Token::Bracket) {
      out += t.text;
    } else if (isSaid(all, i)) {
      // No blank follows the closing words, so a particle can be attached: 괄호 닫고는.
      out += t.text == "(" || t.text == "[" || t.text == "{" ? "괄호 열고 " : " 괄호 닫고";
    }
  }
  endComparison();
  return out;
}

// --- English -----------------------------------------------------------------------------------------------------------------------

std::string inEnglish(const std::vector<Token>& all) {
  std::string out;
  for (std::size_t i = 0; i < all.size(); ++i) {
    const Token& t = all[i];
    char sign = t.kind == Token::Sign ? meaning(all, i) : 0;
    if (t.kind == Token::Fraction) {
      // A part that doesn't begin with a digit is one of the unknowns.
      auto said = [](const std::string& part) { return isDigit(part[0]) ? part : "blank"; };
      auto [over, under] = partsOf(t);
      out += (isMixed(all, i) ? "and " : "") + said(over) + " over " + said(under);
    } else if (t.kind == Token::Unit) {
      // Only a plain "1" before it keeps a unit singular; "□ cm" becomes centimeters. Percent
      // takes no s.
      const Token* count = beside(all, i, -1);
      for (const UnitName& u : kUnits)
        if (t.text == u.written) out += std::string(" ") + u.english + ((count && count->text == "1") || t.text == "%" ? "" : "s");
    } else if (t.kind == Token::Unknown) {
      out += "blank";
    } else if (sign == '=') {
      const Token* answer = beside(all, i, 1);
      // The question mark follows as a word of its own, so "= ?" ends up as "equals what" with the
      // mark behind it.
      out += answer && answer->text.starts_with('?') ? " equals what" : " equals ";
    } else if (sign) {
      out += wordsFor(sign).english;
    } else if (t.kind != Token::Bracket) {
      out += t.text;
    } else if (isSaid(all, i)) {
      out += t.text == "(" || t.text == "[" || t.text == "{" ? "open bracket " : " close bracket";
    }
  }
  return out;
}

// Words that the voice reads letter by letter, as they are spoken.
constexpr std::pair<const char*, const char*> kSounds[] = {{"십육", "심뉵"}, {"백육", "뱅뉵"}, {"천육", "천뉵"}, {"만육", "만뉵"},
                                                           {"맞혀", "마처"}, {"맞히", "마치"}, {"맞힌", "마친"}, {"윗옷", "위돋"}};
}  // namespace

std::string koreanNumber(std::string_view digits) {
  // Digits and at most one point are expected, with the commas gone: each character is used as an
  // index into kDigits.
  std::string whole(digits.substr(0, digits.find('.'))), out;
  // The names reach to 조, which covers 16 digits. Longer numbers, and those with a leading zero
  // such as 007, are read digit by digit.
  bool oneByOne = whole.size() > 16 || (whole.size() > 1 && whole[0] == '0');
  static constexpr const char *places[] = {"", "십", "백", "천"}, *groups[] = {"", "만", "억", "조"};
  bool inGroup = false;  // something was said since the last 만, 억 or 조
  for (std::size_t i = 0; i < whole.size(); ++i) {
    std::size_t place = whole.size() - 1 - i;
    int digit = whole[i] - '0';
    if (oneByOne) {
      out += kDigits[digit];
      continue;
    }
    // 11 is 십일 and 10000 is 만, but 100010000 is 일억 일만, because something was said before its 만.
    bool silentOne = digit == 1 && (place % 4 > 0 || (place == 4 && out.empty()));  // 십, 백, a leading 만
    if (digit > 0) {
      if (!silentOne) out += kDigits[digit];
      out += places[place % 4];
      inGroup = true;
    }
    // Every four digits a group ends. Its name is left out if all of them were 0, so 100000000 is
    // 일억 without a 만.
    if (place % 4 == 0 && place > 0 && inGroup) {
      out += groups[place / 4];
      // The gap needs something behind it: 21000 is 이만 천, but 20000 ends with 만.
      if (whole.find_first_not_of('0', i + 1) != std::string::npos) out += ' ';
      inGroup = false;
    }
  }
  // Nothing was said because all the digits were 0.
  if (out.empty()) out = kDigits[0];
  if (std::size_t point = digits.find('.'); point != std::string_view::npos) {
    out += "점";
    // Decimals are read one by one, zeros too: 3.05 is 삼점영오.
    for (char c : digits.substr(point + 1)) out += kDigits[c - '0'];
  }
  return out;
}

std::string koreanCount(int count) {
  static constexpr const char *ones[] = {"", "한", "두", "세", "네", "다섯", "여섯", "일곱", "여덟", "아홉"},
                              *tens[] = {"", "열", "스물", "서른", "마흔", "쉰", "예순", "일흔", "여든", "아흔"};
  if (count < 1 || count > 99) throw Error("no Korean count for ", count);
  // 20 alone is 스무; 21 is put together from the tables as 스물한.
  return count == 20 ? "스무" : std::string(tens[count / 10]) + ones[count % 10];
}

std::string koreanAsItSounds(std::string_view text) {
  // A syllable's letter counts its first consonant x 588 + its vowel x 28 + its closing consonant.
  constexpr char32_t kFirst = 0xAC00, kLast = 0xD7A3;
  constexpr int kSilent = 11, kI = 20;          // the first consonant that isn't heard; the vowel of 이
  constexpr int kL = 8, kTwoLetters = 11;       // ㄹ and ㄼ at a syllable's end
  // Pairs of the closing consonant's number and the number of the same sound at a syllable's
  // beginning; the two are counted differently.
  struct {
    int closing, first;
  } constexpr moves[] = {{1, 0}, {7, 3}, {17, 7}, {19, 9}, {22, 12}};  // ㄱ ㄷ ㅂ ㅅ ㅈ
  std::string spoken(text);
  // Whole words come first, because the rule below works on their result: 이십육에서 becomes 이심뉵에서 and
  // then 이심뉴게서.
  for (auto [written, sounds] : kSounds)
    for (std::size_t at = 0; (at = spoken.find(written, at)) != std::string::npos;) spoken.replace(at, std::string_view(written).size(), sounds);
  std::u32string letters = characters(spoken);
  for (std::size_t i = 0; i + 1 < letters.size(); ++i) {
    // Both must be Korean syllables, so a blank or a mark between them keeps the consonant where
    // it is.
    if (letters[i] < kFirst || letters[i] > kLast || letters[i + 1] < kFirst || letters[i + 1] > kLast) continue;
    int here = static_cast<int>(letters[i] - kFirst), next = static_cast<int>(letters[i + 1] - kFirst);
    // A consonant moves just to a syllable that begins with a vowel.
    if (next / 588 != kSilent) continue;
    // Of the two closing letters one stays: 11 becomes 8, and the other begins the next syllable.
    // No move below has 11, so the loop leaves this pair alone.
    if (here % 28 == kTwoLetters) {  // 여덟이 is 여덜비
      letters[i] -= kTwoLetters - kL;
      letters[i + 1] = kFirst + static_cast<char32_t>(7 * 588 + next % 588);
    }
    for (auto& move : moves) {
      if (here % 28 != move.closing || (move.closing == 7 && next % 588 / 28 == kI)) continue;  // 굳이 is 구지, which the voice knows
      // 잡아 shows both lines: taking off 17 leaves 자, and first consonant 7 with the vowel of 아
      // gives 바.
      letters[i] -= static_cast<char32_t>(move.closing);
      letters[i + 1] = kFirst + static_cast<char32_t>(move.first * 588 + next % 588);
    }
  }
  // Has to wait until the loop is done: before it, the consonant that 여덟이 passes on would be lost.
  for (char32_t& letter : letters)  // 여덟 개 is 여덜 개
    if (letter == U'덟') letter = U'덜';
  return utf8(letters);
}

std::string spokenText(std::string_view text, std::string_view language) {
  std::vector<Token> all = tokensOf(text);
  std::string said;
  if (language == "ko")
    said = inKorean(all);
  else if (language == "en")
    said = inEnglish(all);
  else
    for (const Token& t : all) said += t.text;
  std::string out;  // blanks in a row become one
  for (char c : said)
    if (c != ' ' || (!out.empty() && out.back() != ' ')) out += c;
  trimEnd(out);
  return out;
}
