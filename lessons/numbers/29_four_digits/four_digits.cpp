// Lesson 29, four-digit numbers: the child turns digit cards and puts them into the windows of a house with thousands, hundreds, tens and
// ones: the largest number, the smallest, or the one closest to another.
#include <numeric>

#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"
#include "lessons/numbers/pieces/digit_card.h"
#include "lessons/numbers/pieces/how_far.h"
#include "lessons/numbers/pieces/nearest.h"

namespace {
struct Cards {
  List<int> digits, target;  // the target only at the hardest level
};
}  // namespace

class GameController_29 : public Asks<Cards> {
 public:
  List<Ref<DigitCard>> cards;                  // the fifth only at the hardest level
  List<Ref<Image>> HardQuestionCards;          // the number to come close to; else the right one, once it is judged
  List<Ref<SceneObject>> AnswerSlots, lights;  // a window's light is on while a card is in it
  Ref<HowFar> howFar;                          // at the hardest level
  FIELDS(GameController_29, cards, HardQuestionCards, AnswerSlots, lights, howFar)
  ACTIONS(GameController_29, Tapped, Moved)

  // At most two cards that aren't in a window lie open.
  void Tapped(const Ref<SceneObject>& card) {
    if (!isOpen()) return;
    auto loose = std::ranges::count_if(cards, [](auto& each) { return each->isShown() && each->isOpen && !each->place; });
    if (loose < 2) card->get<DigitCard>()->open();
  }

  void Moved(const Ref<SceneObject>& card) {
    Ref<DigitCard> moved = card->get<DigitCard>();
    if (!moved->place) return;
    moved->locked = true;
    moved->open();
    punchScale(moved, 2.4).in(0.5);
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
    for (const auto& card : cards)
      if (card->place) prove(card);
    prove(HardQuestionCards);
    if (right) co_return;
    if (question.target.empty()) {
      co_await tellNumber(HardQuestionCards, closest()[0]);
    } else {
      prove(howFar);
      co_await howFar->compare(numberOf(question.target), numberOn(AnswerSlots), closest()[0], cards);
    }
  }

 private:
  void lightUp() {
    for (int i = 0; i < lights.count(); ++i) lights[i]->setShown(bool(DragPiece::on(AnswerSlots[i])));
  }

  // The asked number; at the hardest level all that are equally near, the one of the first cards first.
  List<int> closest() const {
    List<int> digits = question.digits;
    if (difficulty != Hard) {
      std::ranges::sort(digits);
      if (difficulty != Normal) std::ranges::reverse(digits);
      return {numberOf(digits, 4)};
    }
    Nearest nearest{numberOf(question.target), {}};
    List<int> order(digits.size());
    std::iota(order.begin(), order.end(), 0);
    do nearest.offer(numberOf({digits[order[0]], digits[order[1]], digits[order[2]], digits[order[3]]}));
    while (std::ranges::next_permutation(order).found);
    return nearest.all;
  }
};
COMPONENT(GameController_29)
