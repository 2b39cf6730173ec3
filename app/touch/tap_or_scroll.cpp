/*
 * Keeps where along the axis a touch began; at its end the callback hears the selected control, or
 * null after a longer movement.
 */
#include "app/touch/tap_or_scroll.h"

#include "app/touch/get_input.h"
#include "engine/ui/pointer.h"

void TapOrScroll::Listen(Vec2 axis, double longest) {
  if (GetInput::InputDown()) begin = dot(GetInput::GetInputBeganWorldPosition(), axis);
  if (!GetInput::InputUp()) return;
  double offset = std::abs(dot(GetInput::GetInputEndWorldPosition(), axis) - begin);
  if (clickCallback) clickCallback(offset < longest ? EventSystem::selected() : nullptr);
}
