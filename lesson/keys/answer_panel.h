// The question's card on an answer-panel, for prove(): its paper, its words and the box for the answer.
#pragma once
#include "engine/ui/label.h"

inline List<Ref<SceneObject>> answerCard(const Ref<Worded>& question) {
  Ref<SceneObject> panel = question->object().parent();
  return {panel->child("Paper"), &question->object(), panel->child("Box")};
}
