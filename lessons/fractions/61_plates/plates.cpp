// Lesson 61, a fraction divided by a whole number: a pizza is shared out on plates; the child types how much lies on each.
#include "engine/ui/image.h"
#include "lesson/keys/key_entry.h"
#include "lesson/pieces/count_up.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"
#include "lessons/fractions/pieces/fraction_text.h"

namespace {
struct Sharing {
  Fraction all{1, 2};
  int plates = 2;
};
const List<Sharing> kQuestions[] = {{{{2, 4}, 2},
                                     {{3, 4}, 3},
                                     {{2, 6}, 2},
                                     {{3, 6}, 3},
                                     {{4, 6}, 4},
                                     {{4, 6}, 2},
                                     {{5, 6}, 5},
                                     {{2, 8}, 2},
                                     {{3, 8}, 3},
                                     {{4, 8}, 2},
                                     {{4, 8}, 4},
                                     {{5, 8}, 5},
                                     {{6, 8}, 2},
                                     {{6, 8}, 3},
                                     {{6, 8}, 6}},
                                    {{{1, 2}, 2},
                                     {{1, 2}, 3},
                                     {{1, 2}, 4},
                                     {{1, 2}, 5},
                                     {{1, 3}, 2},
                                     {{1, 3}, 3},
                                     {{1, 3}, 4},
                                     {{1, 3}, 5},
                                     {{1, 4}, 2},
                                     {{1, 4}, 3},
                                     {{1, 4}, 4},
                                     {{1, 5}, 2},
                                     {{1, 5}, 3},
                                     {{1, 6}, 2},
                                     {{1, 6}, 3}},
                                    {{{2, 3}, 3},
                                     {{2, 3}, 4},
                                     {{2, 3}, 5},
                                     {{2, 4}, 3},
                                     {{2, 4}, 4},
                                     {{3, 4}, 2},
                                     {{5, 3}, 3},
                                     {{6, 4}, 3},
                                     {{7, 3}, 4},
                                     {{7, 4}, 4},
                                     {{7, 3}, 3},
                                     {{8, 3}, 4},
                                     {{11, 4}, 3},
                                     {{11, 4}, 4},
                                     {{13, 5}, 5}}};
}  // namespace

class GameController_61 : public Asks<Sharing> {
 public:
  List<Ref<Image>> pizzas;        // two whole ones, and the part
  List<Ref<SceneObject>> plates;  // each with a piece on it
  Ref<FractionText> fraction, result;
  Ref<Worded> divide;
  Ref<KeyEntry> answer;
  FIELDS(GameController_61, pizzas, plates, fraction, result, divide, answer)

  void CheckResult() override { judge(FractionUtil::AreEqual({answer->value(0).value_or(0), answer->value(1).value_or(0)}, share())); }

 protected:
  // Each question once.
  Sharing draw(Random& /*random*/) const override { return order[(stageCount - 1 + order.count()) % order.count()]; }
  Sharing forShow() const override { return {{1, 2}, 2}; }

  void prepare() override {
    totalStageCount = 15;
    order = kQuestions[difficulty - 1];
    chance().shuffle(order);
  }
  void buildStage() override {
    auto [n, d] = question.all;
    fraction->write({n % d, d}, n / d);
    divide->text = joined("÷ ", question.plates, " =");
    const int wholes = n / d, shown = (n + d - 1) / d;
    const double side = 4.5, apart = 3.1, step = std::min(3.5, 15.6 / question.plates);
    for (int i = 0; i < pizzas.count(); ++i) {
      bool isPart = i == pizzas.count() - 1;
      pizzas[i]->picture = cut(d);
      pizzas[i]->setShown(isPart ? n % d > 0 : i < wholes);
      pizzas[i]->object().at.x = apart * ((isPart ? wholes : i) - (shown - 1) / 2.0) - side;
    }
    pizzas.back()->amount = static_cast<float>(n % d) / static_cast<float>(d);
    for (int i = 0; i < plates.count(); ++i) {
      plates[i]->setShown(i < question.plates);
      piece(i)->picture = cut(d * question.plates);  // so that each share is so many whole slices
      piece(i)->amount = 0;
      piece(i)->object().turn = 0;
      plates[i]->scale = Vec2(1, 1) * std::min(1.3, (step - 0.15) / plates[i]->size.x);
      plates[i]->moveTo({(i - (question.plates - 1) / 2.0) * step - 0.9, -1.9});
    }
    result->object().hide();
    answer->clear();
  }
  // What lies on a plate is told, and every plate gets its share, each beginning where the last one ended.
  Routine beforeSign(bool /*right*/) override {
    const auto [each, parts] = share();
    result->write(share());
    result->object().show();
    for (int i = 0; i < question.plates; ++i) {
      piece(i)->amount = static_cast<float>(each) / static_cast<float>(parts);
      turn(piece(i)).to(-360.0 * each * i / parts).in(0.4);
      lively::hop(plates[i]);
      lively::note(i);
      if (i > 0) co_await seconds(0.5);
    }
    co_await seconds(0.5);
  }
  // All is cut so that it can be shared. The slices of a share are counted on the first plate, and on to a whole pizza.
  Routine showAnswer(bool right) override {
    prove(pizzas, plates, fraction, result, divide, answer->places);
    if (right) co_return;
    const int parts = share().denominator;
    for (const auto& pizza : pizzas) pizza->picture = cut(parts);
    Ref<SceneObject> made = proof::mark("Whole", plates[0]);  // pale, below what lies there
    made->size = piece(0)->object().size;
    Ref<Image> whole = made->add<Image>();
    whole->picture = cut(parts);
    whole->fill = Part::Round;
    whole->object().opacity = 0.35f;
    Ref<Label> counted = CountUp::number(1, plates[0]->position(), Font::Number)->get<Label>();
    co_await proof::steps(parts, [&](int slices) {
      whole->amount = static_cast<float>(slices) / static_cast<float>(parts);
      counted->text = std::to_string(slices);
      if (slices == share().numerator) punchScale(result->num, 1.4).in(0.5);
      if (slices == parts) punchScale(result->deno, 1.4).in(0.5);
    });
  }

 private:
  static std::string cut(int parts) { return joined("whole-pizza:", parts, ":", parts); }
  Fraction share() const { return {question.all.numerator, question.all.denominator * question.plates}; }
  Ref<Image> piece(int plate) const { return plates[plate]->child("Piece")->get<Image>(); }
  List<Sharing> order;
};
COMPONENT(GameController_61)
