// Lesson 29, four-digit numbers: the child turns digit cards and puts them into the windows of a house with thousands, hundreds, tens and
// ones: the largest number, the smallest, or the one closest to another.
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"
#include "lessons/numbers/pieces/digit_card.h"
#include "lessons/numbers/pieces/how_far.h"

namespace {
struct Cards {
  List<int> digits, target;  // the target only at the hardest level
  bool operator==(const Cards&) const = default;
};
}  // namespace

class GameController_29 : public Asks<Cards> {
 public:
  List<Ref<DigitCard>> cards;  // the fifth only at the hardest level
  List<Ref<Image>> HardQuestionCards;
  List<Ref<SceneObject>> AnswerSlots, lights;  // a window's light is on while a card is in it
  Ref<HowFar> howFar;                          // at the hardest level
  FIELDS(GameController_29, cards, HardQuestionCards, AnswerSlots, lights, howFar)
  ACTIONS(GameController_29, Touched, Moved)

  // At most two cards that aren't in a window lie open.
  void Touched(const Ref<SceneObject>& card) {
    auto loose = std::ranges::count_if(cards, [](auto& each) { return each->isShown() && each->isOpen && !each->place; });
    if (loose < 2) card->get<DigitCard>()->open();
  }

  void Moved(const Ref<SceneObject>& card) {
    Ref<DigitCard> moved = card->get<DigitCard>();
    if (!moved->place) return;
    moved->locked = true;
    moved->open();
    punchScale(moved, 1.2).in(0.4);
    lightUp();
    lively::note(AnswerSlots.count() - 1 - AnswerSlots.find(moved->place));
    if (std::ranges::all_of(AnswerSlots, [](auto& slot) { return bool(DragPiece::on(slot)); })) judge(closest().has(numberOn(AnswerSlots)));
  }

 protected:
  Cards draw(Random& random) const override {
    auto digits = [&](int count) {
      List<int> all;
      for (int i = 0; i < count; ++i) all.push_back(random.between(1, 9));
      return all;
    };
    return difficulty == Hard ? Cards{digits(5), digits(4)} : Cards{digits(4), {}};
  }
  Cards forShow() const override {
    return difficulty == Hard ? Cards{{6, 4, 3, 1, 9}, {6, 4, 3, 2}} : difficulty == Normal ? Cards{{1, 3, 6, 8}, {}} : Cards{{8, 6, 3, 1}, {}};
  }

  void clearStage() override { howFar->clear(); }

  void buildStage() override {
    int count = question.digits.count();
    for (int i = 0; i < cards.count(); ++i) {
      cards[i]->setShown(i < count);
      if (i < count) cards[i]->deal(question.digits[i], {2.2 * (i - (count - 1) / 2.0), -3.55});
    }
    for (int i = 0; i < HardQuestionCards.count(); ++i) {
      HardQuestionCards[i]->setShown(!question.target.empty());
      if (!question.target.empty()) HardQuestionCards[i]->picture = joined("number-card:", question.target[i], ":blue");
    }
    lightUp();
  }

  Routine showAnswer(bool right) override {
    co_await seconds(0.5);
    if (!right) {
      const int typed = numberOn(AnswerSlots);
      co_await layOut(cards, AnswerSlots, closest()[0], question.target.empty() ? List<Ref<Image>>() : HardQuestionCards);
      lightUp();
      if (!question.target.empty()) co_await howFar->compare(numberOf(question.target, 4), typed, closest()[0], cards);
    }
    for (const auto& card : cards)
      if (card->place) prove(card);
    if (!question.target.empty()) prove(HardQuestionCards, howFar);
    co_await seconds(0.8);
  }

 private:
  void lightUp() {
    for (int i = 0; i < lights.count(); ++i) lights[i]->setShown(bool(DragPiece::on(AnswerSlots[i])));
  }

  // The asked number; at the hardest level all that are equally near.
  List<int> closest() const {
    List<int> order = question.digits, best;
    std::ranges::sort(order);
    if (difficulty == Normal) return {numberOf(order, 4)};
    if (difficulty != Hard) return {numberOf({order.rbegin(), order.rend()}, 4)};
    int target = numberOf(question.target, 4);
    do {
      int number = numberOf(order, 4);
      int better = best.empty() ? 1 : std::abs(best[0] - target) - std::abs(number - target);
      if (better > 0) best.clear();
      if (better >= 0 && !best.has(number)) best.push_back(number);
    } while (std::ranges::next_permutation(order).found);
    return best;
  }
};
COMPONENT(GameController_29)
