// The small pieces that kindergarten games share.
#include "engine/ui/image.h"
#include "kinder/pieces/hand_hint.h"
#include "kinder/pieces/level_board.h"
#include "kinder/pieces/tiles.h"
#include "lesson/pieces/cube_figure.h"
#include "lesson/pieces/drag_table.h"
#include "lesson/test_lesson.h"

namespace {
struct KinderPieces : testing::Test {
  KinderPieces() { play.open("Demo"); }
  ~KinderPieces() override { EXPECT_TRUE(play.errors().empty()) << play.errors().front(); }
  Play play;
};
}  // namespace

TEST_F(KinderPieces, CellsAreCountedFromTheOneThatTurns) {
  EXPECT_EQ(List<Vec2>(readCells(".xx/xo.")), (List<Vec2>{{0, 1}, {1, 1}, {-1, 0}, {0, 0}}));
  EXPECT_THROW(readCells("xx"), Error);
  EXPECT_THROW(readCells("xo!"), Error);
}

TEST_F(KinderPieces, ALevelBoardGoesOnToAnEmptyBoardAndCountsOn) {
  Ref<SceneObject> made = makeObject("Board");
  made->hide();  // until its fields are set
  Ref<LevelBoard> board = made->add<LevelBoard>();
  board->places = {makeObject("1")->add<Image>(), makeObject("2")->add<Image>()};
  board->pictures = {"cube:red", "cube:blue"};
  board->levels = {"0.1", "1"};
  board->counter = makeObject("Counter")->add<Label>();
  made->show();
  play.frames(1);
  const char* expected[][2] = {{"cube:red", "cube:blue"}, {"cube:blue", ""}, {"", ""}, {"", ""}};
  for (int level = 1; level <= 4; ++level, board->next()) {
    EXPECT_EQ(board->counter->text, joined(level, "번 문제"));
    for (int i : {0, 1}) {
      EXPECT_EQ(board->places[i]->picture, expected[level - 1][i]);
      EXPECT_EQ(board->places[i]->isShown(), *expected[level - 1][i] != '\0');
    }
  }
}

TEST_F(KinderPieces, ATableTurnsWhatWasTakenLastAndClearsAway) {
  Ref<DragTable> table = makeObject("Table")->add<DragTable>();
  table->object().add<BoxCollider>()->size = {16, 9};
  Ref<DragPiece> piece = makeObject("Piece")->add<DragPiece>();
  piece->object().add<BoxCollider>()->size = {1, 1};
  piece->object().add<Image>()->order = 1;
  piece->staysBeside = true;
  table->pieces = {piece};
  play.frames(1);
  table->Rotate();  // nothing was taken yet
  EXPECT_EQ(piece->object().turn, 0);

  play.dragFrom({-4, 0}, {4, 0});  // a finger that begins beside it meets it on its way
  play.seconds(0.3);
  EXPECT_NEAR(piece->position().x, 4, 0.6);
  table->Rotate();
  play.frames(2);
  table->Rotate();  // while the first turn is still seen
  play.seconds(0.3);
  EXPECT_FLOAT_EQ(piece->object().turn, -180);
  table->Reset();
  play.seconds(0.3);
  EXPECT_EQ(piece->position(), Vec2());
  EXPECT_EQ(piece->object().turn, 0);

  table->Reverse();  // the same piece, by its own axes
  table->Rotate();
  play.seconds(0.3);
  EXPECT_TRUE(piece->object().mirrored);
  EXPECT_FLOAT_EQ(piece->object().turn, -90);
  table->Reverse();
  EXPECT_FLOAT_EQ(piece->object().turn, 90);
}

TEST_F(KinderPieces, ATakenSlotTakesNoTileNotEvenItsOwn) {
  Ref<SceneObject> slot = makeObject("Slot");
  auto lay = [&](const Ref<DragPiece>& tile, Vec2 home) {
    tile->object().add<BoxCollider>()->size = {1, 1};
    tile->places = {slot};
    tile->startAt(home);
  };
  auto drop = [&](const Ref<DragPiece>& tile, Vec2 at) {
    play.dragFrom(tile->position(), at);
    play.seconds(0.3);
  };
  Ref<DragPiece> rod = makeObject("Rod")->add<RodTile>(), card = makeObject("Card")->add<Tile2>();
  lay(rod, {-4, 0});
  lay(card, {4, 0});
  play.frames(1);
  drop(rod, {0.3, 0});
  EXPECT_EQ(rod->position(), Vec2());
  drop(card, {0.6, 0.6});
  EXPECT_NEAR(card->position().x, 0.6, 0.1);  // a card stays wherever it is
  EXPECT_EQ(rod->place, slot);
  drop(card, {4, 2});
  drop(rod, {0.5, 0});
  EXPECT_EQ(rod->position(), Vec2(-4, 0));
  drop(card, {0.3, 0});
  EXPECT_EQ(card->position(), Vec2());
}

TEST_F(KinderPieces, ACardDroppedOnAnotherOneLiesOnIt) {
  Ref<SceneObject> slot = makeObject("Slot");
  Ref<DragPiece> first = makeObject("First")->add<Tile2>(), second = makeObject("Second")->add<Tile2>();
  for (const Ref<DragPiece>& card : {first, second}) {
    card->object().add<BoxCollider>()->size = card->object().size = {1, 1};
    card->places = {slot};
    card->startAt({card == first ? -4.0 : 4.0, 0});
  }
  play.frames(1);
  for (const Ref<DragPiece>& card : {second, first}) {
    play.dragFrom(card->position(), {0, 0});
    play.seconds(0.3);
    EXPECT_LT(card->position().length(), 0.1);
  }
  play.dragFrom({0, 0}, {2, 2});  // the upper one
  play.seconds(0.3);
  EXPECT_GT(first->position().x, 1.5);
  EXPECT_EQ(second->place, slot);
}

TEST_F(KinderPieces, ATileGoesToTheSlotThatItIsNearestToWhereverTheFingerHasIt) {
  Ref<SceneObject> left = makeObject("Left"), right = makeObject("Right");
  right->moveTo({1.4, 0});
  Ref<DragPiece> cube = makeObject("Cube")->add<RodTile>();
  cube->object().add<BoxCollider>()->size = {1.4, 1.4};
  for (const Ref<SceneObject>& thing : List<Ref<SceneObject>>{left, right, &cube->object()}) thing->size = {1.4, 1.4};
  cube->places = {left, right};
  cube->startAt({-4, 0});
  play.frames(1);
  play.dragFrom({-3.4, 0}, {1.1, 0});  // held at its right edge
  play.seconds(0.3);
  EXPECT_EQ(cube->place, left);
  cube->startAt({-4, 0});
  play.dragFrom({-4, 0}, {-1, 1});  // it only touches the slot
  play.seconds(0.3);
  EXPECT_EQ(cube->place, left);
}

TEST_F(KinderPieces, TheAreaForSlotsSendsOnlyThemAway) {
  Ref<SceneObject> area = makeObject("Area"), slot = makeObject("Slot"), other = makeObject("Other");
  area->add<SlotItemReturnOrigin>();
  slot->tag = "Slot";
  for (const auto& thing : {area, slot, other}) thing->add<BoxCollider>()->size = {1, 1};
  for (float x : {3.0f, 0.5f}) {  // beside it, and in it
    for (const auto& thing : {slot, other}) thing->moveTo({x, 0});
    play.frames(3);
    EXPECT_EQ(slot->position(), Vec2(x, x > 1 ? 0 : -49));
    EXPECT_EQ(other->position(), Vec2(x, 0));
  }
}

TEST_F(KinderPieces, AHintGoesAtTheFirstTouchOrByItself) {
  for (bool touched : {true, false}) {
    Ref<SceneObject> thing = makeObject("Thing"), goal = makeObject("Goal");
    goal->moveTo(Vec2(3, 0));
    Ref<SceneObject> made = makeFrom("kinder/pieces/hand-hint");
    Ref<HandHint> hint = made->get<HandHint>();
    hint->way = {thing, goal};
    play.seconds(2.5);
    EXPECT_TRUE(hint->hand->isShown());
    EXPECT_TRUE(find("Thing(Clone)"));
    if (touched)
      play.tapAt({-5, -3});
    else
      play.seconds(9);
    EXPECT_FALSE(hint);
    EXPECT_FALSE(find("Thing(Clone)"));
  }
}

TEST(Tutorial, TheHandGoesFromPlaceToPlaceWhateverIsTouchedAndIsGoneInTime) {
  const struct {
    const char* scene;
    List<std::pair<double, const char*>> stops;  // after so many seconds it stands there
    double gone;
  } games[] = {{"RingThrow", {{1.5, "Hooks/1"}, {3.5, "Hooks/2"}, {6.5, "Hooks/3"}}, 7},
               {"ButterflyCannon", {{1.5, "Cannons/1"}, {3.5, "Cannons/2"}, {6.5, "Cannons/3"}}, 7},
               {"Kids2_8Pentomino", {{1, "Pieces/1"}, {4.5, "Cells/15"}}, 5},
               {"ClockSetting", {{1, "Asked"}, {4.5, "Twelve"}}, 5}};
  for (const auto& [scene, stops, gone] : games) {
    TestLesson lesson(scene);
    const double from = Time::now;
    for (const auto& [after, place] : stops) {
      lesson.play.seconds(from + after - Time::now);
      lesson.play.tapAt({-9, -5});
      EXPECT_LT(distance(find("Hand")->position(), at(place)->position()), 0.2) << scene << ", " << place;
    }
    lesson.play.seconds(from + gone + 0.1 - Time::now);
    EXPECT_FALSE(find("Hand")) << scene;
  }
}
