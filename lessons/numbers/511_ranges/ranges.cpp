// Lesson 511, ranges of numbers: "at least 37", "more than 12 and at most 18": the child lays the range out on a number line.
#include "app/localisation/lean_localization.h"
#include "engine/base/numbers.h"
#include "engine/ui/label.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"
#include "lessons/numbers/511_ranges/number_line.h"

namespace {
enum Relation { AtLeast, MoreThan, AtMost, LessThan };
constexpr const char* kWords[] = {"morethan", "excess", "below", "under"};

struct Bound {
  int step = 0;  // on the line
  Relation relation = AtLeast;
  bool belongs() const { return relation == AtLeast || relation == AtMost; }
  bool operator==(const Bound&) const = default;
};
struct Range {
  int start = 10;      // the line's first number
  List<Bound> bounds;  // one, or a lower and an upper one
  bool operator==(const Range&) const = default;
};
}  // namespace

class GameController_511 : public Asks<Range> {
 public:
  List<Ref<Worded>> quizNumberText;  // below the line
  Ref<Worded> quizText;
  Ref<Code_511> codeScript;
  Ref<SceneObject> ghost, ghostHome, ticks;  // ticks: for tenths
  FIELDS(GameController_511, quizNumberText, quizText, codeScript, ghost, ghostHome, ticks)
  ACTIONS(GameController_511, Grading)

  void Grading() { judge(isRight()); }

 protected:
  Range draw(Random& random) const override {
    Range range;
    if (difficulty == Easy) {
      range.start = random.between(10, 90);
      range.bounds = {{random.between(0, 9), Relation(random.between(AtLeast, LessThan))}};
      return range;
    }
    int unit = steps() / 10;
    range.start = random.between(10, difficulty == Hard ? 90 : 989);
    do {
      int lower = random.between(0, difficulty == Hard ? 5 * unit : 4), upper = random.between(5 * unit, difficulty == Hard ? 10 * unit : 9);
      range.bounds = {{lower, random.coin() ? AtLeast : MoreThan}, {upper, random.coin() ? AtMost : LessThan}};
    } while (range.bounds == List<Bound>{{0, AtLeast}, {steps(), AtMost}});  // so the markers stand from the start
    return range;
  }
  // The hand empties one marker, which stands right already, and moves the other.
  Range forShow() const override { return difficulty == Easy ? Range{30, {{0, MoreThan}}} : Range{30, {{0, MoreThan}, {5 * steps() / 10, AtMost}}}; }

  void buildStage() override {
    codeScript->Init(steps(), question.start);
    ticks->setShown(difficulty == Hard);
    for (int i = 0; i < quizNumberText.count(); ++i) {
      quizNumberText[i]->text = std::to_string(question.start + i);
      light(i, true);
    }
    std::string words;
    for (const Bound& bound : question.bounds)
      words += joined(words.empty() ? "" : ",  ",
                      formatted(GetTranslation(joined("Numbers-RangeofNumbers-511_quizText_", kWords[bound.relation])), codeScript->written(bound.step)));
    quizText->text = words;
    move(ghost).to(ghostHome->position()).in(0.6);
  }

  Routine showAnswer(bool right) override {
    // The ghost hops from number to number: those of the range stay bright, the others pale.
    const double beat = right ? 0.14 : 0.26;
    for (int i = 0; i < quizNumberText.count(); ++i) {
      move(ghost).to(above(i * steps() / 10)).in(beat * 0.8).ease(Ease::CubicOut);
      light(i, holds(i * steps() / 10));
      if (holds(i * steps() / 10)) lively::note(i);
      co_await seconds(beat);
    }
    // Then it sits down on each bound, and the markers go where the range ends.
    for (int i = question.bounds.count() - 1; i >= 0; --i) {
      const Bound& bound = question.bounds[i];
      co_await finished(move(ghost).to(above(bound.step)).in(0.4).ease(Ease::CubicInOut));
      if (!right) {
        if (question.bounds.count() == 1) codeScript->show(1, {pastEnd(bound.relation), true});
        codeScript->show(i, {bound.step, bound.belongs()});
        co_await seconds(1);
      }
      for (int marker : {0, 1})
        if (codeScript->markers[marker].value == bound.step) punchScale(codeScript->codeImg[marker], 1.5).in(0.4);
      lively::note(i);
      co_await seconds(0.3);
    }
    prove(codeScript, quizText->object().parent(), ghost);
    co_await seconds(0.5);
  }

 private:
  int steps() const { return difficulty == Hard ? 100 : 10; }
  int pastEnd(Relation relation) const { return relation == AtLeast || relation == MoreThan ? steps() + 1 : -1; }
  bool holds(int step) const {
    return std::ranges::all_of(question.bounds, [step](const Bound& bound) {
      bool upwards = bound.relation == AtLeast || bound.relation == MoreThan;
      return (bound.belongs() && step == bound.step) || (upwards ? step > bound.step : step < bound.step);
    });
  }
  Vec2 above(int step) const { return {codeScript->place(step), codeScript->position().y + 1.2}; }
  void light(int number, bool on) {
    quizNumberText[number]->colour = on ? style::ink : style::softInk;
    quizNumberText[number]->object().opacity = on ? 1 : 0.35f;
  }

  bool isRight() const {
    auto stands = [&](int marker, const Bound& bound) { return codeScript->markers[marker] == Code_511::Marker{bound.step, bound.belongs()}; };
    const Bound& first = question.bounds[0];
    for (int i : {0, 1}) {
      if (!stands(i, first)) continue;
      if (question.bounds.count() == 2 ? stands(1 - i, question.bounds[1]) : codeScript->markers[1 - i].value == pastEnd(first.relation)) return true;
    }
    return false;
  }
};
COMPONENT(GameController_511)
