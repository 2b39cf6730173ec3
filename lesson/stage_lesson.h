// The loop that nearly every lesson plays: a question, one verdict, the overlay, the record, the next question.
//
//   class GameController_11 : public StageLesson {
//    public:
//     void CheckAnswer(int number) { judge(number == ballCount); }
//    protected:
//     void buildStage() override { … }  // lays out question `stageCount`
//   };
//
// From a verdict to the next question the board is closed: no touch reaches the lesson and a second verdict is dropped. What the lesson
// itself started with run() and its own tweens end with the stage; what goes on for the whole scene belongs to a component of its own.
#pragma once
#include "lesson/game_controller.h"

class StageLesson : public GameController {
 public:
  double verdictDelay = 0;        // seconds between the verdict and the overlay, for the child to see the finished board
  bool recordsAtVerdict = false;  // the stage's time ends with the verdict, not with the overlay
  FIELDS(StageLesson, verdictDelay, recordsAtVerdict)

 protected:
  virtual void prepare() {}       // once, when the difficulty is known
  virtual void buildStage() = 0;  // the question of this stage
  virtual void clearStage() {}    // puts back what the old stage left, before the next one is built

  // The one verdict on this stage: shows the overlay, records it and goes on. `proof` stays bright above the overlay's dim.
  void judge(bool right, List<Ref<SceneObject>> proof = {});
  // From the question's first moment to its verdict.
  bool isOpen() const { return open_; }
  // No touch and no verdict until the next stage; for answers that are laid out before they are judged. judge() still works once.
  void close() { touchable_ = false; }
  bool takesTouches() const { return open_ && touchable_; }

  // Touches, while the board is open.
  virtual void touchBegan(const PointEventData&) {}
  virtual void touchMoved(const PointEventData&) {}
  virtual void touchEnded(const PointEventData&) {}

  void SetThisGame() override;
  void ResetGame() override;
  void HomeBtnClicked() override { ExitGame(); }
  void NextBtnClicked() override { CheckResult(); }
  void CheckResult() override {}

 private:
  void OnInputBegin(const PointEventData& e) final {
    if (takesTouches()) touchBegan(e);
  }
  void OnInputDrag(const PointEventData& e) final {
    if (takesTouches()) touchMoved(e);
  }
  void OnInputEnd(const PointEventData& e) final {
    if (takesTouches()) touchEnded(e);
  }
  Routine showVerdict(bool right, List<Ref<SceneObject>> proof);
  bool open_ = false, touchable_ = false;
};
