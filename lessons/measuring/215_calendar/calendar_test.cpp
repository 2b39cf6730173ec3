#include <chrono>

#include "app/utilities/date_time_util.h"
#include "engine/ui/button.h"
#include "lesson/test_reading.h"

namespace {
void findDay(Play& play, int, bool right) {
  using namespace std::chrono;
  const std::string question = textAt("Page/Asked/Words");
  const Date now = DateTimeUtil::GetNow();
  auto part = [&](const char* format) { return toInt(DateTimeUtil::Format(now, format)); };
  const sys_days today = year(part("%Y")) / part("%m") / part("%d");
  const int way = question.find("전") == std::string::npos ? 1 : -1;
  const year_month_day day = today + days(way * (numbersIn(question)[0] - (right ? 0 : 1)));
  if (day.month() != year_month_day(today).month()) play.tap(way > 0 ? "Page/Next" : "Page/Previous");
  for (int cell = 1; cell <= 42; ++cell) {
    const std::string path = joined("Page/Days/", cell);
    if (at(path)->isShown() && numbersIn(textAt(path))[0] == static_cast<int>(static_cast<unsigned>(day.day()))) play.tap(path);
  }
  play.tap("Page/Check");
}

void setToday(TestLesson& lesson, const char* date) {
  Component& game = *lesson.controller();
  const Class::Field& field = *Class::of(game).field("date");
  field.read(reinterpret_cast<char*>(&game) + field.at, {date});
  lesson.controller()->SetThisGame();
  lesson.controller()->ResetGame();
  lesson.untilRead();
}
}  // namespace

TEST(Lesson215, EveryDayThatIsAskedIsOnTheCalendar) {
  using namespace std::chrono;
  for (const char* date : {"2025-01-31", "2025-03-01", "2024-12-31"}) {
    TestLesson lesson("Measurements-Calendar-215", 3);
    setToday(lesson, date);
    const List<int> n = numbersIn(date);
    const year_month_day today = year(n[0]) / n[1] / n[2];
    lesson.questions(200, [&] {
      const std::string question = textAt("Page/Asked/Words");
      const List<int> asked = numbersIn(question);
      const int way = question.find("전") == std::string::npos ? 1 : -1;
      EXPECT_EQ(question.find(" 0일"), std::string::npos) << question;  // nobody says "2 weeks and 0 days"
      const year_month_day day = sys_days(today) + days(way * (asked[0] * 7 + (asked.count() > 1 ? asked[1] : 0)));
      EXPECT_LE(std::abs((day.year() / day.month() - today.year() / today.month()).count()), 1) << date << question;
    });
  }
}

// 31 December 2024 is a Tuesday: January's first week has a place for it, and shows nothing there.
TEST(Lesson215, AMarkIsOnlyOnThePageOfItsDay) {
  TestLesson lesson("Measurements-Calendar-215");
  setToday(lesson, "2024-12-31");
  lesson.play.tap("Page/Days/31");  // also the 31st: 1 December is a Sunday
  EXPECT_TRUE(at("Page/Today")->isShown() && at("Page/Selected")->isShown());
  lesson.play.tap("Page/Next");
  EXPECT_FALSE(at("Page/Today")->isShown() || at("Page/Selected")->isShown());
  lesson.play.tap("Page/Previous");
  EXPECT_TRUE(at("Page/Today")->isShown() && at("Page/Selected")->isShown());
}

TEST(Lesson215, ADayIsChosenFirstAndJudgedTwoSecondsLater) {
  TestLesson lesson("Measurements-Calendar-215");
  lesson.play.tap("Page/Check");
  lesson.play.seconds(3);
  EXPECT_FALSE(GameResult::isShowingResult);
  findDay(lesson.play, 1, true);
  EXPECT_NEAR(lesson.untilSign(), 2, 0.1);
  EXPECT_TRUE(lesson.verdict());
}

TEST(Lesson215, IsPlayedToItsEnd) { playToItsEnd("Measurements-Calendar-215", {1}, findDay); }
