// The growing rod: it gets longer or shorter by itself, and the child stops it when it is as long as both others, or as what is left.
#include "kinder/suite/rods/growing_rod/sums.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/rod_question.h"
#include "lesson/stage_lesson.h"

class NumberRod : public Asks<RodSum::Numbers> {
 public:
  Ref<RodQuestion> sum;
  Ref<SceneObject> highlight;  // the second rod against the first one, while the answer stands still
  FIELDS(NumberRod, sum, highlight)
  ACTIONS(NumberRod, Tap)

  // Stops the rod and shows how the others fit, or lets it go on.
  void Tap() {
    canRodChange = !canRodChange;
    time = 0;
    highlight->setShown(!canRodChange);
    lively::hop(sum->get<RodSum>()->replyText());
  }

  void CheckResult() override { judge(sum->isRight()); }

 protected:
  RodSum::Numbers draw(Random&) const override {
    auto [one, two] = (sum->isPlus ? growing_rod::kAdding : growing_rod::kTakingAway)[static_cast<std::size_t>(stageCount - 1)];
    return {one, two, sum->isPlus ? one + two : one - two};
  }

  void buildStage() override {
    sum->ask(question, 2);
    canRodChange = true;
    time = 0;
    setLength(growing_rod::next(sum->isPlus, question[0], sum->isPlus ? 1 : 0));
  }

  void update() override {
    if (!isOpen() || !canRodChange) return;
    time += Time::delta;
    if (time < byLevel(difficulty, 1.5, 1.0, 0.5)) return;
    time = 0;
    setLength(growing_rod::next(sum->isPlus, question[0], sum->reply()));
  }

  Routine showAnswer(bool) override {
    highlight->show();
    co_await sum->layOut();
  }

 private:
  void setLength(int length) {
    sum->setReply(length);
    highlight->hide();
  }

  bool canRodChange = false;
  double time = 0;  // since the last step
};
COMPONENT(NumberRod)
