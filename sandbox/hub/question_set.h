// The questions of one set and the one that is shown. They are counted from 1; where a number is missing, the set ends.
#pragma once
#include "app/model/catalogue.h"

struct QuestionSet {
  static constexpr int kMost = 50;  // that a teacher makes

  List<TestModel> questions;
  int number = 1;  // of the question that is shown
  int total = 0;   // as fetched

  const TestModel* current() const {
    for (const TestModel& question : questions)
      if (question.QuestionNumber == number) return &question;
    return nullptr;
  }
  bool begins() const {  // a set without its first question is none
    return std::any_of(questions.begin(), questions.end(), [](const TestModel& q) { return q.QuestionNumber == 1; });
  }
  // Stores a question in place of the one with its number.
  void put(TestModel question) {
    std::erase_if(questions, [&](const TestModel& q) { return q.QuestionNumber == question.QuestionNumber; });
    questions.push_back(std::move(question));
  }
  // Takes one out; those behind it move up.
  void remove(int taken) {
    std::erase_if(questions, [&](const TestModel& q) { return q.QuestionNumber == taken; });
    for (TestModel& q : questions) q.QuestionNumber -= q.QuestionNumber > taken;
  }
  void back() { number = std::max(1, number - 1); }
};
