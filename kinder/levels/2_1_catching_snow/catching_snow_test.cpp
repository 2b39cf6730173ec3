// The caught flakes count, not those that fall.
#include "lesson/test_lesson.h"

TEST(KidsCatchingSnow, TheNumberOfCaughtFlakesIsRight) {
  TestLesson lesson("Kids2_1CatchingSnow", 2, 3);
  for (int stage = 1; stage <= 3; ++stage) {
    // Goes under the lowest flake until it has five of them, then stands aside.
    auto caught = [] {
      int count = 0;
      for (const auto& flake : find("Flakes")->children()) count += flake->isShown() && flake->scale.x < 0.95;
      return count;
    };
    while (!find("NumberPad")) {
      Ref<SceneObject> lowest;
      for (const auto& flake : find("Flakes")->children())
        if (flake->isShown() && flake->scale.x > 0.95 && flake->position().y > -1 && (!lowest || flake->position().y < lowest->position().y)) lowest = flake;
      bool wanted = lowest && caught() < 5;
      lesson.play.hold({wanted ? lowest->position().x : lowest && lowest->position().x > 0 ? -6.5 : 5.5, -1.6});
      lesson.play.frames(2);
    }
    lesson.play.lift();
    lesson.play.seconds(0.6);
    int flakes = caught();
    bool right = stage != 2;
    const Vec2 penguin = at("Penguin")->position();
    lesson.play.hold(at(joined("NumberPad/Keys/", right ? flakes : flakes + 1))->position());
    lesson.play.frames(3);
    EXPECT_EQ(at("Penguin")->position(), penguin) << "it would catch another one";
    lesson.play.lift();
    lesson.play.until([] { return GameResult::isShowingResult; });
    EXPECT_EQ(caught(), flakes);  // none was added after the answer
    EXPECT_EQ(lesson.verdict(), right) << flakes;
  }
}
