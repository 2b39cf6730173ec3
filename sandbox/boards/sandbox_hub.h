// What boards and pieces ask of the scene that holds them; VManipulationController is it.
#pragma once
#include "app/model/scene_entry.h"
#include "engine/scene/world.h"
#include "engine/ui/label.h"
#include "sandbox/records/vmsb.h"

class VMForTeacherItemController;

class SandboxHub : public Component, public ManipulationEntry {
 public:
  Ref<VMForTeacherItemController> ForTeacherController;  // its items lie on every board that pieces snap to

  std::optional<VMSB> NowQuestion;  // as it was made, whatever the child has done with it since

  // Opens the editor for words, which takes as many as there is room for; `done` is called when they were changed. Words whose room grows with them
  // tell by `fits` how far it can.
  using Fits = std::function<bool(const std::string& text)>;
  virtual void EditText(const Ref<Worded>& words, std::function<void()> done, Fits fits = {}) = 0;

  // As in the list of the board's kinds of question, for a board that has keys for them.
  virtual void ChooseQuestionKind(int kind) = 0;

  // The scene's; none where a board stands alone.
  static Ref<SandboxHub> Instance() { return findFirst<SandboxHub>(); }
};
