// Who hears of a touch, when, and with what.
#include "app/touch/user_input.h"
#include "app/touch/get_input.h"
#include "engine/play/play.h"
#include "engine/ui/ui_test.h"

// Writes down the kind of each call and keeps the data of the last one. heard() also empties the
// record, so each check sees only the calls since the one before.
class TouchLog : public Component, public IKTouchRecognizer {
 public:
  std::string said;
  PointEventData last;
  bool joins = true;
  FIELDS(TouchLog, joins)
  void OnInputBegin(const PointEventData& eventData) override { note("begin ", eventData); }
  void OnInputEnd(const PointEventData& eventData) override { note("end ", eventData); }
  void OnInputDrag(const PointEventData& eventData) override { note("drag ", eventData); }
  std::string heard() { return std::exchange(said, ""); }

 protected:
  void awake() override {
    if (joins) UserInput::RegistTouchRecognizer(this);
  }

 private:
  void note(const char* what, const PointEventData& data) {
    said += what;
    last = data;
  }
};
COMPONENT(TouchLog)

class UserInputTest : public UiTest {
 protected:
  // Touches are given in pixels from the middle, 100 to a world unit: the ball at 2 is hit at 200.
  // The key lies at -400, away from any collider. The frame at the end lets the hub carry out the
  // registration from awake().
  void openBoard() {
    open(R"xml(<object name="UserInput"><UserInput/></object><object name="EventSystem"><EventSystem/></object>
               <object name="Log"><TouchLog/></object>
               <object name="Ball" at="2,0"><CircleCollider radius="0.5"/></object>
               <object name="Canvas"><Canvas/><button name="Key" at="-400,0" size="158"/></object>)xml");
    frames(1);
  }
  TouchLog& log() { return *find("Log")->get<TouchLog>(); }
};

TEST_F(UserInputTest, BeginsDragsInEveryFrameAndEnds) {
  openBoard();
  down({200, 0});
  // The frame in which the finger comes down already brings a drag.
  EXPECT_EQ(log().heard(), "begin drag ");
  frames(2);
  EXPECT_EQ(log().heard(), "drag drag ");
  slide({300, 100});
  EXPECT_EQ(log().heard(), "drag ");
  EXPECT_NEAR(distance(log().last.InputDraggingWorldPosition, {3, 1}), 0, 0.01);
  up({300, 100});
  EXPECT_EQ(log().heard(), "end ");
  // From (2, 0) to (3, 1) is about 1.4 units, far more than the 0.2 a click allows, and it ends
  // outside the ball's radius of 0.5.
  EXPECT_FALSE(log().last.isClickedSamePosition);
  EXPECT_TRUE(log().last.InputEndSelctedDraggableObjects.empty());
  tap({-400, 0});
  EXPECT_EQ(log().last.InputEndSelectedUIButtonName, "Key");  // a press on a control is a touch, too
  tap({200, 0});
  EXPECT_TRUE(log().last.isClickedSamePosition);
  EXPECT_EQ(log().last.InputEndSelctedDraggableObjects, List<Ref<SceneObject>>{find("Ball")});
  // A press beside the controls clears the selection that the key left behind.
  EXPECT_TRUE(log().last.InputEndSelectedUIButtonName.empty());
}

// Each limit is tried from both sides: 19 pixels are 0.19 units and pass, 21 are too far; one
// frame more than 16 is too long.
TEST_F(UserInputTest, AClickIsShortAndStays) {
  struct {
    int frames;
    double way;
    bool click;
  } cases[] = {{16, 19, true}, {17, 19, false}, {16, 21, false}};
  for (auto& c : cases) {
    openBoard();
    down({0, 0});
    frames(c.frames);
    up({c.way, 0});
    EXPECT_EQ(log().last.isClickedSamePosition, c.click) << c.frames << " frames, " << c.way << " pixels";
  }
}

TEST_F(UserInputTest, ListenersComeAndGoWithTheNextFrame) {
  openBoard();
  UserInput& hub = *UserInput::Instance;
  // The log has registered itself already; a second request renews its place and doesn't add
  // another.
  hub.RegistTouchRecognizer(&log());
  frames(1);
  EXPECT_EQ(hub.GetRecognizerCount(), 1);
  // Off while the finger comes down and on before it lifts, so begin and drag are lost and only
  // the end is heard.
  hub.shouldAutoUpdateTouches = false;
  down({0, 0});
  hub.shouldAutoUpdateTouches = true;
  up({0, 0});
  EXPECT_EQ(log().heard(), "end ");
  hub.UnRegistTouchRecognizer(&log());
  frames(1);
  tap({0, 0});
  EXPECT_EQ(log().heard(), "");

  hub.RegistTouchRecognizer(&log());
  frames(1);
  // Goes without taking itself off the list; the tap must neither reach it nor raise an error.
  destroy(find("Log"));
  tap({0, 0});
  // The log stands before the hub here, so its awake() runs while there is none.
  open("<object name=\"Late\"><TouchLog/></object><object name=\"UserInput\"><UserInput/></object>");
  frames(2);
  EXPECT_EQ(UserInput::Instance->GetRecognizerCount(), 0);  // it came before there was a hub
  EXPECT_TRUE(errors.empty());
}

TEST_F(UserInputTest, FindsWhatATouchHolds) {
  SceneObject a("A"), card("card_3"), other("card_4");
  card.tag = "Card";
  GetInput::Objects all{&a, &card, &other};
  // Both cards contain the word; the first in the list wins.
  EXPECT_EQ(GetInput::GetContainedGameObjectFromRaycastedArray(all, "card"), Ref<SceneObject>(&card));
  EXPECT_TRUE(GetInput::IsGameObjectInArray(all, "A") && GetInput::IsGameObjectInArray(all, Ref<SceneObject>(&other)));
  EXPECT_FALSE(GetInput::IsGameObjectInArray(all, ""));
  EXPECT_EQ(GetInput::GetGameObjectFromRaycastedArrayTag(all, "Card"), Ref<SceneObject>(&card));
  openBoard();
  down({200, 0});
  EXPECT_TRUE(GetInput::InputDown() && !GetInput::IsDragging());
  EXPECT_EQ(GetInput::GetRaycasthit2DObjectName(), "Ball");
  EXPECT_NEAR(distance(GetInput::GetInputBeganWorldPosition(), {2, 0}), 0, 0.01);
  slide({300, 0});
  EXPECT_TRUE(GetInput::IsDragging());
  // The finger moves now, so it has no begin place: pixel (0, 0) stands in, the lower left corner,
  // which is (-9.6, -5.4) in the world.
  EXPECT_NEAR(distance(GetInput::GetInputBeganWorldPosition(), {-9.6, -5.4}), 0, 0.01);
  up({300, 0});
  EXPECT_TRUE(GetInput::InputUp());
}
