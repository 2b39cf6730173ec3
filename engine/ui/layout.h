// Places children in rows and grids. It happens by itself, before the frame is drawn, when children come,
// go, hide or change their size; layOut() does it at once.
#pragma once
#include "engine/scene/component.h"

class Layout : public Component {
 public:
  Vec2 spacing;       // between neighbours
  float border = 0;   // round all of them
  bool grow = false;  // gives its object the size that they take, as the content of a scroll view needs
  FIELDS(Layout, spacing, border, grow)
  ACTIONS(Layout, layOut)

  void layOut();

 protected:
  void onEnable() override { layOut(); }
  void lateUpdate() override { layOutIfChanged(); }

  struct Cell {
    SceneObject* object;
    Vec2 size;
    Vec2 at;  // its middle, counted from the upper left of all, y down
  };
  // Sets the cells' places and tells what they take together, without the border.
  virtual Vec2 arrange(std::vector<Cell>& cells) = 0;

 private:
  std::vector<Cell> cells() const;
  void layOutIfChanged();
  std::size_t seen_ = 0;  // a sum over all that decides about the places
  std::size_t sum(const std::vector<Cell>& cells) const;
};

// Cells of one size, filled row by row from the upper left.
class Grid : public Layout {
 public:
  Vec2 cell{100, 100};
  int columns = 0;     // 0: as many as fit
  bool resize = true;  // children get the cell's size
  FIELDS(Grid, cell, columns, resize)

 protected:
  Vec2 arrange(std::vector<Cell>& cells) override;
};

// Children one after the other in their own sizes, in the middle of the object or at its start.
class Row : public Layout {
 public:
  bool down = false;  // a column, from the top
  bool centred = true;
  FIELDS(Row, down, centred)

 protected:
  Vec2 arrange(std::vector<Cell>& cells) override;
};
