#include "lessons/addsub/13_112_spaceship/spaceship_game.h"

#include "lesson/guest.h"
#include "lesson/hidden_operand.h"
#include "lesson/pieces/lively.h"

COMPONENT(SpaceshipRod)

namespace {
constexpr double SPACESHIP_ROD_SPEED = 3;  // seconds of one round
constexpr Colour COLOR_ORIGIN = style::white, COLOR_BLUR = style::white.withAlpha(0.75);
}  // namespace

// --- The flying rods ---

void SpaceshipRod::setValue(int length) {
  value_ = length;
  get<Image>()->picture = joined("rod:", length, ":lying");
}

void SpaceshipRod::onTriggerEnter(Collider& area) {
  if (area.name() == "rodPos (1)") pass(false);
  if (area.name() == "rodPos (3)") pass(true);
}

void SpaceshipRod::pass(bool inFront) {
  isFront = inFront;
  get<Image>()->order = ship->order + (inFront ? 1 : -1);
  object().opacity = inFront ? 1 : 0;
}

// Both start at an end of the ship, one to pass behind it and one in front.
Routine SpaceshipGame::SpaceshipRodMovement() {
  spaceshipRod1->moveTo(pathClockwiseLeftToRight[0]);
  spaceshipRod1->pass(false);
  spaceshipRod2->moveTo(pathClockwiseRightToLeft[0]);
  spaceshipRod2->pass(true);
  co_await nextFrame();
  auto fly = [this](const Ref<SpaceshipRod>& rod, const List<Ref<Transform>>& path) {
    std::vector<Vec2> points;
    for (const auto& node : path) points.push_back(node->position());
    points.erase(points.begin());
    move(rod).curve(points).in(SPACESHIP_ROD_SPEED).ease(Ease::Linear).loop();
  };
  fly(spaceshipRod1, pathClockwiseLeftToRight);
  fly(spaceshipRod2, pathClockwiseRightToLeft);
}

void SpaceshipGame::OnSpaceshipRodChange(Ref<SceneObject> who) {
  Ref<SpaceshipRod> rod = who->get<SpaceshipRod>();
  if (!rod) return;
  rod->setValue(rodChangeIdx);
  if (++rodChangeIdx > rodChangeLimit) rodChangeIdx = 1;
}

Ref<SpaceshipRod> SpaceshipGame::frontRod() const { return spaceshipRod1->isFront ? spaceshipRod1 : spaceshipRod2->isFront ? spaceshipRod2 : nullptr; }

// --- The stage ---

// Any row but the last one. The very first question is given, or any row but the first.
RodSum::Numbers SpaceshipGame::draw(Random& random) const {
  if (stageCount == 1 && !rules_.first.empty()) return rules_.numbers(rules_.first[difficulty - 1]);
  const auto& rows = byLevel(difficulty, rules_.questions.easyQ, rules_.questions.normalQ, rules_.questions.hardQ);
  const RodSum::Numbers last = question == RodSum::Numbers{} ? rules_.numbers(rows[0]) : question;
  while (true)
    if (const RodSum::Numbers drawn = rules_.numbers(rows[random.between(0, rows.count() - 1)]); drawn != last) return drawn;
}

void SpaceshipGame::clearStage() {
  if (stageCount == totalStageCount) twinkles->setEnabled(false);
  highlight->hide();
  highlight_2->hide();
  canRodMove = true;
  beam(false);
}

void SpaceshipGame::buildStage() {
  int missing = hiddenOperand(difficulty);
  sum->setQuestion(question, missing);
  sum->replyRod()->colour = COLOR_ORIGIN;
  rodChangeLimit = rules_.limitsRods && missing != 0 ? question[0] - 1 : 10;
  for (const auto& button : {btnAdd, btnSub, enterBtn}) button->interactable = true;
  hand->setShown(!isForShow());  // the tutorial has its own

  shipImage->at = {0, -0.2};
  moveLocal(shipImage).to(Vec2(0, 0.2)).speed(0.4).ease(Ease::CubicInOut).pingPong();
  if (!isGameStarted) scale(spaceShip).from(0.8).to(1).in(1).ease(Ease::BackOut).then([this] { isGameStarted = true; });
  run(SpaceshipRodMovement());
}

// --- The child's rod ---

void SpaceshipGame::touchBegan(const PointEventData& e) {
  if (!isGameStarted || !get<Collider>()->holds(e.InputBeginWorldPosition)) return;
  hand->hide();
  if (Ref<SpaceshipRod> rod = frontRod()) AddAnswer(rod);
}

void SpaceshipGame::beam(bool on) {
  std::string& ship = shipImage->get<Image>()->picture;
  ship = ship.substr(0, ship.find(":beam")) + (on ? ":beam" : "");
}

void SpaceshipGame::AddAnswer(const Ref<SpaceshipRod>& rod) {
  if (!std::exchange(canRodMove, false)) return;
  enterBtn->interactable = false;
  lively::nod(shipImage);  // its pilot looks after the rod
  beam(true);
  lively::ring(rod->position());
  lively::note(rod->value() - 1);
  sum->setReply(rod->value());
  // From where the flying rod lies, as if it stood up on the way.
  const Ref<Image>& reply = sum->replyRod();
  Guest::follow(reply);
  turn(reply).from(90).in(1).ease(Ease::CubicInOut);
  scale(reply).from(rod->object().worldScale().x / reply->object().worldScale().x).in(1).ease(Ease::CubicInOut);
  move(reply).from(rod->object().toWorld({rod->get<Image>()->drawnSize().x / 2, 0})).in(1).ease(Ease::CubicInOut).then([this] { OnRodMoveComplete(); });
}

void SpaceshipGame::OnRodMoveComplete() {
  Guest::follow({});
  beam(false);
  showComparison();
  hand->setShown(!isForShow());
  enterBtn->interactable = canRodMove = true;
}

void SpaceshipGame::OnSwitchCalculBtn(int by) {
  if (sum->reply() == 0) return;
  sum->setReply((sum->reply() + by + 9) % 10 + 1);  // 1 follows 10
  if (canRodMove) showComparison();
}

void SpaceshipGame::showComparison() {
  const auto& c = rules_.comparisons[difficulty - 1];
  if (c.rod < 0) return;
  sum->replyRod()->colour = COLOR_BLUR;
  if (!c.afterAnswer) compare();
}

void SpaceshipGame::compare() {
  const auto& c = rules_.comparisons[difficulty - 1];
  if (c.rod < 0) return;
  highlight->colour = highlight_2->colour = COLOR_BLUR;
  sum->compare(highlight, c.rod, c.with, rules_.minus);
  if (rules_.ten && !rules_.minus) sum->compare(highlight_2, 2, RodSum::ten, false);
}

// --- The verdict ---

// The right rod takes the place of a wrong one; up to 18, of the right one, too.
Routine SpaceshipGame::beforeSign(bool right) {
  hand->hide();
  for (const auto& button : {btnAdd, btnSub, enterBtn}) button->interactable = false;
  prove(sum);
  if (right) sum->replyRod()->colour = COLOR_ORIGIN;
  if (right && !rules_.ten) co_return co_await seconds(0.5);

  co_await seconds(!rules_.ten ? 1 : difficulty == Hard ? 1.5 : 0.5);
  sum->setReply(sum->missingNumber());
  sum->replyRod()->colour = COLOR_ORIGIN;
  compare();
  for (const Ref<Component>& each : {Ref<Component>(sum->replyRod()), Ref<Component>(sum->replyText())}) punchScale(each, rules_.ten ? 1.2 : 1.4).in(1);
  lively::note(sum->reply() - 1);
  co_await seconds(rules_.ten ? 1.5 : 2);
}

// What stands on a rod reaches as high as the other side.
Routine SpaceshipGame::showAnswer(bool right) {
  const auto& c = rules_.comparisons[difficulty - 1];
  if (right || c.rod < 0 || (rules_.minus && rules_.ten)) co_return;
  sum->level(c.with, rules_.ten ? RodSum::ten : 2, question[2] + rules_.ten);
}
