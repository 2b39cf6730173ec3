// Hands the keys of this installation to the stored settings, before anything is read, and goes.
#pragma once
#include "engine/scene/component.h"

class SecureKeysManager : public Component {
 protected:
  void awake() override;
};
