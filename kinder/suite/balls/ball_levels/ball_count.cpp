// Balls fall into a box and the child writes how many there are. Only the first set is judged.
#include "engine/base/numbers.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "kinder/pieces/play_board.h"
#include "kinder/suite/balls/ball_levels/ball_sets.h"
#include "kinder/suite/play/score.h"
#include "lesson/pieces/lively.h"

class MBoardG1 : public PlayBoard {
 public:
  List<Ref<Image>> balls;
  std::string ball1, ball2;
  Ref<Worded> ansCheck;
  FIELDS(MBoardG1, balls, ball1, ball2, ansCheck)
  ACTIONS(MBoardG1, Enter, Clear)

  void Enter(int digit) {
    if (ansCheck->text.size() < 2) ansCheck->text += std::to_string(digit);
    lively::note(digit);
  }
  void Clear() { ansCheck->text.clear(); }

  void CheckResult() override { BallLvl(); }

 protected:
  void prepare() override { totalStageCount = static_cast<int>(ball_levels::kSets.size()); }
  void buildStage() override { drop(); }

 private:
  void BallLvl() {
    if (++index == 2 && toInt(ansCheck->text) == ball_levels::kSets[0].count) ++Score::RightAnswer;
    stageCount = index;
    Clear();
    drop();
  }

  // After the last set none fall.
  void drop() {
    for (const auto& ball : balls) ball->hide();
    if (index > totalStageCount) return;
    const ball_levels::Set& set = ball_levels::kSets[static_cast<std::size_t>(index - 1)];
    double height = 6;
    for (int i = 0; i < set.count; ++i) {
      bool big = set.bigFrom > 0 && i + 1 >= set.bigFrom;
      double room = big ? 0.5 : 0;  // to the walls
      balls[i]->picture = set.second ? ball2 : ball1;
      balls[i]->object().scale = Vec2(1, 1) * (big ? 2.0 : 1.0);
      balls[i]->moveTo(Vec2(chance().real(-7 + room, 3 - room), height));
      height += big ? 2.3 : 1.2;  // none begins within another
      balls[i]->show();
    }
  }

  int index = 1;
};
COMPONENT(MBoardG1)
