#include "lesson/pieces/rod_question.h"

#include "engine/ui/style.h"
#include "lesson/pieces/lively.h"

COMPONENT(RodQuestion)

RodSum::Numbers RodQuestion::draw(Random& random) const {
  if (isPlus) {
    int first = random.between(1, most - 1), second = random.between(1, most - first);
    return {first, second, first + second};
  }
  int first = random.between(2, most), second = random.between(1, first - 1);
  return {first, second, first - second};
}

void RodQuestion::ask(RodSum::Numbers asked, int missing) {
  numbers = asked;
  get<RodSum>()->setQuestion(asked, missing);
  setReply(0);
}

void RodQuestion::setReply(int length) {
  Ref<RodSum> sum = get<RodSum>();
  sum->setReply(length);
  Ref<Image> copy = child("Rods/Highlight")->get<Image>();
  copy->colour = style::white.withAlpha(0.75f);
  if (length == 0 || copied < 0) return copy->hide();
  sum->compare(copy, copied, copiedOn, !isPlus);
}

Routine RodQuestion::take(Ref<Image> rod, int length, Ref<Button> check, double time) {
  check->interactable = false;
  co_await finished(move(rod).to(get<RodSum>()->gap->position() + Vec2(0, 1)).in(time).ease(Ease::CubicInOut));
  rod->hide();
  setReply(length);
  lively::note((length - 1) % 10);  // ten and four sings as four does
  check->interactable = true;
}

void RodQuestion::showLevel() const {
  get<RodSum>()->level(0, 2, numbers[2]);
  lively::note(4);
}
