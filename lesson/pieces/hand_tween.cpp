// Small scene helpers without a header: scene files name them.
#include "engine/scene/component.h"

// A hand that swells and shrinks where to touch.
class HandTween : public Component {
 protected:
  void start() override { scale(&object()).to(object().scale * 0.7).speed(0.2).ease(Ease::CubicOut).pingPong(); }
};
COMPONENT(HandTween)
