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
}

void FlyingRods::clearStage() {
  for (const auto& rod : flight->rodBtn) rod->Init(rod->first);
  for (const auto& button : flight->plusMinus) button->hide();
  flight->nextBtn->interactable = false;
}

void FlyingRods::buildStage() {
  sum->ask(question, missing());
  run(PlaneStartMove());
}

Routine FlyingRods::showAnswer(bool /*right*/) {
  co_await sum->layOut();
  prove(sum);
}

void FlyingRods::RodClick(int index) {
  if (std::exchange(isClick, true)) return;
  circling.stop();
  run(ClickRodMove(index));
}

void FlyingRods::PlusMinusBtnFuc(int by) {
  selectNumber = (selectNumber + by + flight->rodBtn[0]->most - 1) % flight->rodBtn[0]->most + 1;
  sum->setReply(lengthFor(selectNumber));
  lively::note(selectNumber - 1);
}

// Nothing can be picked before it has arrived.
Routine FlyingRods::PlaneStartMove() {
  isClick = true;
  flight->plane->moveTo(flight->planeInitPos);
  for (const auto& rod : flight->rodBtn) rod->hide();
  co_await finished(move(flight->plane).to(flight->planeSetPos).in(1));
  for (const auto& rod : flight->rodBtn) rod->show();
  isClick = false;
  circling = run(RotateRod());
}

// Round the plane, one in front of it and one behind.
Routine FlyingRods::RotateRod() {
  for (;; co_await nextFrame()) {
    double before = angle;
    angle += 180 / kHalfRound * Time::delta;
    if (std::floor(before / 180) != std::floor(angle / 180))
      for (const auto& rod : flight->rodBtn) rod->ChangeNumber();
    for (int i = 0; i < flight->rodBtn.count(); ++i) {
      Vec2 way = turned({1, 0}, angle + 180 * i);
      flight->rodBtn[i]->moveTo(flight->planeSetPos->position() + Vec2(2.9 * way.x, 1.5 * way.y - 0.2));
      flight->rodBtn[i]->get<Image>()->order = way.y < 0 ? 3 : -1;
    }
  }
}

Routine FlyingRods::ClickRodMove(int index) {
  Ref<RodBtn> rod = flight->rodBtn[index];
  lively::nod(flight->plane->child(0));
  rod->get<Image>()->order = 8;
  selectNumber = rod->RodBtnNumber;
  co_await sum->take(rod->get<Image>(), lengthFor(selectNumber), flight->nextBtn);
  for (const auto& each : flight->rodBtn) each->hide();
  for (const auto& button : flight->plusMinus) button->show();
  co_await finished(move(flight->plane).to(flight->planeEndPos).in(1));
  if (flight->plusMinus.empty()) co_await PlaneStartMove();
}
