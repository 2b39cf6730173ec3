// Puts the authoring aid into the maths tools of the program it is linked to.
#include "sandbox/hub/v_manipulation_controller.h"

namespace {
[[maybe_unused]] const bool kAdded = [] {
  VManipulationController::whenOpened = [] { makeFrom("sandbox/authoring/authoring-aid"); };
  return true;
}();
}  // namespace
