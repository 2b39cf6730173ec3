// The light floor: for a minute tiles light up in colours, and one that is touched keeps its colour as a spot. Nothing is judged.
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "kinder/pieces/free_board.h"
#include "kinder/suite/play/level_key.h"
#include "lesson/pieces/lively.h"

namespace {
struct Level {
  int columns, rows;
  float cell;   // design pixels
  double wait;  // seconds between two beats
};
constexpr Level kEasy{3, 3, 200, 2}, kNormal{3, 4, 150, 1.5}, kHard{4, 4, 150, 1.5};
constexpr double kBegin = 3, kMinute = 60;
}  // namespace

class MGridleChecker : public Component, public TakesPresses {
 public:
  Ref<Visual> changeColor;  // the spot
  FIELDS(MGridleChecker, changeColor)

  void light(Colour colour) {
    get<Image>()->colour = colour;
    isOpen = true;
  }
  void onPress(PointerEvent&) override {
    if (!isOpen) return;
    changeColor->colour = get<Image>()->colour;
    lively::hop(changeColor);
    lively::note(object().siblingIndex());
  }

  bool isOpen = false;  // it has been lit
};
COMPONENT(MGridleChecker)

class MGridle : public FreeBoard {
 public:
  Ref<Grid> horizontal, vertical, tiles;
  Ref<SceneObject> mainBoard, paper;
  List<Ref<Label>> horizonPanel, vertiPanel;
  List<Ref<MGridleChecker>> ansPanel;
  List<Colour> allColor;  // at rest, and lit
  FIELDS(MGridle, horizontal, vertical, tiles, mainBoard, paper, horizonPanel, vertiPanel, ansPanel, allColor)
  ACTIONS(MGridle, ChangeDifficulty)

  void ChangeDifficulty() {  // another minute
    if (isOpen()) ResetGame();
  }

 protected:
  void buildStage() override {
    const Level& level = mode();
    const float gap = 14, header = 120;
    Vec2 room = Vec2(level.columns, level.rows) * (level.cell + gap) + Vec2(1, 1) * (header + 3 * gap);
    paper->size = room;
    mainBoard->at.x = -room.x / 2;
    horizontal->cell = {level.cell, header};
    vertical->cell = {header, level.cell};
    tiles->cell = {level.cell, level.cell};
    tiles->columns = level.columns;
    for (int i = 0; i < horizonPanel.count(); ++i) {
      horizonPanel[i]->setShown(i < level.columns);
      vertiPanel[i]->setShown(i < level.rows);
      for (const auto& header : {horizonPanel[i], vertiPanel[i]}) header->text = std::to_string(chance().between(0, level.rows - 1));
    }
    for (int i = 0; i < ansPanel.count(); ++i) {
      ansPanel[i]->setShown(i < level.columns * level.rows);
      ansPanel[i]->get<Image>()->colour = allColor[0];
      ansPanel[i]->changeColor->colour = style::white;
      ansPanel[i]->isOpen = false;
    }
    for (const auto& panel : {horizontal, vertical, tiles}) panel->layOut();
    run(ShowRandomAns());
  }

 private:
  const Level& mode() const { return byLevel(chosenLevel(), kEasy, kNormal, kHard); }

  Routine ShowRandomAns() {
    const Level level = mode();
    co_await seconds(kBegin);
    for (double time = kBegin; time < kMinute; time += level.wait) {
      for (const auto& tile : ansPanel) tile->get<Image>()->colour = allColor[0];
      for (int i = 0; i < level.rows; ++i) ansPanel[chance().between(0, level.columns * level.rows - 1)]->light(allColor[chance().between(1, 4)]);
      co_await seconds(level.wait);
    }
  }
};
COMPONENT(MGridle)
