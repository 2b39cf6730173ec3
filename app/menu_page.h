// A scene with the top bar: what the bar's buttons ask of the scene's own controller.
#pragma once
#include "engine/scene/component.h"

class MenuPage : public Component {
 public:
  virtual bool IsStartMenu() const { return false; }  // decides which buttons the bar shows
  virtual void OnBackButton() = 0;
  virtual void ArrangeView() {}  // the ranking has been opened or closed over the scene
};
