// Lesson 215: which day is so many days before or after today? The calendar shows the real months around it.
#include <chrono>

#include "app/localisation/lean_localization.h"
#include "app/utilities/date_time_util.h"
#include "engine/base/numbers.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

using std::chrono::sys_days, std::chrono::year_month_day, std::chrono::weekday;

class GameControler_215 : public Asks<int> {  // so many days after today; before it with a minus
 public:
  List<Ref<Button>> dayObj;  // six weeks, Sunday first
  Ref<Worded> monthText, quizText;
  Ref<Image> todayBox, selectDayBox, arrow, today, wanted, season;  // wanted: a question mark until the verdict
  Ref<SceneObject> answerPlace;                                     // where the tutorial's hand taps
  Ref<Button> btnNext, previousMonth, nextMonth;
  std::string date;  // another day than the device's: "2025-01-31"
  FIELDS(GameControler_215, dayObj, monthText, quizText, todayBox, selectDayBox, arrow, today, wanted, answerPlace, btnNext, previousMonth, nextMonth, season,
         date)
  ACTIONS(GameControler_215, MoveMonth, ChooseDay)

  void MoveMonth(bool isNext) {
    showMonth(std::clamp(shown_ + (isNext ? 1 : -1), -1, 1));
    lively::grow(season);
  }
  void ChooseDay(int cell) {
    selectDay_ = dayAt(cell);
    btnNext->interactable = true;
    showMonth(shown_);
    scale(selectDayBox).punch({0.7, -0.1}).in(1);
  }
  void CheckResult() override {
    if (!selectDay_) return;
    btnNext->interactable = false;
    judge(*selectDay_ == today_ + std::chrono::days(question));
  }

 protected:
  void prepare() override {
    verdictDelay = 2;
    Date now = date.empty() ? DateTimeUtil::GetNow() : Date::parse(date).value_or(DateTimeUtil::GetNow());
    auto number = [&](const char* format) { return toInt(DateTimeUtil::Format(now, format)); };
    today_ = std::chrono::year(number("%Y")) / number("%m") / number("%d");
  }

  // Always a day of the three months, and never the same one twice running.
  int draw(Random& random) const override {
    int least = difficulty == Easy ? 6 : difficulty == Normal ? 11 : 8, most = difficulty == Easy ? 10 : difficulty == Normal ? 30 : 31;
    while (true) {
      int days = random.between(least, most) * (random.coin() ? 1 : -1);
      if (days != question && std::abs(monthOf(today_ + std::chrono::days(days))) <= 1) return days;
    }
  }
  int forShow() const override { return year_month_day(today_).day() <= std::chrono::day(15) ? 7 : -7; }

  void buildStage() override {
    selectDay_.reset();
    chosenDay_.reset();
    passed_.clear();
    btnNext->interactable = false;
    quizText->text = asked();
    arrow->object().turn = question < 0 ? 180 : 0;
    today->picture = leafOf(today_);
    wanted->picture = "sign:question";
    showMonth(0);
    if (int cell = cellOf(today_ + std::chrono::days(question)); cell >= 0 && cell < dayObj.count()) answerPlace->moveTo(dayObj[cell]->position());
  }

  // From today it goes week by week, and on day by day, to the right one. The days passed stay marked, and the words tell how many are left.
  Routine showAnswer(bool right) override {
    prove(dayObj, monthText, quizText, today, arrow, wanted);
    wanted->picture = leafOf(today_ + std::chrono::days(question));
    if (right) co_return;
    const int all = std::abs(question), step = question < 0 ? -1 : 1, weeks = all / kWeek;
    chosenDay_ = std::exchange(selectDay_, today_);
    co_await proof::steps(weeks + all % kWeek, [&](int stop) {
      const int gone = stop <= weeks ? stop * kWeek : weeks * kWeek + stop - weeks;
      passed_.push_back(*selectDay_);
      selectDay_ = today_ + std::chrono::days(step * gone);
      quizText->text = gone < all ? amount("Day", all - gone) : asked();
      showMonth(monthOf(*selectDay_));
      lively::hop(dayObj[cellOf(*selectDay_)]);
    });
  }

 private:
  static constexpr int kWeek = 7;
  static std::string phrase(const std::string& name) { return GetTranslation("Measurements-Calendar-215_" + name); }
  static std::string amount(const std::string& unit, int count) { return count == 1 ? phrase("One" + unit) : formatted(phrase(unit + "s"), count); }
  // "9 days before today", at Hard "1 week and 2 days before today".
  std::string asked() const {
    const int days = std::abs(question), way = question < 0 ? 1 : 2, weeks = difficulty == Hard ? days / kWeek : 0, rest = days - weeks * kWeek;
    if (weeks && rest) return formatted(phrase(joined("HardQuestion", way)), amount("Week", weeks), amount("Day", rest));
    return formatted(phrase(joined("Question", way)), weeks ? amount("Week", weeks) : amount("Day", rest));
  }
  static std::string leafOf(sys_days day) { return joined("calendar-day:", static_cast<unsigned>(year_month_day(day).day())); }
  static const char* seasonOf(unsigned month) {
    static constexpr const char* kSeasons[] = {"snowman", "cherry-blossom", "sun-with-face", "maple-leaf"};
    return kSeasons[month % 12 / 3];
  }
  static std::chrono::year_month monthAndYear(sys_days day) {
    year_month_day d = day;
    return d.year() / d.month();
  }
  int monthOf(sys_days day) const { return (monthAndYear(day) - monthAndYear(today_)).count(); }  // after today's
  sys_days firstShown() const { return (monthAndYear(today_) + std::chrono::months(shown_)) / 1; }
  sys_days dayAt(int cell) const { return firstShown() + std::chrono::days(cell - static_cast<int>(weekday(firstShown()).c_encoding())); }
  int cellOf(sys_days day) const { return (day - dayAt(0)).count(); }

  void showMonth(int after) {
    shown_ = after;
    monthText->say(joined("Measurements-Calendar-215_", static_cast<unsigned>(monthAndYear(firstShown()).month())));
    season->picture = seasonOf(static_cast<unsigned>(monthAndYear(firstShown()).month()));
    previousMonth->interactable = after > -1;
    nextMonth->interactable = after < 1;
    todayBox->hide();
    selectDayBox->hide();
    for (int cell = 0; cell < dayObj.count(); ++cell) {
      sys_days day = dayAt(cell);
      dayObj[cell]->setShown(monthOf(day) == after);
      const std::string number = std::to_string(static_cast<unsigned>(year_month_day(day).day()));
      const char* colour = cell % kWeek == 0 ? "adding" : cell % kWeek == kWeek - 1 ? "numbers" : nullptr;
      dayObj[cell]->text = colour ? joined("<color=", colour, ">", number, "</color>") : number;
      dayObj[cell]->colour = style::white;
      dayObj[cell]->chosen = day == selectDay_;
      if (passed_.find(day) >= 0) dayObj[cell]->colour = style::chosen;
      if (day == chosenDay_) dayObj[cell]->colour = style::wrong;
      for (auto [marked, box] : {std::pair(day == today_, todayBox), {day == selectDay_, selectDayBox}}) {
        if (!marked || monthOf(day) != after) continue;  // a neighbour's days have a place on the page, but aren't shown
        box->show();
        box->moveTo(dayObj[cell]->position());
      }
    }
  }

  sys_days today_;
  int shown_ = 0;                                  // the month on the page, counted from today's
  std::optional<sys_days> selectDay_, chosenDay_;  // now, and by the child that was wrong
  List<sys_days> passed_;                          // on the way to the answer
};
COMPONENT(GameControler_215)
