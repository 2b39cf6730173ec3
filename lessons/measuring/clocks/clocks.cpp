// Lessons 110, 214 and 37: a clock is read and set, and times are added and taken away.
#include "lessons/measuring/clocks/clock_lesson.h"
#include "lessons/measuring/clocks/clock_tables.h"

// Lesson 110: a written time is set, or the clock is read. At the hour and the half hour the hand may stand one mark beside.
class GameController_110 : public ClockLesson {
 protected:
  bool types() const override { return difficulty == Normal; }
  bool showsReading() const override { return difficulty == Hard; }
  bool isNear(int minutes) const override {
    int by = std::abs(minutes - question.answer);
    return std::min(by, ClockController::kRound - by) <= (question.answer % 30 == 0 ? 1 : 0);
  }
  ClockQuestion draw(Random& random) const override {
    int time = random.between(0, 143) * 5;
    if (types()) return {time, time, "?"};
    return {difficulty == Hard ? random.between(0, 11) * 60 : 0, time, ClockController::written(time)};
  }
  ClockQuestion forShow() const override { return {types() ? 180 : 0, types() ? 180 : 15, types() ? "?" : "12:15"}; }
};
COMPONENT(GameController_110)

// Lesson 214: the clock is read and set; then a time that lies before another one is found.
class GameController_214 : public ClockLesson {
 protected:
  bool types() const override { return difficulty != Normal; }
  bool isNear(int minutes) const override { return std::abs(minutes - question.answer) <= 1; }
  ClockQuestion draw(Random& random) const override {
    int time = random.between(0, 143) * 5;
    if (difficulty == Easy) return {time, time, "?"};
    if (difficulty == Normal) return {(time / 60 + 10) % 12 * 60, time, ClockController::written(time)};
    int duration = random.between(1, 2) * 60 + random.between(0, 5) * 5;
    return sum((time + duration) % ClockController::kRound, duration, false);
  }
  ClockQuestion forShow() const override {
    return difficulty == Easy ? ClockQuestion{180, 180, "?"} : difficulty == Normal ? ClockQuestion{0, 15, "12:15"} : sum(270, 90, false);
  }

  void buildStage() override {
    ClockLesson::buildStage();
    hourFill->setShown(difficulty == Normal);
    if (difficulty == Normal) run(moveHourHandFill());
  }

 private:
  Routine moveHourHandFill() {
    for (;; co_await nextFrame()) hourFill->amount = -std::fmod(clock->hourHand->turn, 360.0f) / 360;
  }
};
COMPONENT(GameController_214)

// Lessons 214, the second one, and 37: so much later, or earlier.
class TimeSums : public ClockLesson {
 protected:
  using Table = const List<TimeSum>;
  virtual Table& table(bool adds) const = 0;
  virtual int row(Random& random, int count) const { return random.between(0, count - 1); }

  bool types() const override { return difficulty != Easy; }
  ClockQuestion draw(Random& random) const override {
    bool adds = random.coin();
    const TimeSum& t = table(adds)[row(random, table(adds).count())];
    return sum(t.start, t.duration, adds);
  }
  ClockQuestion forShow() const override { return difficulty == Easy ? sum(0, 15, true) : sum(60, 120, true); }
};

// Its questions come in their order.
class GameController_214_except : public TimeSums {
 protected:
  Table& table(bool adds) const override { return (adds ? kAddingB : kTakingAwayB)[difficulty == Easy ? 0 : 1]; }
  int row(Random& /*random*/, int count) const override { return (stageCount - 1 + count) % count; }
};
COMPONENT(GameController_214_except)

class ClockController_37 : public TimeSums {
 protected:
  Table& table(bool adds) const override { return (adds ? kAddingC : kTakingAwayC)[difficulty - 1]; }
};
COMPONENT(ClockController_37)
