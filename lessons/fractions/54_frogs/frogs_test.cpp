#include "lesson/test_reading.h"
#include "lessons/fractions/pieces/test_fractions.h"

namespace {
double fromLine(Vec2 p, Vec2 from, Vec2 to) {
  const Vec2 way = to - from;
  return distance(p, from + way * std::clamp<double>(dot(p - from, way) / dot(way, way), 0, 1));
}
}  // namespace

TEST(Lesson54, OnlyAnEqualFractionIsCaughtRightly) {
  int caught[2] = {};
  for (std::uint64_t seed = 1; seed <= 16; ++seed) {
    bool right = seed % 2;
    TestLesson lesson("Fractions-Reduction&EquivalentFraction-54", 1, seed);
    Fraction asked = fractionInPicture("Question/Picture");
    bool shot = false;
    auto pictures = at("Falling")->children();
    for (int frames = 0; frames < 6000 && !shot && lesson.controller()->stageCount == 1; ++frames, lesson.play.frames(1))
      for (const auto& one : pictures)
        for (int frog : {1, 2, 3}) {  // the left one aims at the right dot, the right one at the left dot
          const Vec2 place = at(joined("Dots/", 4 - frog))->position(), mouth = at(joined("Frogs/", frog))->position();
          const bool alone =
              std::ranges::none_of(pictures, [&](auto& other) { return other != one && other->isShown() && fromLine(other->position(), mouth, place) < 2; });
          if (shot || !alone || !one->isShown() || distance(one->position(), place) > 0.3 ||
              FractionUtil::AreEqual(fractionInPicture("Falling/" + one->name), asked) != right)
            continue;
          lesson.play.tap(joined("Frogs/", frog));
          shot = true;
        }
    if (!shot || lesson.controller()->stageCount > 1) continue;  // one landed before
    ++caught[right];
    EXPECT_EQ(lesson.verdict(), right);
  }
  EXPECT_TRUE(caught[0] > 0 && caught[1] > 0);
}

TEST(Lesson54, PicturesFallOnUnderTheSign) {
  TestLesson lesson("Fractions-Reduction&EquivalentFraction-54", 1, 2);
  lesson.play.until([] { return GameResult::isShowingResult; }, 120);  // nobody caught an equal one
  int moving = 0;
  for (const auto& one : at("Falling")->children()) {
    const Vec2 before = one->position();
    lesson.play.seconds(0.1);
    moving += one->isShown() && distance(one->position(), before) > 0.1;
  }
  EXPECT_GT(moving, 0);
  EXPECT_FALSE(lesson.verdict());
}
