// Hears somebody blow into the microphone. Only how loud it is counts; nothing is kept, and the microphone closes with the scene.
//
//   <object name="GameController">…<Breath threshold="0.08" blown="/GameController.Turn"/></object>
#pragma once
#include "engine/scene/component.h"
#include "engine/sound/microphone.h"
#include "lesson/stage_lesson.h"

class Breath : public Component {
 public:
  double threshold = 0.05;  // of the mean level, from 0 to 1
  double pause = 0.3;       // seconds from one look to the next
  Event blown;              // hands on how loud it is
  FIELDS(Breath, threshold, pause, blown)

 protected:
  void start() override { run(listen()); }

 private:
  Routine listen() {
    while (true) {
      co_await seconds(pause);
      if (double level = microphone_.level(); level > threshold) {
        if (Ref<StageLesson> lesson = get<StageLesson>()) lesson->heardSomebody();
        blown(level);
      }
    }
  }
  Microphone microphone_;
};
