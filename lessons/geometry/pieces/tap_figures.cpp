#include "lessons/geometry/pieces/tap_figures.h"

#include "lesson/pieces/lively.h"

COMPONENT(TapFigures)

void TapFigures::awake() { idle_ = dots[0]->colour; }

void TapFigures::open(int corners, int most, bool closes) {
  corners_ = corners;
  most_ = most;
  closes_ = closes;
  for (const auto& line : lines) line->colour = style::ink;
  clear();
}

void TapFigures::clear() {
  figures_.clear();
  show();
  changed();
}

void TapFigures::draw(const List<List<int>>& figures) {
  figures_ = figures;
  show();
}

void TapFigures::tap(const Ref<SceneObject>& dot) {
  int i = dots.find(dot->get<Visual>());
  bool begins = figures_.empty() || figures_.back().count() >= corners_;
  if (begins && figures_.count() == most_) {
    if (most_ > 1 || closes_) return;
    figures_.clear();
  }
  if (begins) figures_.push_back({});
  List<int>& figure = figures_.back();
  if (!figure.remove(i)) figure.push_back(i);
  lively::note(figure.count());
  lively::ring(dot->position(), style::numbers);
  if (figure.empty()) figures_.pop_back();
  show();
  changed();
}

void TapFigures::show() {
  for (const auto& dot : dots) dot->colour = idle_;
  for (int i = 0; i < lines.count(); ++i) {
    bool drawn = i < figures_.count() && figures_[i].count() > 1;
    lines[i]->setShown(drawn);
    if (!drawn) continue;
    lines[i]->points.clear();
    for (int dot : figures_[i]) lines[i]->points.push_back(dots[dot]->position());
    lines[i]->closed = closes_ && figures_[i].count() == corners_;
  }
  if (!figures_.empty() && figures_.back().count() < corners_)
    for (int dot : figures_.back()) dots[dot]->colour = style::adding;
}
