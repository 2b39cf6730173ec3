// What a board shows only in some of its kinds of question, or only in some modes of the maths tools:
//
//   <image name="Pin" …><ShownIn kinds="1, 2"/></image>
//   <object name="Keys"><ShownIn modes="SolveQuestion, MakeQuestion, Free"/></object>
#pragma once
#include "app/model/scene_entry.h"
#include "engine/scene/component.h"

ENUM_NAMES(ManipulationEntry::ManipulationModeEnum, SolveQuestion, MakeQuestion, Grading, Free)

class ShownIn : public Component {
 public:
  List<int> kinds;                                      // counted from 0; none: all
  List<ManipulationEntry::ManipulationModeEnum> modes;  // none: all
  FIELDS(ShownIn, kinds, modes)

  // Shows and hides all such things of a board.
  static void apply(const SceneObject& board, int kind) {
    for (const Ref<ShownIn>& part : board.all<ShownIn>())
      part->setShown((part->kinds.empty() || part->kinds.has(kind)) && (part->modes.empty() || part->modes.has(ManipulationEntry::ManipulationMode)));
  }
};
