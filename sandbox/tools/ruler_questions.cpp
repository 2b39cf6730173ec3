// Questions on the ruler: how long one thing is, two together, how much longer one is, and a length told in the other unit.
#include "sandbox/sets/board_questions.h"

namespace {
// The order is the same as that of the ruler's question modes, and the value is stored as the
// question's kind.
enum Kind { Measure, ConvertUnit, Add, Sub };
struct Thing {
  const char* name;
  int cm;
};
// Sorted by length, because the draws below pick short and long things by their index.
constexpr Thing kSmall[] = {{"Beetle", 1}, {"Coin", 2}, {"Eraser", 3}, {"Car", 4}, {"Worm", 6}, {"Pencil", 8}};
constexpr Thing kLarge[] = {{"Canoe", 300}, {"Automobile", 400}, {"Submarine", 700}};
// Lengths that are not whole metres, so that telling them in centimetres involves both units.
constexpr Thing kBetween[] = {{"Bicycle", 180}, {"Horse", 250}, {"Speedboat", 550}};

// `marks` from the strip's zero on.
VMSB::Piece thing(int number, const Thing& what, double marks) {
  auto saved = record<VMSB::ObjRu>({}, what.name);
  saved->Idx = number;
  // The place is counted from the middle of the ten marks: a thing centred 4 marks from zero lies
  // at -1.
  saved->LocalPos = Vec2(marks - 5, 0);
  return saved;
}
VMSB::Piece text(const char* type, const std::string& words) {
  auto saved = record<VMSB::ObjTxt>();
  saved->Type = type;
  saved->Text = words;
  return saved;
}
std::string inCm(int cm) { return joined(cm, " cm"); }
// 250 becomes 2 m 50 cm, while 300 becomes just 3 m.
std::string inMetres(int cm) { return cm % 100 ? joined(cm / 100, " m ", cm % 100, " cm") : joined(cm / 100, " m"); }

BoardQuestion question(Kind kind, const char* ko, const char* en, const List<VMSB::Piece>& things, const std::string& sum, const std::string& answer) {
  BoardQuestion q{.ko = ko, .en = en, .given = things, .expected = things, .kind = kind};
  // Both sides carry the same things and sum; only the answer differs. The ruler accepts any
  // answer when the expected one is empty, so it has to be filled in.
  q.given.insert(q.given.end(), {text("FormulaQus", sum), text("FormulaAns", "")});
  q.expected.insert(q.expected.end(), {text("FormulaQus", sum), text("FormulaAns", answer)});
  return q;
}
BoardQuestion measured(const Thing& one, double unit, const std::string& answer) {
  // Half the length in marks is the middle, which puts the left end on zero: 300 cm at 100 cm a
  // mark is centred at 1.5.
  return question(Measure, "길이를 재어 보세요.", "How long is it?", {thing(1, one, one.cm / unit / 2)}, "", answer);
}

List<BoardQuestion> write(const Category2MenuModel& chapter, Random& random) {
  List<int> order = random.distinct(2, 2, 5);
  // The added thing is 1 or 2 cm and the first at most 8, so both together stay within ten marks.
  const Thing &first = kSmall[order[0]], &second = kSmall[order[1]], &added = kSmall[random.between(0, 1)];
  // The longer is 6 or 8 cm and the shorter 2 to 4, so the difference is at least 2.
  const Thing &longer = kSmall[random.between(4, 5)], &shorter = kSmall[random.between(1, 3)];
  const Thing &large = kLarge[random.between(0, 2)], &between = kBetween[random.between(0, 2)];
  // In the sum the second thing starts where the first ends. In the difference their right ends
  // meet: 4 cm laid back over 8 is centred at 6, and the 4 cm left bare are the answer.
  List<BoardQuestion> all{
      measured(first, 1, inCm(first.cm)), measured(second, 1, inCm(second.cm)),
      question(Add, "둘을 이으면 얼마나 길까요?", "How long are both together?", {thing(1, first, first.cm / 2.0), thing(2, added, first.cm + added.cm / 2.0)},
               joined(inCm(first.cm), " + ", inCm(added.cm)), inCm(first.cm + added.cm)),
      question(Sub, "얼마나 더 길까요?", "How much longer is one of them?",
               {thing(1, longer, longer.cm / 2.0), thing(2, shorter, longer.cm - shorter.cm / 2.0)}, joined(inCm(longer.cm), " - ", inCm(shorter.cm)),
               inCm(longer.cm - shorter.cm))};
  bool knowsBothUnits = chapter.Grade != "2" || chapter.Chapter != "6";  // metres come in a later chapter
  if (knowsBothUnits) {
    all.push_back(measured(large, 100, inMetres(large.cm)));
    all.push_back(question(ConvertUnit, "cm로 써 보세요.", "How many centimetres is that?", {thing(1, between, between.cm / 200.0)}, inMetres(between.cm),
                           inCm(between.cm)));
  }
  return all;
}
const BoardQuestions questions{11, write};
}  // namespace
