/*
 * Keeps the figures as lists of dot numbers and redraws dots and lines from them after each
 * change. Taps and drags both end in tap, which adds or takes back one dot. Only the last figure
 * can be in progress, and an emptied one is dropped at once, so stored figures have a first and
 * last dot to read. clear and tap raise `changed`; draw only shows.
 */
#include "lessons/geometry/pieces/tap_figures.h"

#include "lesson/pieces/lively.h"

COMPONENT(TapFigures)
COMPONENT(TapDot)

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

void TapFigures::tap(int dot) {
  bool begins = !isOpen(figures_.count() - 1);
  if (begins && figures_.count() == most_) {
    // When all figures are used up, only a single open one gives way to a new start.
    if (most_ > 1 || closes_) return;
    figures_.clear();
  }
  if (begins) figures_.push_back({});
  List<int>& figure = figures_.back();
  if (!figure.remove(dot)) figure.push_back(dot);
  lively::note(figure.count());
  lively::ring(dots[dot]->position(), style::numbers);
  if (figure.empty()) figures_.pop_back();
  show();
  changed();
}

void TapFigures::join(int from, int to) {
  if (from == to) return;
  if (isOpen(figures_.count() - 1)) {
    const List<int>& figure = figures_.back();
    if (figure.has(to)) return;
    // A drag from a corner the figure already has goes on from its last dot, without taking that
    // corner back.
    if (figure.back() != from && !figure.has(from)) tap(from);
  } else {
    // The side that closed the last figure by itself is drawn once more.
    if (closes_ && !figures_.empty() && figures_.back().back() == from && figures_.back()[0] == to) return;
    tap(from);
  }
  // Asked again, as the tap on `from` may have been refused or have completed the figure.
  if (isOpen(figures_.count() - 1)) tap(to);
}

int TapFigures::nearest(Vec2 place) const {
  for (int i = 0; i < dots.count(); ++i)
    if (dots[i]->isShown() && distance(dots[i]->position(), place) <= dots[i]->get<CircleCollider>()->radius) return i;
  return -1;
}

void TapFigures::show() {
  loose->hide();
  for (const auto& dot : dots) dot->colour = idle_;
  for (int i = 0; i < lines.count(); ++i) {
    bool drawn = i < figures_.count() && figures_[i].count() > 1;
    lines[i]->setShown(drawn);
    if (!drawn) continue;
    lines[i]->points.clear();
    for (int dot : figures_[i]) lines[i]->points.push_back(dots[dot]->position());
    // The closing side appears with the last corner.
    lines[i]->closed = closes_ && figures_[i].count() == corners_;
  }
  if (isOpen(figures_.count() - 1) || (corners_ == 1 && !figures_.empty()))  // no line shows a single dot
    for (int dot : figures_.back()) dots[dot]->colour = style::adding;
}

void TapDot::onDrag(PointerEvent& e) {
  taps->loose->points = {{position(), e.world}};
  taps->loose->show();
}

void TapDot::onEndDrag(PointerEvent& e) {
  taps->loose->hide();
  if (int to = taps->nearest(e.world); to >= 0) taps->join(number(), to);
}
