// Kindergarten 1, the birds: some sit in the tree and some fly in, the child taps how many there are then.
#include "engine/ui/image.h"
#include "kinder/levels/card_choice.h"
#include "lesson/pieces/count_up.h"
#include "lesson/stage_lesson.h"

namespace {
struct Birds {
  int inTree = 0, flying = 0;
};
}  // namespace

class GameController_K1_5 : public Asks<Birds> {
 public:
  List<Ref<Transform>> treePos, flyPos;  // in the tree, and where each bird waits in the air
  Ref<Transform> flyEndPos;              // who isn't needed flies off there after the answer
  List<Ref<Image>> bird;
  std::string birdImg = "little-bird";  // ":perched", ":up" and ":down" follow
  Ref<Worded> treeBirdText, flyBirdText, AnswerText;
  Ref<CardChoice> selectBox;
  FIELDS(GameController_K1_5, treePos, flyPos, flyEndPos, bird, birdImg, treeBirdText, flyBirdText, AnswerText, selectBox)
  ACTIONS(GameController_K1_5, Grading)

  void Grading(int number) {
    AnswerText->text = std::to_string(number);
    judge(number == question.inTree + question.flying);
  }

 protected:
  Birds draw(Random& random) const override {
    int inTree = random.between(1, 4);
    return {inTree, random.between(1, 5 - inTree)};
  }

  void clearStage() override { selectBox->hide(); }

  void buildStage() override {
    treeBirdText->text = std::to_string(question.inTree);
    flyBirdText->text = std::to_string(question.flying);
    AnswerText->text = "?";
    AnswerText->object().parent()->get<Image>()->colour = style::white;
    flyBirdPosNum = chance().distinct(question.flying, question.inTree, treePos.count() - 1);
    isFlying = true;
    for (int i = 0; i < bird.count(); ++i) {
      bool sits = i < question.inTree;
      bird[i]->moveTo(sits ? treePos[i] : flyPos[i - question.inTree]);
      sits ? look(i, "perched") : void(run(flyBirdMoving(i)));
    }
    selectBox->SelectBoxSetting(question.inTree + question.flying);
    selectBox->show();
  }

  // As many as were told come into the tree, all together, and the others fly off.
  Routine beforeSign(bool /*right*/) override {
    for (int i = question.inTree; i < bird.count(); ++i)
      if (const int comes = i - question.inTree; comes < question.flying)
        move(bird[i]).to(treePos[flyBirdPosNum[comes]]).in(3).ease(Ease::Linear);
      else
        move(bird[i]).to(flyEndPos).in(3);
    co_await seconds(3);
    isFlying = false;
  }

  Routine showAnswer(bool right) override {
    const List<Ref<Image>> all(bird.begin(), bird.begin() + question.inTree + question.flying);
    prove(all, selectBox->showVerdict(all.count(), AnswerText));
    if (!right) co_await get<CountUp>()->count(all);
  }

 private:
  void look(int i, const char* pose) { bird[i]->picture = joined(birdImg, ":", pose, ":", i); }

  Routine flyBirdMoving(int i) {
    while (isFlying)
      for (const char* wings : {"down", "up"}) {
        look(i, wings);
        co_await seconds(0.5);
      }
    look(i, "perched");
  }

  List<int> flyBirdPosNum;  // where those that come will sit
  bool isFlying = true;     // the birds in the air flap their wings
};
COMPONENT(GameController_K1_5)
