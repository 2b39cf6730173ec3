#include "kinder/levels/card_choice.h"

#include <gtest/gtest.h>

#include "engine/play/play.h"

TEST(CardChoice, HoldsTheAnswerAmongThreeDifferentNumbers) {
  Random random(1);
  std::set<int> places;
  for (int i = 0; i < 10'000; ++i) {
    int answer = i % 5 + 1;
    List<int> cards = CardChoice::draw(answer, random);
    ASSERT_EQ(std::set<int>(cards.begin(), cards.end()).size(), 3u);
    for (int card : cards) ASSERT_TRUE(card >= 1 && card <= 5);
    ASSERT_TRUE(cards.has(answer));
    places.insert(cards.find(answer));
  }
  EXPECT_EQ(places.size(), 3u);
}

TEST(CardChoice, TheTappedCardTellsItsNumberOnce) {
  Play play;
  play.open("Demo");
  Ref<SceneObject> choice = makeFrom("kinder/levels/card-choice");
  std::vector<int> chosen;
  choice->get<NumberPad>()->press.add([&](int number) { chosen.push_back(number); });
  choice->get<CardChoice>()->SelectBoxSetting(4);
  play.seconds(1);
  play.tap("CardChoice/Keys/4");
  play.tapAt(choice->child("Keys")->child(0)->position());
  play.tapAt(choice->child("Keys")->child(2)->position());
  EXPECT_EQ(chosen, std::vector<int>{4});
}
