#include "engine/ui/image.h"
#include "lesson/test_reading.h"

namespace {
const std::string kScene = "Multi&Div-PrincipleofDivision-34", kKeys = "Keypad/Panel/Keys";
const Vec2 kCorner(-8.4f, 3.45f), kWaiting(-5, -4.75f);  // the rectangle's upper left corner; the next rod
constexpr double kCell = 0.68;
struct Asked {
  int all = 0, divisor = 0;
  int quotient() const { return all / divisor; }
};
Asked asked() {
  auto n = numbersIn(textAt("Keypad/Panel/Question"));
  return {n[0], n[1]};
}
// Those that lie in the rows, and whether they lie there exactly.
int rodsLaid() {
  int laid = 0;
  for (const auto& rod : world().scene().all<Image>()) {
    if (!rod->isShown() || !rod->picture.starts_with("toy-grid:") || rod->position().y < -4.5) continue;
    const int row = static_cast<int>((kCorner.y - rod->position().y) / kCell);
    EXPECT_NEAR(rod->position().x, kCorner.x + asked().divisor * kCell / 2, 0.01);
    EXPECT_NEAR(rod->position().y, kCorner.y - (row + 0.5) * kCell, 0.01);
    ++laid;
  }
  return laid;
}
void layRods(Play& play, int difficulty, bool right) {
  const Asked a = asked();
  if (difficulty == 1)
    for (int i = 0; i < a.quotient(); ++i) play.dragFrom(kWaiting, kCorner + Vec2(a.divisor, -a.quotient()) * kCell / 2);
  handIn(play, kKeys, right ? a.quotient() : a.quotient() - 1);
}
}  // namespace

TEST(Lesson34, RodsAreLaidOnlyInTheRectangleAndEnterComesWhenItIsFull) {
  for (std::uint64_t seed = 1; seed <= 4; ++seed) {  // narrow and wide rectangles
    TestLesson lesson(kScene, 1, seed);
    const Asked a = asked();
    const Vec2 size = Vec2(a.divisor, -a.quotient()) * kCell;
    for (Vec2 outside : {Vec2(size.x + 0.1, size.y / 2), Vec2(size.x / 2, size.y - 0.1), Vec2(-0.1, size.y / 2)}) {
      lesson.play.dragFrom(kWaiting, kCorner + outside);
      EXPECT_EQ(rodsLaid(), 0);
    }
    for (int i = 0; i < a.quotient(); ++i) {
      EXPECT_FALSE(lesson.play.shows(kKeys + "/Enter"));
      lesson.play.dragFrom(kWaiting + Vec2(0.3f, 0.2f), kCorner + size - Vec2(0.1, -0.1));
      EXPECT_EQ(rodsLaid(), i + 1);
    }
    handIn(lesson.play, kKeys, a.quotient());
    EXPECT_TRUE(lesson.verdict());
  }
}

TEST(Lesson34, AsManyRodsFlyInAsWereTypedButAtMostEleven) {
  for (const auto& [typed, rods] : {std::pair{0, 1}, {5, 5}, {10, 10}, {11, 11}, {40, 11}}) {
    TestLesson lesson(kScene, 2, 3);
    const bool right = typed == asked().quotient();
    handIn(lesson.play, kKeys, typed);
    EXPECT_NEAR(lesson.untilSign(), rods * 0.6, 0.3);
    EXPECT_EQ(rodsLaid(), rods) << typed;
    EXPECT_EQ(lesson.verdict(), right);
  }
}

TEST(Lesson34, IsPlayedToItsEnd) { playToItsEnd(kScene, {1, 2, 3}, layRods); }
