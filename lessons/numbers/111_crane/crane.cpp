// Lesson 111, repeating patterns: containers on a ship follow a pattern, and one is missing. The child lets the crane down when the right one
// passes below on its truck.
#include "engine/ui/image.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/lively.h"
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

struct Row {
  List<int> values;
  int hidden = 0, colour = 0;  // colour: of all containers with numbers
  bool operator==(const Row&) const = default;
};
}  // namespace

// The ship's row.
class Dock : public Component {
 public:
  List<Ref<Image>> shipContainer;
  FIELDS(Dock, shipContainer)
};
COMPONENT(Dock)

// What the truck brings.
class Truck : public Component {
 public:
  List<Ref<Image>> container;
  FIELDS(Truck, container)
};
COMPONENT(Truck)

// The hook, which waits above the truck at the place that is missing.
class Crane : public Component {
 public:
  Ref<SceneObject> home;
  Ref<LineVisual> rope;
  FIELDS(Crane, home, rope)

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

  // Whether the missing container will lie below the hook when it is down.
  bool isBelow() const {
    for (int i = 0; i < truck->container.count(); ++i)
      if (brought[i] == question.values[question.hidden] && std::abs(truck->container[i]->position().x - crane->position().x) < 0.35) return true;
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
    for (int i = 0; i < dock->shipContainer.count(); ++i) dock->shipContainer[i]->picture = i == question.hidden ? "slot" : look(question.values[i]);
    // The wanted one is among them, at any place.
    int wanted = question.values[question.hidden];
    List<int> others;
    for (int value : question.values)
      if (value != wanted && !others.has(value)) others.push_back(value);
    chance().shuffle(others);
    int place = chance().between(0, truck->container.count() - 1);
    for (int i = 0; i < truck->container.count(); ++i) {
      brought[i] = i == place ? wanted : others[i % others.count()];
      truck->container[i]->picture = look(brought[i]);
      truck->container[i]->show();
    }
    carried()->hide();
    move(crane).to(above()).speed(16);
  }

  Routine showAnswer(bool right) override {
    co_await seconds(0.4);
    Ref<Image> gap = dock->shipContainer[question.hidden];
    if (!right) gap->picture = "slot";
    for (int i = 0; i < dock->shipContainer.count(); ++i) {
      if (!right && i == question.hidden) {  // its turn in the pattern
        gap->picture = look(question.values[i]);
        punchScale(gap, 1.3).in(0.6);
      }
      lively::hop(dock->shipContainer[i]);
      lively::note(difficulty == Hard ? i : question.values[i] * 2);  // the pattern can be heard
      prove(dock->shipContainer[i]);
      co_await seconds(0.16);
    }
    co_await seconds(0.4);
  }

 private:
  std::string look(int value) const { return difficulty == Hard ? joined(container_sprt[question.colour], ":", value) : container_sprt[value]; }
  Ref<SceneObject> carried() const { return crane->child("Carried"); }
  Vec2 above() const { return {dock->shipContainer[question.hidden]->position().x, crane->home->position().y}; }

  // Takes what was below when the key was pressed, wherever the truck rolls meanwhile; without anything there it comes up again.
  Routine PickContainer() {
    Vec2 up = above();
    int picked = -1;
    for (int i = 0; i < truck->container.count(); ++i)
      if (std::abs(truck->container[i]->position().x - up.x) < 0.66) picked = i;
    Ref<SceneObject> below = picked < 0 ? truck->child("Load") : Ref<SceneObject>(truck->container[picked]);
    for (double way = 0; way < 1; co_await nextFrame()) {
      way = std::min(1.0, way + Time::delta / 0.45);
      Vec2 goal(picked < 0 ? up.x : below->position().x, below->position().y + 1);
      crane->moveTo(lerp(up, goal, way * way));
    }
    if (picked < 0) {
      lively::puff(crane->position() - Vec2(0, 0.5), style::white);
      co_await finished(move(crane).to(up).in(0.5));
      isPicking = false;
      co_return;
    }
    lively::note(0);
    truck->container[picked]->hide();
    carried()->get<Image>()->picture = look(brought[picked]);
    carried()->show();
    Ref<Image> gap = dock->shipContainer[question.hidden];
    co_await finished(move(crane).to(gap->position() + Vec2(0, 0.95)).in(0.9).ease(Ease::CubicInOut));
    gap->picture = look(brought[picked]);
    carried()->hide();
    moveY(crane).to(7).in(0.6);  // its rope hangs before no container while they are looked at
    judge(brought[picked] == question.values[question.hidden]);
  }

  std::array<int, 3> brought{};
  bool isPicking = false;
};
COMPONENT(GameController_111)

// The tutorial's step: waits until the missing container passes below the hook, then taps.
class TutorialTapWhenBelow : public TutorialActionVirtualTouch {
 public:
  Ref<GameController_111> game;
  FIELDS(TutorialTapWhenBelow, game)

  Routine ExcuteAction() override {
    moveHandToStart();
    co_await until([this] { return game->isBelow(); });
    co_await TutorialActionVirtualTouch::ExcuteAction();
  }
};
COMPONENT(TutorialTapWhenBelow)
