/*
 * Registers the container by its name; its data is declared entirely in the header.
 */
#include "app/behaviours/simple_data_container.h"

COMPONENT(SimpleDataContainer)
