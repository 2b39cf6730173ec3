// Painted houses: three colours run down slanting pipes, and the child paints them and the houses below. Nothing is judged.
#include "engine/ui/image.h"
#include "engine/ui/shapes.h"
#include "engine/ui/toggle.h"
#include "kinder/pieces/free_board.h"
#include "kinder/suite/play/level_key.h"
#include "lesson/pieces/lively.h"

namespace {
const std::string kPot = "marble:";  // and its colour
}

// A picture to paint: one touch gives it the chosen colour, the next one takes it off.
class MLineimgChanger : public Component, public TakesPresses {
 public:
  List<Ref<Toggle>> pots;
  FIELDS(MLineimgChanger, pots)

  void onPress(PointerEvent&) override { TouchIt(); }
  void TouchIt() {
    if (!lively::isNewTap(&object())) return;
    if (++click == 2) return paint(style::white);
    for (const auto& pot : pots)
      if (pot->on()) {
        lively::hop(&object());
        lively::note(pots.find(pot) * 2);
        get<Visual>()->colour = styleColour(pot->picture.substr(kPot.size()));
        return;
      }
    for (const auto& pot : pots) lively::hop(pot);  // one of them comes first
  }
  void paint(Colour colour) {
    get<Visual>()->colour = colour;
    click = 0;
  }

 private:
  int click = 0;
};
COMPONENT(MLineimgChanger)

// It is thin: a finger just beside it means it, too.
class SlantingPipe : public ShapeVisual {
 public:
  Vec2 reach() const override { return {0, 20}; }
};
COMPONENT(SlantingPipe)

class MLineimg : public FreeBoard {
 public:
  List<Ref<MLineimgChanger>> line, ansColor;  // pipes and houses
  List<Ref<Toggle>> qusColor;
  List<std::string> color;
  FIELDS(MLineimg, line, ansColor, qusColor, color)
  ACTIONS(MLineimg, SetLine)

  void SetLine() {  // another picture
    if (isOpen()) ResetGame();
  }

 protected:
  void buildStage() override {
    int index = chance().between(1, 8);
    for (int i = 0; i < ansColor.count(); ++i) {
      ansColor[i]->paint(Colour{0.5f, 0.5f, 0.5f, 1});
      qusColor[i]->picture = kPot + color[(i + index) % color.count()];
      qusColor[i]->set(false);
    }
    for (const auto& pipe : line) pipe->paint(style::white);
    placeLines();
  }

 private:
  // They join the left pipes and the right ones in turn, each lower than the one before.
  void placeLines() {
    struct Heights {
      double from, to;
    };
    static const List<Heights> easy{{80, 170}, {10, 120}, {-80, 20}}, normal{{90, 150}, {10, 130}, {-70, 20}, {-160, -80}},
        hard{{100, 160}, {20, 110}, {-50, 0}, {-150, -50}, {-180, -100}};
    const List<Heights>& heights = byLevel(chosenLevel(), easy, normal, hard);
    double last = 1000;
    for (int i = 0; i < line.count(); ++i) {
      line[i]->setShown(i < heights.count());
      if (!line[i]->isShown()) continue;
      last = chance().real(heights[i].from, std::min(heights[i].to, last - 25));
      line[i]->object().at = Vec2(i % 2 ? 150 : -150, last);
      line[i]->object().turn = i % 2 ? -12 : 12;
    }
  }
};
COMPONENT(MLineimg)
