// A window past which one thing slides after the other. A tap stops it, another one lets it go on; what the finger came down on stays.
//
//   <object name="Card" size="5,5.4"><Clip/><Carousel face="Face" tapped="/GameController.Stopped"/><BoxCollider/><object name="Face">…</object></object>
//   card->begin(10, [this](int i) { text->write(fractions[i]); });  …  card->stop();  judge(card->shown() == 3);
//
// What stood there before is seen first, and each question goes on in the row where the last one stopped.
#pragma once
#include "engine/ui/pointer.h"

class Carousel : public Component, public TakesPresses {
 public:
  double wait = 2;        // seconds in which the first one stands there, as does one that was let go on
  double pause = 2.3;     // seconds from one's coming in to its leaving
  Ref<SceneObject> face;  // what slides
  Event tapped;           // hands on its object
  FIELDS(Carousel, wait, pause, face, tapped)

  void begin(int count, std::function<void(int)> show);
  void stop();                          // the one that is seen stays
  int shown() const { return shown_; }  // -1: none of the row yet
  int next() const { return next_; }
  bool isStopped() const { return isStopped_; }

  // What a thing shows leaves to the left, and the new one comes from the right.
  static Routine change(Ref<SceneObject> face, std::function<void()> write);
  Routine change(int to);

  void onPress(PointerEvent&) override;
  void onClick(PointerEvent&) override;

 private:
  void stay();
  Routine goRound();
  std::function<void(int)> show_;
  int count_ = 1, shown_ = -1, next_ = 0;
  bool isStopped_ = false;
};
