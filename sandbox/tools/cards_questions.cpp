// Questions on the card board: what comes next, which sign fits, and what a sum makes.
#include <map>

#include "sandbox/sets/board_questions.h"

namespace {
// What the numbers of a chapter are like. Without signs they are put in order and compared.
struct Numbers {
  int least, most, second = 0;  // from `least` to `most`; the second one of a sum reaches to `second`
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
VMSB::Piece here(int row, int column) { return record<VMSB::ObjAn>({row, column}, "Center"); }

// Lays what is given from left to right.
struct Line {
  int row, column;
  List<VMSB::Piece> pieces;
  Line& number(int value) {
    for (char digit : std::to_string(value)) {
      auto card = record<VMSB::ObjDC>({row, column++}, "Number");
      card->Number = digit - '0';
      pieces.push_back(card);
    }
    return *this;
  }
  Line& sign(const char* type) {
    pieces.push_back(::sign(row, column++, type));
    return *this;
  }
};

BoardQuestion next(int first) {
  List<VMSB::Piece> given;
  for (int i = 0; i < 3; ++i)
    for (const VMSB::Piece& card : Line{i, 4}.number(first + i).pieces) given.push_back(card);
  List<VMSB::Piece> answer = Line{3, 4}.number(first + 3).pieces;
  for (int i = 0; i < answer.count(); ++i) given.push_back(here(3, 4 + i));
  return {"다음 수를 놓아 보세요.", "Which number comes next?", given, answer};
}

BoardQuestion compare(int first, int second) {
  Line line{2, 1};
  line.number(first);
  int place = line.column++;
  line.number(second);
  line.pieces.push_back(here(2, place));
  const char* fits = first < second ? "Less" : first > second ? "Greater" : "Equal";
  return {"알맞은 기호를 놓아 보세요.", "Which sign fits?", line.pieces, List<VMSB::Piece>{sign(2, place, fits)}};
}

BoardQuestion sum(int first, char how, int second) {
  const char* type = how == '+' ? "Plus" : how == '-' ? "Minus" : "Multiply";
  int result = how == '+' ? first + second : how == '-' ? first - second : first * second;
  Line line{2, 0};
  line.number(first).sign(type).number(second).sign("Equal");
  List<VMSB::Piece> answer = Line{2, line.column}.number(result).pieces;
  for (int i = 0; i < answer.count(); ++i) line.pieces.push_back(here(2, line.column + i));
  return {"계산한 값을 놓아 보세요.", "What does it make?", line.pieces, answer};
}

List<BoardQuestion> write(const Category2MenuModel& chapter, Random& random) {
  auto found = kChapters.find(say(chapter.Grade, "-", chapter.Chapter));
  Numbers n = found == kChapters.end() ? Numbers{1, 8} : found->second;
  auto any = [&] { return random.between(n.least, n.most); };
  List<BoardQuestion> all;
  for (int i = 0; i < 5; ++i) {
    int first = any();
    if (!n.signs.empty())
      all.push_back(sum(first, n.signs[static_cast<std::size_t>(i) % n.signs.size()], random.between(std::min(2, n.second), std::min(n.second, first))));
    else
      all.push_back(i % 2 ? compare(first, any()) : next(first));
  }
  return all;
}
const BoardQuestions questions{3, write};
}  // namespace
