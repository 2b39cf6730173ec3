#pragma once
#include "engine/ui/dropdown.h"

// Offers these from the first on, and calls the dropdown's handler once, whichever was chosen before.
inline void Offer(const Ref<Dropdown>& dropdown, List<std::string> options) {
  dropdown->options = std::move(options);
  if (dropdown->chosen() == 0)
    dropdown->changed(0);
  else
    dropdown->choose(0);
}
