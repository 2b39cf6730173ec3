// The growing rod: it gets longer or shorter by itself, and the child stops it when it is as long as both others, or as what is left.
#include "kinder/suite/play/level_key.h"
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
    if (!lively::isNewTap(&object())) return;
    hold(canRodChange);
    lively::hop(sum->get<RodSum>()->replyText());
  }

  void CheckResult() override { judge(sum->isRight()); }

 protected:
  RodSum::Numbers draw(Random&) const override {
    auto [one, two] = (sum->isPlus ? growing_rod::kAdding : growing_rod::kTakingAway)[static_cast<std::size_t>(stageCount - 1)];
    return {one, two, sum->isPlus ? one + two : one - two};
  }

  void prepare() override {
    TIMER_SPEED = byLevel(chosenLevel(), 1.5, 1.0, 0.5);
    if (Ref<LevelKey> level = findFirst<LevelKey>()) level->interactable = false;  // it is the whole play's
  }

  void buildStage() override {
    sum->ask(question, 2);
    setLength(sum->isPlus ? 1 : question[0]);
    hold(false);
  }

  void update() override {
    if (!isOpen() || !canRodChange || isTickHeld() || (time += Time::delta) < TIMER_SPEED) return;
    time = 0;
    setLength(growing_rod::next(sum->isPlus, question[0], sum->reply()));
    highlight->hide();
  }

  // How long it should be.
  Routine showAnswer(bool right) override {
    if (right) co_return;
    hold(true);
    sum->showLevel();
  }

 private:
  void setLength(int length) {
    sum->setReply(length);
    Ref<RodSum> board = sum->get<RodSum>();  // nothing is a length, too
    board->ask->hide();
    board->gap->picture = "slot:full";
    board->replyText()->text = std::to_string(length);
    board->replyText()->colour = style::ink;
  }

  // What is taken away is paler, there and where it is taken from.
  void hold(bool held) {
    canRodChange = !held;
    time = 0;
    highlight->setShown(held);
    const Colour pale = style::white.withAlpha(0.5f);
    highlight->get<Image>()->colour = sum->isPlus ? style::white : pale;
    sum->get<RodSum>()->rods[1]->colour = held && !sum->isPlus ? pale : style::white;
  }

  double TIMER_SPEED = 1;  // seconds between two steps
  bool canRodChange = false;
  double time = 0;  // since the last step
};
COMPONENT(NumberRod)
