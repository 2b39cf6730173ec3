#include "lesson/pieces/flying_rods.h"

#include "lesson/pieces/lively.h"

COMPONENT(RodBtn)
COMPONENT(RodFlight)

namespace {
constexpr double kHalfRound = 3;  // seconds
}

void RodBtn::Init(int number) {
  RodBtnNumber = number;
  get<Image>()->picture = joined("rod:", number, ":lying");
  if (!size_) size_ = object().scale;
  object().scale = *size_;
}

// --- The flight ---

void RodFlight::arrive() {
  picked_ = -1;
  flying_.stop();
  flying_ = run(PlaneStartMove());
}

void RodFlight::leave() {
  flying_.stop();
  picked_ = -1;
  flying_ = run(FlyOff());
}

Routine RodFlight::PlaneStartMove() {
  place(180 * half_);
  plane->moveTo(planeInitPos);
  move(plane).to(planeSetPos).in(1);
  for (const auto& rod : rodBtn) {
    rod->show();
    move(rod).from(planeInitPos).in(1);
  }
  co_await seconds(1);
  if (picked_ >= 0) co_return;
  if (std::exchange(isOut, true))
    for (const auto& rod : rodBtn) rod->ChangeNumber();
  co_await RotateRod();
}

Routine RodFlight::RotateRod() {
  for (;; ++half_) {
    for (double age = 0; age < kHalfRound; age += Time::delta) {
      place(180 * (half_ + age / kHalfRound));
      co_await nextFrame();
    }
    if (picked_ >= 0) co_return;
    for (const auto& rod : rodBtn) rod->ChangeNumber();
  }
}

void RodFlight::place(double angle) {
  for (int i = 0; i < rodBtn.count(); ++i) {
    if (i == picked_) continue;
    const Vec2 way = turned({1, 0}, angle + 180 * i);
    rodBtn[i]->moveTo(planeSetPos->position() + Vec2(2.9 * way.x, 1.5 * way.y - 0.2));
    rodBtn[i]->get<Image>()->order = (half_ + i) % 2 == 0 ? -1 : 3;
  }
}

Routine RodFlight::FlyOff() {
  ++half_;
  for (const auto& rod : rodBtn) rod->hide();
  co_await finished(move(plane).to(planeEndPos).in(1));
  if (plusMinus.empty()) co_await PlaneStartMove();
}

// --- The game ---

void FlyingRods::clearStage() {
  for (const auto& rod : flight->rodBtn) rod->Init(rod->first);
  for (const auto& button : flight->plusMinus) button->hide();
  flight->nextBtn->interactable = false;
  isClick = false;
}

void FlyingRods::buildStage() {
  sum->ask(question, missing());
  if (!flight->isOut || !flight->plusMinus.empty()) flight->arrive();
}

void FlyingRods::RodClick(int index) {
  if (std::exchange(isClick, true)) return;
  flight->hold(index);
  run(ClickRodMove(index));
}

void FlyingRods::PlusMinusBtnFuc(int by) {
  selectNumber = (selectNumber + by + flight->rodBtn[0]->most - 1) % flight->rodBtn[0]->most + 1;
  sum->setReply(lengthFor(selectNumber));
  lively::note(selectNumber - 1);
}

// It grows to the size of the sum's rods on its way.
Routine FlyingRods::ClickRodMove(int index) {
  const Ref<RodBtn> rod = flight->rodBtn[index];
  stopTweens(rod);
  lively::nod(flight->plane->child(0));
  rod->get<Image>()->order = 8;
  selectNumber = rod->RodBtnNumber;
  scale(rod).to(sum->get<RodSum>()->gap->object().worldScale()).in(1);
  co_await sum->take(rod->get<Image>(), lengthFor(selectNumber), flight->nextBtn, 1);
  rod->Init(selectNumber);
  for (const auto& button : flight->plusMinus) button->show();
  flight->leave();
  co_await seconds(1);
  isClick = false;
}
