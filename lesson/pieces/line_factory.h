// A pool of lines that are made once and handed out in turn. No lesson uses it yet.
#pragma once
#include "lesson/pieces/line.h"

class LineFactory : public Component {
 public:
  Ref<SceneObject> linePrefab;
  int maxLines = 50;
  FIELDS(LineFactory, linePrefab, maxLines)

  // The next line of the pool, shown; when all are in use, the one handed out longest ago.
  Ref<Line> GetLine(Vec2 start, Vec2 end, float width, Colour color);
  List<Ref<Line>> GetActive() const;

 protected:
  void start() override;

 private:
  List<Ref<Line>> pooledLines;
  int currentIndex = 0;
};
