// Questions about averages: bars whose average is a whole number, the line below them.
#include "sandbox/sets/board_questions.h"

namespace {
BoardQuestion average(Random& random, int count) {
  int middle = random.between(4, 9);
  List<int> bars(8, 0);
  for (int i = 0; i < count; ++i) bars[i] = middle;
  // Cells wander from bar to bar, so that the average stays.
  for (int i = 0; i < count; ++i) {
    int to = (i + 1) % count, cells = random.between(1, 3);
    if (bars[i] - cells < 1 || bars[to] + cells > 15) continue;
    bars[i] -= cells;
    bars[to] += cells;
  }
  if (bars[0] == middle) --bars[0], ++bars[1];
  auto saved = record<VMSB::ObjAverage519>();
  saved->LabelCount = count;
  saved->BarValues = bars;
  auto answer = std::make_shared<VMSB::ObjAverage519>(*saved);
  answer->Average = middle;
  std::string sum;
  for (int i = 0; i < count; ++i) sum += joined(bars[i] < middle ? "- " : i ? "+ " : "", std::abs(bars[i] - middle), " ");
  answer->Formula = joined("(", sum, ") ÷ ", count, " + ", middle);
  return {"선을 평균에 맞춰 보세요.", "Move the line to the average.", List<VMSB::Piece>{saved}, List<VMSB::Piece>{answer}};
}

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  return {average(random, 2), average(random, 3), average(random, 4), average(random, 4), average(random, 5), average(random, 6)};
}
const BoardQuestions questions{24, write};
}  // namespace
