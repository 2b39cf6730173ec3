// What the time lessons share: a clock, and a time that the child sets on it or types.
#pragma once
#include "lesson/pieces/clock.h"
#include "lesson/stage_lesson.h"
#include "lessons/measuring/37_110_214_clocks/time_entry.h"
#include "lessons/measuring/37_110_214_clocks/time_ribbon.h"

struct ClockQuestion {
  int start = 0;     // what the clock shows at first
  int answer = 0;    // both in minutes past twelve
  int duration = 0;  // from start to answer, where that is what is asked; below 0 it is taken away
  int row = 0;       // of the table it comes from
};

class ClockLesson : public Asks<ClockQuestion> {
 public:
  Ref<ClockController> clock;
  Ref<TimeEntry> answer;
  Ref<SceneObject> sheet, keys, check;
  Ref<SceneObject> asked, solution;  // on the sheet: what is asked, and after a wrong answer the right time
  List<Ref<SceneObject>> frogs;      // of the hour and of the minute
  Ref<TimeRibbon> ribbon;
  // Each is shown by one lesson.
  Ref<SceneObject> sentence;        // what the question says besides
  Ref<Image> hourFill;              // from twelve to the hour hand
  Ref<SceneObject> startIndicator;  // lies where the hour hand stood at first
  FIELDS(ClockLesson, clock, answer, sheet, keys, check, asked, solution, frogs, ribbon, sentence, hourFill, startIndicator)
  ACTIONS(ClockLesson, Turned, PressKey)

  void Turned();                    // the hand, by a finger
  void PressKey(std::string name);  // of the number keys
  void CheckResult() override;

 protected:
  virtual bool types() const = 0;                  // else the clock is set
  virtual std::string words() const = 0;           // what is asked; nothing when the clock itself is to be read
  virtual bool inFigures() const { return true; }  // times are written "05:20"; else "5 h 20 min"
  virtual bool needsHour() const { return true; }  // nothing is handed in before there is one
  virtual int leeway() const { return 0; }         // minutes that the answer may be early or late
  virtual void typed(int /*box*/) {}               // a digit
  virtual Routine settle(bool right) = 0;          // what the clock or the frogs do after the answer
  virtual double pause() const { return 1; }       // seconds from then to the sign
  bool isAnswered() const override { return Asks::isAnswered() && answer->hour > 0; }

  void prepare() override;
  void clearStage() override;
  void buildStage() override;
  Routine beforeSign(bool right) override;
  Routine showAnswer(bool right) override;

  // Each jumps to where its hand belongs, one after the other.
  Routine leap();

  // The start, so much later or earlier, and what comes out.
  static ClockQuestion sum(int start, int duration, int row = 0);
  std::string written(int time) const;
  std::string durationInWords() const;
  std::string sumInWords() const;  // "05:20 − 01:25 ="

  static void write(const Ref<SceneObject>& paper, const std::string& text);  // without any it isn't there

 private:
  Routine countMinutes();
  List<Vec2> homes_;  // of the frogs
};
