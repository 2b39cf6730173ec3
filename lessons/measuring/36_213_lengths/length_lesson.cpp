#include "lessons/measuring/36_213_lengths/length_lesson.h"

#include "engine/scene/tween.h"
#include "engine/scene/world.h"
#include "lesson/pieces/lively.h"

namespace {
// Where a thing is, with the ruler laid along it: above a row of keys, or beside a column of them, where what stands is clear of the answer.
struct Room {
  Rect all;
  double right;  // of the thing itself
  Vec2 at;       // the middle and the ground of smaller things, which leave a choice
};
const Room kAboveKeys{{{-9.2, -3.3}, {9.4, 3.6}}, 4.8, {-2.2, -3.3}}, kLying{{{-7.6, -5.2}, {5.6, 1.1}}, 5.6, {-1, -2.9}},
    kStanding{{{-7.6, -5.2}, {0.5, 3.3}}, 0.5, {-2, -5.2}};
constexpr Vec2 kGuest{8.4, -2};                     // on a board that is as wide as the screen
constexpr double kArrow = 0.25, kArrowRoom = 0.65;  // from the thing to the middle of the arrow, and to the ruler beyond it
constexpr double kGap = 0.1;                        // between a thing that stands and the ruler
constexpr int kWaiting = 12;                        // so many marks show before the ruler is opened
}  // namespace

void LengthLesson::prepare() {
  for (const auto& k : keys) k->setShown(isLong() == (k == keys.back()));
  boxes->moveTo((isLong() ? keys.back() : keys[0])->child("Boxes")->position());
  hasKnob_ = ruler->knob->isShown() && difficulty != Easy;  // nothing stands there
  if (isLong()) find("Company")->moveTo(kGuest);
}

void LengthLesson::buildStage() {
  ruler->RulerInit();
  if (!marks.empty()) ruler->drawTo(marks[difficulty - 1]);
  ruler->RulerHaedMove(kWaiting - ruler->opened());
  ruler->knob->setShown(hasKnob_);
  answer->open();

  thing->picture = question.picture;
  thing->fit = question.sides.x > 0 ? Image::Stretch : Image::Whole;
  if (question.sides.x > 0)
    thing->object().size = question.sides;
  else
    thing->setNaturalSize();
  Vec2& size = thing->object().size;
  size = size * (question.length * ruler->mark / (question.upright ? size.y : size.x));

  const Room& room = isLong() ? kAboveKeys : question.upright ? kStanding : kLying;
  const double by = std::min<double>({room.all.size().x / withRuler().x, room.all.size().y / withRuler().y, (room.right - room.all.min.x) / size.x});
  if (by < 1 && !marks.empty()) {
    ruler->drawTo(ruler->mark * by);
    size = size * by;
  }
  const double high = ruler->body->object().size.y, length = question.length * ruler->mark;
  const Vec2 all = withRuler();
  if (isLong()) ruler->moveTo(Vec2(room.all.min.x + 2, room.all.min.y + high));  // so that the ends of the longest things aren't at its zero
  const double right = std::min<double>(room.right - (question.upright ? high + kGap : 0), room.all.max.x - all.x + size.x);
  const double lowest = room.all.min.y + (question.upright ? 0 : high + kArrowRoom);
  const double floor = std::max(lowest, std::min<double>(room.at.y, room.all.max.y - (question.upright ? all.y : size.y)));
  const Vec2 middle(std::max<double>(std::min<double>(room.at.x, right - size.x / 2), room.all.min.x + size.x / 2), floor + size.y / 2);
  thing->object().at = middle;
  span->object().size.x = length;
  span->object().turn = question.upright ? 90 : 0;
  span->object().at = middle - (question.upright ? Vec2(size.x / 2 + kArrow, 0) : Vec2(0, size.y / 2 + kArrow));
  ruler->rest = middle + (question.upright ? Vec2(size.x / 2 + kGap, -size.y / 2) : Vec2(-size.x / 2, -size.y / 2 - kArrowRoom));
  lively::grow(thing);
  run(land());
}

// What the thing takes up while it is measured.
Vec2 LengthLesson::withRuler() const {
  const Vec2& size = thing->object().size;
  const double high = ruler->body->object().size.y, strip = ruler->lengthAt(std::max(question.length, kWaiting));
  return question.upright ? Vec2(size.x + kGap + high, std::max<double>(size.y, strip)) : Vec2(std::max<double>(size.x, strip), size.y + kArrowRoom + high);
}

// What is measured in metres is large and comes down with a thud, small things click.
Routine LengthLesson::land() {
  co_await seconds(0.3);
  Touched();
}

void LengthLesson::tellUnit(Ruler_26::Unit unit) {
  unitText->text = Ruler_26::nameOf(unit);
  unitSlot->picture = unit == Ruler_26::init ? "slot" : "slot:full";
  unitSlot->colour = style::white;
}

void LengthLesson::Touched() {
  question.unit == Ruler_26::m ? lively::nod(thing) : lively::hop(thing);
  lively::note(question.unit == Ruler_26::m ? 0 : 9);
}

void LengthLesson::CheckResult() {
  if (!unit()) return askForUnit();
  judge(isNear(answer->value().value_or(-1)) && unit() == question.unit);
}

// The ruler goes to the thing and opens, mark by mark, as far as it is long; the number runs along.
Routine LengthLesson::showAnswer(bool right) {
  const bool otherUnit = unit() != question.unit;
  Ref<SceneObject> strip = &ruler->object();
  stopTweens(strip);
  move(strip).to(*ruler->rest).in(0.6);
  turn(strip).to(question.upright ? 90 : 0).in(0.6);
  ruler->knob->hide();
  if (otherUnit) {  // what was chosen, beside the thing: centimetres are a speck at a ship, metres run far past a flower
    co_await seconds(0.6);
    scale(strip).to(unit() < question.unit ? 0.12 : 3).in(0.6).ease(Ease::QuadInOut);
    co_await seconds(1.3);
    scale(strip).to(1).in(0.4);
  }
  ruler->measureIn(question.unit);
  for (double opened = ruler->opened(); ruler->opened() > 2;) {
    ruler->RulerHaedMove(-std::max(opened / 20, 0.5));
    co_await nextFrame();
  }
  co_await seconds(0.3);
  const double beat = std::min(0.12, 2.0 / question.length);
  for (int mark = 2; mark <= question.length; ++mark) {
    ruler->RulerHaedMove(mark - ruler->opened());
    if (!right) answer->type(mark);
    if (mark % 5 == 0) lively::note(mark / 5);
    co_await seconds(beat);
  }
  tellUnit(question.unit);
  if (otherUnit) {
    unitSlot->colour = style::sun;
    lively::hop(unitSlot);
  }
  if (!right) answer->show(question.length);
  lively::hop(thing);
  prove(thing, span, ruler, answer->boxes, unitSlot, unitText);
  co_await seconds(1);
}
