#include "lessons/numbers/511_ranges/number_line.h"

#include "lesson/pieces/lively.h"
#include "lesson/tutorial/tutorial_actions.h"

COMPONENT(Code_511)

// Lets a finger move a marker, and fill or empty it with a tap.
class RangeMarker : public Component, public TakesDrags, public TakesPresses {
 public:
  Ref<Code_511> line;
  int number = 0;
  void onBeginDrag(PointerEvent& e) override { line->beginDrag(number, e.pressedAt); }
  void onDrag(PointerEvent& e) override { line->drag(number, e.world); }
  void onEndDrag(PointerEvent&) override { line->endDrag(); }
  void onClick(PointerEvent&) override { line->click(number); }
};
COMPONENT(RangeMarker)

// The tutorial's step: the hand pulls the second marker to a whole number.
class TutorialActionRange : public TutorialAction {
 public:
  Ref<Code_511> line;
  int to = 0;  // from the start of the line
  FIELDS(TutorialActionRange, line, to)

  Routine ExcuteAction() override {
    co_await TutorialAction::ExcuteAction();
    InputReciever = &line->codeImg[1]->object();
    moveHandToStart();
    const int wanted = to * line->valueCnt / 10;
    co_await pull([=, this] { return line->markers[1].value == wanted; },
                  [=, this] { return Vec2(line->place(wanted) - line->place(line->markers[1].value), 0); });
  }
};
COMPONENT(TutorialActionRange)

void Code_511::awake() {
  for (int i = 0; i < codeImg.count(); ++i) {
    Ref<RangeMarker> marker = codeImg[i]->object().add<RangeMarker>();
    marker->line = this;
    marker->number = i;
  }
}

void Code_511::Init(int steps, int first) {
  valueCnt = steps;
  firstNumber = first;
  markers = {Marker{0, true}, Marker{valueCnt, true}};
  for (int i : {0, 1}) {
    stopTweens(codeImg[i]);
    codeImg[i]->moveTo({place(markers[i].value), startPos->position().y});
    look(i);
  }
}

double Code_511::place(double value) const {
  if (value < 0) return leftPos->position().x;
  if (value > valueCnt) return rightPos->position().x;
  double start = startPos->position().x;
  return start + (endPos->position().x - start) * value / valueCnt;
}

std::string Code_511::written(int value) const {
  return valueCnt > 10 ? joined(firstNumber + value * 10 / valueCnt, ".", value % (valueCnt / 10)) : std::to_string(firstNumber + value);
}

void Code_511::drag(int marker, Vec2 finger) {
  double start = startPos->position().x, end = endPos->position().x, x = (valueCnt > 10 ? pull_.follow(finger) : finger).x;
  Marker& m = markers[marker];
  const int before = m.value;
  m.value = x < start ? -1 : x > end ? valueCnt + 1 : static_cast<int>(std::nearbyint((x - start) / (end - start) * valueCnt));
  codeImg[marker]->moveTo({place(m.value), startPos->position().y});
  look(marker);
  isArrow(marker) ? bubble_.hide() : bubble_.tell(written(m.value), codeImg[marker]->position());
  if (m.value != before && m.value * 10 % valueCnt == 0) lively::note(m.value * 10 / valueCnt);  // each whole number has its own
}

void Code_511::click(int marker) {
  if (isArrow(marker)) return;
  markers[marker].full = !markers[marker].full;
  look(marker);
  punchScale(codeImg[marker], 1.2).in(0.25);
  lively::ring(codeImg[marker]->position(), style::numbers);
}

void Code_511::show(int marker, Marker to) {
  markers[marker] = to;
  look(marker);
  move(codeImg[marker]).to(Vec2(place(to.value), startPos->position().y)).in(1).ease(Ease::CubicInOut);
}

void Code_511::look(int marker) {
  const Marker& m = markers[marker];
  codeImg[marker]->picture = m.value < 0          ? "range-marker:left"
                             : m.value > valueCnt ? "range-marker:right"
                             : m.full             ? "range-marker:full"
                                                  : "range-marker:hollow";
}

void Code_511::lateUpdate() {
  Vec2 a = codeImg[0]->position(), b = codeImg[1]->position();
  if (a.x > b.x) std::swap(a, b);
  lineRenderer->setPoint(0, a);
  lineRenderer->setPoint(1, b);
}
