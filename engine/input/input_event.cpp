#include "engine/input/input_event.h"

#include <utility>

namespace {
std::vector<InputEvent> waiting;
}

void feedInput(InputEvent event) { waiting.push_back(std::move(event)); }
std::vector<InputEvent> takeInput() { return std::exchange(waiting, {}); }
