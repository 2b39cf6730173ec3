// Balls are sorted by what shows on them and on the baskets.
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"

TEST(Lesson27, SortedOrMissedBallsDecideTheStage) {
  for (int difficulty : {1, 2, 3})
    for (bool plays : {true, false}) {
      TestLesson lesson("Data&Graph-Sorting-27", difficulty, 3);
      auto fits = [](const Ref<SceneObject>& ball, const char* basket) {
        std::string mark = at(joined(basket, "/Mark"))->get<Image>()->picture;
        Ref<SceneObject> sticker = ball->child("Sticker");
        return mark == ball->get<Image>()->picture || (sticker->isShown() && mark == sticker->get<Image>()->picture);
      };
      std::set<std::string> done;
      lesson.touched();
      while (lesson.controller()->stageCount == 1 && !GameResult::isShowingResult) {
        lesson.play.frames(3);
        for (const auto& ball : at("Balls")->children()) {
          if (!plays || !ball->isShown() || ball->scale.x < 0.72 || done.contains(ball->name)) continue;
          done.insert(ball->name);
          if (fits(ball, "BasketRight"))
            lesson.play.dragFrom({-2.5, -1.5}, {-1, -3}, 0.05);
          else if (fits(ball, "BasketLeft"))
            lesson.play.dragFrom({2.5, -1.5}, {1, -3}, 0.05);
        }
      }
      // The missed ball shows where it belongs.
      auto liesRight = [&](const Ref<SceneObject>& ball) {
        for (const char* basket : {"BasketLeft", "BasketRight"})
          if (ball->isShown() && fits(ball, basket) && distance(ball->position(), at(basket)->position()) < 2.2) return true;
        return false;
      };
      if (!plays) EXPECT_TRUE(std::ranges::any_of(at("Balls")->children(), liesRight));
      EXPECT_EQ(lesson.verdict(), plays) << "difficulty " << difficulty;
    }
}
