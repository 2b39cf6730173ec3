// Tests and the stage tool open the sandbox on any board in any mode, "--board 4 --mode make", or with a chapter's questions: "--chapter 4-9".
#include "app/registries/scenes.h"
#include "engine/physics/collider.h"
#include "engine/play/look_check.h"
#include "engine/play/play.h"
#include "lesson/pieces/game_board.h"
#include "sandbox/hub/v_manipulation_controller.h"
#include "sandbox/sets/board_questions.h"

namespace {
using Hub = VManipulationController;

// The questions of a chapter or a board, or two empty ones, and the right answers of a child.
Hub::Prepared questionsOn(int board, const std::string& ofChapter, const std::string& language) {
  Hub::Prepared all{.board = board};
  if (ofChapter.empty()) {
    all.questions = boardSet(board, Category2MenuModel{.Grade = "1", .Chapter = "1"}, language);
  } else {
    const std::size_t dash = std::min(ofChapter.find('-'), ofChapter.size() - 1);
    all.questions = toolSet(Category2MenuModel{.Grade = ofChapter.substr(0, dash), .Chapter = ofChapter.substr(dash + 1)}, "v.manipulation", language);
  }
  if (all.questions.empty()) {
    VMSB empty;
    empty.Type = board;
    for (int number : {1, 2}) {
      TestModel& question = all.questions.emplace_back();
      question.QuestionNumber = number;
      question.Question = question.Answer = empty.text();
    }
  }
  for (const TestModel& question : all.questions) {
    StudyDataModel& answer = all.answers.emplace_back();
    answer.QuestionNumber = question.QuestionNumber;
    auto given = VMSB::read(question.Question), expected = VMSB::read(question.Answer);
    for (const VMSB::Piece& piece : expected->ObjectDatas) {  // in place of what the question has there
      std::erase_if(given->ObjectDatas, [&](const VMSB::Piece& old) { return old->GridX == piece->GridX && old->GridY == piece->GridY; });
    }
    for (const VMSB::Piece& piece : given->ObjectDatas)
      if (auto* words = dynamic_cast<VMSB::ObjTextOnly*>(piece.get())) words->StudentAnswer = words->AnswerExample;
    given->ObjectDatas.insert(given->ObjectDatas.begin(), expected->ObjectDatas.begin(), expected->ObjectDatas.end());
    answer.UserAnswer = given->text();
    answer.Score = -1;
  }
  return all;
}

// The pieces of open trays; those on the board follow its cells.
const AlsoTaken pieces([] {
  List<Ref<SceneObject>> all;
  for (const Ref<TrayPiece>& piece : findAll<TrayPiece>())
    if (!piece->object().getInParents<GameBoard>() && piece->get<Collider>()) all.push_back(piece);
  return all;
});

const PlaySetup setup([](const PlayOptions& options, const std::string& scene) {
  Hub::prepared.reset();
  Hub::TeacherUserModel.reset();
  if (scene != SRScenes::vManipulation.name) return;
  using enum Hub::ManipulationModeEnum;
  const std::string& mode = options.mode;
  Hub::ManipulationMode = mode == "solve" ? SolveQuestion : mode == "make" ? MakeQuestion : mode == "marking" ? Grading : Free;
  if (mode == "make" || mode == "marking") Hub::TeacherUserModel = UserModel{.Uid = 1, .UserType = 2};
  Hub::prepared = questionsOn(options.board ? options.board : Hub::kStartBoard, options.chapter, options.language);
  if (mode != "marking") Hub::prepared->answers.clear();
});
}  // namespace
