// Number cards: the child looks at the cards, follows them while they change places face down, and drags each to where it fits.
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/style.h"
#include "kinder/suite/cards/number_cards/rows.h"
#include "kinder/suite/play/level_key.h"
#include "lesson/pieces/drag_piece.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

class CardDrag : public DragPiece {
 public:
  int number = 0;

  void show() { turn(joined("number-card:", number, ":ink:dots")); }
  void turn(const std::string& face) {
    get<Image>()->picture = face;
    scale(this).from(Vec2(0, 1)).to(1).in(0.25);
  }
};
COMPONENT(CardDrag)

// A number and a sign, and the place for the card that fits.
class CardCompare : public Component {
 public:
  Ref<Image> question, sign, place;
  Ref<Visual> ground;  // tells the verdict by its colour
  FIELDS(CardCompare, question, sign, place, ground)

  number_cards::Comparison asked{};

  void ask(const number_cards::Comparison& comparison) {
    asked = comparison;
    question->picture = joined("number-card:", asked.number, ":ink:dots");
    sign->picture = asked.sign == '<' ? "game_sign_inequality" : "game_sign_inequality2";
    question->object().scale = {1, 1};
    ground->colour = style::sky;
  }
  Ref<DragPiece> answer() const { return DragPiece::on(place); }
  static constexpr double kGrown = 1.12, kShrunk = 0.72;

  bool CheckAns() const { return asked.fits(answer()->get<CardDrag>()->number); }
  // The greater number grows and the smaller one shrinks: the sign opens towards the wrong one.
  void showGreater() {
    const Ref<DragPiece> card = answer();
    const bool greater = card->get<CardDrag>()->number > asked.number;
    scale(card).to(greater ? kGrown : kShrunk).in(0.3).ease(Ease::BackOut);
    scale(question).to(greater ? kShrunk : kGrown).in(0.3).ease(Ease::BackOut);
    lively::nod(sign);
  }
};
COMPONENT(CardCompare)

class NumberCardQus : public Asks<number_cards::Row> {
 public:
  List<Ref<CardCompare>> ansSlot;
  List<Ref<CardDrag>> cards;
  List<Ref<SceneObject>> cardSlot;    // the cards' homes
  List<Ref<SceneObject>> thirdSlots;  // what only Hard has
  Ref<SceneObject> cardBoard;
  FIELDS(NumberCardQus, ansSlot, cards, cardSlot, thirdSlots, cardBoard)
  ACTIONS(NumberCardQus, ShowCard)
  NumberCardQus() { verdictDelay = 2; }

  // A card was put down: in its place it bows. Once each place has one, they are judged.
  void ShowCard(const Ref<SceneObject>& card) {
    if (card->get<CardDrag>()->place) lively::nod(card);
    for (const auto& at : ansSlot) at->place->picture = at->answer() ? "slot:full" : "slot";
    if (std::ranges::any_of(inUse(ansSlot), [](const auto& at) { return !at->answer(); })) return;
    for (const auto& each : inUse(cards)) each->show();
    judge(std::ranges::all_of(inUse(ansSlot), [](const auto& at) { return at->CheckAns(); }));
  }

 protected:
  number_cards::Row draw(Random&) const override {
    using namespace number_cards;
    return byLevel(chosenLevel(), kEasy, kNormal, kHard)[stageCount - 1];
  }

  void buildStage() override {
    level = chosenLevel();
    for (const auto& third : thirdSlots) third->setShown(level == Hard);
    for (const auto& row : findAll<Layout>()) row->layOut();
    cardBoard->scale.y = level == Hard ? 0.8f : 1;
    for (int k = 0; k < question.cards.count(); ++k) {
      ansSlot[k]->ask(question.places[k]);
      ansSlot[k]->place->picture = "slot";
      cards[k]->startAt(cardSlot[k]->position());
      cards[k]->number = question.cards[k];
      cards[k]->locked = true;
      cards[k]->show();
    }
    run(Shuffle());
  }

  // Each place tells whether its card fits.
  Routine showAnswer(bool right) override {
    for (const auto& card : inUse(cards)) prove(card);
    List<Ref<CardCompare>> wrong;
    for (const auto& at : inUse(ansSlot)) {
      prove(at);
      if (!at->answer()) continue;
      at->ground->colour = at->CheckAns() ? style::sun : style::wrong;
      if (!at->CheckAns()) wrong.push_back(at);
    }
    if (right) co_return;
    for (const auto& at : wrong) {
      co_await seconds(0.6);
      at->showGreater();
      lively::note(2 * wrong.find(at));
    }
  }

 private:
  // The first two or three of them.
  template <class T>
  std::span<const Ref<T>> inUse(const List<Ref<T>>& all) const {
    return std::span(all).first(question.cards.size());
  }

  Routine Shuffle() {
    // From the second level on they can be seen for a shorter time with each question.
    if (level != Easy) showingCardtime = std::max(0.5, showingCardtime - 0.5);
    co_await seconds(kComing + showingCardtime);
    for (const auto& card : inUse(cards)) card->turn("number-card:back");
    if (level == Hard) {
      for (auto [one, other] : {std::pair(0, 1), {0, 2}, {1, 2}}) {
        pass(one, other, true);
        co_await seconds(1);
      }
    } else {
      for (int steps = chance().between(2, 3); steps > 0; --steps) {
        pass(0, 1, chance().coin());
        co_await seconds(2);
      }
    }
    for (const auto& card : inUse(cards)) {
      card->get<Image>()->picture = "number-card:back:loose";  // one that can be taken stands off the table
      card->locked = false;
    }
  }

  // Two cards go past each other, one above and one below, and change places or come back to their own.
  void pass(int one, int other, bool trade) {
    Vec2 from = cards[one]->home(), to = cards[other]->home(), middle = (from + to) * 0.5f;
    go(cards[one], middle + Vec2(0, 1.4), to, trade ? to : from);
    go(cards[other], middle - Vec2(0, 0.9), from, trade ? from : to);
  }
  void go(const Ref<CardDrag>& card, Vec2 over, Vec2 to, Vec2 end) {
    std::vector<Vec2> way{over, to};
    if (end != to) way.insert(way.end(), {over, end});
    card->setHome(end);
    move(card).curve(way).in(level == Hard ? 1 : 1.5).ease(Ease::Linear);
  }

  static constexpr double kComing = 0.75;  // seconds until all cards of a new question are seen whole
  int level = Easy;
  double showingCardtime = 3;
};
COMPONENT(NumberCardQus)
