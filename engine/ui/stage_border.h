// Keeps out of sight what waits beside the stage. Screens of other shapes than 16:9 show more than its 19.2 x 10.8 units: there the
// background is drawn once more, over the world and its canvases. Only what belongs to the ground goes on to the screen's edge.
#pragma once
#include "engine/ui/element.h"

// On a screen canvas, stretched over all of it.
class StageBorder : public Element {
 public:
  std::string picture;              // the background's
  List<Ref<SceneObject>> reaching;  // roads, rails, and who drives there
  FIELDS(StageBorder, picture, reaching)

  void draw(Painter& painter, const Matrix& place, Colour tint) override;
};
