// Small helpers without a header, for scene files to name. No lesson uses them yet.
#include "engine/scene/component.h"

// A hand that swells and shrinks where to touch.
class HandTween : public Component {
 protected:
  void start() override { scale(&object()).to(object().scale * 0.7).speed(0.2).ease(Ease::CubicOut).pingPong(); }
};
COMPONENT(HandTween)

// Holds the templates from which a scene makes figures of squares.
class TetroGen : public Component {
 public:
  Ref<SceneObject> basePiece, pieceTemplate;
  FIELDS(TetroGen, basePiece, pieceTemplate)
};
COMPONENT(TetroGen)

// Stands beside a collider and does nothing about collisions.
class TouchDetector : public Component {};
COMPONENT(TouchDetector)
