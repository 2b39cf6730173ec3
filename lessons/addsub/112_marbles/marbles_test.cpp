// Marbles can be counted into the box and out again; what counts is the answer.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

namespace {
int number(const char* name) { return toInt(at(joined("Sum/", name))->get<Label>()->text, -1); }
std::string answer() { return at("Sum/Tens/Text")->get<Label>()->text + at("Sum/Ones/Text")->get<Label>()->text; }
void type(TestLesson& lesson, const std::string& digits) {
  for (char digit : digits) lesson.play.tap(joined("Keys/Digits/", std::string(1, digit)));
}
}  // namespace

TEST(LessonMarbles, AreCountedIntoTheBoxAndOutAgain) {
  TestLesson lesson("MarbleSums", 2, 5);
  lesson.play.until([&] { return number("Second") >= 0; });
  lesson.play.seconds(2.6);
  int left = number("First") - number("Second");
  auto box = at("Box")->children();
  auto all = at("Blue")->children();
  for (const auto& marble : at("Green")->children()) all.push_back(marble);
  auto inBox = [&] {
    int count = 0;
    for (const auto& marble : all)
      for (const auto& place : box) count += marble->isShown() && distance(marble->position(), place->position()) < 0.05;
    return count;
  };
  for (const auto& marble : all)
    if (marble->isShown()) lesson.play.tapAt(marble->position()), lesson.play.seconds(0.4);
  EXPECT_EQ(inBox(), left);
  lesson.play.tapAt(box[0]->position());
  lesson.play.seconds(2);
  EXPECT_EQ(inBox(), left - 1);
}

TEST(LessonMarbles, AWrongAnswerGivesWayToTheRightOne) {
  TestLesson lesson("MarbleSums", 2, 5);
  for (bool right : {true, false}) {
    lesson.play.until([&] { return number("Second") >= 0; });
    const int left = number("First") - number("Second");
    const std::string both = joined(left / 10, left % 10);
    type(lesson, right ? (left < 10 ? both.substr(1) : both) : left < 10 ? std::to_string((left + 1) % 10) : "99");
    lesson.play.seconds(0.4);
    lesson.play.tap("Keys/Grading");
    const double answered = Time::now;
    EXPECT_EQ(answer(), both);
    lesson.play.until([] { return GameResult::isShowingResult; });
    EXPECT_NEAR(Time::now - answered, 2, 0.1);
    EXPECT_EQ(lesson.verdict(), right);
    EXPECT_GT(Time::now - answered, 6);
  }
}

TEST(LessonMarbles, OneOnItsWayPushesNoOther) {
  for (int seed : {1, 2, 5}) {
    TestLesson lesson("MarbleSums", 1, static_cast<std::uint64_t>(seed));
    lesson.play.seconds(9);
    for (int taps = 0; taps < 4; ++taps) {
      for (const auto& marble : at("Blue")->children())
        if (marble->isShown() && marble->position().y < -2) {
          lesson.play.tapAt(marble->position());
          break;
        }
      lesson.play.seconds(0.6);
    }
    for (const char* colour : {"Blue", "Green"})
      for (const auto& marble : at(colour)->children())
        if (marble->isShown()) EXPECT_TRUE((Rect{{-9.2, -3.2}, {9, 2}}.holds(marble->position()))) << marble->path() << " seed " << seed;
  }
}

TEST(LessonMarbles, TheAnswerIsPutTogetherFromTwoDigits) {
  struct {
    bool belowTen;
    const char *keys, *shown;
  } cases[] = {{true, "7", "07"}, {true, "75", ""}, {true, "753", "03"}, {false, "1", "1"}, {false, "14", "14"}, {false, "142", ""}};
  for (auto& c : cases) {
    TestLesson lesson("MarbleSums", 2);
    do {
      lesson.questions(1, [] {});
      lesson.play.until([&] { return number("Second") >= 0; });
    } while ((number("First") - number("Second") < 10) != c.belowTen);
    type(lesson, c.keys);
    EXPECT_EQ(answer(), c.shown) << c.keys;
    EXPECT_EQ(lesson.play.shows("Keys/Grading"), answer().size() == 2) << c.keys;
  }
}

TEST(LessonMarbles, ACarriedDigitFillsOnlyThePlaceWhereItIsDropped) {
  TestLesson lesson("MarbleSums", 1, 5);
  struct {
    const char *key, *place, *makes;
  } drops[] = {{"7", "Ones", "7"}, {"1", "Tens", "17"}, {"4", "Ones", "14"}, {"9", "First", "14"}};
  for (auto& drop : drops) {
    lesson.play.drag(joined("Keys/Digits/", drop.key), joined("Sum/", drop.place));
    EXPECT_EQ(answer(), drop.makes);
  }
}

TEST(LessonMarbles, BelowTenACarriedDigitIsEnough) {
  TestLesson lesson("MarbleSums", 2, 2);
  lesson.play.until([&] { return number("Second") >= 0; });
  const int left = number("First") - number("Second");
  ASSERT_LT(left, 10);
  lesson.play.drag(joined("Keys/Digits/", left), "Sum/Ones");
  lesson.play.tap("Keys/Grading");
  EXPECT_TRUE(lesson.verdict());
}
