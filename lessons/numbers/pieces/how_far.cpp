#include "lessons/numbers/pieces/how_far.h"

#include "engine/base/numbers.h"
#include "lesson/pieces/lively.h"

COMPONENT(HowFar)

void HowFar::clear() {
  hide();
  for (const auto& way : ways) way->hide();
}

Routine HowFar::compare(int from, int typed, int nearest, List<Ref<DigitCard>> cards) {
  for (const auto& card : cards)
    if (!card->place) card->hide();
  co_await toTyped(from, typed);
  co_await toNearest(nearest);
}

Routine HowFar::toTyped(int from, int typed) {
  from_ = from, typed_ = typed;
  asked->text = numberText(from, "N0");
  show();
  co_await grow(ways[0], typed);
}

Routine HowFar::toNearest(int number) { co_await grow(ways[1], number); }

// The strip pushes the number ahead. The child's, which is the longer one, fills the whole room. Where the other would look as long, both are cut,
// and what they have in common is left out there.
Routine HowFar::grow(Ref<SceneObject> way, int number) {
  constexpr double kRoom = 9.4, kLeast = 0.15, kRoomForText = 2.6, kSeen = 0.4, kLeftOver = 0.9;
  const int length = std::abs(number - from_), longest = std::max(std::abs(typed_ - from_), 1);
  double whole = std::max(kLeast, kRoom * length / longest);
  const bool isCut = length < longest && whole > kRoom - kSeen;
  if (isCut) whole = kRoom - kLeftOver;
  Ref<SceneObject> strip = way->child("Strip"), end = way->child("End"), middle = way->child("Length");
  end->get<Label>()->text = numberText(number, "N0");
  middle->get<Label>()->text = "";
  way->show();
  Tween growing = this->number().from(0).to(whole).in(0.7).ease(Ease::CubicOut);
  growing.each([strip, end](double size) {
    strip->size.x = static_cast<float>(size);
    end->at.x = strip->at.x + strip->size.x + 0.2f + end->size.x / 2;
  });
  co_await finished(growing);
  for (const auto& each : ways) each->child("Cut")->setShown(isCut);
  if (whole > kRoomForText) {
    middle->at.x = strip->at.x + static_cast<float>(whole / 2);
    middle->get<Label>()->text = numberText(length, "N0");
  }
  lively::note(way == ways[0] ? 1 : 4);
  co_await seconds(0.4);
}
