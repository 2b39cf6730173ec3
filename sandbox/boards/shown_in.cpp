#include "sandbox/boards/shown_in.h"

COMPONENT(ShownIn)
