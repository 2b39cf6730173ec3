// For tests of lessons with a ruler or a tape.
#pragma once
#include "lesson/test_reading.h"
#include "lessons/measuring/pieces/ruler.h"

// How many marks of the ruler a thing is long.
inline int marksOf(const std::string& path) { return static_cast<int>(std::lround(at(path)->size.x / findFirst<Ruler_26>()->mark)); }
