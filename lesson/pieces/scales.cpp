#include "lesson/pieces/scales.h"

#include "engine/base/numbers.h"
#include "engine/scene/tween.h"
#include "lesson/pieces/drag_piece.h"

COMPONENT(ScaleController)

void ScaleController::weigh(double left, double right) {
  double more = right - left, aim = full > 0 ? std::clamp(more / full, -1.0, 1.0) : (more > 0) - (more < 0);
  if (aim == aim_) return;
  aim_ = aim;
  stopTweens(this);
  number().from(lean_).to(aim).in(time).ease(swings ? Ease::BackOut : Ease::CubicOut).each([this](double lean) { show(lean); });
}

void ScaleController::show(double lean) {
  lean_ = lean;
  get<Image>()->picture = joined("scales:", std::round(lean * 1000) / 1000, ":", most);
  constexpr double arm = 2.35;
  for (int i = 0; i < 2; ++i) {
    Vec2 pan = Vec2(0, 0.6) + turned({i == 0 ? -arm : arm, 0}, -lean * most) + Vec2(0, 0.84);
    cups[i]->moveTo(object().toWorld(pan));
    for (const Ref<DragPiece>& piece : findAll<DragPiece>())
      if (piece->place && piece->place->isUnder(cups[i].get())) piece->moveTo(piece->place->position());
  }
}
