// A board of one record that stays as it is until the next question is shown: clearing does nothing.
#pragma once
#include "engine/ui/pointer.h"
#include "sandbox/boards/sheet_board.h"

// Whether somebody answers here; else the question is made, or its answer marked.
inline bool isForAnswers() {
  using enum ManipulationEntry::ManipulationModeEnum;
  return ManipulationEntry::ManipulationMode == SolveQuestion || ManipulationEntry::ManipulationMode == Free;
}

template <class Side>
class KeptSheet : public SheetBoard<Side> {
 public:
  // Only what a finger still holds is let go: it must not be dragged on in the next question.
  void ResetBtnClicked(bool /*answerOnly*/) override { EventSystem::letGo(); }

  // In marking, a question without an answer looks as it was given, not as the last child's answer.
  void SetQuestionSubType(int subType) override {
    SheetBoard<Side>::SetQuestionSubType(subType);
    if (ManipulationEntry::ManipulationMode != ManipulationEntry::ManipulationModeEnum::Grading) return;
    if (Ref<SandboxHub> hub = this->MainController(); hub && hub->NowQuestion) this->SetVMObjectsBySavedData(hub->NowQuestion->ObjectDatas, true, false);
  }
};
