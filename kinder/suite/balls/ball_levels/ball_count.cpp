// Balls fall into a box and the child writes how many there are. Only the first set is judged.
#include "engine/base/numbers.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "kinder/pieces/free_board.h"
#include "kinder/suite/balls/ball_levels/ball_sets.h"
#include "kinder/suite/balls/ball_levels/falling.h"
#include "kinder/suite/play/score.h"
#include "lesson/pieces/lively.h"

class MBoardG1 : public FreeBoard {
 public:
  List<Ref<Image>> balls;
  std::string ball1, ball2;
  Ref<Worded> ansCheck;
  FIELDS(MBoardG1, balls, ball1, ball2, ansCheck)
  ACTIONS(MBoardG1, Enter, Clear)

  MBoardG1() { hasLevels = true; }

  void Enter(int digit) {
    if (ansCheck->text.size() < 2) ansCheck->text += std::to_string(digit);
    lively::note(digit);
  }
  void Clear() { ansCheck->text.clear(); }

  void CheckResult() override {
    if (lively::isNewTap(&object())) BallLvl();
  }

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
    Falling falling;
    for (int i = 0; i < set.count; ++i) {
      bool big = set.bigFrom > 0 && i + 1 >= set.bigFrom;
      falling.drop(balls[i], set.second ? ball2 : ball1, big ? 2 : 1);
    }
  }

  int index = 1;
};
COMPONENT(MBoardG1)
