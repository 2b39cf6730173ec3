// The rod sentences: the child's rod keeps within 1 to 9, goes into the gap, and begins anew with each level.
#include "engine/ui/image.h"
#include "kinder/pieces/level_board.h"
#include "lesson/pieces/drag_piece.h"
#include "lesson/test_lesson.h"

TEST(RodLevels, TheRodIsMadeLaidAndBeginsAnew) {
  TestLesson lesson("RodSentences");
  Play& play = lesson.play;
  Ref<DragPiece> rod = find("numberRodAns")->get<DragPiece>();
  auto picture = [&] { return rod->get<Image>()->picture; };
  Vec2 home = rod->position();
  play.tap("Answer/Down");
  EXPECT_EQ(picture(), "rod:1:digit");
  // Ten taps from 1 would lead to 11; setLength() holds the rod at 9.
  for (int i = 0; i < 10; ++i) play.tap("Answer/Up");
  EXPECT_EQ(picture(), "rod:9:digit");
  play.drag("Answer/numberRodAns", "Sentence/Frames/2");
  play.seconds(0.3);
  // The rod must know its frame before going on, or the return to home below would prove nothing.
  EXPECT_EQ(rod->place, find("Sentence")->child("Frames/2"));
  play.tap("Keys/Next");
  play.frames(2);
  EXPECT_EQ(picture(), "rod:1:digit");
  EXPECT_EQ(rod->position(), home);
}

TEST(RodLevels, TheFirstFollowsTheLast) {
  TestLesson lesson("RodSentences");
  Ref<LevelBoard> board = findFirst<LevelBoard>();
  // With 45 levels, 45 presses from the first lead once round and back to it, so the counter must
  // name level 1 again. A board that stopped at the last level would fail here.
  for (int press = 1; press <= 45; ++press) {
    lesson.goOn();
    EXPECT_TRUE(lesson.play.shows("Sentence/numberRodQus1"));
  }
  EXPECT_EQ(board->counter->text, "1번 문제");
  EXPECT_EQ(lesson.controller()->totalStageCount, 45);
}
