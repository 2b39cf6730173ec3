// Lesson 319, picture data: numbers stand beside baskets of ten and single things; the child taps the rows where they don't fit.
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

namespace {
struct Rows {
  List<int> numbers, shown;
};
}  // namespace

// A row's pictures; it may be marked as wrong.
class AnswerSlot : public Component {
 public:
  Ref<Image> frame;
  List<Ref<Image>> big, small;  // tens and ones
  FIELDS(AnswerSlot, frame, big, small)

  bool isWrongSelected = false;

  void AssignAns(int number, const std::string& thing) {
    isWrongSelected = false;
    InitImg();
    for (int i = 0; i < big.count(); ++i) big[i]->setShown(i < number / 10);
    for (int i = 0; i < small.count(); ++i) {
      small[i]->setShown(i < number % 10);
      small[i]->picture = thing;
    }
  }
  void SelectWrongAns() {
    isWrongSelected = !isWrongSelected;
    InitImg();
    lively::note(isWrongSelected ? 2 : 0);
  }
  ACTIONS(AnswerSlot, SelectWrongAns)

 private:
  void InitImg() { frame->colour = isWrongSelected ? style::wrong : style::white; }
};
COMPONENT(AnswerSlot)

class GameController_319 : public Asks<Rows> {
 public:
  List<Ref<Worded>> qus_no;
  List<Ref<AnswerSlot>> ans_slot;
  List<std::string> item_sprt;  // the single things of each row
  FIELDS(GameController_319, qus_no, ans_slot, item_sprt)

  void CheckResult() override {
    bool right = true;
    for (int i = 0; i < ans_slot.count(); ++i) right = right && ans_slot[i]->isWrongSelected == isWrong(i);
    judge(right);
  }

 protected:
  // As many rows are wrong as the difficulty says, always in their ones.
  Rows draw(Random& random) const override {
    Rows rows;
    for (int tens : random.distinct(ans_slot.count(), 1, 6)) rows.numbers.push_back(tens * 10 + random.between(1, 8));
    rows.shown = rows.numbers;
    for (int row : random.distinct(std::clamp(difficulty, 1, 3), 0, ans_slot.count() - 1)) {
      int ones = rows.numbers[row] % 10;
      rows.shown[row] += (ones + random.between(1, 7) - 1) % 8 + 1 - ones;  // any other from 1 to 8
    }
    return rows;
  }
  Rows forShow() const override {
    Rows rows{{23, 41, 15, 36, 52}, {23, 41, 15, 36, 52}};
    for (int i = 0; i < difficulty; ++i) rows.shown[i] += 2;
    return rows;
  }

  void buildStage() override {
    for (int i = 0; i < ans_slot.count(); ++i) {
      qus_no[i]->text = std::to_string(question.numbers[i]);
      ans_slot[i]->AssignAns(question.shown[i], item_sprt[i]);
    }
  }

  // A row that was tapped though it fits nods. In the others things come or go one by one until they are as many as the number says.
  Routine showAnswer(bool right) override {
    int most = 0;  // things that a row lacks or has too many
    for (int i = 0; i < ans_slot.count(); ++i) {
      if (isWrong(i) || ans_slot[i]->isWrongSelected) prove(ans_slot[i], qus_no[i]->object().parent());
      most = std::max(most, std::abs(question.numbers[i] - question.shown[i]));
    }
    if (right) co_return;
    for (int i = 0; i < ans_slot.count(); ++i) {
      if (isWrong(i) || !ans_slot[i]->isWrongSelected) continue;
      lively::nod(qus_no[i]->object().parent());
      ans_slot[i]->frame->colour = style::white;
    }
    co_await proof::steps(most, [this](int step) {
      for (int i = 0; i < ans_slot.count(); ++i) {
        const int shown = question.shown[i] % 10, ones = question.numbers[i] % 10, missing = std::abs(ones - shown);
        if (step > missing) continue;
        const Ref<Image>& thing = ans_slot[i]->small[shown < ones ? shown + step - 1 : shown - step];
        thing->setShown(shown < ones);
        shown < ones ? lively::hop(thing) : lively::puff(thing->position());
        if (step < missing) continue;
        ans_slot[i]->frame->colour = style::chosen;  // now it fits
        lively::hop(qus_no[i]->object().parent());
      }
    });
  }

 private:
  bool isWrong(int row) const { return question.numbers[row] != question.shown[row]; }
};
COMPONENT(GameController_319)
