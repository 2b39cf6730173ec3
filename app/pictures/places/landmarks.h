// What stands far away at the sides of a place; resources/landmarks.txt holds the shapes of each.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "app/pictures/pen.h"
#include "app/pictures/places/light.h"

struct Landmark {
  struct Shape {
    enum Kind { Box, Disc, Outline, Line, Sails } kind;
    Rect place;
    Colour colour;
    bool pane = false;
    double extra = 0;  // a box's roundness, a line's width, how many sails
    std::vector<Vec2> outline;
  };
  std::string name;
  std::vector<Shape> shapes;

  // Its foot at the pen's origin, about 200 high.
  void draw(const Pen& pen, const Light& light, double haze, double time) const;
};

const std::vector<Landmark>& landmarks();
const Landmark* findLandmark(std::string_view name);
