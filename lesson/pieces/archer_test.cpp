// The archer that swings by itself and shoots on a key.
#include "lesson/pieces/archer.h"

#include "engine/ui/ui_test.h"

class ArcherTest : public UiTest {};

TEST_F(ArcherTest, SwingsOnceTheSceneLetsItAndRestsAfterAShot) {
  openCanvas(R"xml(<button name="Swing" at="-300,0" size="100" pressed="/Canvas/Archer.RotateBow"/>
                   <button name="Shoot" at="300,0" size="100" pressed="/Canvas/Archer.ShootArrow"/>
                   <object name="Archer" turn="30"><Archer arrow="Arrow" speed="20" shoot_btn="/Canvas/Shoot"/><object name="Arrow"/></object>)xml");
  Ref<SceneObject> archer = find("Archer");
  Ref<Button> shoot = find("Shoot")->get<Button>();
  seconds(0.5);
  EXPECT_FLOAT_EQ(archer->turn, 30);
  tap({-300, 0});
  for (double turn : {20, 10, 20, 30, 40, 30}) {  // from above the middle it goes down first
    seconds(0.5);
    EXPECT_NEAR(archer->turn, turn, 1);
  }
  tap({300, 0});
  const float aim = archer->turn;
  seconds(0.3);
  EXPECT_FALSE(shoot->interactable);
  EXPECT_GT(distance(archer->child("Arrow")->position(), archer->position()), 1);
  seconds(0.3);
  EXPECT_TRUE(shoot->interactable);
  EXPECT_EQ(archer->turn, aim);
}
