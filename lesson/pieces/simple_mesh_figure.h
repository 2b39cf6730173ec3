// A flat coloured triangle or rectangle, such as the filled part of an area on a grid. No lesson uses it yet.
#pragma once
#include "engine/scene/visual.h"

class SimpleMeshFigure {
 public:
  static constexpr int TRIANGLE = 11, RECTANGLE = 12;

  Ref<SceneObject> meshObject;  // draws the figure; destroy it when the figure goes

  // Three points each; a rectangle's are its left top, right top and right bottom. Others build nothing.
  SimpleMeshFigure(const List<Vec2>& vertices, Colour color, int sortingOrder, int figureType);
  void UpdateVertices(const List<Vec2>& vertices);  // of a rectangle
  void UpdateMeshPosition(Vec2 pos, float depth = 0);
};
