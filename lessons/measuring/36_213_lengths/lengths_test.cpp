#include "engine/ui/image.h"
#include "lesson/test_reading.h"
#include "lessons/measuring/36_213_lengths/length_tables.h"
#include "lessons/measuring/pieces/test_marks.h"

namespace {
std::string lengthKeys() { return joined("Board/Answer/", at("Board/Answer/Row")->isShown() ? "Row" : "Column", "/Keys"); }
void readRuler(Play& play, int, bool right) { handIn(play, lengthKeys(), marksOf("Board/Span") + (right ? 0 : 2)); }
}  // namespace

TEST(Lengths, EveryThingFitsTheBoardAndItsRuler) {
  for (const char* scene : {"Measurements-LengthB-213", "Measurements-LengthC-36", "PulledRulerB", "PulledRulerC"})
    for (int difficulty : {1, 2, 3}) {
      TestLesson lesson(scene, difficulty);
      auto ruler = findFirst<LengthLesson>()->ruler;
      lesson.questions(scene[0] == 'M' ? 200 : 9, [&] {
        Rect thing = at("Board/Thing")->worldRect(), span = at("Board/Span")->worldRect();
        const std::string where = joined(scene, " ", difficulty, " ", at("Board/Thing")->get<Image>()->picture);
        const bool row = at("Board/Answer/Row")->isShown();
        EXPECT_GT(thing.min.x, -9.6) << where;
        EXPECT_LT(thing.max.x, row ? 4.9 : thing.max.y > 1.9 ? 0.8 : 5.7) << where << ": behind the answer or the keys";
        EXPECT_GT(thing.min.y, row ? -3.4 : -5.4) << where;
        EXPECT_LT(thing.max.y, 3.8) << where;
        // The ruler waits clear of what it shall measure.
        Rect strip = at("Board/Ruler/Body")->worldRect();
        strip.max.x = at("Board/Ruler/Head")->worldRect().max.x;
        EXPECT_FALSE(strip.meets(span)) << where;
        EXPECT_LE(std::max(span.size().x, span.size().y), ruler->most * ruler->mark + 0.01) << scene;
        // Laid along the thing and opened, its head can still be reached.
        const bool upright = at("Board/Span")->turn != 0;
        const double length = ruler->lengthAt(std::lround(at("Board/Span")->size.x / ruler->mark));
        EXPECT_LT(upright ? ruler->rest->y + length : ruler->rest->x + length, upright ? 4 : row ? 9.6 : 5.8) << where;
      });
    }
}

TEST(Lengths, NothingIsLostBehindTheKeysOrBesideTheStage) {
  staysInReach("Measurements-LengthB-213", 2, "Board/Ruler", {1.7, -0.45}, {{11, -5.9}, {5, 0}, {-7.5, 6}});
  staysInReach("PulledRulerB", 1, "Board/Ruler", {1.7, -0.45}, {{11, -5.9}});
}

TEST(Lengths, TheRulerSettlesAtTheEndOfWhatIsMeasured) {
  for (const auto& [scene, difficulty] : {std::pair("Measurements-LengthB-213", 1), {"Measurements-LengthB-213", 3}, {"PulledRulerB", 1}}) {
    TestLesson lesson(scene, difficulty);
    const auto ruler = findFirst<Ruler_26>();
    const Vec2 grip(1.5, -0.4), beside(0.2, -0.2);
    lesson.play.dragFrom(ruler->position() + grip, *ruler->rest + grip + beside);
    lesson.play.seconds(0.3);
    EXPECT_LT(distance(ruler->position(), *ruler->rest), 0.01) << scene;
  }
}

TEST(Lesson36, NumberAndUnitMustBothBeRight) {
  struct {
    int by, taps;
    bool right;
  } cases[] = {{0, 1, true}, {1, 1, false}, {0, 2, false}};
  for (auto& c : cases) {
    TestLesson lesson("Measurements-LengthC-36");
    auto controller = findFirst<LengthLesson>();
    while (at("Board/Thing")->get<Image>()->picture != "long-pencil") lesson.questions(1, [] {});
    int length = static_cast<int>(std::lround(at("Board/Span")->size.x / controller->ruler->mark));
    handIn(lesson.play, lengthKeys(), length + c.by);
    lesson.play.seconds(1);
    EXPECT_EQ(lesson.controller()->stageCount, 1) << "no verdict before a unit is chosen";
    for (int i = 0; i < c.taps; ++i) lesson.play.tapAt(at("Board/Ruler/Head")->position());
    lesson.play.tap(lengthKeys() + "/Enter");
    EXPECT_EQ(lesson.verdict(), c.right);
  }
}

TEST(PulledRulerC, TheUnitIsChosenFirstAndMustBeRight) {
  for (const char* unit : {"cm", "m"}) {
    TestLesson lesson("PulledRulerC");
    while (at("Board/Thing")->get<Image>()->picture != "hedgehog-trimmed") lesson.questions(1, [] {});
    lesson.play.tap("Units/mm");
    lesson.play.tap("Board/Answer/Boxes/UnitSlot");  // another one, after all
    lesson.play.tap(joined("Units/", unit));
    readRuler(lesson.play, 1, true);
    EXPECT_EQ(lesson.verdict(), unit == std::string("cm"));
  }
}

TEST(Lengths, ArePlayedToTheirEnd) {
  for (const char* scene : {"Measurements-LengthB-213", "PulledRulerB"}) playToItsEnd(scene, {3}, readRuler);
}
