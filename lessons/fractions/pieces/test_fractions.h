// For tests of lessons with fractions: reads them, types them, and stops cards that go round.
#pragma once
#include "engine/ui/image.h"
#include "lesson/test_reading.h"
#include "lessons/fractions/pieces/fraction_util.h"

inline Fraction fractionInPicture(const std::string& path) {
  auto parts = numbersIn(at(path)->get<Image>()->picture);
  return {parts[0], parts[1]};
}
inline Fraction fractionAt(const std::string& path) { return {numberAt(path + "/Num"), numberAt(path + "/Deno")}; }
// Types it where keys come for the number that is tapped.
inline void enter(TestLesson& lesson, const std::string& boxes, Fraction f) {
  for (auto [box, number] : {std::pair("/Num", f.numerator), {"/Deno", f.denominator}}) {
    lesson.play.tap(boxes + box);
    lesson.play.seconds(0.5);  // the keys may have to come in
    handIn(lesson.play, "Keypad/Keys", number);
  }
}
// Stops a card that goes round when it shows what is wanted.
inline void stopAt(TestLesson& lesson, const std::string& card, const std::function<bool()>& isWanted) {
  lesson.play.until(isWanted, 120);
  lesson.play.seconds(0.5);  // it has slid in
  lesson.play.tap(card);
}
