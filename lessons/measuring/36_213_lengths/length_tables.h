// The questions of the lessons with a ruler that points where it is pulled.
#pragma once
#include "lessons/measuring/36_213_lengths/length_lesson.h"

extern const List<LengthQuestion> kLengthsB[3];  // by difficulty
List<LengthQuestion> lengthsC(int difficulty);
