#include "sandbox/boards/vm_controller.h"

bool VMController::CheckBoard(const Pieces& CorrectAnswerObjects, const Pieces& UserAnswerObjects) const {
  return std::all_of(CorrectAnswerObjects.begin(), CorrectAnswerObjects.end(), [&](const VMSB::Piece& wanted) {
    return dynamic_cast<const VMSB::ObjAn*>(wanted.get()) ||
           std::any_of(UserAnswerObjects.begin(), UserAnswerObjects.end(), [&](const VMSB::Piece& piece) { return piece->IsSame(*wanted); });
  });
}
