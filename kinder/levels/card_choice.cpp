#include "kinder/levels/card_choice.h"

#include "engine/ui/image.h"

COMPONENT(CardChoice)

List<int> CardChoice::draw(int answer, Random& random) {
  List<int> numbers = random.distinct(3, 1, 5);
  if (!numbers.has(answer)) random.pick(numbers) = answer;
  return numbers;
}

void CardChoice::SelectBoxSetting(int answer) {
  List<int> numbers = draw(answer, chance());
  for (std::size_t i = 0; i < selectCard.size(); ++i) {
    std::string number = std::to_string(numbers[i]);
    selectCard[i]->text = selectCard[i]->value = selectCard[i]->object().name = number;
  }
  get<NumberPad>()->open();
}

List<Ref<SceneObject>> CardChoice::showVerdict(int answer, const Ref<Worded>& written) {
  Ref<Image> card = written->object().parent()->get<Image>();
  card->colour = written->text == std::to_string(answer) ? style::sun : style::wrong;
  List<Ref<SceneObject>> shown{&card->object()};
  for (const Ref<Button>& key : get<NumberPad>()->showVerdict(answer)) shown.push_back(&key->object());
  return shown;
}
