#include "engine/ui/button.h"
#include "lesson/pieces/sector_dial.h"
#include "lesson/test_reading.h"

namespace {
void countSlices(Play& play, int, bool right) {
  auto n = numbersIn(textAt("First/Question"));
  for (int i = 1; i <= 4; ++i)
    if (std::string key = joined("First/Keys/Answers/", i); (toInt(at(key)->get<Button>()->text) == (n[0] - n[2]) / n[1]) == right) return play.tap(key);
}

void divideDial(Play& play, int, bool right) {
  auto n = numbersIn(textAt("Second/Question"));
  typeOn(play, "Second/Answer/Keys", n[0] / n[1]);
  play.tap("Second/Answer/Boxes/Rest");
  typeOn(play, "Second/Answer/Keys", right ? n[0] % n[1] : n[1]);
  play.tap("Second/Answer/Keys/Enter");
}
}  // namespace

TEST(Lesson313, AsManySlicesGoRoundAsTheSumSays) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Multi&Div-Div2digitnumbersB-313", difficulty);
    lesson.questions(300, [] {
      auto n = numbersIn(textAt("First/Question"));  // 28 ÷ ? = 3 … 4
      ASSERT_EQ(n[0] / n[1], (n[0] - n[2]) / n[1]) << n[0] << " ÷ ? = " << n[1] << " … " << n[2];
      std::set<std::string> offered;
      for (const auto& key : at("First/Keys/Answers")->children()) offered.insert(key->get<Button>()->text);
      ASSERT_EQ(std::ssize(offered), 4);
    });
  }
}

TEST(Lesson313, TheDialsHandRestsWhereAPieceIsAsLargeAsTheDivisor) {
  TestLesson lesson("Multi&Div-Div2digitnumbersB-313", 3, 4, 2);
  Ref<SectorDial> dial = findFirst<SectorDial>();
  const int divisor = numbersIn(textAt("Second/Question"))[1];
  for (int piece = 1; piece <= 3; ++piece) {
    auto rim = [&](int value, double beside) { return dial->position() + turned({0, 3.2f}, -360.0 * value / dial->whole() + beside); };
    lesson.play.dragFrom(rim((piece - 1) * divisor, 0), rim(piece * divisor, piece % 2 ? 3 : -3));  // degrees: 2 mm
    EXPECT_EQ(dial->sum(), piece * divisor);
  }
}

TEST(Lesson313, BothLessonsArePlayedToTheirEnd) {
  playToItsEnd("Multi&Div-Div2digitnumbersB-313", {1, 2, 3}, countSlices);
  playToItsEnd("Multi&Div-Div2digitnumbersB-313", {1, 2, 3}, divideDial, 2);
}
