// A light that climbs a ladder of notes, one a second, and comes down again. The lit note can be pressed: that holds the light, and the next
// press lets it go on.
#pragma once
#include "engine/ui/button.h"
#include "lesson/pieces/lively.h"

class NoteChanger : public Component {
 public:
  List<Ref<Button>> notes;  // the lowest first; that one is never lit
  Colour changeColor = style::sun, originalColor = style::white;
  int lowest = 0;  // what the ladder's foot would sing
  FIELDS(NoteChanger, notes, changeColor, originalColor, lowest)
  ACTIONS(NoteChanger, Stop, Reset)

  static constexpr double kCycle = 17;
  // The lit note at a time of the cycle; 0 in its first second, in which nothing changes.
  static constexpr int litAt(double time) {
    int second = static_cast<int>(time) + (time > static_cast<int>(time));  // 1.2 lies in the second one
    return second <= 1 ? 0 : second <= 9 ? second - 1 : 18 - second;
  }

  void Stop() {
    pause = !pause;
    lively::note(lowest + lit_);
  }
  void Reset() {
    for (int i = 1; i < notes.count(); ++i) show(i, false);
    pause = false;
    timer = 0;
    lit_ = 0;
  }

 protected:
  void update() override {
    if (pause) return;
    timer += Time::delta;
    if (timer > kCycle) timer = 0;
    int now = litAt(timer);
    if (now == 0 || now == lit_) return;
    if (lit_ > 0) show(lit_, false);
    show(now, true);
    lively::note(lowest + now);
    lit_ = now;
  }

 private:
  void show(int note, bool lit) {
    notes[note]->object().scale = Vec2(lit ? 1.2 : 1, 1.2);
    notes[note]->colour = lit ? changeColor : originalColor;
    notes[note]->interactable = lit;
  }
  double timer = 0;  // in the cycle
  bool pause = false;
  int lit_ = 0;
};
