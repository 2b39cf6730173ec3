// The app's own questions for the maths tools, one set for each chapter. They are written when they are asked for, always the same ones.
//
// A board's questions stand beside it, in sandbox/tools/my_board_questions.cpp:
//
//   List<BoardQuestion> write(const Category2MenuModel& chapter, Random& random) { … }
//   const BoardQuestions questions{4, write};          // the board's VMIndex
//
// Which board a chapter plays on is told in board_questions.cpp.
#pragma once
#include "app/model/catalogue.h"
#include "engine/base/random.h"
#include "sandbox/records/vmsb.h"

struct BoardQuestion {
  std::string ko, en;     // its words, read aloud
  VMSB::Pieces given;     // what lies there at the beginning
  VMSB::Pieces expected;  // the answer's example; what was given may be left out
  int kind = 0;           // SubType
  MaybeText layout = {};  // MboName
};

struct BoardQuestions {
  using Write = List<BoardQuestion> (*)(const Category2MenuModel& chapter, Random& random);
  BoardQuestions(int VMIndex, Write write);
};

// The set of a chapter; empty for any item but the maths tools.
List<TestModel> toolSet(const Category2MenuModel& chapter, const std::string& item, const std::string& language);
// The questions of one board for a chapter; empty for a board that has none yet.
List<TestModel> boardSet(int board, const Category2MenuModel& chapter, const std::string& language);
// The board that a chapter plays on, as long as it has questions; else the number rods.
int boardOf(const Category2MenuModel& chapter);
