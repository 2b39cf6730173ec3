// The app's own questions for the maths tools, one set for each chapter. They are written when they are asked for, always the same ones.
//
// A board's questions stand beside it, in sandbox/tools/my_board_questions.cpp:
//
//   List<BoardQuestion> write(const Category2MenuModel& chapter, Random& random) { … }
//   const BoardQuestions questions{4, write};          // the board's VMIndex
//
// Which board a chapter plays on is told in board_questions.cpp. Most chapters have a set of their own in chapters.cpp, question by question, from
// several boards; it names kinds of question that the boards offer:
//
//   BoardQuestion missing(const std::string& what) { … numbersIn(what) … }         // "rods missing 9 5"
//   const QuestionKinds kinds{4, "rods", {{"missing", missing}, …}};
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

struct QuestionKinds {
  using Write = BoardQuestion (*)(const std::string& what);
  QuestionKinds(int VMIndex, const std::string& board, std::initializer_list<std::pair<const char*, Write>> kinds);
};
List<int> numbersIn(std::string_view what);

// The questions of chapters that have a set of their own: a line with grade and chapter, and below it one for each question.
extern const char* const kChapterSets;

// The set of a chapter; empty for any item but the maths tools.
List<TestModel> toolSet(const Category2MenuModel& chapter, const std::string& item, const std::string& language);
// The questions of one board for a chapter; empty for a board that has none yet.
List<TestModel> boardSet(int board, const Category2MenuModel& chapter, const std::string& language);
