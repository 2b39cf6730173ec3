// Lesson 61, a fraction divided by a whole number: a pizza is shared out on plates; the child types how much lies on each.
#include "engine/ui/image.h"
#include "lesson/keys/number_boxes.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"
#include "lessons/fractions/pieces/fraction_text.h"

namespace {
struct Sharing {
  Fraction all{1, 2};
  int plates = 2;
  bool operator==(const Sharing&) const = default;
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
  Ref<FractionText> fraction;
  Ref<Worded> divide;
  Ref<NumberBoxes> answer;
  FIELDS(GameController_61, pizzas, plates, fraction, divide, answer)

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
    const double side = 4.2, apart = 3.4, step = std::min(3.5, 15.6 / question.plates);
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
      plates[i]->moveTo({(i - (question.plates - 1) / 2.0) * step - 0.9, -1.75});
    }
    answer->open();
  }
  // Every plate gets its share, each beginning where the last one ended.
  Routine showAnswer(bool right) override {
    double amount = static_cast<double>(share().numerator) / share().denominator;
    if (!right) co_await dealOut();
    for (int i = 0; i < question.plates; ++i) {
      piece(i)->amount = static_cast<float>(amount);
      turn(piece(i)).to(-360 * amount * i).in(0.4);
      lively::hop(plates[i]);
      lively::note(i);
      co_await seconds(right ? 0.4 : 0.15);
    }
    prove(pizzas, plates, fraction, divide, answer->boxes);
    co_await seconds(0.9);
  }

 private:
  // The pizza is cut so that all can be shared, and goes round slice by slice. How many such slices make a whole one is counted on the first plate.
  Routine dealOut() {
    const auto [each, parts] = share();
    const int all = each * question.plates;
    auto left = [&](int slices) {  // on the pizzas: whole ones first
      for (const auto& pizza : pizzas) {
        if (!pizza->isShown()) continue;
        pizza->amount = 1;
        pizza->picture = joined("whole-pizza:", std::clamp(slices, 0, parts), ":", parts);
        slices -= parts;
      }
    };
    answer->open();
    left(all);
    co_await seconds(0.7);
    Ref<SceneObject> made = proof::mark("Whole", plates[0]);  // pale, below what lies there
    made->size = piece(0)->object().size;
    Ref<Image> whole = made->add<Image>();
    whole->picture = cut(parts);
    whole->fill = Part::Round;
    whole->amount = 0;
    whole->object().opacity = 0.35f;
    co_await proof::steps(each + parts, [&](int step) {
      if (step <= each) {
        left(all - step * question.plates);
        for (int i = 0; i < question.plates; ++i) piece(i)->amount = static_cast<float>(step) / static_cast<float>(parts);
        return answer->type(step, 0);
      }
      whole->amount = static_cast<float>(step - each) / static_cast<float>(parts);
      answer->type(step - each, 1);
    });
    answer->show(each, 0);
    answer->show(parts, 1);
    left(all);
  }
  static std::string cut(int parts) { return joined("whole-pizza:", parts, ":", parts); }
  Fraction share() const { return {question.all.numerator, question.all.denominator * question.plates}; }
  Ref<Image> piece(int plate) const { return plates[plate]->child("Piece")->get<Image>(); }
  List<Sharing> order;
};
COMPONENT(GameController_61)
