/*
 * Gives each Thing a slot and that slot's current life number, which a Ref copies and later
 * compares.
 */
#include "engine/scene/thing.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace {
std::vector<std::uint32_t>& freeSlots() {
  static auto* slots = new std::vector<std::uint32_t>;  // never freed: things may die after the statics of this file
  return *slots;
}
}  // namespace

Thing::Thing() {
  auto& free = freeSlots();
  if (free.empty()) {
    // Slot 0 is never handed out, since lives_ starts with one entry.
    slot_ = static_cast<std::uint32_t>(lives_.size());
    lives_.push_back(1);
  } else {
    slot_ = free.back();
    free.pop_back();
  }
  life_ = lives_[slot_];
}

Thing::~Thing() {
  // A slot left at life 1 returns as 2, so Refs to its former holder no longer match.
  ++lives_[slot_];
  freeSlots().push_back(slot_);
}

void Thing::cantUse(const std::type_info& type, bool gone) {
  std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), &std::free);
  throw Error(gone ? "used a reference whose scene has gone, to a " : "used an empty reference to a ", name ? name.get() : type.name());
}
