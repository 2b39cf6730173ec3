// Three clocks: two show any time, and on the third one the child sets its own.
#include "engine/ui/dropdown.h"
#include "engine/ui/label.h"
#include "kinder/pieces/free_board.h"
#include "lesson/pieces/clock.h"

class ClockRotator : public FreeBoard {
 public:
  Ref<ClockController> clockQusOne, clockQusTwo, clockAnswer;
  Ref<Worded> clockOne, clockTwo, clockAns;
  Ref<Dropdown> hour, minute1, minute2;  // the minute's tens and ones
  FIELDS(ClockRotator, clockQusOne, clockQusTwo, clockAnswer, clockOne, clockTwo, clockAns, hour, minute1, minute2)
  ACTIONS(ClockRotator, ClockQuestion, Set)

  void ClockQuestion() { ResetGame(); }
  void Set() { turn(clockAnswer, clockAns, hour->chosen(), 10 * minute1->chosen() + minute2->chosen()); }

 protected:
  void prepare() override { Set(); }
  void buildStage() override {
    turn(clockQusOne, clockOne, chance().between(0, 11), chance().between(0, 59));
    turn(clockQusTwo, clockTwo, chance().between(0, 11), chance().between(0, 59));
  }

 private:
  void turn(const Ref<ClockController>& clock, const Ref<Worded>& label, int hours, int minutes) {
    label->text = joined(std::to_string(100 + hours).substr(1), ":", std::to_string(100 + minutes).substr(1));
    clock->stopRoutines();  // it may still be on its way
    clock->stopOwnTweens();
    clock->run(clock->turnTo(hours * 60 + minutes, 0.5));
  }
};
COMPONENT(ClockRotator)
