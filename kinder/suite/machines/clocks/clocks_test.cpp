// A tap turns the minute hand to the nearest mark, and across twelve into another hour.
#include "engine/base/numbers.h"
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

TEST(ClockSetting, TapsSetTheTimeThatIsAsked) {
  TestLesson lesson("ClockSetting");
  Play& play = lesson.play;
  Ref<ClockController> clock = find("Clock")->get<ClockController>();
  clock->set(11 * 60 + 45);
  for (const auto& [minute, time] : {std::pair(57.4, 715), {2.4, 0}, {4.0, 5}, {58.0, 0}, {50.0, 710}}) {
    tapMinute(play, minute);
    EXPECT_EQ(clock->time, time) << minute;
    EXPECT_EQ(written("Set"), time);
  }
  for (int question = 1; question <= 11; ++question) {  // after the tenth it begins anew
    int asked = written("Asked");
    EXPECT_TRUE(asked >= 60 && asked < 720 && asked % 5 == 0 && (question % 10 != 1 || asked % 60 == 0)) << asked;
    while (clock->time / 60 != asked / 60) tapMinute(play, clock->time % 60 + 20);
    tapMinute(play, asked % 60);
    if (clock->time != asked) clock->set(asked);  // the shorter way led into the next hour
    if (question == 2) tapMinute(play, asked % 60 + 5);
    int before = lesson.controller()->rightAnswerCount();
    play.tap("Keys/Check");
    play.seconds(question == 2 ? 6 : asked / 60 + 4);
    EXPECT_EQ(lesson.controller()->rightAnswerCount() > before, question != 2);
    EXPECT_EQ(lesson.controller()->stageCount, question % 10 + 1);
  }
  play.tap("Keys/Other");
  EXPECT_EQ(lesson.controller()->stageCount, 1);
}

TEST(ThreeClocks, TheThirdShowsWhatIsChosen) {
  TestLesson lesson("ThreeClocks");
  auto clock = [](const char* name) { return find(name)->child("Clock")->get<ClockController>(); };
  auto text = [](const char* name) { return find(name)->child("Time")->get<Label>()->text; };
  for (const auto& [key, chosen] : {std::pair("Hour", 7), {"Tens", 2}, {"Ones", 5}}) find("Keys")->child(key)->get<Dropdown>()->choose(chosen);
  lesson.play.seconds(3);
  EXPECT_EQ(clock("Mine")->time, 7 * 60 + 25);
  EXPECT_EQ(text("Mine"), "07:25");
  std::string before = text("One");
  lesson.play.tap("Keys/Next");
  lesson.play.seconds(3);
  EXPECT_NE(text("One"), before);
  for (const char* name : {"One", "Two"}) EXPECT_EQ(toInt(text(name).substr(0, 2)) * 60 + toInt(text(name).substr(3)), clock(name)->time);
}
