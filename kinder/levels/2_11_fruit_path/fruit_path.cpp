// Kindergarten 2, the pattern path: four figures repeat along a path that forks; one branch goes on with them, and the child taps the animal
// at its end.
#include "engine/ui/image.h"
#include "engine/ui/style.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

namespace {
constexpr int kFigures = 33, kBranches = 4;

// Which figure of the pattern stands at places 17 to 32, for each right branch. Up to place 16 they simply repeat.
constexpr int kElements[16][kBranches] = {{1, 2, 2, 2}, {2, 3, 3, 3}, {3, 0, 0, 0}, {0, 0, 0, 0}, {2, 1, 1, 1}, {3, 2, 2, 2}, {0, 3, 0, 1}, {1, 0, 1, 2},
                                          {2, 1, 2, 3}, {3, 2, 3, 0}, {1, 1, 3, 0}, {2, 2, 0, 1}, {3, 3, 1, 2}, {1, 0, 2, 3}, {2, 1, 3, 0}, {3, 2, 0, 1}};
int elementAt(int place, int branch) { return place < 17 ? place % 4 : kElements[place - 17][branch]; }

// The places from the fork, the last one before it being 15, to the animal. The walker steps over the first one of the first branch.
constexpr int kFork = 15;
const List<int> kWays[kBranches] = {{16, 17, 18, 19}, {20, 21, 22, 23, 24, 25, 26}, {20, 21, 22, 27, 28, 29}, {20, 21, 22, 30, 31, 32}};
}  // namespace

// An animal at the end of a branch. It looks about while it waits.
class Animal : public Component {
 public:
  void wait(const std::string& who) {
    this->who = who;
    idle = run(AnimalAnimation());
  }
  void arrive() {
    idle.stop();
    get<Image>()->picture = who + ":glad";
  }
  void stop() { idle.stop(); }

 private:
  Routine AnimalAnimation() {
    double calm = chance().real(0.6, 1.8), aside = chance().real(0.25, 0.6);
    while (true) {
      get<Image>()->picture = who + ":watches";
      co_await seconds(calm);
      get<Image>()->picture = who + ":looks";
      co_await seconds(aside);
    }
  }

  std::string who;
  Ticket idle;
};
COMPONENT(Animal)

class GameController_K2_11 : public Asks<int> {  // the branch that goes on with the pattern
 public:
  List<Ref<Animal>> animal;
  Ref<SceneObject> player;
  Ref<Transform> playerOriPos;
  List<std::string> figureImg, color, characterImg;
  List<Ref<Image>> figure;
  FIELDS(GameController_K2_11, animal, player, playerOriPos, figureImg, color, characterImg, figure)
  ACTIONS(GameController_K2_11, Grading)

  void Grading(int branch) {
    chosen = branch;
    judge(branch == question);
  }

 protected:
  int draw(Random& random) const override { return random.between(0, kBranches - 1); }

  void buildStage() override {
    player->moveTo(playerOriPos);
    player->scale = {1, 1};
    List<int> who = chance().distinct(kBranches, 0, characterImg.count() - 1);
    for (int i = 0; i < animal.count(); ++i) animal[i]->wait(characterImg[who[i]]);
    List<int> shapes = chance().distinct(4, 0, figureImg.count() - 1), colours = chance().distinct(4, 0, color.count() - 1);
    for (int i = 0; i < kFigures; ++i) {
      int element = elementAt(i, question);
      figure[i]->picture = joined("shape:", figureImg[shapes[element]], ":", color[colours[element]]);
    }
  }

  // Whichever animal the child chose, the walker goes to the right one, and hums what he sees: each figure has its own note.
  Routine beforeSign(bool /*right*/) override {
    for (const auto& each : animal) each->stop();
    lively::hop(animal[chosen]);
    prove(animal[question], player);
    co_await finished(scale(player).to(0.5).in(1));
    List<int> way;
    for (int place = 0; place <= kFork; ++place) way.push_back(place);
    for (int place : kWays[question])
      if (place != kFork + 1) way.push_back(place);
    List<Vec2> stops;
    for (int place : way) {
      stops.push_back(figure[place]->position() + Vec2(0, 0.3));
      prove(figure[place]);
    }
    const Tween walk = move(player).along(stops).in(3).ease(Ease::Linear);
    for (int next = 0; !walk.done(); co_await nextFrame())
      if (next < way.count() && distance(player->position(), stops[next]) < 0.5) lively::note(elementAt(way[next++], question) * 2);
    animal[question]->arrive();
  }

  // The last round of figures before the fork hops, then the same round behind it; and on the child's way the first figure that breaks it is
  // marked.
  Routine showAnswer(bool right) override {
    lively::hop(animal[question]);
    if (right) co_return;
    markBreak();
    for (const List<int>& round : {List<int>{12, 13, 14, 15}, List<int>(kWays[question].begin(), kWays[question].begin() + 4)}) {
      for (int place : round) {
        lively::hop(figure[place]);
        lively::note(elementAt(place, question) * 2);
        co_await seconds(0.16);
      }
      co_await seconds(0.3);
    }
  }

 private:
  void markBreak() {
    for (int i = 0; i < kWays[chosen].count(); ++i) {
      int place = kWays[chosen][i];
      if (elementAt(place, question) == (kFork + 1 + i) % 4) continue;
      List<Vec2> ring;
      for (int angle = 0; angle <= 360; angle += 15) ring.push_back(figure[place]->position() + turned({0.6, 0}, angle));
      proof::markLine(ring, style::wrong, 0.16);
      prove(figure[place]);
      return;
    }
  }

  int chosen = 0;
};
COMPONENT(GameController_K2_11)
