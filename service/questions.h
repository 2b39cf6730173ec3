// Tests and question sets for the maths tools.
#pragma once
#include "service/records.h"

// Replaces the questions that came from files at the last start; returns how many there are now.
int shipQuestions(Connection& db, const List<TestModel>& questions);
