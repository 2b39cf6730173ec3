// A wrong answer gives way to the right one, in red.
#pragma once
#include "engine/ui/label.h"

inline void correct(const Ref<Worded>& answer, const std::string& right) {
  answer->text = right;
  answer->colour = styleColour("red");
}
