#include "kinder/suite/patterns/fruit_pattern/fruit_rows.h"

namespace fruits {

Question ask(std::string_view row, int index, Random& random) {
  static constexpr int kFirst[] = {1, 3, 0, 2};
  Question q{row, kFirst[index % 4]};
  q.blank = random.between(q.first, q.first + 2);
  int one = q.blank, other = q.blank;
  while (one == q.blank) one = random.between(1, 6);
  while (other == q.blank || other == one) other = random.between(1, 6);
  q.flying = {one, q.blank, other};
  if (random.coin()) std::swap(q.flying[0], q.flying[1]);
  return q;
}

}  // namespace fruits
