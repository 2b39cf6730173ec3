// "Cover the cat": questions whose board shows a grey silhouette, for all boards that have such.
#pragma once
#include "sandbox/sets/board_questions.h"

// The board shows the silhouette of pieces that lie side by side. They are the answer's example, too.
template <class Saved>
BoardQuestion silhouette(const std::string& ko, const std::string& en, const List<Saved>& pieces) {
  BoardQuestion question{ko, en, List<VMSB::Piece>(), List<VMSB::Piece>()};
  for (Saved piece : pieces) {
    question.expected.push_back(std::make_shared<Saved>(piece));
    piece.IsGray = true;
    question.given.push_back(std::make_shared<Saved>(piece));
  }
  return question;
}

// The same for a thing that has a name, to be covered exactly.
template <class Saved>
BoardQuestion cover(const std::string& ko, const std::string& en, const List<Saved>& pieces) {
  return silhouette(ko + " 모양을 꼭 맞게 덮어 보세요.", joined("Cover the ", en, "."), pieces);
}

// Some of a board's questions, which stand there from the easiest to the hardest: the higher the grade, the later ones,
// up to the last grade that plays on this board.
List<BoardQuestion> byGrade(const List<BoardQuestion>& all, const Category2MenuModel& chapter, int lastGrade = 5);
