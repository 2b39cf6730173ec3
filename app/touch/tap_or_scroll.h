// Tells which control was pressed when a finger lifts: none when the finger scrolled.
#pragma once
#include <functional>

#include "engine/scene/component.h"

class TapOrScroll : public Component {
 public:
  using Callback = std::function<void(const Ref<SceneObject>&)>;
  void AddListener(Callback callback) { clickCallback = std::move(callback); }
  void RemoveListener() { clickCallback = nullptr; }

 protected:
  void update() override { Listen({0, 1}, 0.2); }
  void Listen(Vec2 axis, double longest);  // a movement of less than so many world units along the axis still is a tap

 private:
  Callback clickCallback;
  double begin = 0;
};
