#include "kinder/pieces/counted.h"

COMPONENT(Counted)
