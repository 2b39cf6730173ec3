// The line at the top of a lesson that says what to do: pictures first ("ball, arrow, glove"), words second.
#pragma once
#include "engine/ui/label.h"

// Pictures side by side, as high as the object, around its middle.
class PictureRow : public Element {
 public:
  List<std::string> pictures;
  FIELDS(PictureRow, pictures)
  void draw(Painter& painter, const Matrix& place, Colour tint) override;
};

class TaskBar : public Element {
 public:
  List<std::string> pictures;
  FIELDS(TaskBar, pictures)
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  void update() override;

 private:
  std::string words_;
  KeptLayout layout_;
};
