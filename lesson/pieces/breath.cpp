#include "lesson/pieces/breath.h"

COMPONENT(Breath)
