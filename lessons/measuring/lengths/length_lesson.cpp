#include "lessons/measuring/lengths/length_lesson.h"

#include "engine/scene/tween.h"
#include "lesson/pieces/lively.h"

namespace {
constexpr double kGround = -2.9, kTop = 3.4;    // things stand on the ground, with room for the ruler below them
constexpr double kFloor = -5.1;                 // as low as tall ones can stand
constexpr double kMiddle = -3.2, kRight = 0.1;  // the head of an open ruler keeps clear of the keys
constexpr double kUpright = -0.8;               // where the ruler stands beside the thing
constexpr double kBelowRuler = 4.5;             // higher ones keep to the right of the waiting ruler
}  // namespace

void LengthLesson::buildStage() {
  ruler->RulerInit();
  ruler->RulerHaedMove(10);
  if (difficulty == Easy) ruler->knob->hide();  // nothing stands
  answer->open();

  thing->picture = question.picture;
  thing->fit = question.sides.x > 0 ? Image::Stretch : Image::Whole;
  if (question.sides.x > 0)
    thing->object().size = question.sides;
  else
    thing->setNaturalSize();
  Vec2& size = thing->object().size;
  double length = question.length * ruler->mark;
  size = size * (length / (question.upright ? size.y : size.x));
  double bottom = std::max(kFloor, std::min(kGround, kTop - size.y));
  const bool high = size.y > kBelowRuler;
  double right = (question.upright && !high ? kUpright : kRight) - size.x / 2, middle = high ? right : std::min<double>(kMiddle, right);
  thing->object().at = {middle, bottom + size.y / 2};

  span->object().size.x = length;
  span->object().turn = question.upright ? 90 : 0;
  span->object().at = thing->object().at + (question.upright ? Vec2(-size.x / 2 - 0.35, 0) : Vec2(0, size.y / 2 + 0.35));
  lively::grow(thing);
}

void LengthLesson::tellUnit(Ruler_26::Unit unit) {
  unitText->text = Ruler_26::nameOf(unit);
  unitSlot->picture = unit == Ruler_26::init ? "slot" : "slot:full";
}

// What is measured in metres is large and has a deep voice.
void LengthLesson::Touched() {
  lively::hop(thing);
  lively::note(unitText->text == Ruler_26::nameOf(Ruler_26::m) ? 0 : 9);
}

void LengthLesson::CheckResult() {
  if (!unit()) return askForUnit();
  judge(isNear(answer->value().value_or(-1)) && unit() == question.unit);
}

// The ruler goes to the side and opens as far as it is long.
Routine LengthLesson::showAnswer(bool right) {
  Ref<SceneObject> strip = &ruler->object();
  Vec2 half = thing->object().size / 2, corner = thing->object().at + (question.upright ? Vec2(half.x, -half.y) : Vec2(-half.x, -half.y));
  stopTweens(strip);
  move(strip).to(corner).in(0.7);
  turn(strip).to(question.upright ? 90 : 0).in(0.7);
  co_await seconds(0.8);
  for (double opened = ruler->opened(), t = 0; t < 1; t += 0.05) {
    ruler->RulerHaedMove(opened + (question.length - opened) * t - ruler->opened());
    co_await seconds(0.02);
  }
  ruler->RulerHaedMove(question.length - ruler->opened());
  ruler->measureIn(question.unit);
  tellUnit(question.unit);
  if (!right) answer->show(question.length);
  lively::hop(thing);
  prove(thing, span, ruler, answer->boxes, unitSlot, unitText);
  co_await seconds(1.2);
}
