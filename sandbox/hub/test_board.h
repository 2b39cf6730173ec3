// For tests: one board of the maths tools, played by fingers on its own questions.
//
//   TestBoard board(19);                      // its VMIndex; "solve", or another mode
//   board.play.drag("Hor3", "Play");
//   EXPECT_EQ(board.next(), 10);              // the mark for this question; the next one is shown
#pragma once
#include <gtest/gtest.h>

#include "engine/play/play.h"
#include "sandbox/hub/v_manipulation_controller.h"

class TestBoard {
 public:
  explicit TestBoard(int board, const std::string& mode = "solve") : play({.language = "en", .board = board, .mode = mode}) {
    play.open("vManipulation");
    settle();
  }
  ~TestBoard() {
    EXPECT_EQ(play.errors(), std::vector<std::string>());
    VManipulationController::prepared.reset();
  }

  Ref<VManipulationController> hub() { return findFirst<VManipulationController>(); }
  Ref<VMController> shown() { return hub()->CurrentBoardController; }
  Ref<SceneObject> part(const std::string& path) { return shown()->child(path); }
  std::string words(const std::string& path) { return part(path)->getInChildren<Worded>()->text; }
  void settle() {
    play.until([this] { return !hub()->isBusy() || play.shows("alertObject"); });  // it asks at the end of the set
  }
  void tap(const std::string& what) {
    play.tap(what);
    settle();
  }
  int next() {
    int number = hub()->vmQuestions.number;
    tap("Next");
    return hub()->studyDataKit.GetOneStudyData(number)->Score;
  }
  void back() {
    play.tapAt(hub()->BackButton->position());
    settle();
  }
  // What opens the editor gets other words.
  void edit(const std::string& words, const std::string& text) {
    play.tap(words);
    hub()->InsertQuestionTextPopupObject->field->setText("");
    play.type(text);
    play.tap("Editor/Sheet/Ok");
  }
  std::string saved() { return toJson(shown()->GetVMObjectDatas()); }  // as it would be now
  VMSB::Pieces expected() { return VMSB::read(hub()->vmQuestions.current()->Answer)->ObjectDatas; }

  Play play;
};
