// For tests of the suite's games: plays one to its end.
#pragma once
#include "engine/data/settings.h"
#include "kinder/suite/play/score.h"
#include "lesson/test_lesson.h"

// Plays all questions at each level, the third, the seventh and so on wrong.
template <class Answer>
void playToTheEnd(const std::string& scene, Answer answer) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson(scene, difficulty, static_cast<std::uint64_t>(difficulty));
    const int questions = lesson.controller()->totalStageCount;
    for (int question = 1; question <= questions; ++question) {
      ASSERT_EQ(lesson.controller()->stageCount, question);
      bool right = question % 4 != 3;
      answer(lesson.play, right);
      EXPECT_EQ(lesson.verdict(), right) << scene << ", difficulty " << difficulty << ", question " << question;
    }
    if (lesson.play.shows("SecondLook/Panel")) lesson.play.tap("SecondLook/Panel/Leave");
    lesson.play.until([] { return bool(find("alertObject")); });  // the end: a guest is asked to log in
    const int right = questions - (questions + 1) / 4;
    EXPECT_EQ(lesson.controller()->rightAnswerCount(), right);
    lesson.play.frames(2);
    if (Ref<Score> score = findFirst<Score>()) {
      EXPECT_EQ(Settings::text(score->chapter + "_Title_1stPt"), std::to_string(right));
    }
  }
}
