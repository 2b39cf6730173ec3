// Kindergarten 1, the birds: some sit in the tree and some fly in, the child taps how many there are then.
#include "engine/ui/image.h"
#include "kinder/levels/card_choice.h"
#include "lesson/pieces/count_up.h"
#include "lesson/stage_lesson.h"

namespace {
struct Birds {
  int inTree = 0, flying = 0;
  bool operator==(const Birds&) const = default;
};
}  // namespace

class GameController_K1_5 : public Asks<Birds> {
 public:
  List<Ref<Transform>> treePos, flyPos;  // in the tree, and where each bird waits in the air
  Ref<Transform> flyEndPos;              // who isn't needed flies off there at once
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
    for (int i = 0; i < bird.count(); ++i) {
      bool sits = i < question.inTree;
      bird[i]->show();
      bird[i]->moveTo(sits ? treePos[i] : flyPos[i - question.inTree]);
      sits ? look(i, "perched") : void(run(flyBirdMoving(i)));
      if (i >= question.inTree + question.flying) move(bird[i]).to(flyEndPos).in(1).ease(Ease::CubicIn).then([gone = bird[i]] { gone->hide(); });
    }
    selectBox->SelectBoxSetting(question.inTree + question.flying);
    selectBox->show();
  }

  // They land one by one, and all are counted.
  Routine showAnswer(bool /*right*/) override {
    List<Ref<Image>> all(bird.begin(), bird.begin() + question.inTree + question.flying);
    for (int i = question.inTree; i < all.count(); ++i) {
      Vec2 spot = treePos[flyBirdPosNum[i - question.inTree]]->position();
      move(all[i]).curve({(all[i]->position() + spot) / 2 + Vec2(0, 0.8), spot}).in(1).ease(Ease::CubicInOut);
      co_await seconds(1);
      landed = i + 1;
      look(i, "perched");
    }
    co_await get<CountUp>()->count(all);
    prove(all, selectBox->showVerdict(all.count(), AnswerText));
    co_await seconds(0.4);
  }

 private:
  void look(int i, const char* pose) { bird[i]->picture = joined(birdImg, ":", pose, ":", i); }

  Routine flyBirdMoving(int i) {
    landed = question.inTree;
    while (landed <= i)
      for (const char* wings : {"up", "down"}) {
        if (landed <= i) look(i, wings);
        co_await seconds(0.25);
      }
  }

  List<int> flyBirdPosNum;  // where those in the air will sit
  int landed = 0;           // so many sit by now
};
COMPONENT(GameController_K1_5)
