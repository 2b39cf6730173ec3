#include "lessons/geometry/22_33_410_413_figures/joined_dots.h"

#include "lesson/pieces/lively.h"

COMPONENT(JoinedDots)
COMPONENT(JoinedDot)

void JoinedDots::open(int corners, int most) {
  corners_ = corners;
  most_ = most;
  figures_.clear();
  for (const auto& line : lines) line->colour = style::ink;
  clear();
}

void JoinedDots::clear() {
  const bool keeps = isLines() && !figures_.empty() && figures_.back().count() == 1;
  figures_ = keeps ? List<List<int>>{figures_.back()} : List<List<int>>();
  marked_.clear();
  show();
  changed();
}

void JoinedDots::touch(int dot) {
  const bool begins = figures_.empty() || isComplete(figures_.count() - 1);
  if (begins && figures_.count() == most_) return;
  if (begins) {
    figures_.push_back({});
    marked_.clear();
  }
  List<int>& figure = figures_.back();
  if (figure.has(dot)) {
    if (isLines()) figures_.pop_back();  // a line from a dot to itself is none
    return;
  }
  if (!isLines()) marked_.clear();
  if (begins || !isLines() || !marked_.empty()) marked_.push_back(dot);
  figure.push_back(dot);
  if (!isLines() && figure.count() == corners_) marked_.clear();
  lively::note(figure.count());
  lively::ring(dots[dot]->position(), style::numbers);
  show();
  changed();
}

void JoinedDots::show() {
  for (int i = 0; i < dots.count(); ++i) dots[i]->colour = marked_.has(i) ? style::adding : idle_;
  for (int i = 0; i < lines.count(); ++i) {
    const bool drawn = i < figures_.count() && figures_[i].count() > 1;
    lines[i]->setShown(drawn);
    if (!drawn) continue;
    lines[i]->points.clear();
    for (int dot : figures_[i]) lines[i]->points.push_back(dots[dot]->position());
    lines[i]->closed = !isLines() && isComplete(i);
  }
}
