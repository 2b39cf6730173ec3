// What a lesson shows at its end, and the bar at its top.
#pragma once
#include "engine/sound/mixer.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/particles.h"

class GameController;

class ResultForm : public Component {
 public:
  struct GameResultData {
    int totalQuestion = 0, rightAnswer = 0;
    std::string totalTime;  // whole seconds
    int exp = 0, point = 0;
  };
  Ref<Worded> totalQuestion, totalTime, rightAnswer, rightAnswerRate, achievement, exp, point;
  // Who and what take part in the feast.
  Ref<SceneObject> panel, host, goOn;
  Ref<Image> star, medal, gradeMedal;  // one star stands for each right answer
  Ref<Particles> confetti;
  FIELDS(ResultForm, totalQuestion, totalTime, rightAnswer, rightAnswerRate, achievement, exp, point, panel, host, goOn, star, medal, gradeMedal, confetti)
  ACTIONS(ResultForm, OKBtnClicked)

  void ShowInfo(const GameResultData& data);
  // Lets the stars fly in and counts them with the child. The button works all the while.
  void Celebrate(const GameResultData& data) { run(Feast(data)); }
  void AddButtonListener(std::function<void()> callback) { callback_ = std::move(callback); }
  void OKBtnClicked();

  // In whole percent, halves to the even neighbour; and the letter that goes with it.
  static int rate(int rightAnswer, int totalQuestion);
  static const char* grade(int rate);
  static const char* medalOf(int rate);  // its picture; what is still growing is a plant

 private:
  Routine Feast(GameResultData data);
  AudioChannel music_;
  std::function<void()> callback_;
};

struct GameResultPanel {
  static void ShowResultCanvas(const ResultForm::GameResultData& data, std::function<void()> callback);
};

// Stage counter and the way home.
class menuBarPrefab : public Component {
 public:
  Ref<Worded> currentStageText, totalStageText;
  FIELDS(menuBarPrefab, currentStageText, totalStageText)
  ACTIONS(menuBarPrefab, HomeBtnFun)
  void HomeBtnFun();

 protected:
  void start() override;
  void update() override;

 private:
  Ref<GameController> gameController;
};
