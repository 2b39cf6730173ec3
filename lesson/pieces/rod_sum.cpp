#include "lesson/pieces/rod_sum.h"

#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"

COMPONENT(RodSum)

void RodSum::setQuestion(Numbers numbers, int missing) {
  numbers_ = numbers;
  missing_ = missing;
  show();
  rods[ten]->picture = "rod:10";
  given_ = missingNumber() == 20 ? 20 : missingNumber() > 10 ? 10 : 0;
  for (int i = 0; i < 3; ++i) {
    SceneObject& rod = rods[at(i)]->object();  // may have been on its way when the last question ended
    rod.at = {};
    rod.turn = 0;
    rod.scale = {1, 1};
    rods[at(i)]->order = i == missing ? 4 : 2;  // it comes from somewhere, over the others
    showRod(i);
  }
  gap->moveTo(sideOf(missing, std::min(given_, 10), 0));
  box->moveTo(replyText()->position());
  setReply(0);
}

void RodSum::setReply(int length) {
  reply_ = length;
  showRod(missing_);
  ask->setShown(length == 0);
  gap->picture = length == 0 ? "slot" : "slot:full";
  if (length > 0) return;
  replyText()->text = empty;
  replyText()->colour = style::softInk;
}

RodSum::Numbers RodSum::numbersWithReply() const {
  Numbers all = numbers_;
  all[at(missing_)] = reply_;
  return all;
}

void RodSum::compare(const Ref<Image>& copy, int rod, int other, bool within) {
  copy->picture = joined("rod:", length(rod));
  copy->order = rods[at(other)]->order + 1;
  copy->moveTo(sideOf(other, within ? std::max(length(other) - length(rod), 0) : length(other), 0));
  copy->show();
}

Vec2 RodSum::sideOf(int rod, int units, double side) const {
  Vec2 size = rods[ten]->drawnSize();  // all are equally wide, and an empty place has no length
  return rods[at(rod)]->object().toWorld({side * size.x / 2, size.y / 10 * units});
}

void RodSum::level(int from, int to, int units) const {
  bool toRight = sideOf(from, 0, 0).x < sideOf(to, 0, 0).x;
  proof::level(sideOf(from, units, toRight ? -1 : 1), sideOf(to, units, toRight ? 1 : -1));
}

void RodSum::showRod(int rod) {
  int number = length(rod);
  rods[at(rod)]->picture = joined("rod:", number == 0 ? given_ : number);
  texts[at(rod)]->text = std::to_string(number);
  texts[at(rod)]->colour = number >= 1 && number <= colors.count() ? colors[number - 1] : style::ink;
}
