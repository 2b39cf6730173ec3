// Kindergarten 1, the flags: each of four animals has put its flag on some tiles of the field, the child taps the one with the most.
#include <numeric>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

// A tile of the field.
class Ground : public Component {
 public:
  Ref<Image> flagImg, cakeImg;
  FIELDS(Ground, flagImg, cakeImg)
};
COMPONENT(Ground)

// An animal with its flag.
class SelectAnimal_K1_7 : public Component {
 public:
  Ref<Image> flagImg, animalImg;
  FIELDS(SelectAnimal_K1_7, flagImg, animalImg)
};
COMPONENT(SelectAnimal_K1_7)

class GameController_K1_7 : public Asks<List<int>> {  // how many tiles each animal has, from the left
 public:
  List<Ref<Ground>> ground;
  List<Ref<SelectAnimal_K1_7>> selectAnimal;
  List<std::string> cakeImg, animalImg, flagImg;
  FIELDS(GameController_K1_7, ground, selectAnimal, cakeImg, animalImg, flagImg)
  ACTIONS(GameController_K1_7, Grading)

  void Grading(int index) {
    chosen = index;
    judge(index == most());
  }

 protected:
  // One has the most: 4 or 5. Together they fill the field.
  List<int> draw(Random& random) const override {
    List<int> tiles{4, 3, 3, 2};
    if (random.coin()) {
      int second = random.between(2, 4), third = random.between(1, ground.count() - 5 - second - 1);
      tiles = {5, second, third, ground.count() - 5 - second - third};
    }
    random.shuffle(tiles);
    return tiles;
  }

  void buildStage() override {
    for (const auto& tile : ground) tile->object().opacity = 1;
    List<int> animals = chance().distinct(selectAnimal.count(), 0, animalImg.count() - 1),
              flags = chance().distinct(selectAnimal.count(), 0, flagImg.count() - 1);
    for (int i = 0, tile = 0; i < selectAnimal.count(); ++i) {
      selectAnimal[i]->animalImg->picture = animalImg[animals[i]];
      selectAnimal[i]->flagImg->picture = flagImg[flags[i]];
      selectAnimal[i]->get<Button>()->colour = style::white;
      for (int end = tile + question[i]; tile < end; ++tile) {
        ground[tile]->flagImg->picture = flagImg[flags[i]];
        ground[tile]->cakeImg->picture = chance().pick(cakeImg);
      }
    }
  }

  // The winner waves its flags. Else the first flag of each hops, then the second, then the third; whose flags are used up pales, and the winner
  // is left alone.
  Routine showAnswer(bool right) override {
    selectAnimal[chosen]->get<Button>()->colour = right ? style::sun : style::wrong;
    const int before = std::accumulate(question.begin(), question.begin() + most(), 0);
    const List<Ref<Ground>> tiles(ground.begin() + before, ground.begin() + before + question[most()]);
    prove(tiles, selectAnimal[chosen], selectAnimal[most()]);
    if (right) {
      for (const auto& tile : tiles) lively::nod(tile->flagImg);
      co_return lively::hop(selectAnimal[most()]->animalImg);
    }
    for (int round = 0; round < question[most()]; ++round) {
      for (int who = 0, first = 0; who < question.count(); first += question[who++]) {
        if (round < question[who])
          lively::hop(ground[first + round]);
        else
          for (int i = first; i < first + question[who]; ++i) ground[i]->object().opacity = 0.35f;
      }
      lively::note(round);
      co_await seconds(0.5);
    }
    lively::hop(selectAnimal[most()]->animalImg);
  }

 private:
  int most() const { return question.find(*std::ranges::max_element(question)); }
  int chosen = 0;
};
COMPONENT(GameController_K1_7)
