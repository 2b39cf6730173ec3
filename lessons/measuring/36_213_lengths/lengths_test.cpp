#include "engine/draw/painter.h"
#include "engine/ui/image.h"
#include "lesson/test_reading.h"
#include "lessons/measuring/36_213_lengths/length_tables.h"
#include "lessons/measuring/pieces/test_marks.h"

namespace {
const std::string kKeys = "Board/Answer/Keys", kNumber = "Board/Answer/Box", kUnit = "Board/Answer/Unit";
void readRuler(Play& play, int, bool right) { handIn(play, kKeys, marksOf("Board/Span") + (right ? 0 : 2)); }
void untilItIs(TestLesson& lesson, const std::string& picture) {
  while (at("Board/Thing")->get<Image>()->picture != picture) lesson.questions(1, [] {});
}
bool isRed(const std::string& path) { return at(path)->getInChildren<Label>()->colour == styleColour("red"); }
}  // namespace

TEST(Lengths, EveryThingFitsTheBoardAndItsRuler) {
  for (const char* scene : {"Measurements-LengthB-213", "Measurements-LengthC-36", "PulledRulerB", "PulledRulerC"})
    for (int difficulty : {1, 2, 3}) {
      TestLesson lesson(scene, difficulty);
      const auto ruler = findFirst<Ruler_26>();
      const double mark = ruler->mark;
      lesson.questions(scene[0] == 'M' ? 200 : 9, [&] {
        Rect thing = at("Board/Thing")->worldRect(), span = at("Board/Span")->worldRect();
        const std::string picture = at("Board/Thing")->get<Image>()->picture, where = joined(scene, " ", difficulty, " ", picture);
        const Vec2 own = Painter::pictureSize(picture);
        EXPECT_NEAR(thing.size().x / thing.size().y, own.x / own.y, 0.01) << where << ": narrower than it measures";
        EXPECT_EQ(ruler->mark, mark) << where << ": a longer thing doesn't look longer";
        EXPECT_GT(thing.min.x, -9.6) << where;
        EXPECT_LT(thing.max.x, thing.max.y > 1.9 ? 0.8 : 5.7) << where << ": behind the answer or the keys";
        EXPECT_GT(thing.min.y, -5.4) << where;
        EXPECT_LT(thing.max.y, 3.8) << where;
        // The ruler waits clear of what it shall measure.
        Rect strip = at("Board/Ruler/Body")->worldRect();
        strip.max.x = at("Board/Ruler/Head")->worldRect().max.x;
        EXPECT_FALSE(strip.meets(span)) << where;
        EXPECT_LE(std::max(span.size().x, span.size().y), ruler->most * ruler->mark + 0.01) << scene;
        // Laid along the thing and opened, its head can still be reached.
        const bool upright = at("Board/Span")->turn != 0;
        const double length = ruler->lengthAt(std::lround(at("Board/Span")->size.x / ruler->mark));
        const Vec2 zero = findFirst<LengthLesson>()->rulerPlace();
        EXPECT_LT(upright ? zero.y + length : zero.x + length, upright ? 4 : 5.8) << where;
      });
    }
}

TEST(Lengths, NothingIsLostBehindTheKeysOrBesideTheStage) {
  staysInReach("Measurements-LengthB-213", 2, "Board/Ruler", {1.7, -0.45}, {{11, -5.9}, {5, 0}, {-7.5, 6}});
  staysInReach("Measurements-LengthB-213", 1, "Board/Thing", {0, 0}, {{8, -2}, {-11, 0}, {0, 1}});
  staysInReach("PulledRulerB", 1, "Board/Ruler", {0.6, -0.45}, {{11, -5.9}});
}

TEST(Lengths, TheRulersHeadCanBeTakenAgainWhereverItWasPulled) {
  for (const char* scene : {"Measurements-LengthB-213", "PulledRulerB"}) {
    TestLesson lesson(scene, 3);
    const auto ruler = findFirst<Ruler_26>();
    lesson.play.dragFrom(ruler->head->position(), at("Board/Answer/Unit")->position());
    lesson.play.seconds(0.5);
    const double opened = ruler->opened();
    EXPECT_GT(opened, 20) << scene;
    lesson.play.dragFrom(ruler->head->position(), ruler->head->position() - Vec2(2, 0));
    EXPECT_LT(ruler->opened(), opened - 5) << scene;
  }
}

TEST(Lengths, TheRulerAndTheThingStayWhereTheyAreLetGo) {
  TestLesson lesson("Measurements-LengthB-213", 3);
  const auto ruler = findFirst<Ruler_26>();
  const Vec2 grip(1.5, -0.4), beside = findFirst<LengthLesson>()->rulerPlace() + Vec2(0.2, -0.2);
  lesson.play.dragFrom(ruler->position() + grip, beside + grip);
  lesson.play.seconds(0.5);
  const Vec2 thing = at("Board/Thing")->position(), span = at("Board/Span")->position();
  lesson.play.dragFrom(thing, thing + Vec2(0, 1));
  lesson.play.seconds(0.5);
  EXPECT_LT(distance(ruler->position(), beside), 0.03);
  EXPECT_LT(distance(at("Board/Thing")->position(), thing + Vec2(0, 1)), 0.03);
  EXPECT_LT(distance(at("Board/Span")->position(), span + Vec2(0, 1)), 0.03) << "its arrow goes with it";
}

TEST(Lengths, APulledRulerStaysAlsoOnTheArrow) {
  TestLesson lesson("PulledRulerB");
  const auto ruler = findFirst<Ruler_26>();
  const Vec2 grip(0.6, -0.4), onArrow = at("Board/Span")->position() + Vec2(-1, 0.4);
  lesson.play.dragFrom(ruler->position() + grip, onArrow + grip);
  lesson.play.seconds(0.5);
  EXPECT_LT(distance(ruler->position(), onArrow), 0.03);
}

TEST(Lesson213, ATurnedRulerComesBackAndStaysOnTheBoard) {
  TestLesson lesson("Measurements-LengthB-213", 2);
  const auto ruler = findFirst<Ruler_26>();
  const Vec2 grip(1.5, -0.4);
  auto turn = [&] {
    lesson.play.tap("Board/Ruler/Knob");
    lesson.play.seconds(1.2);
  };
  lesson.play.dragFrom(ruler->position() + grip, Vec2(-7, 0.5) + grip);
  lesson.play.dragFrom(ruler->head->position(), ruler->head->position() + Vec2(4.5, 0));
  const Vec2 lay = ruler->position();
  turn();
  EXPECT_LT(ruler->position().y, lay.y - 4) << "there is no room above";
  turn();
  EXPECT_LT(distance(ruler->position(), lay), 0.01);

  typeOn(lesson.play, kKeys, 1);
  lesson.play.tap(kKeys + "/Enter");
  lesson.verdict();
  turn();
  const Vec2 foot = ruler->position() + Vec2(0.4, 0.7);
  lesson.play.dragFrom(foot, foot - Vec2(0, ruler->position().y + 5.2));
  turn();
  EXPECT_GT(at("Board/Ruler/Body")->worldRect().min.y, -5.4);
}

TEST(Lesson213, TwoDigitsAreTypedAndAWrongNumberTurnsRed) {
  TestLesson lesson("Measurements-LengthB-213");
  lesson.play.tap(kKeys + "/Enter");  // asleep until a digit is typed
  lesson.play.seconds(0.5);
  EXPECT_FALSE(GameResult::isShowingResult);
  const std::pair<const char*, int> typed[] = {{"1", 1}, {"2", 12}, {"3", 3}, {"Clear", 0}, {"5", 5}};
  EXPECT_EQ(textAt(kNumber), "?");
  for (const auto& [key, shown] : typed) {
    lesson.play.tap(kKeys + "/" + key);
    EXPECT_EQ(textAt(kNumber), std::to_string(shown)) << key;
  }
  const int length = marksOf("Board/Span");
  handIn(lesson.play, kKeys, length == 12 ? 13 : 12);
  EXPECT_LT(lesson.untilSign(), 0.1);
  EXPECT_EQ(numberAt(kNumber), length);
  EXPECT_TRUE(isRed(kNumber));
}

TEST(Lesson36, NumberAndUnitMustBothBeRight) {
  struct {
    int by, taps;
    bool right;
  } cases[] = {{0, 1, true}, {1, 1, false}, {0, 2, false}, {0, 0, false}};
  for (auto& c : cases) {
    TestLesson lesson("Measurements-LengthC-36");
    untilItIs(lesson, "long-pencil");
    const int length = marksOf("Board/Span");
    for (int i = 0; i < c.taps; ++i) lesson.play.tapAt(at("Board/Ruler/Head")->position());
    handIn(lesson.play, kKeys, length + c.by);
    lesson.untilSign();
    EXPECT_EQ(textAt(kUnit + "/Text"), "cm");
    EXPECT_EQ(isRed(kUnit + "/Text"), c.taps != 1);
    EXPECT_EQ(numberAt(kNumber), length);
    EXPECT_EQ(isRed(kNumber), c.by != 0);
    EXPECT_EQ(lesson.verdict(), c.right);
  }
}

TEST(PulledRuler, NeverGetsShorterThanItBeginsAndTurnsSoftly) {
  TestLesson lesson("PulledRulerB");
  const auto ruler = findFirst<Ruler_26>();
  const double closed = ruler->opened();
  const Vec2 head = at("Board/Ruler/Head")->position(), pivot = ruler->position();
  lesson.play.dragFrom(head, head - Vec2(1, 0));
  EXPECT_EQ(ruler->opened(), closed);
  lesson.play.hold(head);
  lesson.play.hold(head + Vec2(1, -2));
  const float early = ruler->object().turn;
  EXPECT_GT(early, -10);
  lesson.play.seconds(2);
  EXPECT_LT(ruler->object().turn, -30);
  lesson.play.lift();
  const float let = ruler->object().turn;
  lesson.play.seconds(0.5);
  EXPECT_EQ(ruler->object().turn, let);
  EXPECT_EQ(ruler->position(), pivot);
  EXPECT_GT(ruler->opened(), closed + 3);
}

TEST(PulledRuler, ABalloonAsksTheQuestionAndGoes) {
  struct {
    const char* scene;
    int difficulty;
    double goesAfter;  // seconds
    bool comesAgain;
  } cases[] = {{"PulledRulerB", 1, 2.8, true}, {"PulledRulerC", 1, 3.3, false}, {"PulledRulerC", 3, 3.3, true}};
  for (const auto& c : cases) {
    TestLesson lesson(c.scene, c.difficulty);
    const double asked = Time::now;
    EXPECT_TRUE(at("Question/Balloon")->isShown()) << c.scene;
    lesson.play.until([] { return !at("Question/Balloon")->isShown(); });
    EXPECT_NEAR(Time::now - asked, c.goesAfter, 0.2) << c.scene;
    lesson.play.tap(kKeys + "/Enter");
    lesson.verdict();
    EXPECT_EQ(at("Question/Balloon")->isShown(), c.comesAgain) << c.scene << c.difficulty;
  }
}

TEST(PulledRulerB, AnyUnitWillDoAndOneMarkBesideIsNearEnough) {
  for (const auto& [by, right] : {std::pair(-2, false), {-1, true}, {1, true}, {2, false}}) {
    TestLesson lesson("PulledRulerB");
    lesson.play.tap(kUnit + "/Key");
    lesson.play.seconds(1);
    EXPECT_FALSE(at(kKeys + "/1")->isShown());
    lesson.play.tap("Units/Popup/m");
    EXPECT_EQ(textAt(kUnit + "/Text"), "m");
    handIn(lesson.play, kKeys, marksOf("Board/Span") + by);
    EXPECT_EQ(lesson.verdict(), right) << by;
  }
}

TEST(PulledRulerC, TheUnitIsChosenFirstAndMustBeRight) {
  for (const char* unit : {"cm", "m"}) {
    TestLesson lesson("PulledRulerC");
    untilItIs(lesson, "hedgehog-trimmed");
    typeOn(lesson.play, kKeys, 7);
    EXPECT_EQ(textAt(kNumber), "0") << "the keys sleep";
    EXPECT_TRUE(at("Question/Balloon")->isShown());
    lesson.play.tap(kUnit + "/Key");
    EXPECT_FALSE(at("Question/Balloon")->isShown()) << "it would cover the units";
    lesson.play.seconds(1);
    lesson.play.tap("Units/Popup/mm");
    typeOn(lesson.play, kKeys, 7);
    lesson.play.tap(kUnit + "/Key");  // another one, after all
    lesson.play.seconds(1);
    EXPECT_EQ(textAt(kUnit + "/Text") + textAt(kNumber), "mm7");
    lesson.play.tap(joined("Units/Popup/", unit));
    EXPECT_EQ(textAt(kNumber), "0");
    readRuler(lesson.play, 1, true);
    EXPECT_EQ(lesson.verdict(), unit == std::string("cm"));
  }
}

TEST(Lengths, ArePlayedToTheirEnd) {
  for (const char* scene : {"Measurements-LengthB-213", "PulledRulerB"}) playToItsEnd(scene, {3}, readRuler);
}
