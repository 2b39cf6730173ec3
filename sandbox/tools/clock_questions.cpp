// Questions on the clock: set it, read it, in minutes, and later or earlier. The first grade knows whole and half hours.
#include "engine/base/numbers.h"
#include "sandbox/sets/board_questions.h"

namespace {
enum { WatchClock, FixClock, ConvertUnit, AddSub };

std::string written(int minutes) { return joined(minutes / 60, ":", numberText(minutes % 60, "00")); }
std::string inKorean(int minutes) { return joined(minutes / 60, "시", minutes % 60 ? joined(" ", minutes % 60, "분") : ""); }

std::shared_ptr<VMSB::ObjCl> clock(int minutes, const std::string& says = "", const std::string& first = "", const std::string& second = "") {
  auto saved = record<VMSB::ObjCl>();
  saved->Hour = minutes / 60;
  saved->Minute = minutes % 60;
  saved->ClockFormula = says;
  saved->Formula1 = first;
  saved->Formula2 = second;
  return saved;
}
VMSB::Pieces only(const VMSB::Piece& piece) { return List<VMSB::Piece>{piece}; }

BoardQuestion set(int time) {
  return {joined("시계를 ", inKorean(time), "에 맞춰 보세요."), joined("Set the clock to ", written(time), "."), only(clock(12 * 60)),
          only(clock(time, written(time))), FixClock};
}
BoardQuestion read(int time) { return {"몇 시 몇 분일까요?", "What time is it?", only(clock(time)), only(clock(time, written(time))), WatchClock}; }
BoardQuestion inMinutes(int time) {
  return {"12시에서 몇 분이 지났을까요?", "How many minutes is it past twelve o'clock?", only(clock(time)),
          only(clock(time, written(time), std::to_string(time))), ConvertUnit};
}
// `by` minutes later, or earlier when it is negative.
BoardQuestion later(int time, int by) {
  auto given = clock(0),
       turned = clock(std::abs(by), written(std::abs(by)), joined(written(time), by < 0 ? " - " : " + ", written(std::abs(by))), written(time + by));
  for (auto& saved : {given, turned}) {
    saved->QusHour = time / 60;
    saved->QusMinute = time % 60;
  }
  turned->MinRotZAcc = static_cast<float>(6 * by);
  return {joined("바늘을 돌려 ", std::abs(by), by < 0 ? "분 전의 시각을" : "분 후의 시각을", " 나타내 보세요. 몇 시 몇 분일까요?"),
          joined("Turn the hand ", by < 0 ? "back" : "on", " by ", std::abs(by), " minutes. What time is it?"), only(given), only(turned), AddSub};
}

List<BoardQuestion> write(const Category2MenuModel& chapter, Random& random) {
  bool first = chapter.Grade == "1" && chapter.Chapter == "10";
  auto time = [&](int step) { return random.between(2, 10) * 60 + random.between(0, 60 / step - 1) * step; };
  if (first) return {set(random.between(2, 5) * 60), set(random.between(6, 10) * 60 + 30), read(time(30)), set(time(30)), read(time(30))};
  return {set(time(5)),
          read(time(5)),
          inMinutes(60 + random.between(1, 11) * 5),
          later(time(10), 10 * random.between(2, 5)),
          later(time(10), -10 * random.between(2, 5)),
          read(time(1))};
}
const BoardQuestions questions{12, write};

// "4:35 45": from when, and by how many minutes.
template <int kWay>
BoardQuestion moved(const std::string& what) {
  const List<int> n = numbersIn(what);
  return later(n[0] * 60 + n[1], kWay * n[2]);
}
const QuestionKinds kinds{12, "clock", {{"later", moved<1>}, {"earlier", moved<-1>}}};
}  // namespace
