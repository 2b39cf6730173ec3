// The example: the largest number is right, another is not; a card that misses the place goes home.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

namespace {
// By its size, 0 for the smallest.
std::string card(int rank) {
  std::map<int, std::string> cards;
  for (const auto& c : at("Cards")->children()) cards[toInt(c->getInChildren<Label>()->text)] = c->name;
  return "Cards/" + std::next(cards.begin(), rank)->second;
}
}  // namespace

TEST(LessonDragExample, TheLargestNumberIsRight) {
  TestLesson lesson("DragExample");
  Vec2 home = at(card(2))->position();
  lesson.play.dragFrom(home, {-8, 3});
  lesson.play.seconds(0.3);
  EXPECT_LT(distance(at(card(2))->position(), home), 0.01);
  for (bool right : {true, false}) {
    lesson.play.drag(card(right ? 2 : 0), "Place");
    EXPECT_EQ(lesson.verdict(), right);
  }
}
