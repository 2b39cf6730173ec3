// Four-digit numbers, laid with fingers; of two equally near ones both are right.
#include "lesson/test_lesson.h"
#include "lessons/numbers/pieces/digit_card.h"

namespace {

void lay(Play& play, int number) {
  int place = 1;
  for (char digit : std::to_string(number)) {
    for (const auto& card : at("Cards")->children())
      if (auto c = card->get<DigitCard>(); card->isShown() && !c->place && c->digit == digit - '0') {
        play.dragFrom(card->position(), at(joined("House/", place))->position());
        play.seconds(0.3);
        break;
      }
    ++place;
  }
}
// All numbers from four of the cards, with their distance from the target.
std::multimap<int, int> numbers() {
  std::string digits;
  for (const auto& card : at("Cards")->children())
    if (card->isShown()) digits += static_cast<char>('0' + card->get<DigitCard>()->digit);
  int target = 0;
  for (const auto& card : at("Target")->children())
    if (card->isShown()) target = target * 10 + (card->get<Image>()->picture[12] - '0');
  std::set<int> all;
  std::ranges::sort(digits);
  do all.insert(std::stoi(digits.substr(0, 4)));
  while (std::ranges::next_permutation(digits).found);
  std::multimap<int, int> byDistance;
  for (int number : all) byDistance.emplace(std::abs(number - target), number);
  return byDistance;
}
}  // namespace

TEST(Lesson29, TheAskedNumberIsRightAndAnotherIsNot) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Numbers-4Digitnumbers-29", difficulty, 4);
    for (bool right : {false, true}) {
      auto all = numbers();
      int largest = all.rbegin()->second, smallest = all.begin()->second;  // without a target
      int answer = difficulty == 1 ? largest : smallest;
      lay(lesson.play, right ? answer : difficulty == 1 ? smallest : largest);
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty;
    }
  }
}

TEST(Lesson29, OfTwoEquallyNearNumbersBothAreRight) {
  TestLesson lesson("Numbers-4Digitnumbers-29", 3, 4);
  int tried = 0;
  for (int i = 0; i < 4000 && tried < 2; ++i) {
    lesson.questions(1, [] {});
    auto all = numbers();
    if (all.count(all.begin()->first) < 2) continue;
    lay(lesson.play, tried++ ? std::next(all.begin())->second : all.begin()->second);
    EXPECT_TRUE(lesson.verdict());
  }
  EXPECT_EQ(tried, 2);
}

TEST(Lesson29, ATapTurnsACardAndADragOnlyMovesIt) {
  TestLesson lesson("Numbers-4Digitnumbers-29");
  auto card = [](int i) { return at(joined("Cards/Card", i))->get<DigitCard>(); };
  lesson.play.dragFrom(card(1)->position(), {7, -2});
  EXPECT_FALSE(card(1)->isOpen);
  EXPECT_LT(distance(card(1)->position(), {7, -2}), 0.2);  // and it stays where it was let go
  for (int i : {1, 2, 3}) lesson.play.tap(joined("Cards/Card", i));
  EXPECT_TRUE(card(1)->isOpen && card(2)->isOpen);
  EXPECT_FALSE(card(3)->isOpen);  // two lie open already
}

TEST(Lesson29, ACardOnATakenWindowLiesThereAndCanBeTakenAgain) {
  TestLesson lesson("Numbers-4Digitnumbers-29");
  for (int i : {4, 2}) {
    lesson.play.drag(joined("Cards/Card", i), "House/1");
    lesson.play.seconds(0.3);
  }
  Ref<DigitCard> second = at("Cards/Card2")->get<DigitCard>();
  EXPECT_FALSE(second->place);
  EXPECT_LT(distance(second->position(), at("House/1")->position()), 0.2);
  lesson.play.drag("Cards/Card2", "House/2");
  EXPECT_EQ(second->place, at("House/2"));
}
