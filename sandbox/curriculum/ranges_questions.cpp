// One and the same range, told in three ways: the child finds the one that is asked for.
#include "sandbox/sets/board_questions.h"

namespace {
enum Way { Signs, Words, Arrows };

// The items of a bound, as the board counts them; the two rows are the lower and the upper one, the two columns without and with the bound itself.
constexpr int kItems[3][2][2] = {{{8, 10}, {8, 10}}, {{5, 7}, {4, 6}}, {{1, 3}, {0, 2}}};

struct Range {
  int lower, upper;
  bool withLower, withUpper;
};

// Where the board has places for them.
Vec2 placeOf(Way way, bool isUpper, int number) {
  double side = isUpper ? 1 : -1;
  if (way == Signs) return {2 * side, 1.4};
  if (way == Words) return {3.9 * side, 0.4};
  return {-5.6 + number * 0.32, -0.95};
}

std::shared_ptr<VMSB::ObjRange511> told(const Range& range, std::initializer_list<Way> ways) {
  auto saved = record<VMSB::ObjRange511>();
  saved->QusNum1 = std::to_string(range.lower);
  saved->QusNum2 = std::to_string(range.upper);
  for (Way way : ways) {
    saved->Items.push_back({.ItemLocalPos = placeOf(way, false, range.lower), .ItemIndex = kItems[way][0][range.withLower]});
    saved->Items.push_back({.ItemLocalPos = placeOf(way, true, range.upper), .ItemIndex = kItems[way][1][range.withUpper]});
  }
  return saved;
}

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  auto ask = [&](Way from, Way to) {
    Range range{random.between(2, 12), random.between(20, 33), random.coin(), random.coin()};
    constexpr const char *ko[] = {"알맞은 기호를 놓아 보세요.", "알맞은 말을 놓아 보세요.", "수직선에 화살표를 놓아 보세요."},
                         *en[] = {"Which signs fit?", "Which words fit?", "Lay the arrows on the line."};
    return BoardQuestion{ko[to], en[to], List<VMSB::Piece>{told(range, {from})}, List<VMSB::Piece>{told(range, {from, to})}, to};
  };
  return {ask(Words, Arrows), ask(Arrows, Signs), ask(Signs, Words), ask(Signs, Arrows), ask(Arrows, Words)};
}
const BoardQuestions questions{20, write};
}  // namespace
