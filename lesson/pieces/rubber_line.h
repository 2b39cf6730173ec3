// A thick line that belongs to a question and can't be touched. No lesson uses it yet.
#pragma once
#include "engine/scene/world.h"
#include "engine/ui/shapes.h"

struct RubberLine {
  static constexpr float LINE_WIDTH = 0.15f;
  static constexpr const char* LINE_NAME = "line";

  static void DrawQuestionLine(Vec2 start, Vec2 end, Colour color) {
    Ref<SceneObject> object = makeObject(LINE_NAME);
    object->moveTo(start);
    Ref<LineVisual> line = object->add<LineVisual>();
    line->points = {{start, end}};
    line->width = LINE_WIDTH;
    line->colour = color;
    line->order = 1;
  }
};
