// Two rectangles on squared paper. A finger pulls one by its free corner, and the other follows in the ratio that stands beside them. What they cover is
// read as a ratio, a fraction or a percentage.
#include "engine/base/numbers.h"
#include "sandbox/boards/number_boxes.h"
#include "sandbox/boards/shown_in.h"
#include "sandbox/boards/vm_controller.h"
#include "sandbox/boards/vm_grid.h"

// Keeps two rectangles, their handles and the texts in step. A touch picks the nearer handle, each
// move resizes its rectangle, and letting go snaps it to the grid; after every change of size the
// partner is fitted first and the texts are rewritten last. The mode decides which pair of
// rectangles is in play and whether the ratio binds them.
class ManipulationProportionality : public VMController {
 public:
  // The order matters: modes are compared with Percentage to choose the pair and to decide whether
  // the ratio applies, and ProportionDivision, as the last, is the upper limit for a subtype.
  enum QuestionModeEnum { DrawProportion, ProportionToNumber, Percentage, ProportionFormula, ProportionDivision };

  Ref<VMGrid> GridModule;
  Ref<SceneObject> DrawProportionLeftSquare, DrawProportionRightSquare, ProportionInnerSquare, ProportionBorderSquare, VerticalTopSquare, VerticalBottomSquare;
  Ref<SceneObject> LeftHandle, RightHandle;                          // on the free corners
  Ref<Worded> LeftIndicator, RightIndicator;                         // how many squares each covers
  Ref<NumberBoxes> ThreeFormulaQuestion;                             // the ratio, a : b
  Ref<Worded> ThreeFormulaMiddle, ThreeFormulaAnswer, upper, lower;  // the last two: the answer as a fraction
  Ref<SceneObject> keys;
  FIELDS(ManipulationProportionality, GridModule, DrawProportionLeftSquare, DrawProportionRightSquare, ProportionInnerSquare, ProportionBorderSquare,
         VerticalTopSquare, VerticalBottomSquare, LeftHandle, RightHandle, LeftIndicator, RightIndicator, ThreeFormulaQuestion, ThreeFormulaMiddle,
         ThreeFormulaAnswer, upper, lower, keys)

  int GetQuestionSubType() const override { return QuestionMode; }
  // The refresh is needed because another mode may bring another pair, whose areas and corners the
  // texts and handles must take over.
  void SetQuestionSubType(int subType) override {
    QuestionMode = std::clamp(subType, 0, static_cast<int>(ProportionDivision));
    ShownIn::apply(object(), QuestionMode);
    refresh();
  }

  void touchBegan(const PointEventData& e) override {
    constexpr double kReach = 1;
    double toFirst = distance(e.InputBeginWorldPosition, LeftHandle->position()), toSecond = distance(e.InputBeginWorldPosition, RightHandle->position());
    // Beyond the reach of both handles nothing is pulled, and the later touch events do nothing.
    // At equal distance the first rectangle wins.
    if (std::min(toFirst, toSecond) < kReach) pulled_ = toFirst <= toSecond ? first() : second();
  }
  void touchMoved(const PointEventData& e) override {
    // Places and sizes of the rectangles are in the grid's own space, so the finger is converted
    // before it is compared with them.
    if (pulled_) OnSqaureDrag(GridModule->object().toOwn(e.InputDraggingWorldPosition));
  }
  void touchEnded(const PointEventData&) override {
    // The pulled rectangle is forgotten before the snapping begins, so no further move can act on
    // it.
    if (Ref<SceneObject> square = std::exchange(pulled_, {})) OnSqaureEndDrag(square);
  }

 protected:
  void start() override {
    keys->setShown(ManipulationEntry::ManipulationMode != ManipulationEntry::ManipulationModeEnum::Grading);
    ThreeFormulaQuestion->type(2, 0);
    ThreeFormulaQuestion->type(3, 1);
    ThreeFormulaQuestion->choose(0);
    SetQuestionSubType(QuestionMode);
  }

 private:
  const Ref<SceneObject>& first() const {
    if (QuestionMode == DrawProportion) return DrawProportionLeftSquare;
    return QuestionMode <= Percentage ? ProportionInnerSquare : VerticalTopSquare;
  }
  const Ref<SceneObject>& second() const {
    if (QuestionMode == DrawProportion) return DrawProportionRightSquare;
    return QuestionMode <= Percentage ? ProportionBorderSquare : VerticalBottomSquare;
  }
  // The corner opposite the pivot. With pivot (0, 0), place (2, 1) and size (3, 2) it is (5, 3); a
  // pivot of 1 turns the direction round. A pivot of 0.5 would give the place itself, so pivots
  // belong in corners.
  static Vec2 freeCorner(const SceneObject& square) { return square.at + square.size * (Vec2(1, 1) - square.pivot * 2); }

  void OnSqaureDrag(Vec2 finger) {
    Vec2 size = finger - pulled_->at;
    // Only the distance from the fixed corner counts, so a finger that crosses it does not make a
    // negative size.
    pulled_->size = inRoom(*pulled_, {std::abs(size.x), std::abs(size.y)});
    follow(pulled_);
    refresh();
  }
  void OnSqaureEndDrag(const Ref<SceneObject>& square) {
    // Snapping comes before the ratio, so that the side the ratio leaves alone is already settled
    // when whole squares are sought.
    square->size = inRoom(*square, GridModule->ConvertShapeSizeToGridSizeWorld(square->size));
    follow(square, true);
    refresh();
  }

  // Between the corner that stays and the edge of the paper.
  Vec2 roomOf(const SceneObject& square) const {
    Vec2 paper = GridModule->CellSize * Vec2(GridModule->CellCountX, GridModule->CellCountY);
    // A pivot above 0.5 means the rectangle grows towards zero, and its room is its own
    // coordinate; otherwise it is what remains up to the far edge. On paper 10 wide, a corner at 4
    // has room 4 or 6.
    return {square.pivot.x > 0.5 ? square.at.x : paper.x - square.at.x, square.pivot.y > 0.5 ? square.at.y : paper.y - square.at.y};
  }
  Vec2 inRoom(const SceneObject& square, Vec2 size) const {
    Vec2 room = roomOf(square);
    // The room must be at least 0.5 in both directions, or the limits of the clamp would cross.
    return {std::clamp(size.x, 0.5f, room.x), std::clamp(size.y, 0.5f, room.y)};
  }

  // b / a; none while one of them is missing or nought.
  std::optional<double> SquareSizeMultiplier() const {
    double a = ThreeFormulaQuestion->number(0).value_or(0), b = ThreeFormulaQuestion->number(1).value_or(0);
    return a > 0 && b > 0 ? std::optional(b / a) : std::nullopt;
  }

  // The other rectangle takes the ratio, as far as the paper reaches; then the pulled one is held back. Let go, both have whole squares.
  void follow(const Ref<SceneObject>& square, bool letGo = false) {
    std::optional<double> ratio = SquareSizeMultiplier();
    // In the first two modes the rectangles are independent, and without a usable ratio they stay
    // so in the others.
    if (!ratio || QuestionMode < Percentage) return;
    const Ref<SceneObject>& partner = square == first() ? second() : first();
    // The ratio is second to first, so it is inverted when the second is pulled. At 2 : 3 the
    // factor is 1.5 or 2/3.
    const float factor = static_cast<float>(square == first() ? *ratio : 1 / *ratio);
    // The ratio stretches one side only, height for ProportionDivision and width otherwise. The
    // other side is shared by both.
    float Vec2::*along = QuestionMode == ProportionDivision ? &Vec2::y : &Vec2::x;
    // The pulled side may not outgrow its own room, nor push the partner out of its room. With
    // factor 1.5 and rooms of 10 and 9 the limit is 6.
    const float most = std::min(roomOf(*square).*along, roomOf(*partner).*along / factor);
    Vec2 size = square->size;
    size.*along = std::min(size.*along, most);
    if (letGo) {
      std::optional<float> nearest;
      for (float length = 1; length < most + 1e-3f; ++length) {
        // The division yields the shared side. With factor 1.5 and a shared side of 1, length 1
        // gives 1.5 squares and is refused, while 2 gives 3 and fits; with a shared side of 2,
        // length 1 already gives 3.
        float other = length * factor, squares = other * (size.x * size.y / size.*along);
        bool whole = other > 1 - 1e-3f && std::abs(squares - std::round(squares)) < 1e-3f;
        // Of two lengths equally near, the shorter stays, as it was met first. If none fits, the
        // snapped size is kept.
        if (whole && (!nearest || std::abs(length - size.*along) < std::abs(*nearest - size.*along))) nearest = length;
      }
      if (nearest) size.*along = *nearest;
    }
    square->size = partner->size = size;
    partner->size.*along *= factor;
  }

  // In whole squares, at least one.
  int area(const SceneObject& square) const {
    Vec2 cells = GridModule->ConvertShapeSizeToGridSizeFloat(square.size);
    // Part squares are dropped while a finger pulls: 2.5 by 3 reads as 7.
    return static_cast<int>(cells.x * cells.y + 1e-3);  // 2.9999 are three
  }

  void refresh() {
    const SceneObject &left = *first(), &right = *second();
    int a = area(left), b = area(right);
    LeftIndicator->text = std::to_string(a);
    RightIndicator->text = std::to_string(b);
    LeftHandle->at = freeCorner(left);
    RightHandle->at = freeCorner(right);
    ThreeFormulaMiddle->text = formatted("{0} ÷ {1}", a, b);
    upper->text = LeftIndicator->text;
    lower->text = RightIndicator->text;
    double share = static_cast<double>(a) / b;
    // With areas 3 and 4, Percentage shows 0.75 and 75%, and ProportionDivision shows the total
    // before the ratio, 7, 3 : 4. The first two modes leave this text blank.
    switch (QuestionMode) {
      case Percentage:
        ThreeFormulaAnswer->text = formatted(" = {0} = {1}%", numberText(share, "0.##"), numberText(share * 100, "0"));
        break;
      case ProportionFormula:
        ThreeFormulaAnswer->text = formatted("{0} : {1}", a, b);
        break;
      case ProportionDivision:
        ThreeFormulaAnswer->text = formatted("{0}, {1} : {2}", a + b, a, b);
        break;
      default:
        ThreeFormulaAnswer->text = "";
    }
  }

  int QuestionMode = DrawProportion;
  Ref<SceneObject> pulled_;
};
COMPONENT(ManipulationProportionality)
