// Dice that a tap in the tray turns over, and a blank one that a child writes on.
#include "engine/base/random.h"
#include "engine/physics/collider.h"
#include "engine/ui/style.h"
#include "lesson/pieces/lively.h"
#include "sandbox/tools/cube.h"
#include "sandbox/tools/die_view.h"

class VMDice : public Cube {
 public:
  bool isMutableDice = false;                                          // a tap changes its colour, and number chips write on it
  int diceNumCenterTop = 1, diceNumSideRight = 2, diceNumSideTop = 3;  // on its top, its right side and its front; 0: blank
  int diceColor = 0, diceColorIndex = 1;                               // the one it has, and the one that the next tap gives it
  FIELDS(VMDice, isMutableDice, diceNumCenterTop, diceNumSideRight, diceNumSideTop, diceColor, diceColorIndex)

  DieView::Numbers GetDiceNumbers() const { return {diceNumCenterTop, diceNumSideRight, diceNumSideTop}; }
  void SetDiceNumbers(DieView::Numbers numbers);
  void SetDiceNumbers(int top);  // thrown, with this number on top
  void SetDiceNumberOnEmptyFace(int number, Vec2 place);
  void ResetMutableDiceNumberSprites();

  void tappedInTray(Vec2 finger) override;
  void landed() override;

 protected:
  void awake() override { SetDiceNumbers(GetDiceNumbers()); }

 private:
  static constexpr Colour kColours[] = {style::white, style::rods[1], style::rods[4], style::rods[8]};
  Ref<DieView> view() const { return get<DieView>(); }
};
COMPONENT(VMDice)

void VMDice::SetDiceNumbers(DieView::Numbers numbers) {
  for (int& number : numbers) number = std::clamp(number, 0, 6);  // saved boards come from outside
  diceNumCenterTop = numbers[0];
  diceNumSideRight = numbers[1];
  diceNumSideTop = numbers[2];
  view()->show(numbers, kColours[diceColor]);
}

void VMDice::SetDiceNumbers(int top) {
  DieView::Numbers numbers{1, 2, 3};
  for (DieView::Side about : {DieView::Front, DieView::Right})
    for (int i = 0; i < 4 && numbers[0] != top; ++i) numbers = DieView::turned(numbers, about);
  for (int i = chance().between(0, 3); i > 0; --i) numbers = DieView::turned(numbers, DieView::Top);
  SetDiceNumbers(numbers);
}

void VMDice::tappedInTray(Vec2 finger) {
  if (isMutableDice) {
    diceColor = diceColorIndex;
    diceColorIndex = (diceColorIndex + 1) % static_cast<int>(std::size(kColours));
    SetDiceNumbers(GetDiceNumbers());
    return lively::hop(this);
  }
  DieView::Side about = view()->nearest(finger);
  DieView::Numbers after = DieView::turned(GetDiceNumbers(), about);
  diceNumCenterTop = after[0];
  diceNumSideRight = after[1];
  diceNumSideTop = after[2];
  view()->turn(about);
  lively::note(diceNumCenterTop - 1);
}

void VMDice::SetDiceNumberOnEmptyFace(int number, Vec2 place) {
  DieView::Numbers numbers = GetDiceNumbers();
  numbers[view()->nearest(place, DieView::kOuterEdges)] = number;  // who means the whole die means its top
  SetDiceNumbers(numbers);
  lively::hop(this);
  lively::note(number - 1);
}

void VMDice::ResetMutableDiceNumberSprites() {
  diceColor = diceColorIndex = 0;
  SetDiceNumbers({0, 0, 0});
}

void VMDice::landed() {
  TrayPiece::landed();
  lively::note(diceNumCenterTop ? diceNumCenterTop - 1 : height());
}

// A number to write on the white die. It never stays.
class VMDiceNum : public TrayPiece {
 public:
  int diceNumber = 1;
  FIELDS(VMDiceNum, diceNumber)
  void fitTo(const GameBoard&) override { object().scale = {0.5, 0.5}; }  // as large as a face
  void EndDrag() override;
};
COMPONENT(VMDiceNum)

void VMDiceNum::EndDrag() {
  Ref<VMDice> written;
  for (const Ref<Collider>& met : get<Collider>()->touched())
    if (Ref<VMDice> die = met->get<VMDice>(); die && die->isMutableDice && !written) written = die;
  written ? written->SetDiceNumberOnEmptyFace(diceNumber, position()) : lively::puff(position());
  destroy(this);
}

class ManupulationDice : public StackTool {
 public:
  Ref<VMDice> whiteDice, diceBlue, diceRed, diceYellow;  // of the tray
  FIELDS(ManupulationDice, whiteDice, diceBlue, diceRed, diceYellow)

  VMSB::Piece save(const TrayPiece& piece) const override {
    auto* die = dynamic_cast<const VMDice*>(&piece);
    if (!die) return {};
    auto saved = recordOf<VMSB::ObjDi>(*die);
    saved->CenterNum = die->diceNumCenterTop;
    saved->RightNum = die->diceNumSideRight;
    saved->TopNum = die->diceNumSideTop;
    return saved;
  }
  std::string kindOf(const VMSB::Obj& saved) const override {
    bool die = dynamic_cast<const VMSB::ObjDi*>(&saved) && saved.PrefabType.starts_with("Dice");  // no number chip
    return die ? saved.PrefabType : "";
  }
  void restore(TrayPiece& piece, const VMSB::Obj& record) const override {
    auto& saved = static_cast<const VMSB::ObjDi&>(record);
    auto& die = static_cast<VMDice&>(piece);
    restoreNeighbours(die, saved);
    if (die.isMutableDice) die.ResetMutableDiceNumberSprites();  // whatever the tray's looks like by now
    die.SetDiceNumbers({saved.CenterNum, saved.RightNum, saved.TopNum});
  }

  // Where a finger rests on a die of the tray, only that one is seen.
  void touchMoved(const PointEventData& e) override {
    StackTool::touchMoved(e);
    if (hasMoved && dragVMObj) dragVMObj->show();
  }
  // Once a white die was put on the board, the tray offers a blank one again.
  void touchEnded(const PointEventData& e) override {
    Ref<VMDice> die = as<VMDice>(dragVMObj);
    StackTool::touchEnded(e);
    if (die && die->isMutableDice && !e.isClickedSamePosition) whiteDice->ResetMutableDiceNumberSprites();
  }

 protected:
  void pickedUp(VMObject& piece) override {
    if (as<VMDice>(takenFrom)) piece.hide();
  }
  void start() override {
    int top = 0;
    for (const Ref<VMDice>& die : {diceBlue, diceRed, diceYellow}) {
      int before = top;
      while (top == before) top = chance().between(1, 6);
      die->SetDiceNumbers(top);
    }
  }
};
COMPONENT(ManupulationDice)
