// The questions of the lessons in which number rods circle a spaceship.
#pragma once
#include "engine/base/list.h"

// A sum's first number and its result. Where a ten stands beside the first number, q is what exceeds it.
struct SpaceshipQuestion {
  int q, a;
};
struct SpaceshipQuestions {
  List<SpaceshipQuestion> easyQ, normalQ, hardQ;
};
extern const SpaceshipQuestions AdditionQuestion, SubtractionQuestion, Add_Question, Sub_Question;
