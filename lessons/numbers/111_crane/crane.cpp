// Lesson 111, repeating patterns: containers on a ship follow a pattern, and one is missing. The child lets the crane down when the right one
// passes below on its truck.
#include <numbers>

#include "engine/ui/image.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"
#include "lesson/tutorial/tutorial_actions.h"

namespace {
// The containers from the left: colours, or numbers at the hardest level. One row for each question.
const List<List<int>> questionEasy{{1, 2, 1, 2, 1, 2, 1, 2}, {1, 3, 1, 3, 1, 3, 1, 3}, {4, 0, 4, 0, 4, 0, 4, 0}, {1, 3, 1, 3, 1, 3, 1, 3},
                                   {2, 2, 0, 2, 2, 0, 2, 2}, {4, 4, 1, 4, 4, 1, 4, 4}, {0, 3, 3, 0, 3, 3, 0, 3}, {2, 1, 1, 2, 1, 1, 2, 1},
                                   {0, 1, 2, 0, 1, 2, 0, 1}, {3, 1, 0, 3, 1, 0, 3, 1}};
const List<List<int>> questionNormal{{1, 3, 2, 1, 3, 2, 1, 3}, {2, 4, 2, 3, 2, 4, 2, 3}, {1, 3, 1, 2, 1, 3, 1, 2}, {4, 3, 1, 4, 3, 1, 4, 3},
                                     {3, 1, 0, 3, 1, 0, 3, 1}, {1, 4, 2, 1, 4, 2, 1, 4}, {2, 1, 0, 2, 1, 0, 2, 1}, {0, 3, 3, 1, 0, 3, 3, 1},
                                     {2, 3, 0, 2, 2, 3, 0, 2}, {0, 4, 3, 1, 0, 4, 3, 1}};
const List<List<int>> questionHard{{10, 20, 30, 40, 50, 60, 70, 80}, {2, 4, 6, 8, 10, 12, 14, 16},     {5, 10, 15, 20, 25, 30, 35, 40},
                                   {90, 80, 70, 60, 50, 40, 30, 20}, {34, 32, 30, 28, 26, 24, 22, 20}, {55, 50, 45, 40, 35, 30, 25, 20},
                                   {4, 8, 12, 16, 20, 24, 28, 32},   {32, 28, 24, 20, 16, 12, 8, 4},   {3, 6, 9, 12, 15, 18, 21, 24},
                                   {33, 30, 27, 24, 21, 18, 15, 12}};

constexpr double kRope = 1.25;  // from the crane's middle to a container's

struct Row {
  List<int> values;
  int hidden = 0, colour = 0;  // colour: of all containers with numbers
};
}  // namespace

// The ship's row.
class Dock : public Component {
 public:
  List<Ref<Image>> shipContainer;
  FIELDS(Dock, shipContainer)
};
COMPONENT(Dock)

// Brings containers, and rolls along the quay and back while nobody takes one.
class Truck : public Component {
 public:
  List<Ref<Image>> container;
  double way = 15, seconds = 11;  // from one end to the other
  FIELDS(Truck, container, way, seconds)

  bool waits = false;

 protected:
  void start() override { from = object().at.x; }
  void update() override {
    if (!waits) rolled += Time::delta;
    object().at.x = static_cast<float>(from + way * (1 - std::cos(rolled / seconds * std::numbers::pi)) / 2);
  }

 private:
  double from = 0, rolled = 0;
};
COMPONENT(Truck)

// The hook, which waits above the truck at the place that is missing. A finger lets it down.
class Crane : public Component {
 public:
  Ref<SceneObject> home;
  Ref<LineVisual> rope;
  double speed = 15;
  FIELDS(Crane, home, rope, speed)

  Ref<SceneObject> carried() const { return child("Carried"); }

 protected:
  void lateUpdate() override {
    rope->setPoint(0, {position().x, 6});
    rope->setPoint(1, position() + Vec2(0, 0.6));
  }
};
COMPONENT(Crane)

class GameController_111 : public Asks<Row> {
 public:
  Ref<Dock> dock;
  Ref<Truck> truck;
  Ref<Crane> crane;
  List<std::string> container_sprt;  // the colours by their numbers
  FIELDS(GameController_111, dock, truck, crane, container_sprt)
  ACTIONS(GameController_111, CraneControl)

  void CraneControl() {
    if (!std::exchange(isPicking, true)) run(PickContainer());
  }

  // Whether the missing container lies below the hook.
  bool isBelow() const {
    for (int i = 0; i < truck->container.count(); ++i)
      if (brought[i] == missing() && std::abs(truck->container[i]->position().x - crane->position().x) < 0.35) return true;
    return false;
  }

 protected:
  Row draw(Random& random) const override {
    Row row;
    row.values = byLevel(difficulty, questionEasy, questionNormal, questionHard)[(stageCount + 9) % 10];
    row.colour = random.between(0, 4);
    row.hidden = random.between(2, 6);
    if (difficulty == Hard) return row;
    while (row.values[row.hidden] == 0) row.hidden = random.between(2, 6);
    row.hidden = row.values[row.hidden];  // a place from 1 to 4
    return row;
  }

  void buildStage() override {
    isPicking = false;
    truck->waits = false;
    for (int i = 0; i < dock->shipContainer.count(); ++i) dock->shipContainer[i]->picture = look(question.values[i]);
    gap()->picture = difficulty == Hard ? look("??") : "slot";
    load();
    crane->carried()->hide();
    crane->moveTo({crane->position().x, above().y});
    travelling = run(TakePlace());
  }

  // The containers call their turn in the pattern. The one that belongs there hangs over the gap, which stays as the child left it.
  Routine showAnswer(bool right) override {
    prove(dock->shipContainer);
    if (right) co_return;
    for (int i = 0; i < dock->shipContainer.count(); ++i) {
      if (i == question.hidden) {
        Ref<SceneObject> wanted = proof::mark("Wanted");
        wanted->size = gap()->object().size;
        wanted->moveTo(gap()->position() + Vec2(0, 1.2));
        wanted->add<Image>()->picture = look(missing());
        lively::grow(wanted);
      } else {
        lively::hop(dock->shipContainer[i]);
      }
      lively::note(difficulty == Hard ? i : question.values[i] * 2);  // the pattern can be heard
      co_await seconds(0.3);
    }
  }

 private:
  template <class Says>
  std::string look(const Says& says) const {
    if constexpr (std::is_same_v<Says, int>)
      if (difficulty != Hard) return container_sprt[says];
    return joined(container_sprt[question.colour], ":", says);
  }
  int missing() const { return question.values[question.hidden]; }
  const Ref<Image>& gap() const { return dock->shipContainer[question.hidden]; }
  Vec2 above() const { return {gap()->position().x, crane->home->position().y}; }

  // Any of the row's colours, or numbers that weren't there yet, also of earlier rows. The missing one is always among them.
  void load() {
    if (left.count() <= 2) left.insert(left.end(), question.values.begin(), question.values.end());
    for (int& value : brought) {
      value = chance().pick(difficulty == Hard ? left : question.values);
      if (difficulty == Hard) left.erase(std::ranges::find(left, value));
    }
    if (std::ranges::find(brought, missing()) == brought.end()) {
      int& value = brought[static_cast<std::size_t>(chance().between(0, truck->container.count() - 1))];
      if (difficulty == Hard) left.push_back(value);
      value = missing();
      if (auto same = std::ranges::find(left, value); difficulty == Hard && same != left.end()) left.erase(same);
    }
    for (int i = 0; i < truck->container.count(); ++i) {
      truck->container[i]->picture = look(brought[i]);
      truck->container[i]->show();
    }
  }

  // Home, then over the gap.
  Routine TakePlace() {
    co_await finished(move(crane).to(crane->home).speed(crane->speed).ease(Ease::Linear));
    co_await finished(move(crane).to(above()).speed(crane->speed).ease(Ease::Linear));
  }

  // Straight down on the truck, which stands still; without anything there it comes up again.
  Routine PickContainer() {
    travelling.stop();
    stopTweens(crane);
    truck->waits = true;
    const double x = crane->position().x, down = truck->container[0]->position().y + kRope;
    int picked = -1;
    for (int i = 0; i < truck->container.count(); ++i)
      if (std::abs(truck->container[i]->position().x - x) < 0.66) picked = i;
    co_await finished(moveY(crane).to(down).in(0.45).ease(Ease::QuadIn));
    if (picked < 0) {
      lively::puff(crane->position() - Vec2(0, 0.8), style::white);
      truck->waits = false;
      co_await finished(move(crane).to(above()).in(0.5));
      isPicking = false;
      co_return;
    }
    lively::note(0);
    truck->container[picked]->hide();
    crane->carried()->get<Image>()->picture = look(brought[picked]);
    crane->carried()->show();
    co_await finished(move(crane).to(gap()->position() + Vec2(0, kRope)).in(0.9).ease(Ease::CubicInOut));
    truck->waits = false;
    co_await seconds(1.2);
    const bool right = brought[picked] == missing();
    if (difficulty != Hard || right) gap()->picture = look(brought[picked]);
    crane->carried()->hide();
    moveY(crane).to(7).in(0.6);  // its rope hangs before no container while they are looked at
    judge(right);
  }

  std::array<int, 3> brought{};
  List<int> left;  // numbers that no truck has brought yet
  bool isPicking = false;
  Ticket travelling;  // to the gap; a finger ends it
};
COMPONENT(GameController_111)

// The tutorial's step: waits until the missing container passes below the hook, then taps.
class TutorialTapWhenBelow : public TutorialActionVirtualTouch {
 public:
  Ref<GameController_111> game;
  FIELDS(TutorialTapWhenBelow, game)

  Routine ExcuteAction() override {
    for (; !game->isBelow(); co_await nextFrame()) moveHandToStart();  // the crane is still on its way
    co_await TutorialActionVirtualTouch::ExcuteAction();
  }
};
COMPONENT(TutorialTapWhenBelow)
