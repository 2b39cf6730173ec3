// Saves a lesson's pictures at the moments that matter: at rest, in the middle of play, and at both verdicts.
//
//   moments "Numbers-1~10-11" FOLDER     in English at 16:9 and in Korean at 4:3
//   --difficulty 2 --lesson 2            of that level, and the other one where a scene holds two
//
// The tutorial's hand plays and answers right; the other verdict falls on what wild taps have made of the board, or on an untouched one. So
// does the right one where the tutorial has none.
#include <cstdio>
#include <filesystem>

#include "engine/base/numbers.h"
#include "engine/play/play.h"
#include "kinder/suite/play/answer_sound.h"
#include "kinder/suite/play/brimo_game_result.h"
#include "lesson/stage_lesson.h"
#include "lesson/verdict/game_result.h"

namespace {
constexpr const char* kHelp = "moments SCENE FOLDER [--difficulty 1] [--lesson 1]\n";

// Gives a verdict as the lesson itself would.
struct Verdict : StageLesson {
  static void on(StageLesson& lesson, bool right) { (lesson.*(&Verdict::judge))(right); }
  static void begin(StageLesson& lesson) { (lesson.*(&Verdict::startPlay))(); }
};

void toFirstQuestion(Play& play) {
  play.until([] {
    Ref<GameController> lesson = findFirst<GameController>();
    return !lesson || lesson->stageCount == 1;
  });
}

// By the overlay, or by a sign of the kindergarten's own.
bool isToldRight(bool right) {
  if (GameResult::isShowingResult) return GameResult::Instance()->wrongPanel->isShown() != right;
  if (Ref<AnswerSound> marks = findFirst<AnswerSound>(); marks && marks->isRunning()) return marks->right_answer->isShown() == right;
  return bool(findFirst<BrimoGameResult>());
}

void toVerdict(Play& play) {
  auto isOver = [] {
    Ref<GameController> lesson = findFirst<GameController>();
    return lesson && lesson->stageCount == 1 && !lesson->ingTutorial && !find("QuizBanner");
  };
  play.until([&] { return isToldRight(true) || isOver(); }, 120);
  if (!isToldRight(true)) play.seconds(2), Verdict::on(*findFirst<StageLesson>(), true), play.until([] { return isToldRight(true); });
  play.seconds(1);
}

bool toWrongVerdict(Play& play, bool wild) {
  if (!wild) Verdict::on(*findFirst<StageLesson>(), false);
  if (Ref<SceneObject> home = find("ButtonHome")) home->hide();  // wild taps would leave
  constexpr double kStep = 0.2;                                  // a verdict is soon over
  for (double waited = 0; waited < 60; waited += kStep) {
    wild ? play.random(kStep) : play.seconds(kStep);
    if (isToldRight(false)) return play.seconds(0.5), true;
  }
  return false;
}

// Opens the lesson with its tutorial. Some games have none: there the right verdict falls on an untouched board, too.
bool beginTutorial(Play& play, const std::string& scene) {
  play.open(scene);
  Ref<GameController> lesson = findFirst<GameController>();
  if (!lesson || lesson->isKidsGame) return false;
  play.until([] { return bool(find("TutorialChooseCanvas")); });
  play.tap("TutorialChooseCanvas/Panel/Yes");
  return true;
}

void savePictures(const std::string& scene, const std::string& start, PlayOptions options) {
  for (bool wild : {true, false}) {
    Play play(options);
    play.open(scene);
    toFirstQuestion(play);
    play.seconds(2);
    play.savePicture(start + "1-rest.png");
    if (!findFirst<StageLesson>()) return;
    if (!toWrongVerdict(play, wild)) continue;
    play.savePicture(start + "4-wrong.png");
    break;
  }
  double untilVerdict = 0;
  options.fromStart = true;
  {
    Play play(options);
    bool shown = beginTutorial(play, scene);
    if (Ref<StageLesson> game = findFirst<StageLesson>(); game && game->waitsForStart) {
      play.until([] { return !find("QuizBanner"); });
      play.seconds(1);
      play.savePicture(start + "0-start.png");
      Verdict::begin(*game);
    }
    if (!shown) toFirstQuestion(play), play.seconds(2), Verdict::on(*findFirst<StageLesson>(), true);
    double began = Time::realNow;  // the game's own time stands still behind the tutorial's card
    toVerdict(play);
    untilVerdict = shown ? Time::realNow - began : 0;
    play.savePicture(start + "3-right.png");
  }
  if (untilVerdict == 0) return;
  Play play(options);
  beginTutorial(play, scene);
  play.seconds(untilVerdict * 0.6);
  play.savePicture(start + "2-play.png");
}
}  // namespace

int main(int argc, char** argv) try {
  std::vector<std::string> words(argv + 1, argv + argc);
  PlayOptions options;
  for (std::size_t i = 2; i + 1 < words.size(); i += 2) {
    int value = static_cast<int>(readNumber(words[i + 1]).value_or(1));
    if (words[i] == "--difficulty")
      options.difficulty = value;
    else if (words[i] == "--lesson")
      options.lesson = value;
    else
      throw Error(kHelp);
  }
  if (words.size() < 2) throw Error(kHelp);
  std::filesystem::create_directories(words[1]);
  for (bool korean : {false, true}) {
    options.language = korean ? "ko" : "en";
    options.width = korean ? 1440 : 1920;
    savePictures(words[0], words[1] + "/" + options.language + "-", options);
  }
  return 0;
} catch (const std::exception& e) {
  std::fprintf(stderr, "%s\n", e.what());
  return 1;
}
