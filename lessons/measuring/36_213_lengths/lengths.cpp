// Lessons 213 and 36: one side of a thing is measured.
#include "engine/scene/tween.h"
#include "lesson/pieces/lively.h"
#include "lessons/measuring/36_213_lengths/length_tables.h"

using Names = List<std::string>;

// Lesson 213: in centimetres.
class GameController_213M : public LengthLesson {
 public:
  Names widthQuizImgs, heightQuizImgs;
  FIELDS(GameController_213M, widthQuizImgs, heightQuizImgs)

 protected:
  LengthQuestion draw(Random& random) const override {
    bool upright = difficulty == Normal || (difficulty == Hard && random.coin());
    return {random.pick(upright ? heightQuizImgs : widthQuizImgs), difficulty == Hard ? random.between(10, 25) : random.between(5, 20), upright};
  }
  LengthQuestion forShow() const override { return {difficulty == Normal ? heightQuizImgs[0] : widthQuizImgs[0], 8, difficulty == Normal}; }
};
COMPONENT(GameController_213M)

// Lesson 36: small things in centimetres, large ones in metres. Which, the child tells by the ruler's head.
class GameController_36M : public LengthLesson {
 public:
  Names cmWidthQuizImgs, cmHeightQuizImgs, mWidthQuizImgs, mHeightQuizImgs;
  FIELDS(GameController_36M, cmWidthQuizImgs, cmHeightQuizImgs, mWidthQuizImgs, mHeightQuizImgs)

  void UnitChosen() override { tellUnit(ruler->unit); }

 protected:
  LengthQuestion draw(Random& random) const override {
    bool metres = random.coin(), upright = difficulty == Normal || (difficulty == Hard && random.coin());
    if (!metres) return {random.pick(upright ? cmHeightQuizImgs : cmWidthQuizImgs), random.between(5, difficulty == Hard && upright ? 20 : 15), upright};
    int least = difficulty == Normal ? 10 : upright ? 21 : 15, most = difficulty == Easy || (difficulty == Hard && upright) ? 35 : 25;
    return {random.pick(upright ? mHeightQuizImgs : mWidthQuizImgs), random.between(least, most), upright, Ruler_26::m};
  }
  LengthQuestion forShow() const override { return {difficulty == Normal ? cmHeightQuizImgs[0] : cmWidthQuizImgs[0], 8, difficulty == Normal}; }

  std::optional<Ruler_26::Unit> unit() const override { return ruler->unit == Ruler_26::init ? std::nullopt : std::optional(ruler->unit); }
  void askForUnit() override { lively::hop(ruler->head); }
  void buildStage() override {
    LengthLesson::buildStage();
    tellUnit(Ruler_26::init);
  }
};
COMPONENT(GameController_36M)

// The same with a ruler that points where it is pulled, and questions from a table. What is nearly right counts.
class GameController_213 : public LengthLesson {
 protected:
  bool isLong() const override { return false; }
  LengthQuestion draw(Random& random) const override { return random.pick(kLengthsB[difficulty - 1]); }
  LengthQuestion forShow() const override { return kLengthsB[0][0]; }
  bool isNear(int length) const override { return std::abs(length - question.length) <= 1; }
  void buildStage() override {
    LengthLesson::buildStage();
    tellUnit(question.unit);
  }
};
COMPONENT(GameController_213)

// Here the unit is chosen first, and no question comes twice.
class GameController_36 : public LengthLesson {
 public:
  Ref<SceneObject> unitSelectPopup, keyPad;
  FIELDS(GameController_36, unitSelectPopup, keyPad)
  ACTIONS(GameController_36, ShowUnitChooseDialog, HideUnitChooseDialog)

  void ShowUnitChooseDialog() { choose(std::nullopt); }
  void HideUnitChooseDialog(int unit) { choose(static_cast<Ruler_26::Unit>(unit)); }

 protected:
  bool isLong() const override { return false; }
  void prepare() override {
    LengthLesson::prepare();
    left_ = lengthsC(difficulty);
  }
  LengthQuestion draw(Random& random) const override { return random.pick(left_); }
  LengthQuestion forShow() const override { return kLengthsB[0][0]; }
  bool isNear(int length) const override { return std::abs(length - question.length) < 4; }
  std::optional<Ruler_26::Unit> unit() const override { return measureUnit_; }

  void buildStage() override {
    left_.remove(question);
    LengthLesson::buildStage();
    ShowUnitChooseDialog();
  }

 private:
  void choose(std::optional<Ruler_26::Unit> unit) {
    measureUnit_ = unit;
    tellUnit(unit.value_or(Ruler_26::init));
    unitSelectPopup->setShown(!unit);
    keyPad->setShown(unit.has_value());
    answer->open();
  }
  List<LengthQuestion> left_;
  std::optional<Ruler_26::Unit> measureUnit_;
};
COMPONENT(GameController_36)
