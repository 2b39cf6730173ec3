// Find the card: covers and cards stay together, wherever they go, and after three times they rest.
#include <set>

#include "lesson/test_lesson.h"

namespace {
// The cards from the left, by their names.
std::string order(const char* of = "Cards") {
  List<Ref<SceneObject>> all = find(of)->children();
  std::ranges::sort(all, {}, [](const auto& card) { return card->position().x; });
  std::string names;
  for (const auto& card : all) {
    EXPECT_NEAR(card->position().y, find("Places")->child("4")->position().y, 0.01);
    names += card->name;
  }
  return names;
}
}  // namespace

TEST(CardShuffle, CardsChangePlacesThreeTimesUnderTheirCovers) {
  std::set<std::string> orders;
  for (int seed = 1; seed <= 8; ++seed) {
    TestLesson lesson("FindTheCard", 1, static_cast<std::uint64_t>(seed));
    Play& play = lesson.play;
    play.seconds(2.8);
    EXPECT_EQ(order(), "123");
    EXPECT_FALSE(play.shows("Covers/1"));
    play.seconds(7.5);
    std::string last = order();
    orders.insert(last);
    EXPECT_EQ(order("Covers"), last);
    play.seconds(10);
    EXPECT_EQ(order(), last);
    play.tapAt(find("Covers")->child("2")->position());
    for (const char* cover : {"Covers/1", "Covers/2", "Covers/3"}) EXPECT_FALSE(play.shows(cover));
    play.tap("Keys/Again");
    play.seconds(1);
    EXPECT_EQ(order(), "123");
  }
  EXPECT_GT(orders.size(), 2u);
}
