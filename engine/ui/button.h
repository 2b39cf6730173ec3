// A toy block to press, with words, a picture or both on it. On an object with an Image, that picture is the button.
//
//   <button name="Check" size="300,134" colour="sun" picture="tick" pressed="/GameController.Check(3)"/>
#pragma once
#include "engine/ui/control.h"

class Button : public Control {
 public:
  Event pressed;  // hands on `value`, or the button's object when that is empty
  std::string value;
  std::string picture;  // left of the words; in the middle without any
  bool chosen = false;  // stays down, in the colour of the sun
  float radius = style::key;
  FIELDS(Button, pressed, value, picture, chosen, radius)
  ACTIONS(Button, press)

  // As a finger would, also while the event system is off.
  void press();

  void onClick(PointerEvent&) override { press(); }
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  Vec2 room() const override;
  Rect naturalBounds() const override;
};

// On a child of a button: what lies on the button's face goes down with it.
class OnButtonFace : public Component {
 protected:
  void lateUpdate() override;

 private:
  float down_ = 0;  // how far it is down now, in its parent's space
  double shrunk_ = 1;
};
