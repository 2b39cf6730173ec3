// What question sources of lessons share: a difficulty, a count, and a draw that never gives the same number twice in a row.
#pragma once
#include <optional>

class Qparent {
 public:
  virtual ~Qparent() = default;
  // Prepares the questions of a difficulty.
  virtual void SetQuestion(int difficulty) = 0;
  virtual int GetTotalStageCount() { return totalQuestionCount; }

 protected:
  // From `start` up to, but without, `end`; never the number drawn before, nor `exception`. Where no other is left, first the rule
  // against repeating gives way, then the exception, and an empty range gives `start`.
  int GetRandom(int start, int end) { return draw(start, end, {}); }
  int GetRandom(int start, int end, int exception) { return draw(start, end, exception); }

  int lastRanVal = 0;  // shared by both draws: the first one is never 0
  int difficulty = 0;  // a GameManager::Difficulty
  int totalQuestionCount = 15;

 private:
  int draw(int start, int end, std::optional<int> exception);
};
