// The base of what a finger presses: buttons, toggles, sliders, boxes to type in.
#pragma once
#include "engine/ui/label.h"
#include "engine/ui/pointer.h"

// For what changes only by a function that tells others of it: tells a private member to scene files under its own name.
#define NAMED_FIELD(name, member) [[no_unique_address]] Class::Told told_##member = Class::tell([this](Class& info) { info.tellField(name, this, member); });

class Control : public Worded, public TakesPresses, public TakesSelection {
 public:
  bool interactable = true;  // off: pale, and a press does nothing
  bool alwaysOn = false;     // works while the event system is off
  FIELDS(Control, interactable, alwaysOn)

  Control() { touchable = true; }
  bool worksAlways() const override { return alwaysOn; }
  bool takesSelection() const override { return interactable; }
  // At least 130 design pixels each way for a child's finger, and 8 more than it looks.
  Vec2 reach() const override;
  // 1 while a finger holds it down, then back to 0 in 0.12 seconds.
  double pressedShare() const;

 protected:
  virtual bool isPale() const { return !interactable; }
  void showPress() { heldAt_ = Time::realNow; }  // a press by code can be seen, too
  // On a key picture and words stand in the middle together; the words keep to what room is left. Lengths are design pixels.
  struct KeyParts {
    Vec2 icon, words;
    double gap = 0;
  };
  KeyParts keyParts(const std::string& picture) const;
  // A toy block in the control's colour with its words and a picture on it.
  void drawKey(Painter& painter, const Matrix& place, Colour tint, const std::string& picture, bool chosen, double radius = style::key,
               Colour chosenFace = style::sun);

 private:
  KeptLayout caption_;
  mutable double heldAt_ = -1;
};
