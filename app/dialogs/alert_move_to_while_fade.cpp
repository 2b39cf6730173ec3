/*
 * Runs one sliding message at a time, from AnimStart to the callback. A tween carries the target
 * from startPos to endPos, and each of its steps also lowers the opacity shared by the target, the
 * text and the chosen character. At its end the message is hidden and a new one may start.
 */
#include "app/dialogs/alert_move_to_while_fade.h"

#include "engine/base/random.h"

void AlertMoveToWhileFade::AnimStart(std::function<void(bool)> done) {
  if (doingAnim) return;
  callback = std::move(done);
  doingAnim = true;
  object().show();
  startAlpha = 1;
  if (AnimationBoyObject && AnimationGirlObject) {
    bool boy = chance().coin();
    AnimationBoyObject->setShown(boy);
    AnimationGirlObject->setShown(!boy);
    AnimationCharacterImageComponents = (boy ? AnimationBoyObject : AnimationGirlObject)->all<Image>();
  }
  ResetAlpha();
  targetAnimObject->moveTo(startPos);
  targetAnimObject->show();
  move(targetAnimObject).to(endPos).in(3).after(0.5).ease(Ease::ElasticIn).each([this](double) { animUpdate(); }).then([this] { OnCompleteAnim(); });
}

void AlertMoveToWhileFade::show(float alpha) {
  targetAnimObject->colour.a = alpha;
  if (text) text->colour.a = alpha;
  for (const Ref<Image>& part : AnimationCharacterImageComponents) part->colour.a = alpha;
}

void AlertMoveToWhileFade::animUpdate() {
  if (startAlpha < 0) return;
  // The fade counts steps and not time: after about 100 of them the message is transparent,
  // wherever it is on its way.
  startAlpha -= 0.01f;
  show(std::max(startAlpha, 0.f));
}

void AlertMoveToWhileFade::OnCompleteAnim() {
  // Cleared before the callback, so that the callback can start the next message.
  doingAnim = false;
  hide();
  if (callback) callback(true);
}
COMPONENT(AlertMoveToWhileFade)
