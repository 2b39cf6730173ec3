// The questions of the lessons in which number rods circle a spaceship.
#pragma once
#include "engine/base/list.h"
#include "lesson/question_base.h"

// A sum's first number and its result. Where a ten stands beside the first number, q is what exceeds it.
struct SpaceshipQuestion {
  int q, a;
};
struct SpaceshipQuestions {
  List<SpaceshipQuestion> easyQ, normalQ, hardQ;
};
extern const SpaceshipQuestions AdditionQuestion, SubtractionQuestion, Add_Question, Sub_Question;

// Draws from one of them: any row but the one before, and never the first row at first.
class SpaceshipQuestionProvider : public Qparent {
 public:
  explicit SpaceshipQuestionProvider(const SpaceshipQuestions& all) : all_(all) {}
  void SetQuestion(int level) override;
  SpaceshipQuestion GetQuestion_Plus() { return (*qList_)[static_cast<std::size_t>(GetRandom(0, totalQuestionCount))]; }

 private:
  const SpaceshipQuestions& all_;
  const List<SpaceshipQuestion>* qList_ = nullptr;
};
