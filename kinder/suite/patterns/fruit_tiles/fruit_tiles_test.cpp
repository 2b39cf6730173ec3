// Patterns of fruit that come by themselves.
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kinder/suite/play/level_key.h"
#include "lesson/test_lesson.h"

TEST(FruitTiles, ElevenPatternsFollowEachOtherAndThePlayRests) {
  const struct {
    int difficulty, fruits;
    double step;
  } kLevels[] = {{1, 4, 9}, {2, 5, 7}, {3, 6, 5}};
  for (const auto& level : kLevels) {
    TestLesson lesson("FruitTiles");
    findFirst<LevelKey>()->choose(level.difficulty - 1);
    lesson.play.tap("Keys/Next");
    lesson.play.seconds(1);
    for (int pattern : {0, 1, 2, 3, 4, 5, 5, 0, 1, 2, 3}) {
      EXPECT_FALSE(find("Keys")->child("Next")->get<Button>()->interactable || findFirst<LevelKey>()->interactable);
      List<std::string> row;
      for (const auto& tile : find("Row")->children()) row.push_back(tile->get<Image>()->picture);
      EXPECT_EQ(row.find("slot"), pattern % level.fruits) << level.difficulty;
      for (const char* box : {"One", "Two"}) {
        int gaps = 0;
        for (const auto& tile : find(box)->child("Fruits")->children()) gaps += tile->get<Image>()->picture == "slot";
        EXPECT_EQ(gaps, 1);
      }
      lesson.play.seconds(level.step + 0.02);
    }
    EXPECT_TRUE(find("Keys")->child("Next")->get<Button>()->interactable && findFirst<LevelKey>()->interactable);
  }
}
