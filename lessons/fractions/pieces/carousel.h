// A card that shows one thing after the other, in its place. A tap stops it, another one lets it go on; what the finger came down on stays.
//
//   <object name="Card" …><Carousel face="Face" tapped="/GameController.Stopped"/><BoxCollider size="5,6"/><object name="Face">…</object></object>
//   card->begin(10, [this](int i) { text->write(fractions[i]); });  …  judge(card->shown() == 3);
#pragma once
#include "engine/ui/pointer.h"

class Carousel : public Component, public TakesPresses {
 public:
  double pause = 2;       // seconds that each is shown
  Ref<SceneObject> face;  // all that is seen of it, which turns over
  Event tapped;
  FIELDS(Carousel, pause, face, tapped)

  void begin(int count, std::function<void(int)> show);
  int shown() const { return shown_; }
  bool isStopped() const { return isStopped_; }
  Routine change(int to);  // turns that one up

  void onPress(PointerEvent&) override;
  void onClick(PointerEvent&) override;

 private:
  void goOnFrom(int shown);
  Routine goRound();
  std::function<void(int)> show_;
  int count_ = 1, shown_ = 0;
  bool isStopped_ = false;
};
