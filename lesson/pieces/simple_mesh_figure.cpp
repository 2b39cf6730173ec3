#include "lesson/pieces/simple_mesh_figure.h"

#include "engine/scene/world.h"
#include "engine/ui/shapes.h"

namespace {
List<Vec2> rectangle(const List<Vec2>& v) { return {v[0], v[1], v[2], {v[0].x, v[2].y}}; }
}  // namespace

SimpleMeshFigure::SimpleMeshFigure(const List<Vec2>& vertices, Colour color, int sortingOrder, int figureType) {
  if (vertices.count() != 3 || (figureType != TRIANGLE && figureType != RECTANGLE)) return;
  meshObject = makeObject(figureType == TRIANGLE ? "MeshTriangle" : "MeshRect");
  Ref<ShapeVisual> shape = meshObject->add<ShapeVisual>();
  shape->kind = ShapeVisual::Polygon;
  shape->points = {figureType == TRIANGLE ? vertices : rectangle(vertices)};
  shape->colour = color;
  shape->order = sortingOrder;
}

void SimpleMeshFigure::UpdateVertices(const List<Vec2>& vertices) { meshObject->get<ShapeVisual>()->points = {rectangle(vertices)}; }

void SimpleMeshFigure::UpdateMeshPosition(Vec2 pos, float depth) {
  meshObject->moveTo(pos);
  meshObject->depth = depth;
}
