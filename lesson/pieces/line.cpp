#include "lesson/pieces/line.h"

#include "engine/physics/collider.h"

COMPONENT(Line)

void Line::Initialise(Vec2 start, Vec2 end, float width, Colour color, int StartGridX, int StartGridY, int EndGridX, int EndGridY,
                      const std::string& lineColorType) {
  coordinateOnBoard = {StartGridX, StartGridY};
  coordinateOnBoard2 = {EndGridX, EndGridY};
  LineCoordsIndex = {coordinateOnBoard, coordinateOnBoard2};
  LineColorType = lineColorType;
  ends_ = {start, end};
  width_ = width;
  setColor(color);
  layOut();
}

void Line::setEnd(int which, Vec2 place) {
  ends_.at(which) = place;
  layOut();
}

void Line::setWidth(float width) {
  width_ = width;
  layOut();
}

void Line::SetSortOrder(int so) {
  for (auto& part : object().all<Visual>()) part->order = so;
}

void Line::layOut() {
  Vec2 way = ends_[END] - ends_[START], middle = (ends_[START] + ends_[END]) / 2;
  float length = way.length(), thickness = 2 * width_;
  double angle = std::atan2(way.y, way.x) / kDegree;
  SceneObject& bar = object();
  if (countsInParent) {
    bar.at = middle;
    bar.turn = static_cast<float>(angle);
  } else {
    bar.moveTo(middle);
    if (length > 0) bar.turnTo(angle);
  }
  bar.depth = 0;
  bar.size = {length, thickness};
  // Half a unit longer at each end, so that a touch just past an end still hits the line.
  if (Ref<BoxCollider> box = get<BoxCollider>()) box->size = {length + 1, thickness};
}
