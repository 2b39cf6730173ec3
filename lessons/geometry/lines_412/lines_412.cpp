// Lesson 412: a black line comes. To which of the numbered lines is it perpendicular, or parallel?
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

namespace {
constexpr double kWide = 5, kHigh = 3;  // half of the board

struct Line {
  Vec2 start, end;
  Vec2 way() const { return end - start; }
  bool operator==(const Line&) const = default;
};

float across(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }

// Where two lines meet, if they do within both.
std::optional<Vec2> crossing(const Line& a, const Line& b) {
  double d = cross(a.way(), b.way());
  if (d == 0) return {};
  double s = cross(b.start - a.start, b.way()) / d, t = cross(b.start - a.start, a.way()) / d;
  if (s < 0 || s > 1 || t < 0 || t > 1) return {};
  return a.start + a.way() * static_cast<float>(s);
}
}  // namespace

struct LinesQuestion {
  List<Line> lines;
  Line quiz;
  int answer = 0, kind = 0;  // 0: perpendicular, 1: parallel
  bool operator==(const LinesQuestion&) const = default;
};

class GameController_412 : public Asks<LinesQuestion> {
 public:
  Ref<SceneObject> board;
  List<Ref<LineVisual>> basicLine;
  List<Ref<SceneObject>> lineNumText, anglePrefab;  // the numbers, and the angles where lines meet
  Ref<LineVisual> quizLine;
  Ref<Button> blackLineBtn;
  List<Ref<Button>> answers;  // perpendicular to each line, then parallel to each
  FIELDS(GameController_412, board, basicLine, lineNumText, anglePrefab, quizLine, blackLineBtn, answers)
  ACTIONS(GameController_412, AnswerCheck, BlackLineButton)

  // Whatever is true of the line is right.
  void AnswerCheck(int button) { judge(isTrue(button)); }
  void BlackLineButton() {
    blackLineBtn->interactable = false;
    drawing_ = run(drawQuizLine(true));
  }

 protected:
  LinesQuestion draw(Random& random) const override {
    LinesQuestion q;
    while (q.lines.count() < difficulty + 1) {
      Line line = random.coin() ? Line{Vec2(random.between(-5, 4), 3), Vec2(random.between(-4, 5), -3)}
                                : Line{Vec2(-5, random.between(-2, 3)), Vec2(5, random.between(-3, 2))};
      if (std::ranges::none_of(q.lines, [&](const Line& other) { return other.start == line.start || other.end == line.end; })) q.lines.push_back(line);
    }
    q.answer = random.between(0, q.lines.count() - 1);
    q.kind = random.between(0, 1);
    // Long enough to be seen, wherever it comes to lie on the board.
    Vec2 way = q.lines[q.answer].way();
    if (q.kind == 0) way = {-way.y, way.x};
    double longest = std::min(kWide * 2 / std::max(0.1f, std::abs(way.x)), kHigh * 2 / std::max(0.1f, std::abs(way.y)));
    way = way * static_cast<float>(std::min(1.0, longest) * 0.85);
    do {
      Vec2 middle(random.real(-kWide, kWide), random.real(-kHigh, kHigh));
      q.quiz = {middle - way / 2, middle + way / 2};
    } while (!isOnBoard(q.quiz) || liesOn(q.quiz, q.lines));
    return q;
  }
  LinesQuestion forShow() const override { return {{{{-5, 1}, {5, 1}}, {{-3, 3}, {3, -3}}}, {{-2, -2.5}, {-2, 2.5}}, 0, 0}; }

  void prepare() override {
    for (int i = 0; i < answers.count(); ++i) answers[i]->object().parent()->setShown(i % basicLine.count() <= difficulty);
  }
  void buildStage() override {
    for (int i = 0; i < basicLine.count(); ++i) {
      bool there = i < question.lines.count();
      basicLine[i]->setShown(there);
      lineNumText[i]->setShown(there);
      if (!there) continue;
      lay(basicLine[i], question.lines[i]);
      Vec2 start = question.lines[i].start;
      lineNumText[i]->moveTo(board->position() + start + (start.x <= -4.9 ? Vec2(-0.55, 0) : Vec2(0, 0.5)));
    }
    for (const auto& answer : answers) answer->chosen = false;
    blackLineBtn->interactable = true;
    drawing_ = run(drawQuizLine(true));
  }
  Routine showAnswer(bool /*right*/) override {
    drawing_.stop();
    const auto& right = answers[question.kind * basicLine.count() + question.answer];
    right->chosen = true;
    basicLine[question.answer]->colour = style::right;
    run(drawQuizLine(false));
    prove(basicLine, lineNumText, quizLine, anglePrefab, right);
    co_await seconds(2.6);
    basicLine[question.answer]->colour = colours_[question.answer];
  }
  void start() override {
    for (const auto& line : basicLine) colours_.push_back(line->colour);
  }

 private:
  bool isTrue(int button) const {
    Vec2 line = question.lines[button / 2].way(), quiz = question.lines[question.answer].way();
    if (question.kind == 0) quiz = {-quiz.y, quiz.x};
    return (button % 2 == 0 ? across(line, quiz) : cross(line, quiz)) == 0;
  }
  static bool isOnBoard(const Line& line) {
    return std::ranges::all_of(std::array{line.start, line.end}, [](Vec2 p) { return std::abs(p.x) <= kWide && std::abs(p.y) <= kHigh; });
  }
  // Too near to a parallel one to be told from it.
  static bool liesOn(const Line& quiz, const List<Line>& lines) {
    return std::ranges::any_of(lines, [&](const Line& line) {
      Vec2 way = line.way();
      return std::abs(cross(way, quiz.way())) < 0.01 && std::abs(cross(way, quiz.start - line.start)) / way.length() < 0.7;
    });
  }
  void lay(const Ref<LineVisual>& visual, const Line& line) {
    visual->setPoint(0, board->position() + line.start);
    visual->setPoint(1, board->position() + line.end);
  }
  // It grows, and where it meets a line, their angle is shown for a while. Then it goes.
  Routine drawQuizLine(bool goes) {
    const Line& quiz = question.quiz;
    for (const auto& angle : anglePrefab) angle->hide();
    quizLine->show();
    for (double share = 0; share < 1; share = std::min(1.0, share + Time::delta / (goes ? 2 : 0.8)), co_await nextFrame()) {
      lay(quizLine, {quiz.start, quiz.start + quiz.way() * static_cast<float>(share)});
      for (int i = 0; i < question.lines.count(); ++i) {
        std::optional<Vec2> met = crossing({quiz.start, quiz.start + quiz.way() * static_cast<float>(share)}, question.lines[i]);
        if (!met || anglePrefab[i]->isShown()) continue;
        double angle = std::abs(std::atan2(cross(quiz.way(), question.lines[i].way()), across(quiz.way(), question.lines[i].way()))) * 180 / std::numbers::pi;
        anglePrefab[i]->moveTo(board->position() + *met);
        anglePrefab[i]->getInChildren<Label>()->text = say(std::lround(std::min(angle, 180 - angle)), "°");
        anglePrefab[i]->show();
        lively::note(i);
      }
    }
    lay(quizLine, quiz);
    if (!goes) co_return;
    co_await seconds(2.5);
    for (const auto& angle : anglePrefab) angle->hide();
  }
  Ticket drawing_;
  List<Colour> colours_;
};
COMPONENT(GameController_412)
