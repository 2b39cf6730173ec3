/*
 * Registers the handler by its name; the forwarding is inline in the header.
 */
#include "app/behaviours/trigger_event_handler.h"

COMPONENT(TriggerEventHandler)
