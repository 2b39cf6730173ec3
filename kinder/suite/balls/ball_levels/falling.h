// Balls that fall into the box one above the other, so that none begins within another.
#pragma once
#include "engine/base/random.h"
#include "engine/physics/body.h"
#include "engine/ui/image.h"

class Falling {
 public:
  void drop(const Ref<Image>& ball, const std::string& picture, double scale) {
    double width = ball->object().size.x * scale, room = std::max(width - 1.1, 0.0) / 2;
    ball->picture = picture;
    ball->object().scale = Vec2(1, 1) * scale;
    ball->get<Body>()->kind = Body::Dynamic;
    ball->moveTo(Vec2(chance().real(-7 + room, 3 - room), height_));
    ball->show();
    height_ += width + 0.1;
  }

 private:
  double height_ = 6;
};
