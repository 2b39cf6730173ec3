#include "lesson/verdict/result_form.h"

#include "app/localisation/lean_localization.h"
#include "app/sound_mgr.h"
#include "engine/base/numbers.h"
#include "lesson/game_controller.h"
#include "lesson/pieces/count_up.h"
#include "lesson/pieces/lively.h"

COMPONENT(ResultForm)
COMPONENT(menuBarPrefab)

int ResultForm::rate(int right, int total) { return total > 0 ? static_cast<int>(roundEven(static_cast<float>(right) / static_cast<float>(total) * 100)) : 0; }

const char* ResultForm::grade(int rate) { return rate >= 90 ? "A" : rate >= 80 ? "B" : rate >= 70 ? "C" : rate >= 60 ? "D" : "F"; }

const char* ResultForm::medalOf(int rate) {
  return rate >= 90 ? "1st-place-medal" : rate >= 80 ? "2nd-place-medal" : rate >= 70 ? "3rd-place-medal" : rate >= 60 ? "tulip" : "seedling";
}

void ResultForm::ShowInfo(const GameResultData& data) {
  int percent = rate(data.rightAnswer, data.totalQuestion), time = toInt(data.totalTime);
  auto write = [](const Ref<Worded>& label, std::string text) {
    if (label) label->text = std::move(text);
  };
  write(totalQuestion, std::to_string(data.totalQuestion));
  write(totalTime, joined(time / 60, GetTranslation("GameResult_minute"), " ", time % 60, GetTranslation("GameResult_second")));
  write(rightAnswer, std::to_string(data.rightAnswer));
  write(rightAnswerRate, joined(percent, "%"));
  write(achievement, grade(percent));
  write(exp, std::to_string(data.exp));
  write(point, std::to_string(data.point));
  for (const Ref<Image>& picture : {medal, gradeMedal})
    if (picture) picture->picture = medalOf(percent);
}

Routine ResultForm::Feast(GameResultData data) {
  int stars = std::max(data.rightAnswer, 0);
  point->text = "0";
  medal->hide();
  scale(panel).from(0.8).to(1).in(0.35).ease(Ease::BackOut);
  co_await seconds(0.5);
  double apart = std::min(128.0, 1280.0 / std::max(stars, 1));
  for (int i = 0; i < stars; ++i) {
    Ref<SceneObject> won = copy(star);
    won->show();
    won->size = star->object().size * std::min(1.0, apart / 110);
    won->at.x += static_cast<float>((i - (stars - 1) / 2.0) * apart);
    Vec2 place = won->position();
    move(won).from(host->position()).curve({(host->position() + place) / 2 + Vec2(i % 2 ? 2.5 : -2.5, 1), place}).in(0.4).ease(Ease::QuadIn);
    scale(won).from(0.3).to(1).in(0.4);
    turn(won).from(i % 2 ? 200 : -200).to(0).in(0.4);
    co_await seconds(i < 3 ? 0.4 : 0.28);  // slowly at first, so that the child counts along
    point->text = std::to_string(data.point * (i + 1) / stars);
    punchScale(point, 1.15).in(0.2);
    CountUp::tone(i);
  }
  co_await seconds(0.4);
  point->text = std::to_string(data.point);
  SoundMgr::Instance()->playEffect(music_, soundNamed("Sound/ResultSound"));
  confetti->emit(70);
  medal->show();
  scale(medal).from(0.2).to(1).in(0.6).ease(Ease::ElasticOut);
  for (int hops = 0; hops < 3; ++hops) {
    lively::hop(host);
    co_await seconds(0.6);
  }
  while (true) {  // the next thing to touch breathes
    scale(goOn).to(1.04).in(0.8).ease(Ease::SineInOut);
    co_await seconds(0.8);
    scale(goOn).to(1).in(0.8).ease(Ease::SineInOut);
    co_await seconds(0.8);
  }
}

void ResultForm::OKBtnClicked() {
  if (callback_) callback_();
}

void GameResultPanel::ShowResultCanvas(const ResultForm::GameResultData& data, std::function<void()> callback) {
  Ref<ResultForm> form = makeFrom("Prefabs/GameResultCanvas")->get<ResultForm>();
  form->ShowInfo(data);
  form->Celebrate(data);
  form->AddButtonListener(std::move(callback));
}

void menuBarPrefab::start() {
  if (Ref<SceneObject> lesson = find("GameController")) gameController = lesson->getInParents<GameController>();
}

void menuBarPrefab::update() {
  if (!gameController || !gameController->hasStartProcedure()) return;
  currentStageText->text = std::to_string(std::min(gameController->stageCount, gameController->totalStageCount));
  totalStageText->text = std::to_string(gameController->totalStageCount);
}

void menuBarPrefab::HomeBtnFun() {
  if (gameController) gameController->ExitGame();
}
