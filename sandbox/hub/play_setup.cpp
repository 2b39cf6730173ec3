// Tests and the stage tool open the sandbox on any board in any mode: "--board 4 --mode make".
#include "app/registries/scenes.h"
#include "engine/play/play.h"
#include "sandbox/hub/v_manipulation_controller.h"

namespace {
using Hub = VManipulationController;

// Two questions on a board, with an answer that a child has given.
Hub::Prepared emptyQuestions(int board) {
  VMSB saved;
  saved.Type = board;
  saved.IsQus = true;
  Hub::Prepared all{.board = board};
  for (int number : {1, 2}) {
    TestModel question;
    question.QuestionNumber = number;
    question.Question = question.Answer = saved.text();
    all.questions.push_back(question);
    StudyDataModel answer;
    answer.QuestionNumber = number;
    answer.UserAnswer = saved.text();
    answer.Score = -1;
    all.answers.push_back(answer);
  }
  return all;
}

const PlaySetup setup([](const PlayOptions& options, const std::string& scene) {
  Hub::prepared.reset();
  if (scene != SRScenes::vManipulation.name) return;
  using enum Hub::ManipulationModeEnum;
  const std::string& mode = options.mode;
  Hub::ManipulationMode = mode == "solve" ? SolveQuestion : mode == "make" ? MakeQuestion : mode == "marking" ? Grading : Free;
  Hub::TeacherUserModel.reset();
  if (mode == "make" || mode == "marking") Hub::TeacherUserModel = UserModel{.Uid = 1, .UserType = 2};
  Hub::prepared = emptyQuestions(options.board ? options.board : Hub::kStartBoard);
  if (mode != "marking") Hub::prepared->answers.clear();
});
}  // namespace
