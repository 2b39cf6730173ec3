// Questions on the kitchen scale: grams as kilograms, what weights and things weigh together, and more or less of it.
#include "engine/base/numbers.h"
#include "sandbox/sets/board_questions.h"

namespace {
enum { WriteWeight, ManipulatePinWeightItem, ManipulatePinStuff, AdditionSubtraction };

struct OnPan {
  std::string name;
  float half;  // of its height
};
VMSB::Pieces scale(int start, int shown, const List<OnPan>& items, const List<std::string>& texts) {
  auto degrees = [](int grams) { return static_cast<float>(grams * 0.36); };
  auto saved = record<VMSB::ObjWeight318>();
  saved->ScalePinRotationZBase = degrees(start);
  saved->ScalePinRotationZAccumulated = degrees(shown);
  saved->WeightItemNames = List<std::string>();
  saved->WeightItemPositions = List<Vec3>();
  for (int i = 0; i < items.count(); ++i) {
    saved->WeightItemNames.push_back(items[i].name);
    saved->WeightItemPositions.push_back(Vec2((i - (items.count() - 1) / 2.0) * 1.25, items[i].half));
  }
  saved->TextContainer = texts;
  return List<VMSB::Piece>{saved};
}
std::string grams(int amount) { return joined(amount, " g"); }

BoardQuestion read(int amount) {
  return {"저울이 가리키는 무게는 몇 kg 몇 g일까요?", "How many kg and g does the scale show?", scale(0, amount, {}, {"", ""}),
          scale(0, amount, {}, {std::to_string(amount / 1000), std::to_string(amount % 1000)}), WriteWeight};
}
BoardQuestion weights(const List<int>& all) {
  List<OnPan> items;
  int sum = 0;
  for (int weight : all) {
    items.push_back({joined("Weight", weight), 0.625f});
    sum += weight;
  }
  return {"추는 모두 몇 g일까요? 바늘을 돌려 보세요.", "How much do the weights weigh? Turn the hand.", scale(0, 0, items, {""}),
          scale(0, sum, items, {grams(sum)}), ManipulatePinWeightItem};
}
BoardQuestion apples(int count, int each) {
  List<OnPan> items(static_cast<std::size_t>(count), OnPan{"Apple", 0.55f});
  return {joined("사과는 하나에 ", each, " g이에요. 바늘을 돌려 모두 몇 g인지 나타내 보세요."),
          joined("An apple weighs ", each, " g. Turn the hand to show what they weigh together."), scale(0, 0, items, {""}),
          scale(0, count * each, items, {grams(count * each)}), ManipulatePinStuff};
}
// `by` grams more, or less when it is negative. The answer has kilograms and grams.
BoardQuestion change(int start, int by) {
  int now = start + by;
  return {joined(std::abs(by), by < 0 ? " g을 덜면" : " g을 더하면", " 얼마일까요? 바늘을 돌리고 써 보세요."),
          joined(by < 0 ? "Take away " : "Add ", std::abs(by), " g with the hand. What is it now?"), scale(start, start, {}, {grams(start), "", ""}),
          scale(start, now, {}, {joined(grams(start), by < 0 ? " - " : " + ", grams(std::abs(by))), std::to_string(now / 1000), std::to_string(now % 1000)}),
          AdditionSubtraction};
}

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  return {read(1000 + 50 * random.between(3, 18)),
          weights({500, 100, 50}),
          apples(random.between(2, 4), 50 * random.between(3, 5)),
          change(100 * random.between(7, 9), 50 * random.between(8, 14)),
          weights({500, 200, 100, 50}),
          change(100 * random.between(16, 19), -50 * random.between(3, 9))};
}
const BoardQuestions questions{17, write};
}  // namespace
