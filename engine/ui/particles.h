// Small things that fly: confetti, hearts, wind. Few and cheap, for show only.
#pragma once
#include "engine/ui/element.h"

class Particles : public Visual {
 public:
  // Lengths are design pixels.
  std::string picture;  // else small paper pieces in `colours`, or in its own colour without any
  List<Colour> colours;
  int burst = 0;                                   // at play()
  float rate = 0;                                  // a second, while it plays
  float life = 1.5f, size = 40;                    // seconds, pixels
  float speed = 600, direction = 90, spread = 60;  // pixels a second; degrees, and how far they part to each side
  float fall = 900;                                // pixels a second each second
  float spin = 360;                                // degrees a second at most, either way
  float simulationSpeed = 1;
  bool playing = false;  // from the start
  FIELDS(Particles, picture, colours, burst, rate, life, size, speed, direction, spread, fall, spin, simulationSpeed, playing)
  ACTIONS(Particles, play, stop, emit)

  void play();
  void stop() { playing = false; }  // those in the air fly on
  void emit(int count);             // from all over its object's rectangle
  int count() const { return flying_.count(); }

  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  void update() override;

 private:
  struct Piece {
    Vec2 at, speed;
    float turn, spin, age;
    Colour colour;
  };
  List<Piece> flying_;
  double due_ = 0;
};
