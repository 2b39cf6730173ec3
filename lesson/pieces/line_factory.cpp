#include "lesson/pieces/line_factory.h"

#include "engine/scene/world.h"

COMPONENT(LineFactory)

void LineFactory::start() {
  for (int i = 0; i < maxLines; ++i) {
    Ref<SceneObject> line = copy(linePrefab, &object());
    line->hide();
    pooledLines.push_back(line->get<Line>());
  }
}

Ref<Line> LineFactory::GetLine(Vec2 start, Vec2 end, float width, Colour color) {
  Ref<Line> line = pooledLines[currentIndex];
  line->Initialise(start, end, width, color);
  line->show();
  currentIndex = (currentIndex + 1) % pooledLines.count();
  return line;
}

List<Ref<Line>> LineFactory::GetActive() const {
  List<Ref<Line>> shown;
  for (const auto& line : pooledLines)
    if (line->isShown()) shown.push_back(line);
  return shown;
}
