/*
 * Plays taps, slides and drags on small scenes and checks what the controls did. Where a scene has
 * a log, its events are wired to note(), and take() hands back what was gathered since the last
 * take, so both the order of events and their absence are tested. In the scenes without a canvas a
 * hundred pixels make one world unit, so a drag starts at 15 pixels.
 */
#include "engine/ui/pointer.h"

#include "engine/ui/button.h"
#include "engine/ui/ui_test.h"

COMPONENT(TestLog)

namespace {
class PointerTest : public UiTest {
 protected:
  // An object that logs all it hears, under the letter of its name.
  static std::string listens(const std::string& letter) {
    // Subscribes to neither entered nor left, so that hovering adds nothing to the log. For the
    // letter a, one entry is pressed="/Log.note(a:pressed)".
    std::string out = "<PointerEvents";
    for (const char* e : {"pressed", "released", "clicked", "dragBegun", "dragged", "dragEnded", "dropped"})
      out += joined(" ", e, "=\"/Log.note(", letter, ":", e, ")\"");
    return out + "/>";
  }
  static constexpr const char* kLog = "<object name=\"Log\"><TestLog/></object>";
};
}  // namespace

TEST_F(PointerTest, TheTopmostControlAloneHearsATap) {
  struct Case {
    const char *name, *cover, *heard;
  };
  // The tap at 20, 20 lies well inside the button, so the cover alone decides. In the last case
  // the image does reach over the button, but the tap is outside the small Clip that holds it.
  const Case cases[] = {
      {"free", "", "pressed "},
      {"covered by a picture", "<image size=\"300,300\"/>", ""},
      {"covered by one deaf to the pointer", "<image size=\"300,300\" touchable=\"false\"/>", "pressed "},
      {"covered by words", "<label text=\"Hello\" size=\"300,300\"/>", "pressed "},
      {"covered by another canvas", "</object><object><Canvas order=\"2\"/><image size=\"300,300\"/>", ""},
      {"covered by a piece of the world", "<object size=\"300,300\"><BoxCollider/></object>", ""},
      {"a hidden cover", "<image size=\"300,300\" shown=\"false\"/>", "pressed "},
      {"a cover cut off elsewhere", "<object at=\"900,0\" size=\"10\"><Clip/><image at=\"-900,0\" size=\"300,300\"/></object>", "pressed "},
  };
  for (const Case& c : cases) {
    openCanvas(joined("<object name=\"Log\"><TestLog/></object><button size=\"200,200\" pressed=\"/Canvas/Log.note(pressed)\"/>", c.cover));
    tap({20, 20});
    EXPECT_EQ(TestLog::take(), c.heard) << c.name;
  }
  EXPECT_TRUE(errors.empty());
}

TEST_F(PointerTest, TheReachBetweenTwoButtonsIsTheNearersOwn) {
  openCanvas(
      "<object name=\"Log\"><TestLog/></object>"
      "<button at=\"-60,0\" size=\"100,60\" pressed=\"/Canvas/Log.note(left)\"/><button at=\"60,0\" size=\"100,60\" pressed=\"/Canvas/Log.note(right)\"/>");
  // The faces end at -10 and 10: a tap at -4 is 6 from the left one and 14 from the right one.
  // Above the right button, whose top is at 30, a tap 30 off still counts and one 40 off does not;
  // sideways 12 counts and 30 does not.
  for (auto [at, heard] : std::initializer_list<std::pair<Vec2, const char*>>{
           {{-4, 0}, "left "}, {{4, 0}, "right "}, {{60, 60}, "right "}, {{60, 70}, ""}, {{-60, -64}, "left "}, {{122, 0}, "right "}, {{140, 0}, ""}}) {
    tap(at);
    EXPECT_EQ(TestLog::take(), heard) << at.x << ", " << at.y;
  }
}

TEST_F(PointerTest, ADragBelongsToOneFingerUntilItEnds) {
  open(joined(kLog, "<object name=\"a\" size=\"2,2\"><BoxCollider/>", listens("a"), "</object><object name=\"b\" at=\"5,0\" size=\"2,2\"><BoxCollider/>",
              listens("b"), "</object><object name=\"EventSystem\"><EventSystem/></object>"));
  fingers().multiTouch = true;
  frames(1);
  down({0, 0});
  slide({10, 0});  // trembles
  EXPECT_EQ(TestLog::take(), "a:pressed ");
  slide({50, 0});
  EXPECT_EQ(TestLog::take(), "a:dragBegun a:dragged ");
  frames(2);
  // The second finger presses the same object and moves 0.7 units, but the first has the drag: it
  // brings only a press and a release, and its click is lost.
  down({10, 10}, 1);
  slide({80, 10}, 1);
  up({80, 10}, 1);
  EXPECT_EQ(TestLog::take(), "a:pressed a:released ");
  slide({500, 0});
  up({500, 0});
  EXPECT_EQ(TestLog::take(), "a:dragged a:released b:dropped a:dragEnded ");  // and no click

  down({0, 0});
  slide({100, 0});
  find("a")->hide();  // a hidden thing hears nothing more, and nothing breaks
  // Object a now hears neither the move, the release nor the end of the drag, while b still gets
  // the drop.
  slide({500, 0});
  up({500, 0});
  EXPECT_EQ(TestLog::take(), "a:pressed a:dragBegun a:dragged b:dropped ");
  EXPECT_TRUE(errors.empty());
}

namespace {
class DragOut : public Component, public TakesDrags {  // hands the drag to a copy
 public:
  // False in the copy, which would otherwise make another copy when dragged itself.
  bool original = true;
  void onBeginDrag(PointerEvent& e) override {
    if (!original) return;
    Ref<DragOut> made = copyWith(Ref<DragOut>(this));
    made->original = false;
    e.dragged = made;
  }
  void onDrag(PointerEvent& e) override { moveTo(e.world); }
};
COMPONENT(DragOut)
}  // namespace

TEST_F(PointerTest, ADragMayGoOnWithACopy) {
  open("<object name=\"a\" size=\"2,2\"><BoxCollider/><DragOut/></object>");
  frames(1);
  down({0, 0});
  slide({100, 0});
  slide({300, 0});
  up({300, 0});
  // onBeginDrag changed `dragged` before the first onDrag, so the original stayed; the copy
  // followed to 300 pixels, which is 3 units.
  EXPECT_EQ(find("a")->position(), Vec2(0, 0));
  EXPECT_NEAR(find("a(Clone)")->position().x, 3, 1e-4);
}

TEST_F(PointerTest, AFingerGlidesFromKeyToKey) {
  openCanvas(
      "<object name=\"Log\"><TestLog/></object><repeat count=\"3\" columns=\"3\" step=\"200,0\"><image size=\"190\">"
      "<PointerEvents entered=\"/Canvas/Log.note(+{i})\" left=\"/Canvas/Log.note(-{i})\"/></image></repeat>");
  // The keys stand at -200, 0 and 200 and are 190 wide. The first ends at -105, so the slide to
  // -180 stays on it and tells nothing new.
  down({-200, 0});
  slide({-180, 0});
  slide({0, 0});
  slide({200, 0});
  up({200, 0});
  frames(3);  // the finger has gone; a mouse would still be there and tells when it moves
  EXPECT_EQ(TestLog::take(), "+1 -1 +2 -2 +3 -3 ");
  // No finger is down: the pointer leaves the pixel where the finger was lifted, and so counts as
  // a mouse.
  slide({190, 0});
  EXPECT_EQ(TestLog::take(), "+3 ");
}

TEST_F(PointerTest, SwitchedOffTheSystemLetsOnlyCodeAndMarkedControlsWork) {
  openCanvas(
      "<object name=\"Log\"><TestLog/></object><button name=\"a\" size=\"100\" pressed=\"/Canvas/Log.note(a)\"/>"
      "<button name=\"b\" at=\"300,0\" size=\"100\" alwaysOn=\"true\" pressed=\"/Canvas/Log.note(b)\"/>");
  down({0, 0});
  // Lets go of the finger on a, so the coming lift finds no grip and gives no click.
  find("EventSystem")->get<EventSystem>()->setEnabled(false);
  up({0, 0});
  tap({0, 0});
  tap({300, 0});
  EXPECT_EQ(TestLog::take(), "b ");
  PointerEvent e;
  sendPointer(find("a"), PointerAct::Click, e);
  EXPECT_EQ(TestLog::take(), "a ");
  find("EventSystem")->get<EventSystem>()->setEnabled(true);
  tap({0, 0});
  EXPECT_EQ(TestLog::take(), "a ");
  // The switch is shared by all scenes. The old EventSystem turns it back on as it is destroyed,
  // so the next scene works without one.
  find("EventSystem")->get<EventSystem>()->setEnabled(false);
  open(joined(kLog, "<canvas><button size=\"100\" pressed=\"/Log.note(next)\"/></canvas>"), "WithoutSystem");
  frames(1);
  tap({0, 0});
  EXPECT_EQ(TestLog::take(), "next ");
}

TEST_F(PointerTest, TheSelectedControlIsSettledBeforeTheFingerIsToldOf) {
  openCanvas("<button name=\"a\" size=\"100\"/><button name=\"off\" at=\"300,0\" size=\"100\" interactable=\"false\"/>");
  std::string selected;
  // Called after the controls have had the finger, so each lift sees the selection its press made.
  // The button that is not interactable takes none, and pressing it clears the selection as empty
  // space does.
  fingers().tell(find("Canvas")->get<Canvas>(),
                 {.up = [&](const Finger&) { selected += (EventSystem::selected() ? EventSystem::selected()->name : "-") + " "; }});
  tap({0, 0});
  tap({300, 0});
  tap({0, 0});
  tap({-800, 0});
  EXPECT_EQ(selected, "a - a - ");
  EventSystem::select(find("a"));
  find("a")->hide();
  EXPECT_FALSE(EventSystem::selected());
}

TEST_F(PointerTest, AHandThatRestsOnAKeyDoesNotPressIt) {
  openCanvas("<object name=\"Log\"><TestLog/></object><button size=\"100\" pressed=\"/Canvas/Log.note(pressed)\"/>");
  // At 60 frames a second, one second is still a tap and 20 are beyond the limit of 5.
  for (double seconds : {1.0, 20.0}) {
    down({});
    frames(static_cast<int>(seconds * 60));
    up({});
    EXPECT_EQ(TestLog::take(), seconds < 5 ? "pressed " : "") << seconds;
  }
}
