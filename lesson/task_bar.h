// The line at the top of a lesson that says what to do: pictures first ("ball, arrow, glove"), words second.
#pragma once
#include "engine/ui/label.h"

// Pictures side by side, as high as the object, around its middle.
class PictureRow : public Element {
 public:
  List<std::string> pictures;
  List<std::string> normal, hard;  // at these difficulties, where they differ
  FIELDS(PictureRow, pictures, normal, hard)
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  const List<std::string>& ofThisLesson() const;
};

class TaskBar : public PictureRow {
 public:
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  void update() override;

 private:
  std::string words_;
  KeptLayout layout_;
};
