#include "lessons/geometry/515_516_twins/joined_line.h"

#include "engine/physics/collider.h"
#include "lesson/pieces/lively.h"

COMPONENT(JoinedLine)
COMPONENT(LineDot)

void JoinedLine::open(How how) {
  how_ = how;
  ends_.clear();
  show();
}

void JoinedLine::tap(int dot) {
  const bool wasMarked = dots[dot]->child("Check")->isShown();
  if (isDrawn()) ends_.clear();
  if (wasMarked)
    ends_.remove(dot);
  else
    ends_.push_back(dot);
  lively::note(ends_.count());
  lively::ring(dots[dot]->position(), style::numbers);
  show();
}

void JoinedLine::pull(int dot, Vec2 finger) {
  ends_ = {dot};
  show();
  line->points = {{dots[dot]->position(), finger}};
  line->show();
}

void JoinedLine::drop(Vec2 finger) {
  const int dot = dotAt(finger);
  if (dot < 0)
    ends_.clear();
  else if (!ends_.has(dot))
    ends_.push_back(dot);
  if (dot >= 0) lively::note(ends_.count());
  show();
}

List<int> JoinedLine::corners() const {
  const List<Vec2> way = places();
  List<int> all;
  for (int i = 0; i < way.count(); ++i) {
    const bool goesStraight = i > 0 && i + 1 < way.count() && distance((way[i] - way[i - 1]).unit(), (way[i + 1] - way[i]).unit()) < 0.001;
    if (!goesStraight) all.push_back(ends_[i]);
  }
  return all;
}

List<Vec2> JoinedLine::places() const {
  List<Vec2> all;
  for (int dot : ends_) all.push_back(dots[dot]->position());
  return all;
}

int JoinedLine::dotAt(Vec2 place) const {
  for (int i = 0; i < dots.count(); ++i)
    if (dots[i]->isShown() && distance(dots[i]->position(), place) <= dots[i]->get<CircleCollider>()->radius) return i;
  return -1;
}

// A drawn line has no marks, only a single dot has one.
void JoinedLine::show() {
  for (int i = 0; i < dots.count(); ++i) dots[i]->child("Check")->setShown(ends_.has(i) && !(isDrawn() && ends_.count() > 1));
  line->setShown(ends_.count() > 1);
  if (ends_.count() > 1) line->points = {places()};
}
