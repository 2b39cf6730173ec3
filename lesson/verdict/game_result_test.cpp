#include "lesson/verdict/game_result.h"

#include <gtest/gtest.h>

#include "lesson/pieces/area_board.h"
#include "lesson/test_lesson.h"

TEST(GameResult, ShowsOneVerdictAtATime) {
  Play play;
  play.open("Demo");
  std::string told;
  GameResult::ShowCorrectAnimation([&] {
    told += "a";
    GameResult::ShowWrongAnimation([&] { told += "b"; });  // the first one still shows
  });
  GameResult::ShowCorrectAnimation([&] { told += "c"; });
  play.until([] { return !GameResult::isShowingResult; }, 5);
  EXPECT_EQ(told, "a");
  GameResult::ShowWrongAnimation([&] { told += "d"; });
  GameResult::Release();
  play.frames(2);
  EXPECT_FALSE(GameResult::isShowingResult);
  GameResult::ShowWrongAnimation([&] { told += "e"; });
  GameResult::FinishAnimation();
  EXPECT_EQ(told, "ae");
  GameResult::ShowWrongAnimation({});  // while the last one's picture was still growing
  play.seconds(1);
  EXPECT_EQ(GameResult::Instance()->wrongImg->object().scale, Vec2(1, 1));
}

TEST(GameResult, StandsBesideWhatProvesTheAnswer) {
  Play play;
  play.open("Demo");
  for (Vec2 proof : {Vec2(0, 2), Vec2(-5, 2), Vec2(5, -2)}) {
    Ref<SceneObject> o = makeObject("Proof");
    o->moveTo(proof);
    o->add<Image>()->object().size = {2, 2};
    GameResult::keepBright({o});
    GameResult::ShowCorrectAnimation({});
    Vec2 away = GameResult::Instance()->correctPanel->position() - proof;
    EXPECT_TRUE(std::abs(away.x) > 4 || std::abs(away.y) > 3) << proof.x;
    GameResult::FinishAnimation();
    destroy(o);
  }
}

TEST(GameResult, StandsBelowTheStageWhereTheScreenIsTall) {
  Play play({.width = 1440});
  play.open("Demo");
  for (double y : {-2.6, 0.0, 2.6}) {
    Ref<SceneObject> row = makeObject("Row");
    row->add<Image>()->object().size = {18.6, 2.5};
    row->moveTo({0, y});
    GameResult::keepBright({row});
  }
  GameResult::ShowWrongAnimation({});
  EXPECT_LT(GameResult::Instance()->wrongPanel->position().y, -4);
}

TEST(GameResult, NoFingerReachesWhatIsBright) {
  TestLesson lesson("Multi&Div-MultiplicationtableA-210", 1, 5);
  lesson.untilRead();
  Ref<AreaBoard> board = findFirst<AreaBoard>();
  lesson.play.dragFrom(board->corner(0.5, 1), board->corner(board->columns, 1));
  lesson.play.tapAt(find("Keys")->child("Check")->position());
  lesson.play.until([] { return GameResult::isShowingResult; });
  lesson.play.seconds(0.3);
  for (int column = 1; column < board->columns; ++column) {
    Ref<SceneObject> hit = pointerTarget(board->corner(column, 1));
    EXPECT_FALSE(hit && hit->isUnder(&board->object())) << column;
  }
}
