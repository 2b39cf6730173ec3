// A box with fruit to count, beside the questions. Its keys, and whatever else a scene has, call its actions:
//   <FruitBox places="Places/*" fruntNo="Number" fruit_sprite="red-apple, strawberry"/>  …  <button pressed="/Fruit.AddNewFruit"/>
#pragma once
#include "engine/ui/image.h"
#include "engine/ui/label.h"

class FruitBox : public Component {
 public:
  List<Ref<Image>> places;
  List<std::string> fruit_sprite;
  Ref<Worded> fruntNo;
  int fruitCount = 1, fruitType = 0;
  bool isAddable = true;  // its number can be changed
  FIELDS(FruitBox, places, fruit_sprite, fruntNo, fruitCount, fruitType, isAddable)
  ACTIONS(FruitBox, AddNewFruit, RemoveFruit, TotalFruitShow, HideFruit, AddFruitList, GoTween)

  List<int> temp_fruit;  // a kind for each place, for a mixed row; the box itself shows `fruitType` everywhere

  void AddNewFruit() { change(fruitCount % places.count() + 1); }
  void RemoveFruit() { change(std::max(fruitCount - 1, 0)); }
  void TotalFruitShow();
  void HideFruit();
  void AddFruitList();  // draws the kinds anew
  void GoTween();

 protected:
  void start() override { TotalFruitShow(); }

 private:
  void change(int count);
};
