// A key that opens a list to choose from.
#pragma once
#include "engine/ui/control.h"

class Dropdown : public Control {
 public:
  List<std::string> options;   // others may be set at any time; the choice stays, or is the last where there are fewer
  List<std::string> pictures;  // before the options' words, where there are any
  Event changed;               // hands on the chosen one's number, counted from 0; also when code chooses another
  FIELDS(Dropdown, options, pictures, changed)
  NAMED_FIELD("chosen", chosen_)

  int chosen() const { return options.empty() ? chosen_ : std::min(chosen_, options.count() - 1); }
  void choose(int index);
  ACTIONS(Dropdown, choose, open, close)
  std::string caption() const;  // what it shows

  // Gives the place behind the option's picture, if it has one.
  float drawPicture(Painter& painter, const Matrix& pixels, int option, Vec2 from, float side, Colour tint) const;

  // The list, over everything; a press beside it closes it.
  void open();
  void close();
  bool isOpen() const { return static_cast<bool>(list_); }

  void onClick(PointerEvent&) override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  void onDisable() override { close(); }
  Vec2 room() const override { return drawnSize() / pixel() - Vec2(120, 24); }
  Rect naturalBounds() const override { return aroundPivot({420, 112}); }

 private:
  int chosen_ = 0;
  Ref<SceneObject> list_;
  KeptLayout words_;
};
