// Balls that are pushed on board: every sum can be answered, back and forth.
#include "engine/ui/slider.h"
#include "kinder/pieces/counted.h"
#include "kinder/suite/play/test_suite_game.h"

namespace {
int number(const char* path) { return find("Sum")->child(path)->get<Counted>()->number(); }
int onBoard() { return std::stoi(find("OnBoard")->child("Card/Number")->get<Label>()->text); }
int answer() { return find("Sum")->child("Sign")->get<Image>()->picture == "sign:plus" ? number("One") + number("Two") : number("One") - number("Two"); }

// With a finger on the slider's handle.
void push(Play& play, int count) {
  Ref<Slider> slider = find("Slider")->get<Slider>();
  auto handle = [&](double left) { return slider->position() + Vec2((left - 5) * 0.88, 0); };
  play.dragFrom(handle(slider->value()), handle(10 - count));
  play.seconds(0.5);
  EXPECT_EQ(onBoard(), count);
  EXPECT_EQ(find("OnBoard")->child("Scale")->get<Slider>()->value(), count);
}
}  // namespace

TEST(BallRail, AsManyAsTheSumMakesAreRight) {
  for (const char* scene : {"Kids1_12Ball", "Kids2_12Ball"})
    playToTheEnd(scene, [](Play& play, bool right) {
      push(play, 10);  // one push too far is not final
      push(play, right ? answer() : answer() % 10 + 1);
      play.tap("Keys/Check");
    });
}

TEST(BallRail, AWrongNumberStaysOnBoard) {
  TestLesson lesson("Kids2_12Ball");
  const int wrong = answer() % 10 + 1;
  push(lesson.play, wrong);
  lesson.play.tap("Keys/Check");
  lesson.untilSign();
  lesson.play.seconds(2);
  EXPECT_EQ(onBoard(), wrong);
  EXPECT_FALSE(lesson.verdict());
}

TEST(BallRail, FiveSumsThenFiveTimesTakingAway) {
  for (bool hard : {false, true}) {
    TestLesson lesson(hard ? "Kids2_12Ball" : "Kids1_12Ball");
    int largest = 0;
    lesson.questions(500, [&] {
      largest = std::max(largest, answer());
      EXPECT_TRUE(answer() >= 1 && number("One") >= 1 && number("Two") >= 1);
      EXPECT_EQ(onBoard(), 0) << "it would begin answered";
    });
    EXPECT_EQ(largest, hard ? 10 : 5);
    for (int stage = 1; stage <= 10; ++stage) {
      lesson.controller()->stageCount = stage - 1;
      lesson.controller()->ResetGame();
      EXPECT_EQ(find("Sum")->child("Sign")->get<Image>()->picture, stage <= 5 ? "sign:plus" : "sign:minus");
      EXPECT_LE(std::max(number("One"), answer()), hard ? 10 : 5);
    }
  }
}
