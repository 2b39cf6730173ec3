#include "lessons/addsub/19_make_ten/fruit_box.h"

#include "engine/base/random.h"
#include "lesson/pieces/lively.h"

COMPONENT(FruitBox)

void FruitBox::TotalFruitShow() {
  for (int i = 0; i < places.count(); ++i) {
    places[i]->picture = fruit_sprite[fruitType];
    places[i]->setShown(i < fruitCount);
  }
  fruntNo->text = std::to_string(fruitCount);
}

void FruitBox::HideFruit() {
  for (const auto& place : places) place->hide();
}

void FruitBox::AddFruitList() {
  temp_fruit.clear();
  for (int i = 0; i < places.count(); ++i) temp_fruit.push_back(chance().between(0, fruit_sprite.count() - 1));
}

void FruitBox::GoTween() {
  if (isAddable) scale(&object()).from(0.9).to(1).in(1).pingPong();
}

void FruitBox::change(int count) {
  if (!isAddable) return;
  fruitCount = count;
  TotalFruitShow();
  lively::note(count);
}
