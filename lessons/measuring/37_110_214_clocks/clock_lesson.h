// What the time lessons share: a clock, and a time that the child sets on it or types.
#pragma once
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/keys/number_boxes.h"
#include "lesson/pieces/clock.h"
#include "lesson/stage_lesson.h"
#include "lessons/measuring/37_110_214_clocks/time_ribbon.h"

struct ClockQuestion {
  int start = 0;       // what the clock shows at first
  int answer = 0;      // both in minutes past twelve
  std::string text;    // what is to be found; nothing when the clock itself is to be read
  bool isSum = false;  // the time so much later than the start, or earlier
  bool operator==(const ClockQuestion&) const = default;
};

class ClockLesson : public Asks<ClockQuestion> {
 public:
  Ref<ClockController> clock;
  Ref<NumberBoxes> answer;  // hour and minute
  Ref<SceneObject> numberPad, check, reading, asked;
  Ref<Worded> questionText, readingText;  // the second one tells what the clock shows
  List<Ref<SceneObject>> frogs;           // they are glad
  Ref<Image> hourFill;                    // as far as the hour hand has come; shown by one lesson
  Ref<TimeRibbon> ribbon;                 // the time that is added or taken away; shown by some
  FIELDS(ClockLesson, clock, answer, numberPad, check, reading, asked, questionText, readingText, frogs, hourFill, ribbon)
  ACTIONS(ClockLesson, Turned, Typed)

  void Turned();
  virtual void Typed() {}
  void CheckResult() override;

 protected:
  virtual bool types() const = 0;  // else the clock is set
  virtual bool showsReading() const { return true; }
  virtual bool isNear(int minutes) const { return minutes == question.answer; }
  virtual void handMoved() {}  // to another time, by a finger, for a new question or for its answer
  bool isAnswered() const override { return turned_; }

  void prepare() override;
  void buildStage() override;
  Routine showAnswer(bool right) override;

  // The start, the sum and what comes out.
  static ClockQuestion sum(int start, int duration, bool adds);

  int typedTime() const { return answer->value(0).value_or(0) % 12 * 60 + answer->value(1).value_or(0); }

 private:
  Routine countMinutes();
  void write(int minutes);
  bool turned_ = false;
};
