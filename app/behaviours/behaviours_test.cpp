// Small behaviours that scenes put on their objects: dragging, turning, pulsing.
#include "app/behaviours/draggable_ui.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_test.h"

class BehavioursTest : public UiTest {};

TEST_F(BehavioursTest, CopiesAreDraggedOutAndMovedButNotCopiedAgain) {
  openCanvas(R"xml(<image name="Piece" size="100"><DraggableUI DuplicateOnBeginDrag="true" FollowPointerOnDrag="true" RestrictYAxis="true"/></image>
                   <image name="Slot" at="300,0" size="140"/>)xml");
  // Goes by way of the midpoint, so each drag has two moves between press and release.
  auto drag = [&](Vec2 from, Vec2 to) {
    down(from);
    slide(lerp(from, to, 0.5));
    slide(to);
    up(to);
  };
  Ref<SceneObject> canvas = find("Canvas");
  // The order is now Slot, Piece, and then the copy as child 2.
  canvas->child("Slot")->setSiblingIndex(0);
  drag({0, 0}, {300, 40});
  EXPECT_EQ(canvas->childCount(), 3);
  Ref<SceneObject> copy = canvas->child(2);
  EXPECT_EQ(copy->name, "Piece");
  // The pointer ended at 300,40, but RestrictYAxis keeps y at 0; 300 on the canvas are 3 in the
  // world.
  EXPECT_NEAR(distance(copy->position(), {3, 0}), 0, 0.01);
  EXPECT_EQ(canvas->child("Piece")->position(), Vec2());
  EXPECT_EQ(copy->get<DraggableUI>()->pointer.under, canvas->child("Slot"));
  // This one starts on the copy. InstantiateOnce has switched its duplicating off, so it moves
  // itself and the count stays at 3.
  drag({300, 0}, {-300, 0});
  EXPECT_EQ(canvas->childCount(), 3);
  EXPECT_NEAR(copy->position().x, -3, 0.01);
}

TEST_F(BehavioursTest, EverySecondClickTurns) {
  openCanvas("<image name=\"Piece\" size=\"200\"><DoubleClickRotate/></image>");
  for (float turn : {0.f, -90.f, -90.f, -180.f}) {
    tap({0, 0});
    // Compared modulo a full turn, so 180 and -180 count as the same.
    EXPECT_FLOAT_EQ(std::remainder(find("Piece")->worldTurn() - turn, 360.f), 0) << turn;
  }
}

TEST_F(BehavioursTest, APulseThatStopsMidwayKeepsTheSize) {
  openCanvas("<image name=\"Piece\" size=\"200\"><SimpleTweener/></image>");
  Ref<SceneObject> piece = find("Piece");
  // Three rounds, because a size lost at each stop would add up.
  for (int i = 0; i < 3; ++i) {
    frames(10);
    EXPECT_LT(piece->scale.x, 1);
    piece->hide();
    EXPECT_EQ(piece->scale, Vec2(1, 1));
    piece->show();
  }
}

TEST_F(BehavioursTest, TwoFingersMakeAViewLargerAndSmaller) {
  openCanvas(R"xml(<image name="Ground" size="1800,900"><BoxCollider/></image>
                   <object name="View"><TouchScript text="/Canvas/Size"/></object><label name="Size"/>
                   <button name="Next" at="0,400" pressed="/Canvas/View.ClickBox"/>)xml");
  Ref<SceneObject> view = find("View");
  down({-100, 0});
  down({100, 0}, 1);
  List<float> sizes;
  for (int x : {130, 140, 170, 200, 230, 260, 225, 190, 100, 60, 20}) {
    slide({double(x), 0}, 1);
    sizes.push_back(view->scale.x);
  }
  // The second finger's arrival is already a pull of 200 and makes the size 2. Then 130 pulls by
  // 30 and gives 3, 140 by only 10 and changes nothing, 170 and 200 give 4 and 5, where it stays;
  // from 225 on it shrinks down to 1.
  EXPECT_EQ(sizes, (List<float>{3, 3, 4, 5, 5, 5, 4, 3, 2, 1, 1}));
  EXPECT_EQ(find("Size")->get<Label>()->text, "1");
  up({-100, 0});
  up({20, 0}, 1);
  // TouchScript turned this on for the shared fingers when it started, and doesn't turn it off
  // itself.
  fingers().multiTouch = false;
  for (float size : {2, 3, 4, 5, 1}) {
    tap({0, 400});
    EXPECT_EQ(view->scale.x, size);
  }
}
