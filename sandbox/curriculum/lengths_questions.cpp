// Lengths on the ruler: told in the other unit, and added or taken away.
#include "engine/base/numbers.h"
#include "sandbox/sets/board_questions.h"

namespace {
enum Kind { CmToM, MToCm, CmPlusCm, MPlusM, CmMinusCm, MMinusM };

std::string metres(int cm) { return joined(cm / 100, " m ", cm % 100, " cm"); }
std::string centimetres(int cm) { return joined(cm, " cm"); }

VMSB::Piece ruler(int cm, const std::string& answer) {
  auto saved = record<VMSB::ObjLength29>();
  saved->QuestionPercent = static_cast<float>(cm) / 1000;
  saved->AnswerFormulaText = answer;
  return saved;
}

BoardQuestion tell(int cm, Kind kind) {
  bool toMetres = kind == CmToM;
  return {toMetres ? "달팽이가 간 거리는 몇 m 몇 cm일까요?" : "달팽이가 간 거리는 몇 cm일까요?",
          toMetres ? "How many m and cm did the snail go?" : "How many cm did the snail go?", List<VMSB::Piece>{ruler(cm, "")},
          List<VMSB::Piece>{ruler(cm, toMetres ? metres(cm) : centimetres(cm))}, kind};
}
BoardQuestion move(int cm, int way, Kind kind) {
  bool inMetres = kind == MPlusM || kind == MMinusM, on = kind == CmPlusCm || kind == MPlusM;
  int end = on ? cm + way : cm - way;
  std::string far = inMetres ? metres(way) : centimetres(way);
  return {formatted(on ? "달팽이가 {0} 더 가면 어디에 있을까요?" : "달팽이가 {0} 되돌아가면 어디에 있을까요?", far),
          formatted(on ? "The snail goes {0} further. Where is it now?" : "The snail goes {0} back. Where is it now?", far), List<VMSB::Piece>{ruler(cm, "")},
          List<VMSB::Piece>{ruler(end, inMetres ? metres(end) : centimetres(end))}, kind};
}

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  auto tens = [&](int from, int to) { return random.between(from, to) * 10; };
  auto between = [&](int from, int to) { return random.between(from, to) * 100 + tens(1, 4); };  // no cm are carried over
  return {tell(random.between(101, 899), CmToM), tell(random.between(101, 899), MToCm), move(tens(11, 40), tens(2, 30), CmPlusCm),
          move(between(1, 4), between(1, 4), MPlusM), move(tens(50, 80), tens(5, 40), CmMinusCm)};
}
const BoardQuestions questions{19, write};
}  // namespace
