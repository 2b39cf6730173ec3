#include "engine/ui/button.h"
#include "lesson/test_reading.h"

namespace {
void tapPen(Play& play, int difficulty, bool right) {
  auto known = [](const char* name) { return toInt(textAt(joined("Sum/", name))); };
  int wanted = difficulty == 1 ? known("Left") * known("Right") : known("Answer") / known(difficulty == 2 ? "Left" : "Right");
  play.until([&] { return (numberAt("Marker/Number") == wanted) == right; });
  play.tap("Marker");
  play.until([] { return at("Keys/Check")->get<Button>()->interactable; });
  play.tap("Keys/Check");
}
}  // namespace

TEST(Lesson212, IsPlayedToItsEnd) { playToItsEnd("Multi&Div-MultiplicationtableC-212", {1, 2, 3}, tapPen); }
