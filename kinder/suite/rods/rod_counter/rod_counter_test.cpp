// The rod counter: it carries like any counter, stands where it was stopped, and what was wrong comes once more.
#include "engine/ui/slider.h"
#include "lesson/test_lesson.h"

namespace {
struct Counter : TestLesson {
  Counter() : TestLesson("RodCounter") {}
  // The base class is constructed before this field, so the lesson is there when the slider is
  // looked up.
  Ref<Slider> speed = find("Keys")->child("Speed")->get<Slider>();

  // What the windows show, read from the labels themselves.
  int shown() {
    // A digit counts as shown when it stands within 1.2 of its window's middle, half of the 2.4
    // between digits.
    int number = 0;
    for (const char* place : {"Tens", "Ones"})
      for (const auto& digit : find(place)->child("Window/Strip")->children())
        if (std::abs(digit->position().y - find(place)->position().y) <= 1.2) {
          // The tens are read first: 1 and then 9 make 1 * 10 + 9 = 19.
          number = number * 10 + std::stoi(digit->get<Label>()->text);
          break;
        }
    return number;
  }
  // Counts on from where the strips stand, without resetting them. The tens of the number say how
  // many full turns to wait for, so 9 after 12 waits for no turn and ends at 19.
  void countTo(int number) {
    speed->set(3);
    Ref<SceneObject> ones = find("Ones")->child("Window/Strip");
    int turns = number / 10;
    play.until([&, last = 0.0f]() mutable {
      // The ones only run upward, so a lower height than in the frame before means that they went
      // round and carried.
      if (ones->at.y < last) --turns;
      last = ones->at.y;
      return turns <= 0;
    });
    // Stops up to 0.4 short of the digit: for 12 that is above 4.4, where the 2 stands at 4.8 and
    // is already the nearest.
    play.until([&] { return ones->at.y > number % 10 * 2.4 - 0.4; });
    speed->set(0);
    touched();
    // The tens' strip takes a second to move after a carry; reading it earlier could find the old
    // digit.
    play.seconds(1.2);
  }
};
}  // namespace

TEST(RodCounter, CarriesAndStandsWhereItWasStopped) {
  Counter counter;
  counter.play.seconds(2);
  EXPECT_EQ(counter.shown(), 0);
  for (int number : {3, 12, 9}) {  // the last time it goes on from there
    counter.countTo(number);
    EXPECT_EQ(counter.shown(), number == 9 ? 19 : number);
    const float height = find("Ones")->child("Window/Strip")->at.y;
    counter.play.seconds(1);
    EXPECT_EQ(find("Ones")->child("Window/Strip")->at.y, height);
  }
}

TEST(RodCounter, WrongOnesComeOnceMoreAndThenItBeginsAnew) {
  Counter counter;
  Play& play = counter.play;
  // Both digits of each question in the counter's own order: {0, 4} is 4 and {1, 2} is 12.
  const int asked[] = {4, 12, 15, 21, 18, 26, 33, 29, 37, 42};
  for (int question = 1; question <= 10; ++question) {
    bool right = question != 3;
    counter.countTo(right ? asked[question - 1] : 14);
    play.tap("Keys/Check");
    EXPECT_EQ(counter.verdict(), right) << question;
  }
  play.tap("SecondLook/Panel/Review");
  // Only the third question was missed, so the second look has one stage, and 15 is its answer.
  EXPECT_EQ(counter.controller()->totalStageCount, 1);
  counter.countTo(15);
  play.tap("Keys/Check");
  counter.verdict();
  EXPECT_TRUE(play.shows("SecondLook/Panel/Review"));
  play.tap("SecondLook/Panel/Leave");
  EXPECT_EQ(counter.controller()->stageCount, 1);
  EXPECT_EQ(counter.controller()->totalStageCount, 10);
  EXPECT_FALSE(play.shows("SecondLook/Panel"));
}
