// Keys that each name an answer, of which the child taps one.
//
//   answerKeys::open(names);                                 with each question
//   prove(answerKeys::tell(names[tapped], names[right]));    the verdict in their colours
#pragma once
#include "engine/ui/button.h"

namespace answerKeys {
void open(const List<Ref<Button>>& keys);
// The right key stays down; a wrong one that was tapped pales beside it. Hands on what is to stay bright above the dim.
List<Ref<Button>> tell(const Ref<Button>& tapped, const Ref<Button>& right);
}  // namespace answerKeys
