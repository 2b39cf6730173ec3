// The house of windows: its turns can be solved, and only windows that ask and fit may be lit.
#include "engine/ui/image.h"
#include "engine/ui/style.h"
#include "kinder/suite/patterns/number_grid/grid.h"
#include "kinder/suite/play/level_key.h"
#include "lesson/test_lesson.h"

using namespace number_grid;

TEST(NumberGrid, EachTurnHasAnAnswer) {
  for (std::span<const Turn> turns : {std::span(kEasy), std::span(kNormal), std::span(kHard)}) {
    EXPECT_EQ(turns.size(), 12u);
    for (const Turn& turn : turns) EXPECT_NE(solve(turn).one, 0u) << turn.horQ << " " << turn.verQ;
  }
}

TEST(NumberGrid, WindowsOfSomeAnswerMayAsk) {
  const std::pair<Turn, std::string_view> kExpected[] = {{kEasy[0], "010000010"},       {kEasy[1], "110000110"},       {kEasy[3], "011000011"},
                                                         {kNormal[4], "100100001000"},  {kNormal[10], "110111011101"}, {kHard[3], "0101010000000100"},
                                                         {kHard[8], "0101000100000101"}};
  for (const auto& [turn, windows] : kExpected)
    for (int cell = 0; cell < turn.columns() * turn.rows(); ++cell)
      EXPECT_EQ((solve(turn).any & window(cell)) != 0, windows[static_cast<std::size_t>(cell)] == '1') << turn.horQ << " " << turn.verQ << ": " << cell;
}

namespace {
Ref<SceneObject> house() {
  for (const auto& panel : find("Houses")->children())
    if (panel->isShown()) return panel;
  throw Error("no house");
}
bool asks(int cell) { return house()->child("PanelAllTiles")->child(cell)->get<Image>()->colour == style::sun; }
void tap(Play& play, int cell) { play.tapAt(house()->child("PanelAllTiles")->child(cell)->position()); }

bool isLit(int cell) { return house()->child("PanelAllTiles")->child(cell)->child("Image")->get<Image>()->colour == style::sun; }
Windows lit() {
  Windows all = 0;
  for (int cell = 0; cell < house()->child("PanelAllTiles")->childCount(); ++cell)
    if (isLit(cell)) all |= window(cell);
  return all;
}

// Waits until one of these windows asks, and lights it.
void light(Play& play, Windows cells) {
  for (;; play.frames(1))
    for (int cell = 0; cell < 16; ++cell)
      if ((cells & window(cell)) && asks(cell)) return tap(play, cell);
}
void answer(Play& play, const Turn& turn, bool right) {
  Answers answers = solve(turn);
  Windows all = window(turn.columns() * turn.rows()) - 1;
  if (!right) return light(play, all & ~answers.any);
  for (Windows rest = answers.one; rest;) {
    light(play, rest);
    ASSERT_NE(rest & ~lit(), rest);
    rest &= ~lit();
  }
}
}  // namespace

TEST(NumberGrid, TwelveTurnsArePlayedToTheResult) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("NumberGrid", difficulty);
    std::span<const Turn> turns = byLevel(difficulty, std::span(kEasy), std::span(kNormal), std::span(kHard));
    for (int turn = 1; turn <= 12; ++turn) {
      ASSERT_EQ(lesson.controller()->stageCount, turn);
      int before = lesson.controller()->rightAnswerCount();
      answer(lesson.play, turns[static_cast<std::size_t>(turn - 1)], turn % 4 != 3);
      lesson.play.until([&] { return !GameResult::isShowingResult && (lesson.controller()->stageCount != turn || lesson.play.shows("Result")); });
      EXPECT_EQ(lesson.controller()->rightAnswerCount() > before, turn % 4 != 3) << difficulty << ", " << turn;
    }
    lesson.play.seconds(4);
    EXPECT_FALSE(asks(0) || asks(1) || asks(2));
    EXPECT_EQ(lesson.controller()->stageCount, 12);
    lesson.play.tap("Result/Again");
    EXPECT_FALSE(find("Result"));
    EXPECT_EQ(lesson.controller()->stageCount, 1);
  }
}

// Some turns have several answers. Whoever lights any window of one that asks, and whose row and column have room, is right to the end.
TEST(NumberGrid, NoRightTapLeadsIntoADeadEnd) {
  for (auto [difficulty, number] : {std::pair(2, 8), {2, 10}, {2, 11}, {3, 2}, {3, 3}, {3, 6}, {3, 10}})
    for (std::uint64_t seed = 1; seed <= 3; ++seed) {
      TestLesson lesson("NumberGrid", difficulty, seed);
      lesson.controller()->stageCount = number - 1;
      lesson.controller()->ResetGame();
      const Turn& turn = difficulty == 2 ? kNormal[number - 1] : kHard[number - 1];
      const Windows any = solve(turn).any;
      auto fits = [&](int cell) {
        return (any & ~lit() & window(cell)) && roomInRow(turn, lit(), cell / turn.columns()) > 0 && roomInColumn(turn, lit(), cell % turn.columns()) > 0;
      };
      while (!GameResult::isShowingResult) {
        for (int cell = 0; cell < turn.columns() * turn.rows(); ++cell)
          if (asks(cell) && fits(cell)) tap(lesson.play, cell);
        lesson.play.seconds(1);
      }
      EXPECT_TRUE(lesson.verdict()) << difficulty << ", turn " << number << ", seed " << seed;
    }
}

// Each answer of the second easy turn has one window above and one below; all four go on asking.
TEST(NumberGrid, AWindowTooManyAsksAndIsWrongAndStaysDark) {
  TestLesson lesson("NumberGrid");
  answer(lesson.play, kEasy[0], true);
  lesson.verdict();
  light(lesson.play, window(0));
  tap(lesson.play, 0);  // a double tap is one
  EXPECT_FALSE(GameResult::isShowingResult);
  light(lesson.play, window(1));
  EXPECT_TRUE(GameResult::isShowingResult);
  EXPECT_EQ(lit(), window(0));
  for (int cell = 0; cell < 9; ++cell) EXPECT_FALSE(asks(cell));
  EXPECT_FALSE(lesson.verdict());
}

TEST(NumberGrid, TheStartTakesTheLevelThatIsChosenThen) {
  Play play({.difficulty = 1, .fromStart = true});
  play.open("NumberGrid");
  play.seconds(4);
  EXPECT_FALSE(find("panel3X3"));
  findFirst<LevelKey>()->choose(2);
  play.tap("FirstScreen/Start");
  findFirst<LevelKey>()->choose(0);
  play.seconds(3.5);
  EXPECT_EQ(house()->name, "panel4X4");
  EXPECT_TRUE(asks(1) || asks(2) || asks(3) || asks(13) || asks(14) || asks(15));
}

TEST(NumberGrid, OnlyAWindowThatAsksCanBeTapped) {
  TestLesson lesson("NumberGrid");
  for (int cell = 0; cell < 9; ++cell) tap(lesson.play, cell);
  lesson.play.seconds(3.2);
  for (int cell = 0; cell < 9; ++cell)
    if (!asks(cell)) tap(lesson.play, cell);
  EXPECT_FALSE(GameResult::isShowingResult);
  EXPECT_EQ(lesson.controller()->stageCount, 1);
}

TEST(NumberGrid, AWindowGoesOnAskingWhileAFingerIsOnIt) {
  TestLesson lesson("NumberGrid");
  const int right = 7;  // below in the middle
  lesson.play.until([&] { return asks(right); });
  lesson.play.seconds(2.9);  // of three
  for (int frame = 0; frame < 12; ++frame) lesson.play.hold(house()->child("PanelAllTiles")->child(right)->position());
  lesson.play.lift();
  EXPECT_TRUE(isLit(right));
}
