// Three-digit numbers: which one is asked, and cards that are laid.
#include "lessons/numbers/21_three_digits/three_digits.h"

#include "lesson/test_lesson.h"
#include "lessons/numbers/pieces/digit_card.h"

TEST(Lesson21, KnowsTheNumberThatIsAsked) {
  EXPECT_EQ(largestOf({3, 7, 3}), 733);
  EXPECT_EQ(smallestOf({5, 5, 2}), 255);
  struct {
    List<int> cards, target;
    int byDigits;
    List<int> nearest;
  } rows[] = {{{6, 4, 1, 2}, {5, 1, 1}, 612, {462}}, {{5, 7, 2, 3}, {6, 1, 1}, 573, {573}}, {{4, 1, 7, 2}, {4, 2, 1}, 421, {421}}};
  for (auto& row : rows) {
    EXPECT_EQ(closestByDigits(row.cards, row.target), row.byDigits);
    EXPECT_EQ(closestNumbers(row.cards, row.target[0] * 100 + row.target[1] * 10 + row.target[2]), row.nearest);
  }
}

namespace {
// Lays a number out with the cards that have its digits.
void lay(Play& play, int number) {
  int place = 1;
  for (char digit : std::to_string(number)) {
    for (const auto& card : at("Cards")->children())
      if (auto c = card->get<DigitCard>(); card->isShown() && !c->place && c->digit == digit - '0') {
        play.drag("Cards/" + card->name, joined("Train/", place));
        play.seconds(0.3);
        break;
      }
    ++place;
  }
}
}  // namespace

TEST(Lesson21, TheAskedNumberIsRightAndAnotherIsNot) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Numbers-3Digitnumbers-21", difficulty, 4);
    for (bool right : {false, true}) {
      List<int> digits, target;
      for (const auto& card : at("Cards")->children())
        if (card->isShown()) digits.push_back(card->get<DigitCard>()->digit);
      for (const auto& card : at("Target")->children())
        if (card->isShown()) target.push_back(card->get<Image>()->picture[12] - '0');
      int low = smallestOf(digits), high = largestOf(digits);
      int answer = difficulty == 1 ? high : difficulty == 2 ? low : closestByDigits(digits, target);
      int other = difficulty == 1 ? low : difficulty == 2 ? high : target[0] < 5 ? high / 10 : low / 10;
      lay(lesson.play, right ? answer : other);
      EXPECT_NEAR(lesson.untilSign(), 2.2, 0.2);
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty;
    }
  }
}

TEST(Lesson21, AfterTwoLooksTheNextCardMustBeLaidAtTheHardestLevel) {
  TestLesson lesson("Numbers-3Digitnumbers-21", 3, 4);
  auto card = [](int i) { return at(joined("Cards/Card_", i))->get<DigitCard>(); };
  for (int i : {1, 2, 1, 3}) lesson.play.tap(joined("Cards/Card_", i));
  EXPECT_TRUE(card(1)->isOpen && card(2)->isOpen);
  EXPECT_FALSE(card(3)->isOpen);  // the first one is due, though it lay open
  lesson.play.drag("Cards/Card_3", "Train/2");
  lesson.play.seconds(0.3);
  EXPECT_EQ(card(1)->place, at("Train/2"));
  EXPECT_FALSE(card(3)->place);
}

TEST(Lesson21, FreePlacesSwellWhileACardIsHeld) {
  TestLesson lesson("Numbers-3Digitnumbers-21");
  lesson.play.drag("Cards/Card_1", "Train/1");
  lesson.play.seconds(0.3);
  auto scale = [](int place) { return at(joined("Train/", place, "/Slot"))->scale.x; };
  lesson.play.hold(at("Cards/Card_2")->position());
  lesson.play.seconds(0.3);
  EXPECT_FLOAT_EQ(scale(1), 1);
  EXPECT_GT(scale(2), 1.1);
  lesson.play.lift();
  lesson.play.frames(2);
  EXPECT_FLOAT_EQ(scale(2), 1);
}
