// The pieces that a question has given, told from those that a child has laid beside them.
#pragma once
#include "sandbox/records/vmsb.h"

class Given {
 public:
  explicit Given(VMSB::Pieces question = {}) : pieces_(std::move(question)) {}

  // The question's own record of a piece, whatever a child has filled in since; none for one that the child has laid.
  VMSB::Piece recordOf(const VMSB::Obj& piece) const;
  // What is there beside the question. Of its own pieces only those that the child has filled in.
  VMSB::Pieces answerIn(const VMSB::Pieces& board) const;

 private:
  VMSB::Pieces pieces_;
};
