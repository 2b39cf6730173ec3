#include "sandbox/boards/teacher_items.h"

#include "engine/base/numbers.h"
#include "sandbox/boards/game_board_square.h"
#include "sandbox/boards/vm_controller.h"

COMPONENT(VMForTeacherItemController)

using Mode = ManipulationEntry::ManipulationModeEnum;

void VMForTeacherItemController::GradingMode(bool on) {
  IsGradingMode = on;
  GradingLeftBoard->setShown(on);
}

void VMForTeacherItemController::OnBoardChange(const Ref<VMController>& shown) {
  board_ = shown;
  bool snaps = shown->gameBoard && shown->gameBoard->get<GameBoard>(), square = shown->gameBoard && shown->gameBoard->get<GameBoardSquare>();
  for (const Ref<SceneObject>& item : onlyInQuestions) item->setShown(square && ManipulationEntry::ManipulationMode == Mode::MakeQuestion);
  bool two = !IsGradingMode && shown->LeftBoard && snaps;
  MainLeftBoardButton->setShown(two);
  MainLeftBoardButton->say(shown->VMName);
  CommonItemButton->setShown(two);
  open(false);
}

void VMForTeacherItemController::open(bool common) {
  CommonItemLeftBoard->setShown(common && !IsGradingMode);
  if (board_ && board_->LeftBoard) board_->LeftBoard->setShown(!common && !IsGradingMode);
  MainLeftBoardButton->chosen = !common;
  CommonItemButton->chosen = common;
}

VMSB::Piece VMForTeacherItemController::save(const TrayPiece& piece) const {
  const GridIndex& at = piece.coordinateOnBoard;
  if (auto* square = dynamic_cast<const VMNumberSquare*>(&piece)) {
    auto saved = record<VMSB::ObjNS>(at);
    saved->Number = toInt(square->txt()->text);
    return saved;
  }
  if (auto* words = dynamic_cast<const VMQuestionText*>(&piece)) {
    auto saved = record<VMSB::ObjQT>(at);
    saved->Text = words->TextObject->text;
    return saved;
  }
  if (auto* fraction = dynamic_cast<const VMFractionNumber*>(&piece)) {
    auto saved = record<VMSB::ObjFN>(at);
    saved->UpNum = fraction->GetUpperNumber();
    saved->DownNum = fraction->GetDownNumber();
    return saved;
  }
  if (auto* shape = dynamic_cast<const VMFractionShape*>(&piece)) {
    auto saved = record<VMSB::ObjFS>(at);
    saved->SpriteIdx = shape->NowSpriteIndex;
    return saved;
  }
  if (dynamic_cast<const VMCommonSign*>(&piece)) return record<VMSB::ObjCS>(at, piece.kind);
  if (auto* answer = dynamic_cast<const VMAnswerIndicator*>(&piece))
    return record<VMSB::ObjAn>(at, std::string(namesOf(answer->Direction)[static_cast<std::size_t>(answer->Direction)]));
  return {};
}

void VMForTeacherItemController::sort(VMSB::Pieces& saved) {
  auto group = [](const VMSB::Piece& piece) {
    static const List<std::string_view> order{VMSB::ObjNS().typeName(), VMSB::ObjQT().typeName(), VMSB::ObjFN().typeName(),
                                              VMSB::ObjFS().typeName(), VMSB::ObjCS().typeName(), VMSB::ObjAn().typeName()};
    return order.find(piece->typeName());
  };
  std::stable_sort(saved.begin(), saved.end(), [&](auto& a, auto& b) { return group(a) < group(b); });
}

std::string VMForTeacherItemController::kindOf(const VMSB::Obj& saved) const {
  if (dynamic_cast<const VMSB::ObjNS*>(&saved)) return "Number";
  if (dynamic_cast<const VMSB::ObjQT*>(&saved)) return "Text";
  if (dynamic_cast<const VMSB::ObjFN*>(&saved)) return "Fraction";
  if (dynamic_cast<const VMSB::ObjFS*>(&saved)) return "Shape";
  if (dynamic_cast<const VMSB::ObjAn*>(&saved)) return "Answer";
  return dynamic_cast<const VMSB::ObjCS*>(&saved) ? saved.PrefabType : "";
}

void VMForTeacherItemController::restore(TrayPiece& piece, const VMSB::Obj& saved) const {
  if (auto* number = dynamic_cast<const VMSB::ObjNS*>(&saved)) {
    static_cast<VMNumberSquare&>(piece).txt()->text = std::to_string(number->Number);
  } else if (auto* words = dynamic_cast<const VMSB::ObjQT*>(&saved)) {
    const Ref<GameBoard> on = piece.object().getInParents<GameBoard>();
    static_cast<VMQuestionText&>(piece).SetText(words->Text, on->GRID_ROW_COUNT - words->GridX);  // no farther than the board reaches
  } else if (auto* fraction = dynamic_cast<const VMSB::ObjFN*>(&saved)) {
    static_cast<VMFractionNumber&>(piece).AssignUpper(fraction->UpNum);
    static_cast<VMFractionNumber&>(piece).AssignDown(fraction->DownNum);
  } else if (auto* shape = dynamic_cast<const VMSB::ObjFS*>(&saved)) {
    static_cast<VMFractionShape&>(piece).ChangeImage(shape->SpriteIdx);
  } else if (dynamic_cast<const VMSB::ObjAn*>(&saved)) {
    auto& answer = static_cast<VMAnswerIndicator&>(piece);
    auto names = namesOf(answer.Direction);
    auto found = std::find(names.begin(), names.end(), saved.PrefabType);
    answer.SetDirection(found == names.end() ? VMAnswerIndicator::Center : static_cast<int>(found - names.begin()));
  }
}
