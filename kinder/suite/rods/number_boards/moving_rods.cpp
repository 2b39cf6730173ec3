// Rods that grow by themselves, and numbers that go along with rods. Nothing is judged.
#include <cmath>

#include "engine/ui/image.h"
#include "kinder/pieces/free_board.h"
#include "kinder/pieces/level_board.h"
#include "lesson/pieces/lively.h"

// Beside two rods a third one grows to ten and shrinks again. A touch holds it, the next one lets it go on.
class RodG1a4 : public LevelBoard {
 public:
  List<Ref<Image>> rods;  // both, a copy of the second one that stands on the first, and the third
  FIELDS(RodG1a4, rods)
  ACTIONS(RodG1a4, Stop)

  void next() override {
    LevelBoard::next();
    stop = false;
    speed = 0;
    rods[2]->picture = rods[1]->picture;
    rods[2]->moveTo(rods[0]->position() + Vec2(0, rods[0]->drawnSize().y * rods[0]->object().scale.y));
  }

  void Stop() {
    if (!lively::isNewTap(&object())) return;
    stop = !stop;
    if (stop) lively::hop(rods[3]);
  }

 protected:
  void update() override {
    if (stop) return;
    speed = std::fmod(speed + 2 * Time::delta, 20);
    int t = static_cast<int>(speed), length = t < 10 ? t : 20 - t;
    rods[3]->setShown(length > 0);
    if (std::string picture = joined("rod:", length, ":digit"); length > 0 && rods[3]->picture != picture) {
      rods[3]->picture = picture;
      lively::note(length - 1);
    }
  }

 private:
  double speed = 0;
  bool stop = false;
};
COMPONENT(RodG1a4)

// A number up to five, and a rod that runs through these lengths: they greet each other when they are equal.
class RodAlpha : public FreeBoard {
 public:
  Ref<Image> randomNo, rod;
  FIELDS(RodAlpha, randomNo, rod)

 protected:
  static constexpr int kLongest = 5;

  void buildStage() override {
    number = chance().between(1, kLongest);
    randomNo->picture = joined("number-card:", number, ":ink:dots");
  }

  void update() override {
    timer = std::fmod(timer + 2 * Time::delta, kLongest);
    int length = static_cast<int>(timer) + 1;
    std::string picture = joined("rod:", length, ":lying");
    if (rod->picture == picture) return;
    rod->picture = picture;
    if (length != number) return;
    lively::hop(randomNo);
    lively::hop(rod);
    lively::note(length - 1);
  }

 private:
  double timer = 0;
  int number = 0;
};
COMPONENT(RodAlpha)

// A number that goes along with one of two rods.
class AnswerChange : public Component {
 public:
  int rod_Num = 1;
  Ref<SceneObject> rod1, rod2;
  FIELDS(AnswerChange, rod_Num, rod1, rod2)

 protected:
  void lateUpdate() override { moveTo(rod_Num == 1 ? rod1 : rod2); }
};
COMPONENT(AnswerChange)
