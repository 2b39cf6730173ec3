// Questions on the card board: what comes next, which sign fits, and what a sum makes.
#include <map>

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
  auto found = kChapters.find(say(chapter.Grade, "-", chapter.Chapter));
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
}  // namespace
