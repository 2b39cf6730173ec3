#include "engine/scene/thing.h"

namespace {
std::vector<std::uint32_t>& freeSlots() {
  static auto* slots = new std::vector<std::uint32_t>;  // never freed: things may die after the statics of this file
  return *slots;
}
}  // namespace

Thing::Thing() {
  auto& free = freeSlots();
  if (free.empty()) {
    slot_ = static_cast<std::uint32_t>(lives_.size());
    lives_.push_back(1);
  } else {
    slot_ = free.back();
    free.pop_back();
  }
  life_ = lives_[slot_];
}

Thing::~Thing() {
  ++lives_[slot_];
  freeSlots().push_back(slot_);
}
