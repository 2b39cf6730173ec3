// Services of the whole app: one object each, made on first use and kept across scene changes.
//
//   class SoundMgr : public SingletonPattern<SoundMgr> { … };
//   SoundMgr::Instance()->SoundClicked();
#pragma once
#include <mutex>

#include "engine/base/resources.h"
#include "engine/scene/world.h"

template <class T>
class SingletonPattern : public Component {
 public:
  static constexpr const char* LOGTAG = "[SingletonPattern]";

  // Found in the scene, else made from the template "Singleton/" and the class name, else made bare. None while the app ends.
  static Ref<T> Instance() {
    if (destroyedOnApplicationQuit()) return {};
    {
      std::lock_guard lock(instanceLock);
      if (!instance) instance = world().scene().template getInChildren<T>();
      if (!instance) make();
    }
    if (!instance->m_isInitialized) instance->Init();
    return instance;
  }
  // Whether there is one; makes none.
  static bool IsInstance() { return static_cast<bool>(instance); }

  // Once for each object; a subclass calls its base's first. A second object is not kept: it ends with its scene.
  virtual void Init() {
    m_isInitialized = true;
    if (!instance) instance = static_cast<T*>(this);
    m_isInstance = instance.get() == this;
    if (m_isInstance) keep(this);
  }
  // The next Instance() makes a new one.
  void ForceDestroy() {
    m_isForcefullyDestroyed = true;
    destroy(this);
  }

 protected:
  void awake() override {
    if (!m_isInitialized) Init();
  }
  void onDestroy() override {
    if (m_isInstance && !m_isForcefullyDestroyed) endedInRun = world().run();
  }

 private:
  static bool destroyedOnApplicationQuit() { return endedInRun == world().run(); }
  static void make() {
    std::string name(Class::of(typeid(T)).name);
    std::string path = "Singleton/" + name;
    Ref<SceneObject> made = resourcePath("resources/" + path + ".xml").empty() ? makeObject(name) : makeFrom(path);
    made->name = name;
    Ref<T> service = made->get<T>();
    instance = service ? service : made->add<T>();
  }

  static inline Ref<T> instance;
  static inline std::recursive_mutex instanceLock;  // a service may ask for itself while it wakes
  static inline int endedInRun = -1;
  bool m_isInitialized = false, m_isInstance = false, m_isForcefullyDestroyed = false;
};
