// What a key or a cell stands for, told in the scene and read by whoever is asked by it.
#pragma once
#include "engine/scene/component.h"

class SimpleDataContainer : public Component {
 public:
  int Value = 0;
  std::string Text;
  Vec2 Vector2Integer;
  FIELDS(SimpleDataContainer, Value, Text, Vector2Integer)
};
