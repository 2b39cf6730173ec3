/*
 * Keeps a list of pieces that start at random spots of the object's rectangle and fly until their
 * life is over. play() sends a burst and lets update() add more at the rate; update() then moves
 * and ages the pieces and removes the old ones, and draw() only reads the list.
 */
#include "engine/ui/particles.h"

#include "engine/base/random.h"
#include "engine/draw/painter.h"

COMPONENT(Particles)

void Particles::play() {
  playing = true;
  emit(burst);
}

void Particles::emit(int count) {
  Random& dice = chance();
  Rect from = object().rect();
  constexpr int kMost = 300;
  // With 290 in the air, a burst of 50 adds just 10; a full list or a count of zero adds none.
  for (count = std::min(count, kMost - flying_.count()); count > 0; --count) {
    Piece p;
    p.at = {dice.real(from.min.x, from.max.x), dice.real(from.min.y, from.max.y)};
    p.speed = turned({speed * dice.real(0.6, 1), 0}, direction + dice.real(-spread, spread));
    p.turn = static_cast<float>(spin > 0 ? dice.real(0, 360) : 0);
    p.spin = static_cast<float>(dice.real(-spin, spin));
    p.age = 0;
    p.colour = colours.empty() ? Colour() : dice.pick(colours);
    flying_.push_back(p);
  }
}

void Particles::update() {
  double step = Time::delta * simulationSpeed;
  if (playing && rate > 0) {
    due_ += step * rate;
    emit(static_cast<int>(due_));
    // Keeps the fraction for the next step: 2.5 due sends two and leaves 0.5. What the limit
    // refused is dropped, not made up later.
    due_ -= std::floor(due_);
  }
  double k = pixelOf(object());
  for (Piece& p : flying_) {
    p.speed.y -= static_cast<float>(fall * step);
    p.at += p.speed * (step * k);
    p.turn += static_cast<float>(p.spin * step);
    p.age += static_cast<float>(step);
  }
  std::erase_if(flying_, [this](const Piece& p) { return p.age >= life; });
}

void Particles::draw(Painter& painter, const Matrix& place, Colour tint) {
  double k = pixelOf(object());
  for (const Piece& p : flying_) {
    double left = 1 - p.age / life;
    Colour colour = tint * p.colour;
    // With a life of 1.5 this begins in the last 0.375 seconds.
    colour.a *= static_cast<float>(std::min(1.0, left * 4));  // fades at the end only
    Matrix at = place * Matrix::placed(p.at, p.turn, Vec2(k, k));
    if (picture.empty())
      painter.box(at, Rect::around({}, {size, size * 0.6}), size * 0.15, colour);
    else
      painter.picture(picture, at, {size, size}, colour);
  }
}
