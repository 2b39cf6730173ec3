// Hands contacts with this object's collider on to code.
#pragma once
#include "engine/physics/trigger.h"
#include "engine/scene/world.h"

class TriggerEventHandler : public Component, public TriggerListener {
 public:
  using Contact = std::function<void(const Ref<Collider>& own, const Ref<Collider>& other)>;
  // Set by code and not listed as scene fields. Each holds one function, so assigning another
  // replaces the first.
  Contact TriggerEnter2D, TriggerStay2D, TriggerExit2D;

  void onTriggerEnter(Collider& other) override { tell(TriggerEnter2D, other); }
  void onTriggerStay(Collider& other) override { tell(TriggerStay2D, other); }
  void onTriggerExit(Collider& other) override { tell(TriggerExit2D, other); }

 private:
  // Contacts nobody has asked about are dropped here, as calling an empty std::function would
  // throw. The own collider is looked up on this object at each contact.
  void tell(const Contact& contact, Collider& other) {
    if (contact) contact(get<Collider>(), &other);
  }
};
