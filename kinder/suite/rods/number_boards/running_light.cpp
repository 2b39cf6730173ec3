// A light runs over ten number keys. A press on the lit one stops it and copies its number; the next press lets it run on.
#include <cmath>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kinder/pieces/free_board.h"
#include "lesson/pieces/lively.h"

class Highligher : public FreeBoard {
 public:
  List<Ref<Button>> number;  // from 1
  Ref<Image> highlightText;  // a label lies on it
  FIELDS(Highligher, number, highlightText)
  ACTIONS(Highligher, Restarter)

  void Restarter(int index) {
    if (!lively::isNewTap(&object())) return;
    stop = !stop;
    if (!stop) return;
    Ref<Label> label = highlightText->child("Text")->get<Label>();
    label->text = number[index - 1]->text;
    lively::hop(highlightText);
    lively::note(index - 1);
  }

 protected:
  void update() override {
    if (stop || std::ranges::any_of(number, [](const auto& key) { return isHeld(key->object()); })) return;
    time += std::fmod(Time::delta, 10);
    if (time >= 10) time = 0;
    // Up the odd numbers, and down the even ones.
    static constexpr int kOrder[] = {1, 3, 5, 7, 9, 10, 8, 6, 4, 2};
    int lit = kOrder[static_cast<int>(time)];
    for (int i = 0; i < number.count(); ++i) {
      number[i]->interactable = i + 1 == lit;
      number[i]->chosen = i + 1 == lit;
    }
  }

 private:
  double time = 0;
  bool stop = false;
};
COMPONENT(Highligher)
