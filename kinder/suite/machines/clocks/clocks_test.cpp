// A tap turns the minute hand to the nearest mark, and across twelve into another hour.
#include "engine/base/numbers.h"
#include "engine/ui/button.h"
#include "engine/ui/dropdown.h"
#include "lesson/pieces/clock.h"
#include "lesson/test_lesson.h"

namespace {
int written(const char* time) {
  auto part = [time](const char* name) { return std::stoi(find(time)->child(name)->get<Label>()->text); };
  return part("Hour") % 12 * 60 + part("Minute");
}
void tapMinute(Play& play, double minute) {
  play.tapAt(find("Clock")->position() + turned({0, 2.5}, -6 * minute));
  play.frames(2);
}
}  // namespace

TEST(ClockSetting, ATapSetsTheMinuteAndAcrossTwelveTheHour) {
  for (bool again : {false, true}) {
    TestLesson lesson("ClockSetting");
    Play& play = lesson.play;
    Ref<ClockController> clock = find("Clock")->get<ClockController>();
    if (again) EXPECT_EQ(clock->time, 710) << "as it was left";
    clock->set(3 * 60);
    for (int half : {210, 240, 270, 300}) {  // it always goes forwards
      tapMinute(play, half % 60);
      EXPECT_EQ(clock->time, half);
    }
    clock->set(11 * 60 + 45);
    for (const auto& [minute, time] : {std::pair(57.4, 715), {2.4, 0}, {4.0, 5}, {58.0, 0}, {50.0, 710}}) {
      tapMinute(play, minute);
      EXPECT_EQ(clock->time, time) << minute;
    }
    const Vec2 middle = clock->position();
    play.dragFrom(middle + Vec2(-0.7f, 0.3f), middle + Vec2(0, -2.5f));
    EXPECT_NE(clock->time, 30);
    tapMinute(play, 50);
  }
}

TEST(ClockSetting, TheNextTimeIsAskedAtOnceWhileTheFrogCroaksTheHour) {
  TestLesson lesson("ClockSetting");
  Play& play = lesson.play;
  Ref<ClockController> clock = find("Clock")->get<ClockController>();
  for (int question = 1; question <= 10; ++question) {
    const int asked = written("Asked"), before = lesson.controller()->rightAnswerCount();
    EXPECT_TRUE(asked >= 60 && asked < 720 && asked % 5 == 0 && (question > 1 || asked % 60 == 0)) << asked;
    const bool right = question != 2;
    clock->set(right ? asked : asked + 5);
    play.tap("Keys/Check");
    play.frames(2);
    EXPECT_EQ(lesson.controller()->rightAnswerCount() > before, right);
    EXPECT_EQ(lesson.controller()->stageCount, std::min(question + 1, 10));
    EXPECT_EQ(clock->time, right ? asked : asked + 5) << "the hands stay";
    EXPECT_EQ(bool(find("Check")), !right);
    if (!right) {
      lesson.untilRead();
      continue;
    }
    play.seconds(asked / 60 - 0.2);
    EXPECT_FALSE(find("Check"));
    play.seconds(0.3);
    EXPECT_TRUE(find("Check"));
  }
  EXPECT_FALSE(find("Check")->get<Button>()->interactable) << "nothing more is asked";
  play.tap("Keys/Other");
  lesson.untilRead();
  EXPECT_EQ(lesson.controller()->stageCount, 1);
  EXPECT_TRUE(find("Check")->get<Button>()->interactable);
}

TEST(ThreeClocks, TheThirdShowsWhatIsChosen) {
  TestLesson lesson("ThreeClocks");
  auto clock = [](const char* name) { return find(name)->child("Clock")->get<ClockController>(); };
  auto text = [](const char* name) { return find(name)->child("Time")->get<Label>()->text; };
  for (const auto& [key, chosen] : {std::pair("Hour", 7), {"Tens", 2}, {"Ones", 5}}) find("Keys")->child(key)->get<Dropdown>()->choose(chosen);
  lesson.play.seconds(0.6);
  EXPECT_EQ(clock("Mine")->time, 7 * 60 + 25);
  EXPECT_EQ(text("Mine"), "07:25");
  std::string before = text("One");
  lesson.play.tap("Keys/Next");
  lesson.play.seconds(3);
  EXPECT_NE(text("One"), before);
  for (const char* name : {"One", "Two"}) EXPECT_EQ(toInt(text(name).substr(0, 2)) * 60 + toInt(text(name).substr(3)), clock(name)->time);
}
