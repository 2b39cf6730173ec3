// A clock: read it, set it, tell its time in minutes, or turn it on from a start and add or subtract times.
#include "app/localisation/lean_localization.h"
#include "engine/base/numbers.h"
#include "lesson/pieces/dial_hand.h"
#include "sandbox/boards/board_keys.h"
#include "sandbox/boards/sheet_board.h"
#include "sandbox/records/typed_answers.h"

namespace {
enum ClockQuestionModeEnum { WatchClock, FixClock, ConvertUnit, AddSub };
using Mode = ManipulationEntry::ManipulationModeEnum;
constexpr int kRound = 12 * 60;  // minutes

std::string written(std::string_view format, int minutes) { return formatted(GetTranslation(format), minutes / 60, numberText(minutes % 60, "00")); }
std::string hoursText(int minutes) { return written("VMani_ClockFormat", minutes < 60 ? minutes + kRound : minutes); }
std::string lengthText(int minutes) { return written("VMani_TimeFormat", minutes); }
int onClock(double minutes) { return static_cast<int>((std::lround(minutes) % kRound + kRound) % kRound); }
float onCircle(double degrees) { return static_cast<float>(degrees - 360 * std::floor(degrees / 360)); }
}  // namespace

class ManipulationClockRightBoard : public Component {
 public:
  using Saved = VMSB::ObjCl;
  Ref<SceneObject> HourHand;
  Ref<DialHand> MinuteHand;  // counts from twelve o'clock on
  Ref<Worded> ClockFormula, Formula1, Formula2;
  Ref<CircleTrail> ClockTrailImage;
  Ref<SceneObject> SetQuestionButton;
  FIELDS(ManipulationClockRightBoard, HourHand, MinuteHand, ClockFormula, Formula1, Formula2, ClockTrailImage, SetQuestionButton)
  ACTIONS(ManipulationClockRightBoard, SetQuestionTime, Key)

  void exchange(Saved& saved, Exchange with, int kind) {
    with(saved.ClockFormula, ClockFormula);
    with(saved.Formula1, Formula1);
    with(saved.Formula2, Formula2);
    if (with.saves()) {
      saved.Hour = NowTime(kind) / 60;
      saved.Minute = NowTime(kind) % 60;
      saved.MinRotZAcc = static_cast<float>(way() * 6);
      saved.MinRotZ = onCircle(way() * 6);
      saved.HourRotZ = onCircle(way() / 2);
      saved.QusHour = QuestionTime / 60;
      saved.QusMinute = QuestionTime % 60;
    } else if (kind == AddSub) {
      QuestionTime = onClock(saved.QusHour * 60.0 + saved.QusMinute);
      MinuteHand->set(QuestionTime * 6 + saved.MinRotZAcc);
    } else {
      QuestionTime = 0;
      MinuteHand->set(onClock(saved.Hour * 60.0 + saved.Minute) * 6);
    }
  }

  void refresh(int kind) {
    kind_ = kind;
    bool solving = ManipulationEntry::ManipulationMode == Mode::SolveQuestion, marking = ManipulationEntry::ManipulationMode == Mode::Grading;
    MinuteHand->turns = !marking && (!solving || kind == FixClock || kind == AddSub);
    HourHand->turn = -MinuteHand->turned / 12;
    SetQuestionButton->setShown(kind == AddSub && !solving && !marking && way() != 0);
    ClockTrailImage->setShown(kind == AddSub);
    if (kind != AddSub) return;
    ClockTrailImage->SetStartPoint(static_cast<float>(-6 * QuestionTime));
    ClockTrailImage->SetFillAmount(static_cast<float>(way() / 60));
    Formula1->text = formula();
  }

  // What the clock says, where that isn't asked.
  void tell() {
    if (kind_ == FixClock || kind_ == ConvertUnit) ClockFormula->text = hoursText(NowTime(kind_));
  }
  // Back to where the question begins.
  void begin() {
    MinuteHand->set(QuestionTime * 6);
    ClockFormula->text = hoursText(QuestionTime);
    refresh(kind_);
  }
  // From here on the hand adds and subtracts.
  void SetQuestionTime() {
    QuestionTime = onClock(MinuteHand->turned / 6);
    begin();
  }

  void Turned() {
    refresh(kind_);
    tell();
    if (kind_ == AddSub) ClockFormula->text = lengthText(NowTime(AddSub));
  }

  void Key(const std::string& key) {
    const Ref<Worded>& into = kind_ == WatchClock ? ClockFormula : kind_ == AddSub ? Formula2 : Formula1;
    into->text = typed(into->text, key);
  }

  // The question's time, and how far the hand went from there.
  std::string formula() const { return hoursText(QuestionTime) + (way() < 0 ? " - " : " + ") + lengthText(NowTime(AddSub)); }

 protected:
  void awake() override {
    MinuteHand->changed.add([this] { Turned(); }, this);
  }

 private:
  double way() const { return MinuteHand->turned / 6.0 - QuestionTime; }  // in minutes
  // What the clock shows, from 1:00 to 12:59; in sums how far it was turned.
  int NowTime(int kind) const {
    if (kind == AddSub) return static_cast<int>(std::lround(std::abs(way())));
    int time = onClock(MinuteHand->turned / 6);
    return time < 60 ? time + kRound : time;
  }

  int QuestionTime = 0;  // where a sum begins, in minutes past twelve
  int kind_ = WatchClock;
};
COMPONENT(ManipulationClockRightBoard)

class ManipulationClock : public SheetBoard<ManipulationClockRightBoard> {
 public:
  void SetQuestionSubType(int subType) override {
    SheetBoard::SetQuestionSubType(subType);
    ResetBtnClicked(false);
  }
  void SetVMObjectsBySavedData(const Pieces& saved, bool isQuestion, bool isAnswerExample) override {
    SheetBoard::SetVMObjectsBySavedData(saved, isQuestion, isAnswerExample);
    side(isAnswerExample)->tell();
    if (isQuestion && questionType == AddSub) side()->begin();
  }
  void ResetBtnClicked(bool answerOnly) override {
    SheetBoard::ResetBtnClicked(answerOnly);
    if (questionType != ConvertUnit) side()->Formula1->text = side()->formula();  // saved also where it is hidden
  }

 protected:
  // What is asked for: a time that was read or reckoned, the minutes, or the hands.
  bool answers(const Saved& own, const Saved& wanted) const override {
    if (questionType == WatchClock) return isSameTime(own.ClockFormula, wanted.ClockFormula);
    if (questionType == ConvertUnit) return isSameNumber(own.Formula1, wanted.Formula1);
    if (questionType == AddSub) return isSameTime(own.Formula2, wanted.Formula2);
    return own.Hour == wanted.Hour && own.Minute == wanted.Minute;
  }
};
COMPONENT(ManipulationClock)
