// Every chapter has questions that its board can show, and that their own answer solves.
#include "sandbox/sets/board_questions.h"

#include <gtest/gtest.h>

#include <set>

#include "app/game_manager.h"
#include "engine/play/play.h"
#include "sandbox/hub/v_manipulation_controller.h"
#include "sandbox/tools/math_board.h"

using Hub = VManipulationController;

TEST(BoardQuestions, AreSolvedByTheirOwnAnswers) {
  Play play;
  play.open("Demo");
  std::map<std::string, int> played;  // of each kind of question, by its board and words without numbers; two are enough
  for (const Category2MenuModel& chapter : List<Category2MenuModel>(GameManager::Instance()->AllCategory2List)) {
    std::string where = say(chapter.Grade, "-", chapter.Chapter);
    List<TestModel> set = toolSet(chapter, "v.manipulation", "ko");
    ASSERT_GE(set.count(), 3) << where;
    EXPECT_EQ(toJson(set), toJson(toolSet(chapter, "v.manipulation", "ko"))) << where;
    EXPECT_TRUE(toolSet(chapter, "test1", "ko").empty());
    std::set<std::string> asked;
    for (const TestModel& question : set) EXPECT_TRUE(asked.insert(question.ImageUrl + question.Question).second) << where << ": twice " << question.ImageUrl;
    bool hasNewKind = false;
    for (const TestModel& question : set) {
      std::string kind = say(VMSB::read(question.Question)->Type, question.ImageUrl);
      std::erase_if(kind, [](unsigned char c) { return std::isdigit(c); });
      hasNewKind |= ++played[kind] <= 2;
    }
    if (chapter.VManipulationGradingManually || !hasNewKind) continue;
    Hub::ManipulationMode = Hub::ManipulationModeEnum::SolveQuestion;
    Hub::prepared = Hub::Prepared{.questions = set};
    changeScene("vManipulation");
    play.frames(2);
    for (const TestModel& question : set) {
      play.until([] { return !findFirst<Hub>()->isBusy(); });
      Ref<VMController> board = findFirst<Hub>()->CurrentBoardController;
      auto given = VMSB::read(question.Question), answer = VMSB::read(question.Answer);
      Ref<ManipulationMboard> math = as<ManipulationMboard>(board);  // shows some questions beside the board
      int shown = math && math->IsUsingQuestionBoard() ? 0 : given->ObjectDatas.count();
      EXPECT_EQ(board->GetVMObjectDatas().count(), shown) << where << " question " << question.QuestionNumber << ": not all is shown";
      EXPECT_FALSE(board->CheckBoard(answer->ObjectDatas, board->GetVMObjectDatas())) << where << " question " << question.QuestionNumber << " needs no answer";
      board->SetVMObjectsBySavedData(answer->ObjectDatas, false, false);
      EXPECT_TRUE(board->CheckBoard(answer->ObjectDatas, board->GetVMObjectDatas())) << where << " question " << question.QuestionNumber;
      if (question.QuestionNumber < set.count()) findFirst<Hub>()->NextBtnClicked();
    }
  }
  EXPECT_EQ(play.errors(), std::vector<std::string>());
  Hub::prepared.reset();
}
