#include "lesson/pieces/clock.h"
#include "lesson/test_reading.h"

namespace {
std::string questionText() { return find("Question")->getInChildren<Label>()->text; }
int minutesIn(const std::string& text) {
  auto numbers = numbersIn(text);
  return numbers[0] % 12 * 60 + numbers[1];
}
int asked() { return minutesIn(questionText()); }

// --- How a child answers: five minutes beside it is wrong. ---

void typeTime(Play& play, int minutes) {
  typeOn(play, "Answer/Keys", minutes / 60 % 12 ? minutes / 60 % 12 : 12);
  play.tap("Answer/Boxes/Minute");
  handIn(play, "Answer/Keys", minutes % 60);
}
void readClock(Play& play, int, bool right) { typeTime(play, findFirst<ClockController>()->time + (right ? 0 : 5)); }
void setClock(Play& play, int, bool right) {
  const auto clock = findFirst<ClockController>();
  const int time = asked() + (right ? 0 : 5);
  auto ring = [&](double far, double turn) { return clock->object().toWorld(turned({0, far}, turn)); };
  play.dragFrom(ring(1.97, clock->minuteHand->turn), ring(1.97, -6 * time));
  play.dragFrom(ring(1.22, clock->hourHand->turn), ring(1.22, -0.5 * time));
  play.tap("Keys/Check");
}
void addTimes(Play& play, int, bool right) {
  const std::string sum = questionText();
  const List<int> n = numbersIn(sum);
  const int length = n[2] * 60 + n[3];
  const int time = n[0] * 60 + n[1] + (sum.find('+') == std::string::npos ? -length : length) + (right ? 0 : 5);
  typeTime(play, (time + ClockController::kRound) % ClockController::kRound);
}
}  // namespace

TEST(Lesson110, TheClockNeverShowsTheAnswerAtFirst) {
  for (int difficulty : {1, 3}) {
    TestLesson lesson("Measurements-TimeA-110", difficulty);
    lesson.questions(500, [] { EXPECT_NE(findFirst<ClockController>()->time, asked()); });
  }
}

TEST(Lesson214, TheClockGoesAlongWithWhatIsTyped) {
  TestLesson lesson("Measurements-TimeB-214", 3);
  const auto clock = findFirst<ClockController>();
  const int start = clock->time;
  lesson.play.tap("Answer/Keys/7");
  EXPECT_EQ(clock->time, 7 * 60);
  lesson.play.tap("Answer/Boxes/Minute");
  typeOn(lesson.play, "Answer/Keys", 25);
  EXPECT_EQ(clock->time, 7 * 60 + 25);
  lesson.play.tap("Answer/Boxes/Hour");
  lesson.play.tap("Answer/Keys/Clear");
  EXPECT_EQ(clock->time, start);
}

TEST(Lesson110, OneMinuteBesideAFullHourIsNearEnough) {
  for (auto [by, right] : {std::pair(0, true), {-1, true}, {1, true}, {2, false}, {60, false}}) {
    TestLesson lesson("Measurements-TimeA-110", 1, 3);
    while (asked() % 60 != 0) lesson.questions(1, [] {});
    findFirst<ClockController>()->set((asked() + by + ClockController::kRound) % ClockController::kRound);
    findFirst<ClockController>()->changed();
    lesson.touched();
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), right) << by;
  }
}

TEST(Clocks, ArePlayedToTheirEnd) {
  playToItsEnd("Measurements-TimeA-110", {2}, readClock);
  playToItsEnd("Measurements-TimeA-110", {3}, setClock);
  playToItsEnd("Measurements-TimeB-214", {1}, readClock);
  playToItsEnd("Measurements-TimeB-214", {3}, addTimes, 2);
  playToItsEnd("Measurements-TimeC-37", {2}, addTimes);
}
