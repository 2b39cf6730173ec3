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
  List<Ref<SceneObject>> ghost;  // one wanders about at the easy level, the other one bobs
  Ref<SceneObject> ticks;        // for tenths
  FIELDS(GameController_511, quizNumberText, quizText, codeScript, ghost, ticks)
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
    range.start = random.between(10, difficulty == Hard ? 90 : 989);
    // Whole numbers, or tenths.
    auto step = [&](int from, int to) { return difficulty == Hard ? static_cast<int>(std::nearbyint(random.real(from, to) * 10)) : random.between(from, to); };
    const int lower = difficulty == Hard ? step(0, 5) : step(0, 4), upper = difficulty == Hard ? step(5, 10) : step(5, 9);
    range.bounds = {{lower, random.coin() ? AtLeast : MoreThan}, {upper, random.coin() ? AtMost : LessThan}};
    return range;
  }
  // The hand empties one marker, which stands right already, and moves the other.
  Range forShow() const override { return difficulty == Easy ? Range{30, {{0, MoreThan}}} : Range{30, {{0, MoreThan}, {5 * steps() / 10, AtMost}}}; }

  void prepare() override {
    ghost[0]->setShown(difficulty == Easy);
    ghost[1]->setShown(difficulty != Easy);
  }

  void buildStage() override {
    codeScript->lineRenderer->show();
    codeScript->Init(steps(), question.start);
    ticks->setShown(difficulty == Hard);
    for (int i = 0; i < quizNumberText.count(); ++i) {
      quizNumberText[i]->text = std::to_string(question.start + i);
      light(i, true);
    }
    std::string words;
    for (const Bound& bound : question.bounds)
      words += joined(words.empty() ? "" : std::string(12, ' '),
                      formatted(GetTranslation(joined("Numbers-RangeofNumbers-511_quizText_", kWords[bound.relation])), codeScript->written(bound.step)));
    quizText->text = words;
  }

  // The markers go where the range ends. Then the numbers that don't belong to it pale.
  Routine showAnswer(bool right) override {
    prove(codeScript, quizText->object().parent());
    if (right) co_return;
    codeScript->lineRenderer->hide();
    for (int i = 0; i < question.bounds.count(); ++i) codeScript->show(i, {question.bounds[i].step, question.bounds[i].belongs()});
    if (question.bounds.count() == 1) codeScript->show(1, {pastEnd(question.bounds[0].relation), true});
    co_await seconds(1);
    codeScript->lineRenderer->show();
    for (int i = 0; i < quizNumberText.count(); ++i) {
      const bool belongs = holds(i * steps() / 10);
      light(i, belongs);
      if (belongs) lively::note(i);
      co_await seconds(0.12);
    }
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
