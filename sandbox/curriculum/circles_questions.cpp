// Questions about circles: draw one by its radius or diameter, and how far it is between the middles of two that touch.
#include "engine/base/numbers.h"
#include "sandbox/sets/board_questions.h"

namespace {
enum Kind { Diameter, Radius, Two };
constexpr double kCentimetre = 20;  // on the board
constexpr double kAtFirst = 9.3;    // cm; neither 9 as a radius nor 19 as a diameter is ever asked for

std::shared_ptr<VMSB::ObjCircle314> circle(double radius) {
  auto saved = record<VMSB::ObjCircle314>();
  saved->OneCircleSize = Vec2(1, 1) * (2 * radius * kCentimetre);
  return saved;
}

BoardQuestion draw(Kind kind, int length) {
  auto answer = circle(kind == Radius ? length : length / 2.0);
  answer->OneCircleLengthText = joined(length, " cm");
  const char *ko = kind == Radius ? "반지름이 {0} cm인 원을 그려 보세요." : "지름이 {0} cm인 원을 그려 보세요.",
             *en = kind == Radius ? "Draw a circle with a radius of {0} cm." : "Draw a circle with a diameter of {0} cm.";
  return {formatted(ko, length), formatted(en, length), List<VMSB::Piece>{circle(kAtFirst)}, List<VMSB::Piece>{answer}, kind};
}

VMSB::ObjCircle314::CircleData placed(double x, int radius, int side) {
  VMSB::ObjCircle314::CircleData circle;
  Vec2 rim = Vec2(side, 1).unit() * (radius * kCentimetre);
  circle.CirclePos = Vec2(x, 60);
  circle.CircleSize = Vec2(1, 1) * (2 * radius * kCentimetre);
  circle.RadiusLinePos = List<Vec3>{Vec2(), rim};
  circle.RadiusLineTextPos = rim * 0.5 + Vec2(-80 * side, 30);
  circle.RadiusLineText = joined(radius, " cm");
  return circle;
}
BoardQuestion between(int first, int second) {
  auto saved = record<VMSB::ObjCircle314>();
  double left = -second * kCentimetre, right = first * kCentimetre;  // the middles; both circles together stand in the middle
  saved->Circle1Data = placed(left, first, -1);
  saved->Circle2Data = placed(right, second, 1);
  saved->AnswerLinePos = List<Vec3>{Vec2(left, 60), Vec2(right, 60)};
  saved->AnswerLineTextPos = Vec2((left + right) / 2, 0);
  auto answer = std::make_shared<VMSB::ObjCircle314>(*saved);
  answer->AnswerText = std::to_string(first + second);
  return {"두 원의 중심 사이는 몇 cm일까요?", "How far is it from centre to centre?", List<VMSB::Piece>{saved}, List<VMSB::Piece>{answer}, Two};
}

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  int small = random.between(5, 8);
  return {draw(Radius, random.between(4, 8)),   draw(Diameter, 2 * random.between(4, 7)),  between(small, random.between(9, 12)),
          draw(Radius, random.between(10, 14)), draw(Diameter, 2 * random.between(9, 13)), between(13 - small, random.between(9, 12))};
}
const BoardQuestions questions{23, write};
}  // namespace
