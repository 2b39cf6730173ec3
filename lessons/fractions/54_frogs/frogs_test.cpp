#include "lesson/test_reading.h"
#include "lessons/fractions/pieces/test_fractions.h"

TEST(Lesson54, OnlyAnEqualFractionIsCaughtRightly) {
  int caught[2] = {};
  for (std::uint64_t seed = 1; seed <= 12; ++seed) {
    bool right = seed % 2;
    TestLesson lesson("Fractions-Reduction&EquivalentFraction-54", 1, seed);
    lesson.touched();
    Fraction asked = fractionInPicture("Question/Picture");
    bool shot = false;
    auto pictures = at("Falling")->children();
    for (int frames = 0; frames < 6000 && !shot && lesson.controller()->stageCount == 1; ++frames, lesson.play.frames(1))
      for (const auto& one : pictures)
        for (int dot : {1, 2, 3}) {
          Vec2 place = at(joined("Dots/", dot))->position();
          // Nothing else in the tongue's way.
          bool alone = std::ranges::none_of(pictures, [&](auto& other) {
            return other != one && other->isShown() && std::abs(other->position().x - place.x) < 1.3 && other->position().y < place.y + 1;
          });
          if (shot || !alone || !one->isShown() || distance(one->position(), place) > 0.3 ||
              FractionUtil::AreEqual(fractionInPicture("Falling/" + one->name), asked) != right)
            continue;
          lesson.play.tap(joined("Frogs/", dot));
          shot = true;
        }
    if (!shot || lesson.controller()->stageCount > 1) continue;  // one landed before
    ++caught[right];
    EXPECT_EQ(lesson.verdict(), right);
  }
  EXPECT_TRUE(caught[0] > 0 && caught[1] > 0);
}
