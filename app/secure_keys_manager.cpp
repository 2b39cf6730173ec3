/*
 * Sets the keys of Settings on waking, then removes itself.
 */
#include "app/secure_keys_manager.h"

#include "engine/data/settings.h"
#include "engine/scene/world.h"

void SecureKeysManager::awake() {
  Settings::useKeys(Settings::installationKeys());
  destroyComponent(this);
}
COMPONENT(SecureKeysManager)
