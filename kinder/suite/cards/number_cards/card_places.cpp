#include "kinder/suite/cards/number_cards/card_places.h"

#include "kinder/suite/play/question_handler.h"

COMPONENT(CardCompare)
COMPONENT(CardDrag)

bool CardCompare::isRight(int question, std::string_view sign, int answer) {
  return (sign == "game_sign_inequality" && question < answer) || (sign == "game_sign_inequality2" && answer < question);
}

void CardCompare::hold(const Ref<Worded>& number) {
  answer = number;
  get<Image>()->picture = number ? "slot:full" : "slot";
}

int CardCompare::CheckAns() {
  qus = BrimoParseUtil::ParseStringToInt(question->text);
  ans = BrimoParseUtil::ParseStringToInt(answer->text);
  bool right = isRight(qus, sign->picture, ans);
  ground->colour = right ? style::sun : style::wrong;
  return right ? 1 : -1;
}

void CardDrag::react(bool on) {
  reacts = on;
  breathe();
}

void CardDrag::breathe() {
  if (reacts && !isTouching) scale(this).to(1.03).in(0.8).ease(Ease::SineInOut).pingPong();
}

void CardDrag::DropCard() {
  Ref<CardCompare> place;
  for (const auto& p : answerImg)
    if (!place && p->isShown() && p->object().covers(position())) place = p;
  bool free = place && !place->answer;
  CheckTempObj();
  if (free) {
    isTouching = true;
    tempObj = place;
    place->hold(number);
  }
  layDown();
}

void CardDrag::CheckTempObj() {
  if (tempObj) tempObj->hold(nullptr);
  isTouching = false;
  tempObj = nullptr;
}

void CardDrag::layDown() {
  scale(this).to(1).in(0.15).then([this] { breathe(); });
  move(this).to(isTouching ? tempObj->position() : cardSlot->position()).in(0.15);
}

void CardDrag::goHome() {
  stopTweens(this);
  CheckTempObj();
  object().scale = {1, 1};
  moveTo(cardSlot);
}

void CardDrag::onBeginDrag(PointerEvent&) {
  stopTweens(this);
  object().toFront();
  object().scale = {1.08, 1.08};
}

void CardDrag::onDrag(PointerEvent& e) {
  if (reacts) DragCard(e.world);
}

void CardDrag::onEndDrag(PointerEvent&) {
  if (!reacts) return;
  DropCard();
  dropped();
}
