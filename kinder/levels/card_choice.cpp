#include "kinder/levels/card_choice.h"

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
