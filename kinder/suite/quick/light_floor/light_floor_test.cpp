// The light floor: only tiles that have been lit answer a touch, and after a minute the last colours stay.
#include "engine/ui/image.h"
#include "engine/ui/shapes.h"
#include "kinder/suite/play/level_key.h"
#include "lesson/test_lesson.h"

namespace {
struct Floor : TestLesson {
  explicit Floor(int difficulty) : TestLesson("LightFloor", difficulty) {}
  List<Ref<SceneObject>> tiles() {
    List<Ref<SceneObject>> shown;
    for (const auto& tile : at("Floor/Board/PanelAllTiles")->children())
      if (tile->isShown()) shown.push_back(tile);
    return shown;
  }
  static Colour tile(const Ref<SceneObject>& which) { return which->get<Image>()->colour; }
  static Colour spot(const Ref<SceneObject>& which) { return which->child("Spot")->get<ShapeVisual>()->colour; }
  List<Colour> colours() {
    List<Colour> all;
    for (const auto& each : tiles()) all.push_back(tile(each));
    return all;
  }
};
}  // namespace

TEST(LightFloor, ALitTileKeepsItsColourAsASpot) {
  for (auto [difficulty, count] : {std::pair(1, 9), {2, 12}, {3, 16}}) {
    Floor floor(difficulty);
    EXPECT_EQ(floor.tiles().count(), count);
    floor.play.seconds(3.5);
    int lit = 0;
    for (const auto& tile : floor.tiles()) {
      bool isLit = Floor::tile(tile) != style::sky;
      lit += isLit;
      floor.play.tapAt(tile->position());
      EXPECT_EQ(Floor::spot(tile), isLit ? Floor::tile(tile) : style::white);
    }
    EXPECT_GT(lit, 0);
  }
}

TEST(LightFloor, AfterAMinuteTheLastColoursStayUntilTheNextOne) {
  Floor floor(1);
  floor.play.seconds(61);
  List<Colour> last = floor.colours();
  floor.play.seconds(10);
  EXPECT_EQ(floor.colours(), last);
  floor.play.tap("Keys/Next");
  EXPECT_NE(floor.colours(), last);
}

TEST(LightFloor, AnotherLevelBeginsAnotherMinute) {
  Floor floor(1);
  floor.play.seconds(50);
  findFirst<LevelKey>()->choose(2);
  floor.play.frames(1);
  EXPECT_EQ(floor.tiles().count(), 16);
  for (const auto& tile : floor.tiles()) EXPECT_EQ(Floor::tile(tile), style::sky);
  floor.play.seconds(57);
  const List<Colour> lit = floor.colours();
  floor.play.seconds(2);
  EXPECT_NE(floor.colours(), lit);
}
