// A switch that stays on or off, alone or as one of a group.
#pragma once
#include "engine/ui/button.h"

class Toggle;

// Of its toggles at most one is on. On the object itself or on any other.
class ToggleGroup : public Component {
 public:
  bool canBeOff = false;  // a press on the one that is on switches it off
  FIELDS(ToggleGroup, canBeOff)

  Ref<Toggle> on() const;  // none when all are off
  bool anyOn() const { return static_cast<bool>(on()); }
};

class Toggle : public Control {
 public:
  enum Look { Tick, Key };  // a box with a tick beside the words, or a key that stays down
  Look look = Tick;
  std::string picture;           // on a key
  Colour onColour = style::sun;  // of a key that is on
  Event changed;                 // hands on whether it is on now; in a group the one that goes off tells it first
  Ref<ToggleGroup> group;
  FIELDS(Toggle, look, picture, onColour, changed, group)
  NAMED_FIELD("on", on_)

  bool on() const { return on_; }
  void set(bool on);
  ACTIONS(Toggle, set)

  void onClick(PointerEvent&) override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  Vec2 room() const override { return look == Key ? keyParts(picture).words : drawnSize() / pixel() - Vec2(112, 0); }
  Rect naturalBounds() const override;

 private:
  bool on_ = false;
  KeptLayout caption_;
};
ENUM_NAMES(Toggle::Look, Tick, Key)
