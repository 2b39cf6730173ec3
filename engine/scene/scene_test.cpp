// Objects, hooks, references, copies, routines and tweens, each as a running scene sees them.
#include "engine/scene/scene_file.h"
#include "engine/scene/test_world.h"
#include "engine/ui/image.h"

namespace {
std::string told;  // what the hooks wrote
}

// Writes its hooks into told as object.hook, so a test can compare their order and number in one
// string. awake() also tells whether friendly was set by then. Its fields and actions are what the
// XML in the tests sets and calls.
class Teller : public Component {
 public:
  std::string says;
  Ref<SceneObject> friendly;
  List<Ref<Transform>> places;
  Event pressed;
  int count = 0;
  FIELDS(Teller, says, friendly, places, pressed, count)
  ACTIONS(Teller, Take, Fail)
  void Take(int n) { count += n; }
  void Fail() { throw Error("on purpose"); }
  void tell(const char* what) { told += name() + "." + what + " "; }

  // The word is taken by value, because the routine lives on after the call that started it has
  // returned.
  Routine speak(std::string word, double pause) {
    told += word + "1 ";
    co_await seconds(pause);
    told += word + "2 ";
  }
  Routine nested() {
    co_await speak("in", 0.1);
    tell("after");
    co_await until([this] { return count > 0; });
    tell("counted");
    throw Error("routine on purpose");
  }
  Routine stopsAll() {
    co_await nextFrame();
    // Ends the routines running so far, this one included, but this one goes on to its next
    // co_await. What is run after it is not touched.
    stopRoutines();
    run(speak("new", 0.1));
    tell("goesOn");
    co_await nextFrame();
    tell("never");
  }
  Routine frameEnd() {
    co_await endOfFrame();
    tell("end");
  }

 protected:
  void awake() override { tell(friendly ? "awake" : "awakeAlone"); }
  void onEnable() override { tell("on"); }
  void start() override { tell("start"); }
  void onDisable() override { tell("off"); }
  void onDestroy() override {
    tell("gone");
    // Makes a new object, a copy and a component on the very object that is going, while the world
    // cleans up.
    if (says == "heir") makeObject("Heir")->add<Teller>(), copy(friendly), object().add<Teller>();
  }
};
COMPONENT(Teller)

class SceneTest : public WorldTest {
 protected:
  SceneTest() { told.clear(); }
  std::string heard() { return std::exchange(told, {}); }
  Ref<Teller> teller(std::string_view name) { return find(name)->get<Teller>(); }
};

TEST_F(SceneTest, HooksRunInOrderWithAllReferencesSet) {
  open(R"xml(<teller name="A" friendly="/B"/><object shown="false" name="Box"><teller name="Hidden"/></object><teller name="B" friendly="../A"/>)xml");
  // A says awake and not awakeAlone though B stands behind it in the file: references were set
  // before the first hook ran.
  EXPECT_EQ(heard(), "A.awake A.on B.awake B.on ");
  frames(2);
  EXPECT_EQ(heard(), "A.start B.start ");
  EXPECT_FALSE(find("Hidden"));
  world().scene().child("Box")->show();
  EXPECT_EQ(heard(), "Hidden.awakeAlone Hidden.on ");
  frames(1);
  world().scene().child("Box")->hide();
  world().scene().child("Box")->show();
  // The second showing brings just onEnable(); awake() and start() have had their one run.
  EXPECT_EQ(heard(), "Hidden.start Hidden.off Hidden.on ");
}

TEST_F(SceneTest, ComponentsOfTheSceneItselfEndWithIt) {
  open(R"xml(<Teller says="hello"/><object name="A"><Teller enabled="false"/></object>)xml");
  frames(1);
  // The scene has no name, so its Teller writes nothing before the dot. A disabled component
  // awakes but is neither enabled nor started.
  EXPECT_EQ(heard(), ".awakeAlone .on A.awakeAlone .start ");
  open("", "Other");
  frames(1);
  EXPECT_EQ(heard(), ".off .gone A.gone ");
}

TEST_F(SceneTest, WhatALastHookMakesLivesOnUnlessTheSceneEnds) {
  const char* scene = R"xml(<teller name="A" says="heir" friendly="/B"/><teller name="B"/>)xml";
  open(scene);
  destroy(find("A"));
  frames(2);
  EXPECT_TRUE(find("Heir"));
  EXPECT_TRUE(find("B(Clone)"));
  open(scene);
  open("", "Other");
  frames(2);
  // What A makes in its last hook belongs to the scene that ends and must not turn up in the next
  // one.
  EXPECT_EQ(world().scene().childCount(), 0);
  open(scene);
  world().clear();
  frames(2);
  EXPECT_EQ(world().scene().childCount(), 0);
}

TEST_F(SceneTest, ADestroyedObjectIsNoneAtOnceButReadableUntilItsSceneGoes) {
  open(R"xml(<teller name="A" count="7"><object name="Child"/></teller><teller name="B" friendly="/A"/>)xml");
  frames(1);
  Ref<Teller> a = teller("A"), b = teller("B");
  heard();
  EXPECT_THROW(destroy(a->object().parent()), Error);  // that is the scene itself
  EXPECT_THROW(a->object().parent()->hide(), Error);
  destroy(a);
  EXPECT_FALSE(a);
  EXPECT_FALSE(b->friendly);
  EXPECT_FALSE(find("A"));
  EXPECT_EQ(world().scene().childCount(), 1);
  // The memory outlives the destruction, so values can still be read; once the scene has gone, the
  // same reference throws.
  EXPECT_EQ(a->count, 7);
  EXPECT_EQ(heard(), "");  // its last hooks come at the end of the frame
  frames(1);
  EXPECT_EQ(heard(), "A.off A.gone ");
  EXPECT_EQ(a->count, 7);
  open("", "Other");
  EXPECT_THROW(a->count++, Error);
  EXPECT_TRUE(errors.empty());
}

TEST_F(SceneTest, ACopyPointsToItsOwnParts) {
  // Inner lies within what is copied and /Other outside: the copy must turn to its own Inner but
  // to the same Other.
  open(R"xml(<teller name="Key" friendly="Inner" places="*" pressed="Inner.Take(2); /Other.Take(1)"><teller name="Inner"/></teller><teller name="Other"/>)xml");
  Ref<Teller> key = teller("Key"), made = copyWith(key);
  EXPECT_EQ(made->name(), "Key(Clone)");
  EXPECT_EQ(made->friendly, made->child("Inner"));
  EXPECT_EQ(made->places.count(), 1);
  key->pressed.add([&] { told = "code"; });
  made->pressed();
  EXPECT_NE(told, "code");
  EXPECT_EQ(made->child("Inner")->get<Teller>()->count, 2);
  EXPECT_EQ(key->child("Inner")->get<Teller>()->count, 0);
  EXPECT_EQ(teller("Other")->count, 1);
}

TEST_F(SceneTest, KeptObjectsOutliveScenesAndAreFoundLast) {
  open(R"xml(<teller name="Service"/>)xml");
  Ref<SceneObject> service = find("Service");
  keep(service);
  Time::scale = 0;
  open(R"xml(<object name="Service" tag="new"/>)xml", "Next");
  EXPECT_EQ(Time::scale, 1);
  EXPECT_TRUE(service);
  EXPECT_EQ(find("Service")->tag, "new");
  EXPECT_EQ(sceneName(), "Next");
}

TEST_F(SceneTest, RoutinesWaitNestStopAndEndWithTheirObject) {
  open(R"xml(<teller name="A"/>)xml");
  frames(1);
  Ref<Teller> a = teller("A");
  heard();
  Ticket t = a->run(a->nested());
  EXPECT_EQ(heard(), "in1 ");  // the first stretch runs in the call
  // The pause of 0.1 s ends with the sixth frame, so five are silent.
  frames(5);
  EXPECT_EQ(heard(), "");
  frames(1);
  EXPECT_EQ(heard(), "in2 A.after ");
  a->count = 1;
  frames(1);
  EXPECT_EQ(heard(), "A.counted ");
  EXPECT_TRUE(t.done());
  // The throw ends the routine like a return, and the world reports it with the object's path.
  ASSERT_EQ(errors.size(), 1u);
  EXPECT_NE(errors[0].find("/A (routine): routine on purpose"), std::string::npos) << errors[0];

  a->run(a->stopsAll());
  a->run(a->speak("old", 0.05));
  frames(1);
  // old spoke when it was run, before stopsAll() went on in the next frame. old2 is missing from
  // the check after this one because stopsAll() ended it.
  EXPECT_EQ(heard(), "old1 new1 A.goesOn ");
  frames(10);
  EXPECT_EQ(heard(), "new2 ");

  Ticket held = a->run(a->speak("held", 0.1));
  held.pause();
  frames(10);
  EXPECT_EQ(heard(), "held1 ");
  // The wait runs on while the routine is held: ten frames cover its 0.1 s, so one frame after
  // resume() is enough.
  held.resume();
  frames(1);
  EXPECT_EQ(heard(), "held2 ");

  // seconds() follows the scaled time, so the pause stands still here.
  Time::scale = 0;
  a->run(a->speak("paused", 0.05));
  frames(10);
  Time::scale = 1;
  EXPECT_EQ(heard(), "paused1 ");
  a->run(a->frameEnd());
  // The frame is taken in two halves to show that endOfFrame() waits for the second.
  world().step();
  EXPECT_EQ(heard(), "");
  world().endFrame();
  EXPECT_EQ(heard(), "A.end ");
  // Hiding ends the routines for good, so paused2 is not heard after showing again.
  a->hide();
  a->show();
  frames(10);
  EXPECT_EQ(heard(), "A.off A.on ");
  EXPECT_EQ(world().routines.count(), 0u);
}

TEST_F(SceneTest, ARoutineEndsWithTheSceneWhoseComponentItIsIn) {
  open(R"xml(<teller name="Service"/><teller name="Board"/>)xml");
  Ref<Teller> service = teller("Service"), board = teller("Board");
  keep(service);
  // Service runs a routine of Board: nested() uses Board's fields, so it has to end with Board's
  // scene although Service is kept.
  Ticket ticket = service->run(board->nested());
  open("", "Next");
  EXPECT_TRUE(ticket.done());
  frames(20);
  EXPECT_TRUE(errors.empty());
}

TEST_F(SceneTest, TweensArriveAddReplaceAndPunchBackToRest) {
  open(R"xml(<teller name="A"/><object name="Ball" at="1,0" scale="0.7"/>)xml");
  frames(1);
  Ref<Teller> a = teller("A");
  Ref<SceneObject> ball = find("Ball");
  int ended = 0;
  a->move(ball).to(Vec2(3, 2)).in(0.5).then([&] { ++ended; });
  seconds(0.25);
  a->moveX(ball).to(Vec2(-4, 0)).in(0.5).ease(Ease::Linear);  // takes x away; y goes on
  seconds(0.3);
  // 0.55 s have passed, so the first move is through: y is at 2 and then() has run, although x was
  // taken from it.
  EXPECT_FLOAT_EQ(ball->at.y, 2);
  EXPECT_EQ(ended, 1);
  a->moveY(ball).to(Vec2(0, 5)).in(0.5);
  a->move(ball).by(Vec2(0, 1)).in(0.1).pingPong(2);  // adds to it
  seconds(0.6);
  EXPECT_NEAR(ball->at.x, -4, 1e-5);
  // The ping-pong went up by 1 and back, so nothing of it is left on y.
  EXPECT_NEAR(ball->at.y, 5, 1e-5);

  a->punchScale(ball, 1.4).in(0.3);
  seconds(0.1);
  EXPECT_GT(ball->scale.x, 0.8f);
  a->punchScale(ball, 1.4).in(0.3);  // cut short: back to rest before the next
  seconds(0.4);
  EXPECT_EQ(ball->scale, Vec2(0.7, 0.7));
  a->punchScale(ball, 1.4).in(0.3);
  seconds(0.1);
  a->stopOwnTweens();  // to rest here, too
  EXPECT_EQ(ball->scale, Vec2(0.7, 0.7));

  // Without a target it goes back to the size found at the start, 0.7; the 0.2 is set within the
  // call.
  a->scale(ball).from(0.2).in(0.2);
  EXPECT_EQ(ball->scale, Vec2(0.2, 0.2));
  seconds(0.3);
  EXPECT_EQ(ball->scale, Vec2(0.7, 0.7));

  a->move(ball).to(Vec2(0, 0)).in(0.2).then([&] { ++ended; });
  frames(2);
  a->stopTweens(ball);
  a->number().from(0).to(10).in(1).each([&](double n) { ended = static_cast<int>(n); });
  a->move(ball).along({{9, 9}, {2, 3}}).speed(50);
  seconds(1.1);
  EXPECT_EQ(ended, 10);
  EXPECT_EQ(ball->at, Vec2(2, 3));
  EXPECT_EQ(world().tweens.count(), 0u);
}

TEST_F(SceneTest, StoppingTheTweensOfADestroyedThingStopsNoOther) {
  open(R"xml(<teller name="A"/><object name="Ball"/><object name="Gone"/>)xml");
  Ref<SceneObject> ball = find("Ball"), gone = find("Gone");
  teller("A")->move(ball).to(Vec2(1, 0)).in(0.1);
  destroy(gone);
  // gone counts as none by now. A missing target must match no tween, least of all that of ball.
  teller("A")->stopTweens(gone);
  seconds(0.2);
  EXPECT_EQ(ball->at.x, 1);
}

TEST_F(SceneTest, APunchCountsFromTheOwnSizeAndRestsHoweverItEnds) {
  open(R"xml(<teller name="A"/><teller name="B"/><object name="Ball" scale="-0.5,0.5"/>)xml");
  frames(1);
  Ref<Teller> a = teller("A");
  Ref<SceneObject> ball = find("Ball");
  Tween punch;
  // Punches and follows the swelling for 20 frames. The scale is -0.5, so 1.2 times makes -0.6;
  // the sign is turned so that max finds the largest swelling.
  auto begin = [&](const Ref<Teller>& who) {
    punch = who->punchScale(ball, 1.2).in(1);
    float most = 0;
    for (int i = 0; i < 20; ++i) frames(1), most = std::max(most, -ball->scale.x);
    EXPECT_NEAR(most, 0.6, 0.005);
  };
  // Destroying a has to come last, as begin(a) needs it alive for the other three.
  const std::function<void()> ends[] = {[&] { punch.stop(); }, [&] { a->stopTweens(ball); }, [] { world().tweens.stopAll(); }, [&] { destroy(a); }};
  for (auto& end : ends) {
    begin(a);
    end();
    frames(1);
    EXPECT_EQ(ball->scale, Vec2(-0.5, 0.5));
  }
  teller("B")->shakeMove(ball, {0.3, 0.1}).in(0.5);
  float left = 0, right = 0;
  // 0.5 s are 30 frames; the one more lets the shake end and the ball rest.
  for (int i = 0; i < 31; ++i) frames(1), left = std::min(left, ball->at.x), right = std::max(right, ball->at.x);
  EXPECT_LT(left, -0.15);
  EXPECT_GT(right, 0.2);
  EXPECT_EQ(ball->at, Vec2());
}

// Else a thing that is let go while it swells would leap to twice the swelling.
TEST_F(SceneTest, AMoveThatBeginsDuringAPunchLeavesOutWhatThePunchAdds) {
  open(R"xml(<teller name="A"/><object name="Ball"/>)xml");
  frames(1);
  Ref<Teller> a = teller("A");
  Ref<SceneObject> ball = find("Ball");
  a->scale(ball).punch({2, 1}).in(1);
  seconds(0.2);
  const float swollen = ball->scale.x;
  EXPECT_GT(swollen, 2.5f);
  // With an own size of 1 the punch adds over 1.5 here. If the move began at the 2.5 that is seen,
  // the punch would come on top again, over 4 in all.
  a->scale(ball).to(0.8).in(0.5);
  float most = 0;
  for (int i = 0; i < 20; ++i) frames(1), most = std::max(most, ball->scale.x);
  EXPECT_LT(most, swollen + 0.05f);
  seconds(1);
  EXPECT_NEAR(ball->scale.x, 0.8, 1e-3);
}

TEST_F(SceneTest, AColourChangesOverTime) {
  open(R"xml(<teller name="A"/><image name="Card" colour="#FF0000"/>)xml");
  frames(1);
  Ref<Image> card = find("Card")->get<Image>();
  teller("A")->tint(card).to(Colour::hex(0x0000FF)).in(0.5).ease(Ease::Linear);
  seconds(0.25);
  EXPECT_NEAR(card->colour.r, 0.5, 0.05);
  teller("A")->stopTweens(card);  // the object's tweens are its picture's, too
  // Stopped halfway, so blue stays near 0.5 instead of going on to 1.
  seconds(0.3);
  EXPECT_NEAR(card->colour.b, 0.5, 0.05);
}

TEST_F(SceneTest, AnErrorEndsOneHandlerOnly) {
  open(R"xml(<teller name="A" pressed=".Fail; .Take(3)"/>)xml");
  teller("A")->pressed();
  EXPECT_EQ(teller("A")->count, 3);
  EXPECT_EQ(errors.size(), 1u);
}

TEST_F(SceneTest, PlacesFollowTurnedMirroredAndAnchoredParents) {
  open(R"xml(<object name="P" at="1,1" turn="90" scale="2"><object name="C" at="1,0"/></object>
          <object name="Box" size="4,2"><object name="Corner" anchor="0,1" at="1,-1" size="1"/><object name="Wide" stretch="1,0" size="-1,1"/></object>)xml");
  // 1,0 doubled and turned by 90 is 0,2; the parent's 1,1 makes it 1,3.
  EXPECT_NEAR(distance(find("C")->position(), {1, 3}), 0, 1e-5);
  find("C")->moveTo(Vec2(5, 5));
  EXPECT_NEAR(distance(find("C")->position(), {5, 5}), 0, 1e-5);
  // The anchor 0,1 is the box's upper left corner at -2,1; adding 1,-1 gives -1,0.
  EXPECT_EQ(find("Corner")->position(), Vec2(-1, 0));
  // Stretch 1 takes the box's width of 4, less 1; stretch 0 takes none of its height and leaves 1.
  EXPECT_EQ(find("Wide")->fullSize(), Vec2(3, 1));
  Ref<SceneObject> p = find("P");
  p->turn = 0;
  p->mirrored = true;
  p->turnBy(90);  // anticlockwise on the screen: what pointed left points down
  EXPECT_NEAR(distance(p->matrix().direction({1, 0}), {0, -2}), 0, 1e-5);
  // Out of the mirror and back into it, a thing looks the same.
  Ref<SceneObject> child = find("C");
  child->turn = 30;
  Matrix seen = child->matrix();
  // The first step leaves the mirrored parent and the last goes back, so setParent() has to flip
  // mirrored both times; the step between stays outside the mirror.
  for (Ref<SceneObject> parent : {Ref<SceneObject>(), find("Corner"), p}) {
    child->setParent(parent);
    Matrix now = child->matrix();
    EXPECT_NEAR(distance(now.x, seen.x) + distance(now.y, seen.y) + distance(now.at, seen.at), 0, 1e-4);
  }
}

// Each mistake names its file, its line and the reason.
TEST_F(SceneTest, BrokenSceneFilesAreRefused) {
  file("box.xml", "<template takes=\"word\" name=\"Box\">\n<teller says=\"{word}\"/></template>");
  file("self.xml", "<template name=\"Self\">\n<use template=\"self\"/></template>");
  struct Case {
    const char *content, *reason;
  } cases[] = {
      {"<teller ball=\"1\"/>", "Bad.scene.xml:2: Teller has no field ball"},
      {"\n<tellr/>", ":3: no class Tellr"},
      {"<object><Teller count=\"x\"/></object>", ":2: 'x' is no whole number"},
      {"<teller friendly=\"/Nobody\"/>", ":2: no object at '/Nobody'"},
      {"<teller pressed=\"..Jump\"/>", ":2: no action 'Jump' on '.'"},
      {"<teller count=\"1\" count=\"2\"/>", ":2: count is given twice"},
      {"<use template=\"none\"/>", ":2: no template 'none'"},
      {"<use template=\"box\"/>", "box.xml:1: the template needs word"},
      {"<use template=\"box\" word=\"a\" size=\"big\"/>", ":2: 'big' is no number"},
      {"<use template=\"self\"/>", "self.xml:2: template self.xml uses itself"},
      {"<repeat count=\"2\"><object name=\"{k}\"/></repeat>", ":2: nothing is called 'k' here"},
      {"<object>word</object>", ":2: stray text 'word'"},
      {"<object", ":"},
  };
  for (auto& c : cases) {
    file("Bad.scene.xml", std::string("<scene name=\"Bad\">\n") + c.content + "</scene>");
    try {
      loadScene("Bad");
      ADD_FAILURE() << "taken: " << c.content;
    } catch (const Error& e) {
      EXPECT_NE(std::string(e.what()).find(c.reason), std::string::npos) << e.what();
    }
  }
}

TEST_F(SceneTest, ComponentsSideBySideAreTwoAndATemplatesOwnIsSet) {
  file("box.xml", R"xml(<template name="Box"><Teller count="1" says="kept"/></template>)xml");
  // The first Teller in the use sets the one from the template, which keeps its says; the second
  // is added.
  open(R"xml(<use template="box"><Teller count="2"/><Teller count="3"/></use><teller name="Short"><Teller count="4"/></teller>)xml");
  auto both = find("Box")->all<Teller>();
  ASSERT_EQ(both.count(), 2);
  EXPECT_EQ(both[0]->says + std::to_string(both[0]->count), "kept2");
  EXPECT_EQ(both[1]->count, 3);
  EXPECT_EQ(find("Short")->all<Teller>().count(), 1);
  EXPECT_EQ(teller("Short")->count, 4);
}

TEST_F(SceneTest, TwoScenesOfOneNameAreRefused) {
  file("one.scene.xml", "<scene name=\"Same\"/>");
  file("two.scene.xml", "<scene name=\"Same\"/>");
  EXPECT_THROW(loadScene("Same"), Error);
}

TEST_F(SceneTest, TemplatesAndRepeatsBuildWhatTheySay) {
  file("box.xml", R"xml(<template takes="word, press=" name="Box"><teller name="T" says="{word}" pressed="{press}"/></template>)xml");
  // The name given here goes over the template's own, and word and press are filled per round: the
  // third gets n5 and /Sum.Take(3).
  open(
      R"xml(<repeat count="4" in="Grid" columns="2" step="2,-1"><use template="box" name="Box{i}" word="n{i*2-1}" press="/Sum.Take({i})"/></repeat><teller name="Sum"/>)xml");
  EXPECT_EQ(find("Grid")->childCount(), 4);
  EXPECT_EQ(find("Box1")->position(), Vec2(-1, 0.5));
  EXPECT_EQ(find("Box4")->position(), Vec2(1, -0.5));
  Ref<Teller> third = find("Box3")->child("T")->get<Teller>();
  EXPECT_EQ(third->says, "n5");
  // /Sum is not in the box, so the path is found from the scene that uses it.
  third->pressed();
  EXPECT_EQ(teller("Sum")->count, 3);
}
