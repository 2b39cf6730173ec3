// Both verdicts and the end of a lesson, to look at with the stage tool: the scene "Verdicts".
#include "lesson/verdict/game_result.h"
#include "lesson/verdict/result_form.h"

class GameResultTest : public Component {
 public:
  ACTIONS(GameResultTest, Smile, Angry, End)
  void Smile() { GameResult::ShowCorrectAnimation({}); }
  void Angry() { GameResult::ShowWrongAnimation({}); }
  void End(int rightAnswers) {
    GameResultPanel::ShowResultCanvas({10, rightAnswers, "83", 12, 2 * (rightAnswers + (rightAnswers == 10))}, [] { find("GameResultCanvas")->hide(); });
  }
};
COMPONENT(GameResultTest)
