// Lesson 44, the second one: a rectangle's area and one side are known; the child types the other side.
#include "engine/draw/painter.h"
#include "engine/ui/label.h"
#include "lesson/keys/keypads.h"
#include "lesson/stage_lesson.h"

namespace {
struct Sides {
  int quotient = 15, divisor = 11;
  bool asksDivisor = false;
  int area() const { return quotient * divisor; }
  int wanted() const { return asksDivisor ? divisor : quotient; }
};
std::string caption(const std::string& what) { return Worded::phraseText("Multi&Div-Div3digitnumbersA-44_" + what); }
}  // namespace

// The question's rectangle; over it the one with the typed side, with a line at each of its units. What only one of them has across is lilac.
class AnswerPlane_44 : public Element {
 public:
  static constexpr int kUnits = 30;  // of the board, both ways
  Sides sides;
  std::optional<int> typed;

  Vec2 place(double across, double down) const { return object().toWorld(spot(across, down)); }

  void draw(Painter& p, const Matrix& place, Colour tint) override {
    const int across = sides.divisor, down = sides.quotient;
    auto rectangle = [this](double left, double right, double high) { return Rect{spot(left, high), spot(right, 0)}; };
    p.box(place, rectangle(0, across, down), 0, style::white * tint);
    if (typed) {
      const int side = std::min(*typed, kUnits), wide = sides.asksDivisor ? side : across, high = sides.asksDivisor ? down : side;
      p.box(place, rectangle(0, std::min(wide, across), high), 0, style::measuring * tint);
      if (wide != across) p.box(place, rectangle(std::min(wide, across), std::max(wide, across), high), 0, style::wrong * tint);
      for (int i = 0; i <= side; ++i)
        p.line(place, std::vector<Vec2>{sides.asksDivisor ? spot(i, 0) : spot(0, i), sides.asksDivisor ? spot(i, high) : spot(wide, i)},
               {.width = 0.02, .colour = style::ink * tint});
      outline(p, place, rectangle(0, wide, high), 0.02, tint);
    }
    outline(p, place, rectangle(0, across, down), 0.06, tint);
  }

 private:
  Vec2 spot(double across, double down) const {
    const Rect all = bounds();
    return {all.min.x + all.size().x * across / kUnits, all.max.y - all.size().y * down / kUnits};
  }
  static void outline(Painter& p, const Matrix& place, const Rect& box, double width, Colour tint) {
    p.line(place, std::vector<Vec2>{box.min, {box.max.x, box.min.y}, box.max, {box.min.x, box.max.y}},
           {.width = width, .colour = style::ink * tint, .closed = true});
  }
};
COMPONENT(AnswerPlane_44)

class BoardLineController_44 : public Asks<Sides> {
 public:
  Ref<SceneObject> paper;  // below the board and its sides' numbers
  Ref<AnswerPlane_44> plane;
  Ref<AnswerKeypad> answerkeypad;
  Ref<Worded> indicatorHortxt, indicatorVerTxt, indicatorAreaTxt;
  FIELDS(BoardLineController_44, paper, plane, answerkeypad, indicatorHortxt, indicatorVerTxt, indicatorAreaTxt)

 protected:
  // No number is the one drawn just before.
  Sides draw(Random& random) const override {
    Sides sides;
    do sides.quotient = random.between(15, 29);
    while (difficulty != Hard && sides.quotient == question.divisor);
    do sides.divisor = random.between(11, 29);
    while (sides.divisor == sides.quotient);
    sides.asksDivisor = difficulty == Normal || (difficulty == Hard && random.coin());
    return sides;
  }
  Sides forShow() const override { return {20, 12, difficulty == Normal}; }
  bool isAnswered() const override { return answerkeypad->GetAnswer() > 0; }

  void prepare() override {
    answerkeypad->SetStringLengthLimit(3);
    answerkeypad->SetKeyListener([this](const std::string& key) { OnKeyListener(key); });
  }
  void buildStage() override {
    const Sides& q = question;
    plane->sides = q;
    plane->typed = {};
    indicatorHortxt->text = caption("divisor") + "\n" + std::to_string(q.divisor);
    indicatorVerTxt->text = caption("quotient") + " : " + std::to_string(q.quotient);
    indicatorAreaTxt->text = caption("area") + " : " + std::to_string(q.area());
    writeAsked("?");
    indicatorHortxt->moveTo({plane->place(q.divisor / 2.0, 0).x, indicatorHortxt->position().y});
    indicatorVerTxt->moveTo({indicatorVerTxt->position().x, plane->place(0, q.quotient / 2.0).y});
    indicatorAreaTxt->moveTo(plane->place(q.divisor / 2.0, q.quotient / 2.0));
    const Vec2 inside = plane->place(q.divisor, 0) - plane->place(0, q.quotient), room = indicatorAreaTxt->object().size;
    indicatorAreaTxt->setShown(inside.x > room.x && inside.y > room.y);
    writeQuestion("□");
    answerkeypad->ClearAnswer();
  }

  // What was typed stays; the question shows what belongs there.
  Routine showAnswer(bool right) override {
    prove(paper, plane, indicatorHortxt, indicatorVerTxt, indicatorAreaTxt, answerkeypad->selectBox, answerkeypad->questionText, answerkeypad->answerText);
    if (right) co_return;
    co_await seconds(0.8);
    writeQuestion("<color=right>" + std::to_string(question.wanted()) + "</color>");
    punchScale(answerkeypad->questionText, 1.1).in(0.4);
  }

 private:
  void OnKeyListener(const std::string& key) {
    if (key == "Clear") {
      plane->typed = {};
      writeAsked("?");
    }
    if (key != "Enter") return;
    const int answerValue = answerkeypad->GetAnswer();
    plane->typed = answerValue;
    writeAsked(std::to_string(answerValue));
    judge(answerValue == question.wanted());
  }
  void writeAsked(const std::string& number) {
    if (question.asksDivisor)
      indicatorHortxt->text = caption("divisor") + "\n" + number;
    else
      indicatorVerTxt->text = caption("quotient") + " : " + number;
  }
  void writeQuestion(const std::string& asked) {
    answerkeypad->SetQuestionText(question.asksDivisor ? joined(question.area(), " ÷ ", asked, " = ", question.quotient)
                                                       : joined(question.area(), " ÷ ", question.divisor, " =  ", asked));
  }
};
COMPONENT(BoardLineController_44)
