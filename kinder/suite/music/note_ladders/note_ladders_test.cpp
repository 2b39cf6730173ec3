// The light climbs, comes down, and waits where it was pressed.
#include "kinder/suite/music/note_ladders/note_changer.h"
#include "lesson/test_lesson.h"

TEST(NoteLadders, TheLightGoesUpAndDown) {
  for (const auto& [time, note] : {std::pair(0.5, 0), {1.0, 0}, {1.01, 1}, {2.0, 1}, {2.5, 2}, {8.5, 8}, {9.5, 8}, {10.5, 7}, {16.5, 1}, {17.0, 1}})
    EXPECT_EQ(NoteChanger::litAt(time), note) << time;
}

TEST(NoteLadders, APressHoldsTheLight) {
  TestLesson lesson("NoteLadders", 2);
  Play& play = lesson.play;
  EXPECT_TRUE(play.shows("Ladders/2"));
  EXPECT_FALSE(play.shows("Ladders/3"));
  auto lit = [] {
    for (int i = 1; i < 9; ++i)
      if (find("Ladders")->child(joined("1/Notes/", i))->get<Button>()->interactable) return i;
    return 0;
  };
  play.until([&] { return lit() == 3; });
  play.tap("Ladders/1/Notes/5");  // not lit
  play.tap("Ladders/1/Notes/3");
  play.seconds(4);
  EXPECT_EQ(lit(), 3);
  play.tap("Ladders/1/Notes/3");
  play.seconds(1.1);
  EXPECT_EQ(lit(), 4);
  play.tap("Ladders/1/Notes/4");
  play.tap("Ladders/1/Next");
  play.seconds(1.1);
  EXPECT_EQ(lit(), 1);
}
