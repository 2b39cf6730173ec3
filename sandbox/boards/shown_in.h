// What a board shows only in some of its kinds of question:
//
//   <image name="Pin" …><ShownIn kinds="1, 2"/></image>
#pragma once
#include "engine/scene/component.h"

class ShownIn : public Component {
 public:
  List<int> kinds;  // counted from 0
  FIELDS(ShownIn, kinds)

  // Shows and hides all such things of a board.
  static void apply(const SceneObject& board, int kind) {
    for (const Ref<ShownIn>& part : board.all<ShownIn>()) part->setShown(part->kinds.has(kind));
  }
};
