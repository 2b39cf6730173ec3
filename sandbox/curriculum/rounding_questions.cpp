// Questions about rounding to a place: down, up, and to the nearest.
#include "engine/base/numbers.h"
#include "sandbox/sets/board_questions.h"

namespace {
constexpr int kSlots = 7;
constexpr const char *kKo[] = {"십", "백", "천"}, *kEn[] = {"ten", "hundred", "thousand"};

VMSB::Piece digits(int number) {
  auto saved = record<VMSB::ObjApproximation512>();
  std::string text = std::to_string(number);
  text.insert(0, kSlots - text.size(), ' ');
  for (char c : text) saved->AllNumberStrings.push_back(c == ' ' ? "" : std::string(1, c));
  return saved;
}

enum How { Down, Up, Nearest };

BoardQuestion rounded(int number, int place, How how) {  // place: 1 tens, 2 hundreds …
  int unit = static_cast<int>(std::lround(std::pow(10, place)));
  // In marking only the words tell which number it was.
  constexpr const char *ko[] = {"{0}{1} 버림하여 {2}의 자리까지 나타내 보세요.", "{0}{1} 올림하여 {2}의 자리까지 나타내 보세요.",
                                "{0}{1} 반올림하여 {2}의 자리까지 나타내 보세요."},
                       *en[] = {"Round {0} down to the nearest {1}.", "Round {0} up to the nearest {1}.", "Round {0} to the nearest {1}."};
  const int added[] = {0, unit, unit / 2};
  int last = number % 10;
  const char* object = last == 2 || last == 4 || last == 5 || last == 9 ? "를" : "을";
  return {formatted(ko[how], number, object, kKo[place - 1]), formatted(en[how], number, kEn[place - 1]), List<VMSB::Piece>{digits(number)},
          List<VMSB::Piece>{digits((number + added[how]) / unit * unit)}};
}

// No 9 where it is raised, and no nought that would leave nothing to do.
int number(Random& random, int length) {
  int all = 0;
  for (int i = 0; i < length; ++i) all = all * 10 + random.between(1, 8);
  return all;
}

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  return {rounded(number(random, 3), 1, Down), rounded(number(random, 3), 1, Up),      rounded(number(random, 4), 2, Down),
          rounded(number(random, 4), 2, Up),   rounded(number(random, 5), 3, Nearest), rounded(number(random, 5), 2, Nearest)};
}
const BoardQuestions questions{28, write};
}  // namespace
