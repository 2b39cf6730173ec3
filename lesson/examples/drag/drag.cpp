// The example: three cards lie in a row, the child takes the largest number to its place.
#include "lesson/pieces/drag_piece.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

class GameController_DragExample : public Asks<List<int>> {
 public:
  List<Ref<DragPiece>> cards;
  Ref<SceneObject> place;
  FIELDS(GameController_DragExample, cards, place)
  ACTIONS(GameController_DragExample, Moved)

  void Moved(const Ref<SceneObject>& card) {
    if (card->get<DragPiece>()->place) judge(cards[largest()] == card->get<DragPiece>());
  }

 protected:
  List<int> draw(Random& random) const override { return random.distinct(cards.count(), 1, byLevel(difficulty, 9, 30, 99)); }
  List<int> forShow() const override { return {2, 7, 4}; }

  void buildStage() override {
    for (int i = 0; i < cards.count(); ++i) {
      cards[i]->startAt({3.0 * (i - 1), -2.6});
      cards[i]->object().getInChildren<Label>()->text = std::to_string(question[i]);
    }
  }

  // The numbers hop by their size, each with a higher note; the last one is the largest.
  Routine showAnswer(bool right) override {
    prove(place, cards);
    if (right) co_return;
    for (const auto& card : cards) card->goHome();
    co_await seconds(0.4);
    List<int> order = question;
    std::ranges::sort(order);
    co_await proof::walk(order, [this](int number) { lively::hop(cards[question.find(number)]); });
    cards[largest()]->put(place);
  }

 private:
  int largest() const { return question.find(*std::ranges::max_element(question)); }
};
COMPONENT(GameController_DragExample)
