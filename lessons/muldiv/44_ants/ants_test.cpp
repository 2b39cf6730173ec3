#include "engine/ui/button.h"
#include "lesson/test_reading.h"
#include "lessons/muldiv/pieces/crowd.h"

namespace {
// What the ants are worth that stand on the lawn, or those of them that were chosen.
int worth(const Ref<Crowd>& ants, bool chosen) {
  int all = 0;
  for (int i = 0; i < ants->count(); ++i)
    if (ants->stays(i) && (!chosen || ants->lookOf(i) % 2)) all += ants->lookOf(i) < 2 ? 1 : ants->lookOf(i) < 4 ? 10 : 100;
  return all;
}

void countAnts(Play& play, int difficulty, bool right) {
  int wanted = numberAt("First/Sum/Ants") / numberAt("First/Sum/Houses");
  if (difficulty == 2) {
    typeOn(play, "First/Answer/Keys", right ? wanted : wanted + 1);
    return play.tap("First/Answer/Keys/Enter");
  }
  play.until([&] { return play.shows("First/Choices/1"); });
  for (int i = 1; i <= 3; ++i)
    if (std::string key = joined("First/Choices/", i); (toInt(at(key)->get<Button>()->text) == wanted) == right) return play.tap(key);
}

void findSide(Play& play, int, bool right) {
  auto n = numbersIn(textAt("Second/Answer/Panel/Question"));
  typeOn(play, "Second/Answer/Panel/Keys", n[0] / n[1] + (right ? 0 : 1));
  play.tap("Second/Answer/Panel/Keys/Enter");
}
}  // namespace

TEST(Lesson44, AsManyAntsAsLiveInAHouseCanBeChosen) {
  TestLesson lesson("Multi&Div-Div3digitnumbersA-44", 3, 6);
  Ref<Crowd> ants = findFirst<Crowd>();
  const int all = numberAt("First/Sum/Ants"), share = all / numberAt("First/Sum/Houses");
  lesson.play.seconds(1.5);
  EXPECT_EQ(worth(ants, false), all);
  EXPECT_LT(ants->count(), 30);  // large ones stand for many
  // A large one that is too many breaks up into ten.
  for (int i = 0; i < 100; ++i)
    for (int each = 0; each < ants->count(); ++each)
      if (ants->stays(each) && ants->lookOf(each) % 2 == 0) {
        lesson.play.tapAt(ants->at(each));
        lesson.play.seconds(0.5);
        break;
      }
  EXPECT_EQ(worth(ants, true), share);
  EXPECT_EQ(worth(ants, false), all);
  for (int i = 1; i <= 3; ++i)
    if (std::string key = joined("First/Choices/", i); at(key)->get<Button>()->text == std::to_string(share)) {
      lesson.play.tap(key);
      break;
    }
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson44, EveryHouseGetsItsShareAndNoAntIsLeft) {
  for (int difficulty : {1, 2, 3})
    for (std::uint64_t seed : {1, 2, 3}) {
      TestLesson lesson("Multi&Div-Div3digitnumbersA-44", difficulty, seed);
      const int houses = numberAt("First/Sum/Houses"), share = numberAt("First/Sum/Ants") / houses;
      if (difficulty == 2) {
        typeOn(lesson.play, "First/Answer/Keys", share);
        lesson.play.tap("First/Answer/Keys/Enter");
      } else {
        lesson.play.until([&] { return lesson.play.shows("First/Choices/1"); });
        lesson.play.tap("First/Choices/1");
      }
      lesson.play.until([] { return GameResult::isShowingResult; });
      for (int i = 1; i <= houses; ++i) EXPECT_EQ(numberAt(joined("First/Houses/", i)), share) << "difficulty " << difficulty << " seed " << seed;
      EXPECT_EQ(worth(findFirst<Crowd>(), false), 0);
    }
}

TEST(Lesson44, BothLessonsArePlayedToTheirEnd) {
  playToItsEnd("Multi&Div-Div3digitnumbersA-44", {1, 2, 3}, countAnts);
  playToItsEnd("Multi&Div-Div3digitnumbersA-44", {1, 2, 3}, findSide, 2);
}
