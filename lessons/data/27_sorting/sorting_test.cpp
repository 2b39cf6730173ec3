// Balls are sorted by what shows on them and on the baskets.
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"

TEST(Lesson27, SortedOrMissedBallsDecideTheStage) {
  for (int difficulty : {1, 2, 3})
    for (bool plays : {true, false}) {
      TestLesson lesson("Data&Graph-Sorting-27", difficulty, 3);
      auto mark = [](const char* basket) { return world().scene().child(say(basket, "/Mark"))->get<Image>()->picture; };
      std::set<std::string> done;
      bool wanted = false;
      while (lesson.controller()->stageCount == 1 && !GameResult::isShowingResult) {
        lesson.play.frames(3);
        for (const auto& ball : world().scene().child("Balls")->children()) {
          if (!plays || !ball->isShown() || ball->scale.x < 0.72 || done.contains(ball->name)) continue;
          done.insert(ball->name);
          std::string colour = ball->get<Image>()->picture, sticker = ball->child("Sticker")->isShown() ? ball->child("Sticker")->get<Image>()->picture : "-";
          auto fits = [&](const char* basket) { return mark(basket) == colour || mark(basket) == sticker; };
          wanted = wanted || fits("BasketLeft") || fits("BasketRight");
          if (fits("BasketRight"))
            lesson.play.dragFrom({-2.5, -1.5}, {-1, -3}, 0.05);
          else if (fits("BasketLeft"))
            lesson.play.dragFrom({2.5, -1.5}, {1, -3}, 0.05);
        }
      }
      EXPECT_EQ(lesson.verdict(), plays) << "difficulty " << difficulty;
    }
}
