// The suite's managers: one object each, made on first use and kept for the rest of the run. A second one in a scene removes itself.
//
//   class SceneManagerMath : public RunOnce<SceneManagerMath> {
//     static constexpr const char* OBJECT = "SceneManagerMath";  // the name of the object that is made
#pragma once
#include "engine/scene/world.h"

template <class T>
class RunOnce : public Component {
 public:
  static Ref<T> Instance() {
    if (!instance) makeObject(T::OBJECT)->template add<T>();
    return instance;
  }

 protected:
  void awake() override {
    if (instance) return destroy(this);
    instance = static_cast<T*>(this);
    keep(this);
  }

 private:
  static inline Ref<T> instance;
};
