// Hears somebody blow into the microphone. Only how loud it is counts; nothing is kept, and the microphone closes with the scene.
//
//   <object name="GameController">…<Breath threshold="0.08" blown="/GameController.Turn"/></object>
//   <Breath key="/Keys/Blow" …/> <button name="Blow" picture="microphone" pressed="/GameController.listen"/>    it is closed until somebody opens it
#pragma once
#include "engine/scene/component.h"
#include "engine/sound/microphone.h"
#include "engine/ui/button.h"
#include "lesson/stage_lesson.h"

class Breath : public Component {
 public:
  double threshold = 0.05;  // of the mean level, from 0 to 1
  double pause = 0.3;       // seconds from one look to the next
  Event blown;              // hands on how loud it is
  Ref<Button> key;          // stays down while the microphone is open; none: it opens with the scene
  FIELDS(Breath, threshold, pause, blown, key)
  ACTIONS(Breath, listen)

  // Opens the microphone, or closes it.
  void listen() {
    microphone_ ? microphone_.reset() : void(microphone_.emplace());
    if (key) key->chosen = microphone_.has_value();
  }

 protected:
  void start() override {
    if (!key) listen();
    run(hear());
  }

 private:
  Routine hear() {
    while (true) {
      co_await seconds(pause);
      double level = microphone_ ? microphone_->level() : 0;
      if (level <= threshold) continue;
      if (Ref<StageLesson> lesson = get<StageLesson>()) lesson->touched();
      blown(level);
    }
  }
  std::optional<Microphone> microphone_;
};
