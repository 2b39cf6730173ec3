// The four lessons that are played with the spaceship: sums up to 10, taking away from at most 10, and the same with numbers from 11 to 18.
#include "lesson/tutorial/tutorial_actions.h"
#include "lessons/addsub/13_112_spaceship/spaceship_game.h"

const SpaceshipRules sumsTo10{
    .questions = AdditionQuestion,
    .first = {{3, 4}, {2, 6}, {4, 7}},
    .comparisons = {{{1, 0}, {1, 0}, {}}},
};
const SpaceshipRules differencesTo10{
    .questions = SubtractionQuestion,
    .first = {{5, 4}, {6, 2}, {4, 1}},
    .minus = true,
    .limitsRods = true,
    .recordsAtVerdict = true,
    .comparisons = {{{1, 0}, {1, 0}, {}}},
};
const SpaceshipRules sumsTo18{
    .questions = Add_Question,
    .ten = 10,
    .comparisons = {{{1, 0}, {1, 0}, {0, 1, true}}},
};
const SpaceshipRules differencesTo18{
    .questions = Sub_Question,
    .minus = true,
    .ten = 10,
    .comparisons = {{{2, RodSum::ten}, {1, RodSum::ten, true}, {1, RodSum::ten, true}}},
};

struct GameController_13a : SpaceshipGame {
  GameController_13a() : SpaceshipGame(sumsTo10) {}
};
struct GameController_13b : SpaceshipGame {
  GameController_13b() : SpaceshipGame(differencesTo10) {}
};
struct GameController_112a : SpaceshipGame {
  GameController_112a() : SpaceshipGame(sumsTo18) {}
};
struct GameController_112b : SpaceshipGame {
  GameController_112b() : SpaceshipGame(differencesTo18) {}
};
COMPONENT(GameController_13a)
COMPONENT(GameController_13b)
COMPONENT(GameController_112a)
COMPONENT(GameController_112b)

// A step of their tutorial: waits for the missing rod, then taps the ship.
class TutorialCatchRod : public TutorialActionVirtualTouch {
 public:
  Ref<SpaceshipGame> game;
  FIELDS(TutorialCatchRod, game)

  Routine ExcuteAction() override {
    moveHandToStart();
    game->bringMissingRod();
    co_await until([this] { return !game->isMissing(game->frontRod()); });  // one that is leaving would be gone too soon
    co_await until([this] { return game->isMissing(game->frontRod()); });
    co_await TutorialActionVirtualTouch::ExcuteAction();
  }
};
COMPONENT(TutorialCatchRod)
