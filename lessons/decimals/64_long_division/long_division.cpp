// Lesson 64, a decimal divided by a whole number on paper: the child lays the quotient digit by digit, and the lines below follow.
#include "engine/base/numbers.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/pieces/drag_piece.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

namespace {
constexpr int kPlaces = 3;  // ones, tenths, hundredths
struct Division {
  int tenths = 1, by = 2;
  std::array<int, kPlaces> digits() const { return {tenths / 10, tenths % 10, 0}; }
  std::array<int, kPlaces> quotient() const { return {tenths / by / 10, tenths / by % 10, tenths * 10 / by % 10}; }
};
const List<Division> kEasy{{1, 2}, {2, 2}, {2, 4}, {2, 5}, {3, 2}, {3, 3}, {3, 5}, {4, 2}, {4, 4},
                           {4, 5}, {5, 2}, {6, 2}, {6, 3}, {6, 4}, {8, 2}, {8, 4}, {8, 5}, {8, 8}},
    kHard{{11, 2}, {22, 2}, {32, 4}, {12, 5}, {23, 2}, {33, 3}, {13, 5}, {24, 2}, {34, 4}, {14, 5}, {25, 2}, {36, 2},
          {16, 3}, {26, 4}, {36, 4}, {18, 2}, {28, 4}, {38, 5}, {18, 6}, {27, 6}, {36, 6}, {15, 6}, {21, 6}};
constexpr Colour kDoesNotFit = Colour::hex(0xFF0000);

// Two cards side by side, read as one number: 1 and 5 are 15, -1 and 5 are -15.
int together(int first, int second) { return toInt(joined(first, second)); }
}  // namespace

class GameController_64 : public Asks<Division> {
 public:
  List<Ref<Image>> shareCard;        // the digits of the quotient
  List<Ref<Worded>> canBeDividCard;  // those of what is divided
  Ref<Worded> toDividCard;
  List<Ref<Worded>> calPanel;    // the written division: lines of three digits, each under its place; a product, and what is left
  List<Ref<SceneObject>> rules;  // under each product
  Ref<SceneObject> guideImg;     // points at the ones
  FIELDS(GameController_64, shareCard, canBeDividCard, toDividCard, calPanel, rules, guideImg)
  ACTIONS(GameController_64, Dropped, Grading)

  // A digit was let go. The tenths wait for the ones; the hundredths don't.
  void Dropped(const Ref<SceneObject>& tile) {
    const Ref<DragPiece> digit = tile->get<DragPiece>();
    const Ref<SceneObject> card = digit->place;
    digit->startAt(digit->home());
    if (!card) return;
    const int place = digit->places.find(card);
    if (place == 1 && !shareCardValue[0]) return void(run(GuideTextOn()));
    put(place, toInt(tile->name));
    lively::note(place * 2);
  }
  void Grading() {
    bool right = true;
    for (int place = 0; place < kPlaces; ++place) right = right && shareCardValue[place].value_or(0) == question.quotient()[place];
    judge(right);
  }

 protected:
  Division draw(Random& random) const override { return random.pick(difficulty == Easy ? kEasy : kHard); }
  Division forShow() const override { return {12, 5}; }

  void prepare() override { guideHome = guideImg->position(); }
  void buildStage() override {
    for (int place = 0; place < kPlaces; ++place) {
      canBeDividCard[place]->text = std::to_string(question.digits()[place]);
      shareCardValue[place].reset();
      shareCard[place]->colour = style::white;
      words(place)->text = "?";
    }
    toDividCard->text = std::to_string(question.by);
    guideImg->hide();
    writeBelow();
  }
  // Digit by digit, each with its product and what is left; beside them stands what was multiplied.
  Routine showAnswer(bool right) override {
    prove(shareCard, toDividCard, canBeDividCard, calPanel, rules);
    if (right) co_return;
    shareCardValue = {};
    writeBelow();
    for (int place = 0; place < kPlaces; ++place) {
      const int digit = question.quotient()[place];
      put(place, digit);
      shareCard[place]->colour = style::sun;
      if (digit > 0) tell(place, digit);
      lively::note(place * 2);
      co_await seconds(0.85);
    }
  }

 private:
  std::array<std::optional<int>, kPlaces> shareCardValue;
  Vec2 guideHome;

  Ref<Worded> words(int place) const { return shareCard[place]->object().getInChildren<Label>(); }
  void put(int place, int digit) {
    shareCardValue[place] = digit;
    words(place)->text = std::to_string(digit);
    lively::hop(shareCard[place]);
    writeBelow();
  }

  // What has no digit yet counts as 0. What is left after the tenths stays hidden while it begins with 0, until the hundredths are there.
  void writeBelow() {
    const auto [ones, tenths, hundredths] = shareCardValue;
    const auto digits = question.digits();
    const int by = question.by, first = ones.value_or(0) * by % 10, second = tenths.value_or(0) * by, third = hundredths.value_or(0) * by;
    const int afterOnes = digits[0] - first, afterTenths = together(afterOnes, digits[1]) - second, remainder = together(afterTenths, digits[2]) - third;
    for (const auto& card : calPanel) card->text = "";
    if (ones || hundredths) write(0, 0, {first}), write(1, 0, {afterOnes, digits[1]});
    if (tenths || hundredths) write(2, 0, {second / 10, second % 10});
    if (hundredths || (tenths && afterTenths != 0)) write(3, 1, {afterTenths, digits[2]});
    if (hundredths) write(4, 1, {third / 10, third % 10}), write(5, 2, {remainder});
    rules[0]->setShown(ones || hundredths);
    rules[1]->setShown(tenths || hundredths);
    rules[2]->setShown(hundredths.has_value());
  }
  // From that place on. What is no single digit tells by its colour and size that a digit above doesn't fit.
  void write(int line, int place, const List<int>& numbers) {
    for (int number : numbers) {
      const Ref<Worded>& card = calPanel[kPlaces * line + place++];
      card->text = std::to_string(number);
      card->colour = number < 0 || number > 9 ? kDoesNotFit : style::ink;
      card->font = number < 0 ? Font::Note : Font::Number;
      card->object().scale = Vec2(1, 1) * (number > 9 ? 0.93 : 1);
    }
  }

  Routine GuideTextOn() {
    if (guideImg->isShown()) co_return;
    guideImg->moveTo(guideHome);
    guideImg->show();
    lively::nod(shareCard[0]);
    for (int way = 0; way < 6; ++way) co_await finished(moveX(guideImg).by(way % 2 ? -0.3 : 0.3).in(0.2).ease(Ease::Linear));
    co_await seconds(0.2);
    guideImg->hide();
  }
  void tell(int place, int digit) {
    const Ref<Label> product = proof::mark("Product", rules[0]->parent())->add<Label>();
    product->moveTo(calPanel[2 * kPlaces * place + 2]->position() + Vec2(2.9, 0));
    product->font = Font::Task;
    product->colour = style::numbers;
    product->text = joined(question.by, " × ", digit, " = ", question.by * digit);
    lively::grow(&product->object());
  }
};
COMPONENT(GameController_64)
