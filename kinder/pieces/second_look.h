// A play whose wrong answers can be looked at once more after its last question. Nothing of that is recorded.
//
//   class BallQuiz : public LooksAgain<Insert> {
//     Insert ask() const override { return kQuestions[stageCount - 1]; }
//     void layOut() override { … }                                      // in place of buildStage()
//   <BallQuiz panel="/SecondLook/Panel" …/>   <use template="kinder/pieces/second-look"/>
#pragma once
#include "engine/scene/world.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "lesson/stage_lesson.h"

template <class Question>
class LooksAgain : public Asks<Question> {
 public:
  Ref<SceneObject> panel;  // says that the last question was answered
  FIELDS(LooksAgain, panel)
  ACTIONS(LooksAgain, Review, Leave)

  void Review() {
    isReview_ = true;
    this->totalStageCount = wrong_.count();
    this->stageCount = 0;
    this->ResetGame();
  }

  // The end; a play that isn't recorded begins anew.
  void Leave() {
    isReview_ = false;
    wrong_.clear();
    this->totalStageCount = all_;
    this->records = isRecorded_;
    this->stageCount = isRecorded_ ? all_ : 0;
    this->ResetGame();
  }

 protected:
  virtual Question ask() const = 0;
  virtual void layOut() = 0;
  bool isReview() const { return isReview_; }

  // One that was passed over isn't wrong.
  Routine beforeSign(bool right) override {
    if (!right && !isReview_) wrong_.push_back(this->question);
    co_return;
  }

  void clearStage() override {
    if (this->stageCount == 0 && !isReview_) {
      all_ = this->totalStageCount;
      isRecorded_ = this->records;
    }
    const bool played = !std::exchange(isOver_, false) && this->stageCount > 0;
    if (isReview_) this->setRightAnswerCount(right_);
    right_ = this->rightAnswerCount();
    if (!played || this->stageCount < this->totalStageCount || (isRecorded_ && wrong_.empty())) return;
    isOver_ = true;
    this->records = false;  // the play goes on
  }

  Question draw(Random&) const final { return isReview_ ? wrong_[this->stageCount - 1] : ask(); }

  void buildStage() final {
    panel->setShown(isOver_);
    if (!isOver_) return layOut();
    this->stageCount = this->totalStageCount + 1;
    this->close();
    panel->child("Star")->get<Image>()->picture = wrong_.empty() ? "star:cheer" : "star:look";
    panel->child("Review")->setShown(!wrong_.empty() && !(isRecorded_ && isReview_));
    if (!isRecorded_) return;
    // Who goes home now has played to the end.
    Event& home = find("ButtonHome")->get<Button>()->pressed;
    home = {};
    home.add([this] { Leave(); }, this);
  }

 private:
  List<Question> wrong_;
  int all_ = 0, right_ = 0;  // questions, and right answers so far
  bool isRecorded_ = false, isOver_ = false, isReview_ = false;
};
