// What the four lessons with a spaceship differ in.
#pragma once
#include "lesson/pieces/rod_sum.h"
#include "lessons/addsub/13_112_spaceship/spaceship_questions.h"

struct SpaceshipRules {
  const SpaceshipQuestions& questions;
  List<SpaceshipQuestion> first;  // asked at stage 1, one for each difficulty; none: drawn like the others
  bool minus = false;             // the second number is taken from the first
  int ten = 0;                    // 10: a ten stands beside the sum's or the first number's ones
  bool limitsRods = false;        // while the first number is known, the flying rods are shorter
  bool recordsAtVerdict = false;

  // What the child can compare at each difficulty: a copy of `rod` lies on the rod `with`, by their places in the sum.
  struct Comparison {
    int rod = -1, with = 0;    // -1: nothing
    bool afterAnswer = false;  // until then the child's rod only pales
  };
  std::array<Comparison, 3> comparisons;

  RodSum::Numbers numbers(SpaceshipQuestion question) const {
    auto [q, a] = question;
    return minus ? RodSum::Numbers{q, ten + q - a, a} : RodSum::Numbers{q, a - q, a - ten};
  }
  bool holds(const RodSum::Numbers& n) const { return minus ? ten + n[0] - n[1] == n[2] : n[0] + n[1] == ten + n[2]; }
};
extern const SpaceshipRules sumsTo10, differencesTo10, sumsTo18, differencesTo18;
