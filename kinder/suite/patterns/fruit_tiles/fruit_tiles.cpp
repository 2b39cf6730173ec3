// Patterns of fruit that come by themselves once started: each has a gap, whose fruit flies out, and two rows below have a gap to play with.
#include "engine/base/random.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "kinder/suite/play/level_key.h"
#include "lesson/pieces/drag_piece.h"

class Mtile : public Component {
 public:
  Ref<Control> next;
  Ref<Slider> sliderOne, sliderTwo;
  List<Ref<SceneObject>> fruitBox;  // the answer rows: the sliders lift them
  List<Ref<Image>> qusTiles, ansOne, ansTwo;
  List<Ref<DragPiece>> destinations;  // one for each tile of the question
  List<std::string> spirteFruit;
  FIELDS(Mtile, next, sliderOne, sliderTwo, fruitBox, qusTiles, ansOne, ansTwo, destinations, spirteFruit)
  ACTIONS(Mtile, Next)

  void Next() {
    takeLevels(false);
    Difficulty();
    if (index >= 6) {  // what shows stays for one more step
      index = 0;
      return;
    }
    int first = chance().between(1, spirteFruit.count() - 1);
    for (int i = 0; i < qusTiles.count(); ++i) {
      qusTiles[i]->picture = fruitAt(first + i);
      destinations[i]->get<Image>()->picture = fruitAt(first + i);
      destinations[i]->startAt(destinations[i]->home());
      destinations[i]->object().turn = 0;
    }
    first = chance().between(0, 2);
    List<Ref<SceneObject>> gaps;
    for (const List<Ref<Image>>& row : {ansOne, ansTwo}) {
      for (int i = 0; i < row.count(); ++i) row[i]->picture = fruitAt(first + i);
      const Ref<Image>& gap = row[(chance().between(0, 1) + index) % row.count()];
      gap->picture = "slot";
      gaps.push_back(gap->objectPointer());
    }
    for (const Ref<DragPiece>& fruit : destinations) fruit->places = gaps;

    int hidden = index % fruit_count;
    qusTiles[hidden]->picture = "slot";
    const Ref<DragPiece>& flying = destinations[hidden];
    move(flying).from(qusTiles[hidden]).to(flying->home()).in(fruit_speed).ease(Ease::Linear);
    turn(flying).from(360 * chance().between(3.0, 5.0)).to(0).in(fruit_speed).ease(Ease::Linear);
    next->interactable = false;
    go = true;
    ++index;
  }

 protected:
  void start() override {
    for (const Ref<DragPiece>& fruit : destinations) fruit->setHome(fruit->position());
  }

  void update() override {
    fruitBox[0]->moveTo(Vec2(fruitBox[0]->position().x, sliderOne->value()));
    fruitBox[1]->moveTo(Vec2(fruitBox[1]->position().x, sliderTwo->value()));
    if (!go || (timer += Time::delta) <= fruit_speed + 2) return;
    Next();
    timer = 0;
    if (++round <= 10) return;
    go = false;
    next->interactable = true;
    takeLevels(true);
    round = 0;
  }

 private:
  static void takeLevels(bool now) {
    if (Ref<LevelKey> key = findFirst<LevelKey>()) key->interactable = now;
  }
  // More fruits in a pattern, and less time.
  void Difficulty() {
    const int level = chosenLevel();
    fruit_count = byLevel(level, 4, 5, 6);
    fruit_speed = byLevel(level, 7, 5, 3);
    for (const Ref<DragPiece>& fruit : destinations) fruit->object().show();
  }
  const std::string& fruitAt(int place) const { return spirteFruit[place % fruit_count]; }

  bool go = false;
  int fruit_count = 4, index = 0, round = 0;
  double fruit_speed = 7, timer = 0;
};
COMPONENT(Mtile)
