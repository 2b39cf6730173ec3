// The tests that nobody uploaded: ten questions for each chapter, item and language, always the same ones.
#pragma once
#include "app/model/catalogue.h"
#include "questions/question.h"

// Empty for a chapter or an item without a test. `chooses`: for children who choose or type answers that the app marks.
List<TestModel> testSet(const Category2MenuModel& chapter, const std::string& item, const std::string& language, bool chooses);
// The same before it is put into words; level 1 to 4.
List<Question> testQuestions(const Category2MenuModel& chapter, const std::string& item);
