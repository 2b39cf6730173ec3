// Number cards: the child looks at the cards, follows them while they change places face down, and drags each to where it fits.
#include "engine/base/random.h"
#include "engine/ui/dropdown.h"
#include "engine/ui/layout.h"
#include "kinder/suite/cards/number_cards/card_places.h"
#include "kinder/suite/play/brimo_mini_game_controller.h"
#include "kinder/suite/play/question_handler.h"
#include "lesson/verdict/game_result.h"

class NumberCardQus : public Component {
 public:
  List<Ref<Image>> cards;                    // three numbers to compare with, three cards to move, three signs
  List<Ref<Worded>> card_no;                 // the numbers of the first six
  List<Ref<Transform>> path1, path2, path3;  // start, middle and end of the ways between the homes
  List<std::string> sprite;                  // faces by their number, the back, the signs
  List<Ref<CardCompare>> ansSlot;
  List<Ref<SceneObject>> cardSlot;    // the homes
  List<Ref<SceneObject>> thirdSlots;  // what only Hard has
  Ref<Transform> cardBoard;
  Ref<Dropdown> dropdown;
  Ref<QuestionHandler> qus;
  Ref<Worded> curTxt, totTxt;
  List<std::string> easy, normal, hard;  // a question names the `sprite` of each of the nine `cards`
  FIELDS(NumberCardQus, cards, card_no, path1, path2, path3, sprite, ansSlot, cardSlot, thirdSlots, cardBoard, dropdown, qus, curTxt, totTxt, easy, normal,
         hard)
  ACTIONS(NumberCardQus, ShowCard)

  static inline int right_count = 0;  // right places less wrong ones

  // Judges the question once each place has its card.
  void ShowCard() {
    if (judged) return;
    for (const auto& place : ansSlot)
      if (place->isShown() && !place->answer) return;
    judged = true;
    for (std::size_t k = 0; k < inUse(); ++k) {
      card(k)->react(false);
      card(k)->layDown();  // another finger may hold it
      turn(k, static_cast<std::size_t>(toInt(card(k)->number->text)));
      right_count += ansSlot[k]->CheckAns();
    }
    run(Next());
  }

 protected:
  void start() override {
    allPath = {path1, path2, path3};
    totTxt->text = "10";
    GameStart();
  }

 private:
  static constexpr std::size_t BACK = 12;
  static constexpr float kLeastShowing = 0.5f;
  List<List<Ref<Transform>>> allPath;
  int index = 0, level = 0, shuffle_count = 0;
  float showingCardtime = 3;
  bool judged = false;

  bool isHard() const { return level == 2; }
  std::size_t inUse() const { return isHard() ? 3 : 2; }
  Ref<CardDrag> card(std::size_t k) const { return cards[3 + k]->get<CardDrag>(); }
  void turn(std::size_t k, std::size_t face) {
    cards[3 + k]->picture = sprite[face];
    scale(cards[3 + k]).from(Vec2(0, 1)).to(1).in(0.25);
  }

  void GameStart() {
    if (index >= toInt(totTxt->text)) return reportEnd();
    curTxt->text = std::to_string(index + 1);
    right_count = 0;
    judged = false;
    Difficulty();
    ResetPos();
    AssignImage();
    run(Shuffle());
  }

  // The level holds for the whole question, whatever happens to the drop-down meanwhile.
  void Difficulty() {
    level = dropdown->chosen();
    shuffle_count = isHard() ? 2 : chance().between(2, 3);
    for (const auto& third : thirdSlots) third->setShown(isHard());
    for (const auto& row : object().all<Layout>()) row->layOut();
    qus->Split(level == 0 ? easy : level == 1 ? normal : hard, index);
  }

  void ResetPos() {
    for (std::size_t k = 0; k < 3; ++k) {
      card(k)->react(false);
      card(k)->cardSlot = cardSlot[k];
      card(k)->goHome();
    }
  }

  void AssignImage() {
    for (const auto& place : ansSlot) place->clear();
    cardBoard->scale.y = isHard() ? 0.8f : 1;
    if (isHard()) cardBoard->at.y = 107;
    for (std::size_t k = 0; k < cards.size(); ++k) cards[k]->picture = sprite[static_cast<std::size_t>(qus->q[k])];
    for (std::size_t k = 0; k < card_no.size(); ++k) card_no[k]->text = std::to_string(qus->q[k]);
    for (std::size_t k = 0; k < inUse(); ++k) scale(cards[3 + k]).from(0.8).to(1).in(0.25).after(0.06 * static_cast<double>(k)).ease(Ease::BackOut);
  }

  Routine Shuffle() {
    if (level > 0) showingCardtime = std::max(kLeastShowing, showingCardtime - 0.5f);
    co_await seconds(showingCardtime);
    for (std::size_t k = 0; k < inUse(); ++k) turn(k, BACK);
    if (isHard()) {
      co_await threeSteps();
    } else {
      for (int step = 0; step < shuffle_count; ++step) {
        std::size_t first = chance().coin();  // both change places, or both come back to their own
        follow(0, first);
        follow(1, 1 - first);
        co_await seconds(2);
      }
    }
    for (std::size_t k = 0; k < inUse(); ++k) {
      cards[3 + k]->picture = sprite[BACK] + ":loose";  // one that can be taken stands off the table
      card(k)->react(true);
    }
  }

  // The cards come to lie in the opposite order.
  Routine threeSteps() {
    follow(0, 0);
    follow(1, 1);
    co_await seconds(1);
    allPath[1][2] = allPath[2][0];
    follow(0, 1);
    follow(2, 2);
    co_await seconds(1);
    allPath[1][2] = allPath[0][0];
    follow(1, 0);
    follow(2, 1);
    co_await seconds(1);
  }

  // A path's end is the card's new home.
  void follow(std::size_t k, std::size_t path) {
    std::vector<Vec2> points;
    for (const auto& point : allPath[path]) points.push_back(point->position());
    move(cards[3 + k]).curve(points).in(1.5).ease(Ease::Linear);
    for (const auto& home : cardSlot)
      if (home == allPath[path][2]) card(k)->cardSlot = home;
  }

  // Only one order of the cards fits all places.
  void layAnswerOut() {
    List<std::size_t> order{0, 1, 2};  // the card for each place
    order.resize(inUse());
    auto fits = [&](std::size_t place) {
      const CardCompare& at = *ansSlot[place];
      return CardCompare::isRight(at.qus, at.sign->picture, toInt(card(order[place])->number->text));
    };
    while (!(fits(0) && fits(1) && (!isHard() || fits(2))) && std::ranges::next_permutation(order).found) {
    }
    for (std::size_t place = 0; place < inUse(); ++place) {
      ansSlot[place]->clear();
      move(cards[3 + order[place]]).to(ansSlot[place]->position()).in(0.4).ease(Ease::CubicInOut);
    }
  }

  Routine Next() {
    bool right = right_count == static_cast<int>(inUse());
    co_await seconds(1.2);
    if (!right) layAnswerOut();
    co_await seconds(0.8);
    List<Ref<SceneObject>> proof;
    for (std::size_t k = 0; k < inUse(); ++k) proof.push_back(ansSlot[k]->object().parent());
    for (std::size_t k = 0; k < inUse(); ++k) proof.push_back(cards[3 + k]);
    GameResult::keepBright(proof);
    right ? GameResult::ShowCorrectAnimation({}) : GameResult::ShowWrongAnimation({});
    reportAnswer(index + 1, right);
    co_await until([] { return !GameResult::isShowingResult; });
    ++index;
    GameStart();
  }
};
COMPONENT(NumberCardQus)
