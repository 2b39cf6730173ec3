// Fills what the gallery scene can't say by itself.
#include "engine/scene/world.h"
#include "engine/ui/charts.h"
#include "engine/ui/particles.h"

class Gallery : public Component {
 public:
  Ref<BarChart> bars;
  Ref<LineChart> lines;
  Ref<Particles> confetti;
  FIELDS(Gallery, bars, lines, confetti)

 protected:
  void start() override {
    const struct {
      const char* name;
      int own, average;
    } groups[] = {{"숫자 Numbers", 46, 40}, {"덧셈 Adding", 38, 41}, {"곱셈 Multiplying", 24, 30}, {"분수 Fractions", 15, 22}};
    for (auto& g : groups) {
      bars->addGroup(g.name);
      bars->slide("Student", g.name, g.own);
      bars->slide("Average", g.name, g.average);
    }
    for (int i = 1; i <= 8; ++i) lines->addPoint("Student", i, 30 + 7 * i - (i % 3) * 12);
    confetti->play();
  }
};
COMPONENT(Gallery)
