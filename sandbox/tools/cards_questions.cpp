// Questions on the card board: what comes next, which sign fits, and what a sum makes.
#include <map>
#include <sstream>

#include "engine/base/error.h"
#include "engine/base/numbers.h"
#include "engine/base/utf8.h"

#include "sandbox/sets/board_questions.h"

namespace {
// What the numbers of a chapter are like. Without signs they are put in order and compared.
struct Numbers {
  int least, most, second = 0;  // from `least` to `most`, at least five of them; the second one of a sum reaches to `second`
  std::string_view signs = "";
};
const std::map<std::string_view, Numbers> kChapters{
    {"10-6", {1, 6}},
    {"11-2", {1, 7}},
    {"11-4", {2, 7, 2, "+-"}},
    {"1-1", {1, 8}},
    {"1-5", {11, 47}},
    {"1-7", {21, 78, 9, "+-"}},
    {"2-1", {101, 987}},
    {"2-3", {25, 89, 24, "+-"}},
    {"2-4", {31, 68, 29, "+-"}},
    {"2-5", {41, 89, 39, "+-"}},
    {"2-9", {1001, 9987}},
    {"2-15", {8, 21, 7, "+-"}},
    {"3-1", {101, 480, 99, "+-"}},
    {"3-2", {300, 680, 299, "+-"}},
    {"3-10", {102, 320, 9, "x"}},
    {"3-11", {11, 48, 29, "x"}},
    {"4-1", {20001, 99987}},
    {"5-20", {2, 6, 5, "x"}},
};

VMSB::Piece sign(int row, int column, const char* type) {
  auto saved = record<VMSB::ObjDC>({row, column}, "Sign");
  saved->SignType = type;
  return saved;
}

// A card for each digit.
List<VMSB::Piece> digits(int row, int column, int number) {
  List<VMSB::Piece> all;
  for (char digit : std::to_string(number)) {
    auto card = record<VMSB::ObjDC>({row, column + all.count()}, "Number");
    card->Number = digit - '0';
    all.push_back(card);
  }
  return all;
}
void add(List<VMSB::Piece>& onto, const List<VMSB::Piece>& more) { onto.insert(onto.end(), more.begin(), more.end()); }
// Where the answer goes: a dotted place for each of its cards.
void addPlaces(List<VMSB::Piece>& onto, const List<VMSB::Piece>& answer) {
  for (const VMSB::Piece& card : answer) onto.push_back(record<VMSB::ObjAn>({card->GridX, card->GridY}, "Center"));
}

BoardQuestion next(int first) {
  List<VMSB::Piece> given, answer = digits(3, 4, first + 3);
  for (int i = 0; i < 3; ++i) add(given, digits(i, 4, first + i));
  addPlaces(given, answer);
  return {"다음 수를 놓아 보세요.", "Which number comes next?", given, answer};
}

BoardQuestion compare(int first, int second) {
  List<VMSB::Piece> given = digits(2, 1, first);
  int place = 1 + given.count();
  add(given, digits(2, place + 1, second));
  const char* fits = "Equal";
  if (first != second) fits = first < second ? "Less" : "Greater";
  List<VMSB::Piece> answer{sign(2, place, fits)};
  addPlaces(given, answer);
  return {"알맞은 기호를 놓아 보세요.", "Which sign fits?", given, answer};
}

BoardQuestion sum(int first, char how, int second) {
  struct Sign {
    const char* type;
    int result;
  };
  const std::map<char, Sign> signs{{'+', {"Plus", first + second}}, {'-', {"Minus", first - second}}, {'x', {"Multiply", first * second}}};
  List<VMSB::Piece> given = digits(2, 0, first);
  given.push_back(sign(2, given.count(), signs.at(how).type));
  add(given, digits(2, given.count(), second));
  given.push_back(sign(2, given.count(), "Equal"));
  List<VMSB::Piece> answer = digits(2, given.count(), signs.at(how).result);
  addPlaces(given, answer);
  return {"계산한 값을 놓아 보세요.", "What is the answer?", given, answer};
}

List<BoardQuestion> write(const Category2MenuModel& chapter, Random& random) {
  auto found = kChapters.find(joined(chapter.Grade, "-", chapter.Chapter));
  Numbers n = found == kChapters.end() ? Numbers{1, 8} : found->second;
  auto any = [&] { return random.between(n.least, n.most); };
  List<BoardQuestion> all;
  List<int> begun;  // each question begins with another number
  for (int i = 0; i < 5; ++i) {
    int first = any();
    while (begun.has(first)) first = any();
    begun.push_back(first);
    if (!n.signs.empty())
      all.push_back(sum(first, n.signs[static_cast<std::size_t>(i) % n.signs.size()], random.between(std::min(2, n.second), std::min(n.second, first))));
    else
      all.push_back(i % 2 ? compare(first, any()) : next(first));
  }
  return all;
}
const BoardQuestions questions{3, write};

constexpr int kColumns = 12, kMiddle = 2;  // of the board; its rows are five

// "7+?=12": a card for each sign, and places for the number that makes it true.
BoardQuestion equation(const std::string& what) {
  const std::string all = what.find('=') == what.npos ? what + "=?" : what;
  const std::size_t equals = all.find('='), gap = all.find('?');
  auto truthOf = [&](int number) {
    auto side = [&](std::string text) {
      if (auto at = text.find('?'); at != text.npos) text.replace(at, 1, std::to_string(number));
      return evaluate(text);
    };
    return side(all.substr(0, equals)) == side(all.substr(equals + 1));
  };
  int missing = all.substr(equals + 1) == "?" ? static_cast<int>(evaluate(all.substr(0, equals)).value_or(0)) : 0;
  while (!truthOf(missing) && missing < 10000) ++missing;
  if (gap == all.npos || !truthOf(missing)) throw Error("no number makes it true: ", what);

  static const std::map<char32_t, const char*> signs{{U'+', "Plus"},   {U'−', "Minus"}, {U'-', "Minus"}, {U'×', "Multiply"},
                                                     {U'÷', "Divide"}, {U'=', "Equal"}, {U'<', "Less"},  {U'>', "Greater"}};
  const std::u32string text = characters(all);
  const int length = static_cast<int>(text.size() + std::to_string(missing).size()) - 1;
  if (length > kColumns) throw Error("too long for the board: ", what);
  List<VMSB::Piece> given, answer;
  int column = (kColumns - length) / 2;
  for (char32_t c : text) {
    if (c == U'?') {
      answer = digits(kMiddle, column, missing);
      addPlaces(given, answer);
      column += answer.count();
    } else {
      add(given, signs.contains(c) ? List<VMSB::Piece>{sign(kMiddle, column, signs.at(c))} : digits(kMiddle, column, static_cast<int>(c - U'0')));
      ++column;
    }
  }
  return {"빠진 수를 놓아 보세요.", "Which number is missing?", given, answer};
}

// "5 7 [9] 11", one below the other: the number in brackets is missing.
BoardQuestion row(const std::string& what) {
  constexpr int kRight = 7;
  std::istringstream numbers(what);
  List<VMSB::Piece> given, answer;
  int line = 0;
  for (std::string number; numbers >> number; ++line) {
    int value = numbersIn(number)[0];
    List<VMSB::Piece> cards = digits(line, kRight - static_cast<int>(std::to_string(value).size()), value);
    if (number[0] == '[')
      addPlaces(given, answer = cards);
    else
      add(given, cards);
  }
  return {"빠진 수를 놓아 보세요.", "Which number is missing?", given, answer};
}

// Numbers side by side, and places below them for some of these in an order.
BoardQuestion chosen(const char* ko, const char* en, const List<int>& numbers, const List<int>& answer) {
  auto lay = [](int line, const List<int>& all) {
    int length = all.count() - 1, column = 0;
    for (int number : all) length += static_cast<int>(std::to_string(number).size());
    column = (kColumns - length) / 2;
    List<VMSB::Piece> cards;
    for (int number : all) {
      add(cards, digits(line, column, number));
      column += static_cast<int>(std::to_string(number).size()) + 1;
    }
    return cards;
  };
  List<VMSB::Piece> given = lay(1, numbers), expected = lay(3, answer);
  addPlaces(given, expected);
  return {ko, en, given, expected};
}

// "55: 30%와 25%를 합하면 … / How many …": the answer, and the question in both languages.
BoardQuestion ask(const std::string& what) {
  const std::size_t ko = what.find(": ") + 2, en = what.find(" / ", ko);
  const int number = toInt(what.substr(0, ko - 2));
  List<VMSB::Piece> given, answer = digits(kMiddle, (kColumns - static_cast<int>(std::to_string(number).size())) / 2, number);
  addPlaces(given, answer);
  return {what.substr(ko, en - ko), what.substr(en + 3), given, answer};
}

// "2/7 + 3/7 = [5]/7" or "1 2/5 = [7]/5": fractions are two cells high, the number in brackets is missing.
BoardQuestion fraction(const std::string& what) {
  static const std::map<std::string, const char*> signs{{"+", "Plus"}, {"−", "Minus"}, {"×", "Multiply"}, {"÷", "Divide"}, {"=", "Equal"}};
  List<VMSB::Piece> given, answer;
  std::istringstream parts(what);
  int column = std::max(0, (kColumns - static_cast<int>(std::ranges::count(what, ' ')) - 1) / 2);
  for (std::string part; parts >> part; ++column) {
    if (signs.contains(part)) {
      given.push_back(sign(kMiddle, column, signs.at(part)));
    } else if (std::size_t line = part.find('/'); line != part.npos) {
      auto whole = record<VMSB::ObjFN>({kMiddle, column});
      auto open = std::make_shared<VMSB::ObjFN>(*whole);
      auto fill = [](const std::string& half, MaybeText& all, MaybeText& shown) {
        all = std::to_string(numbersIn(half)[0]);
        shown = half[0] == '[' ? "" : std::string(all);
      };
      fill(part.substr(0, line), whole->UpNum, open->UpNum);
      fill(part.substr(line + 1), whole->DownNum, open->DownNum);
      given.push_back(open);
      if (part.find('[') != part.npos) answer.push_back(whole);
    } else {
      List<VMSB::Piece> cards = digits(kMiddle, column, numbersIn(part)[0]);
      column += cards.count() - 1;
      if (part[0] == '[')
        addPlaces(given, cards), add(answer, cards);
      else
        add(given, cards);
    }
  }
  return {"빈칸을 채워 보세요.", "Fill the gap.", given, answer};
}

// "1 2 3 7 | 4 5 6 [10]": two rows of numbers that belong together.
BoardQuestion table(const std::string& what) {
  List<VMSB::Piece> given, answer;
  std::istringstream numbers(what);
  int line = 1, column = 1;
  for (std::string number; numbers >> number; column += 2) {
    if (number == "|") {
      line = 3, column = -1;
      continue;
    }
    int value = numbersIn(number)[0];
    if (number[0] == '[') {
      addPlaces(given, answer = digits(line, column, value));
      continue;
    }
    auto square = record<VMSB::ObjNS>({line, column});
    square->Number = value;
    given.push_back(square);
  }
  return {"표의 빈칸에 알맞은 수를 놓아 보세요.", "Which number belongs in the table?", given, answer};
}

template <class Compare>
List<int> sorted(List<int> numbers, Compare compare) {
  std::ranges::sort(numbers, compare);
  return numbers;
}

const QuestionKinds kinds{
    3,
    "cards",
    {{"sum", equation},
     {"next", row},
     {"ask", ask},
     {"fraction", fraction},
     {"table", table},
     {"sign", [](const std::string& what) { return compare(numbersIn(what)[0], numbersIn(what)[1]); }},
     {"same", [](const std::string& what) { return chosen("똑같은 수를 놓아 보세요.", "Lay the same number.", numbersIn(what), numbersIn(what)); }},
     {"order",
      [](const std::string& what) {
        return chosen("작은 수부터 차례로 놓아 보세요.", "Lay them in order, the smallest first.", numbersIn(what), sorted(numbersIn(what), std::less()));
      }},
     {"larger",
      [](const std::string& what) {
        return chosen("더 큰 수를 놓아 보세요.", "Lay the larger number.", numbersIn(what), {std::ranges::max(numbersIn(what))});
      }},
     {"smaller",
      [](const std::string& what) {
        return chosen("더 작은 수를 놓아 보세요.", "Lay the smaller number.", numbersIn(what), {std::ranges::min(numbersIn(what))});
      }},
     {"largest", [](const std::string& what) {
        return chosen("가장 큰 수를 놓아 보세요.", "Lay the largest number.", numbersIn(what), {std::ranges::max(numbersIn(what))});
      }}}};
}  // namespace
