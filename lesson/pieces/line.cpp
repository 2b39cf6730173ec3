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
  Vec2 way = ends_[END] - ends_[START];
  SceneObject& bar = object();
  // Boards may be shown smaller, with all that lies on them.
  float length = way.length() / (bar.parent() ? bar.parent()->worldScale().x : 1), thickness = 2 * width_;
  bar.moveTo((ends_[START] + ends_[END]) / 2);
  bar.depth = 0;
  if (length > 0) bar.turnTo(std::atan2(way.y, way.x) / kDegree);
  bar.size = {length, thickness};
  // Half a unit longer at each end, so that a touch just past an end still hits the line.
  if (Ref<BoxCollider> box = get<BoxCollider>()) box->size = {length + 1, thickness};
}
