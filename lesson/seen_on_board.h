// What a child sees on the board: pictures, words, pieces and keys, without background, frame and top bar.
#pragma once
#include <map>

#include "engine/scene/visual.h"

List<Ref<Visual>> seenOnBoard();
Rect placeOf(const Visual& visual);          // the upright rectangle in the world that holds it
List<Rect> partsOf(const Visual& visual);    // the same, but a line is short pieces and not the room between its points
float opacityOf(const SceneObject& object);  // with all its parents

// Lets what a new question brings grow in, one after the other; what stays as it was keeps still.
//   NewOnBoard board;  …the next question is laid out…  board.growIn();
class NewOnBoard {
 public:
  NewOnBoard();
  void growIn() const;

 private:
  struct Look {
    Vec2 place;
    std::string says;  // its words, or its picture's name
    bool operator==(const Look&) const = default;
  };
  static Look lookOf(const Visual& visual);
  std::map<const Visual*, Look> before_;
};
