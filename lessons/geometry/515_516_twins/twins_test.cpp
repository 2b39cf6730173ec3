#include "lessons/geometry/515_516_twins/twins.h"
#include "lesson/test_reading.h"

namespace {
const char* const kScenes[] = {"Geometry-Symmetry-516", "GeoMetry-Congruence-515"};
constexpr int kRow = 11;  // dots

// Whether this difficulty's line is drawn in one stroke.
bool isStroke(const std::string& scene, int difficulty) { return scene == kScenes[0] && difficulty == 1; }

void join(TestLesson& lesson, const List<int>& dots, bool stroke) {
  auto place = [](int dot) { return findFirst<JoinedLine>()->dots[dot]->position(); };
  if (stroke) return lesson.play.dragFrom(place(dots[0]), place(dots[1]));
  for (int dot : dots) lesson.play.tapAt(place(dot));
}
}  // namespace

TEST(Twins, OneHalfLiesOnTheOtherInAllQuestions) {
  struct Open : TwinsLesson {
    static bool fits(const TwinsLesson& lesson) {
      const List<Vec2> carried = (lesson.*(&Open::carried))(false), other = (lesson.*(&Open::placesOf))((lesson.*(&Open::half))(1));
      auto isThere = [&](Vec2 corner) { return std::ranges::any_of(other, [&](Vec2 o) { return distance(o, corner) < 0.01; }); };
      return carried.size() == other.size() && std::ranges::all_of(carried, isThere);
    }
  };
  for (const char* scene : kScenes)
    for (int difficulty : {1, 2, 3}) {
      TestLesson lesson(scene, difficulty);
      auto game = findFirst<TwinsLesson>();
      lesson.questions(100, [&] { EXPECT_TRUE(Open::fits(*game)) << scene << " " << difficulty; });
      List<TwinsQuestion> all;
      for (int i = 0; i < TwinsLesson::kPrepared; ++i) {
        EXPECT_FALSE(all.has(game->prepared(i))) << scene << " " << difficulty << " number " << i;
        all.push_back(game->prepared(i));
      }
    }
}

TEST(Twins, TheAnswerIsRightFromEitherEnd) {
  enum Kind { Right, Wrong, Untouched };
  for (const char* scene : kScenes)
    for (int difficulty : {1, 2, 3})
      for (Kind kind : {Right, Wrong, Untouched}) {
        TestLesson lesson(scene, difficulty, 5);
        auto answer = findFirst<TwinsLesson>()->answerDots();
        std::ranges::reverse(answer);
        if (kind == Wrong) answer[0] = (answer[0] + 1) % 72;
        if (kind != Untouched) join(lesson, answer, isStroke(scene, difficulty));
        lesson.play.tap("Keys/Check");
        EXPECT_NEAR(lesson.untilSign(), 1.5, 0.1);
        EXPECT_EQ(at("Board/Lines/Solution")->isShown(), kind != Right && answer.count() > 1);
        EXPECT_EQ(findFirst<JoinedLine>()->ends(), kind == Untouched ? List<int>() : answer) << "stays beside the right one";
        EXPECT_EQ(lesson.verdict(), kind == Right) << scene << " " << difficulty;
      }
}

TEST(Twins, AStraightSideMayBeJoinedDotByDot) {
  TestLesson lesson(kScenes[1], 2, 1);
  const List<int> corners = findFirst<TwinsLesson>()->answerDots();
  List<int> dots{corners[0]};
  for (int i = 1; i < corners.count(); ++i) {
    const int from = corners[i - 1], to = corners[i], steps = std::gcd(to % kRow - from % kRow, to / kRow - from / kRow);
    for (int k = 1; k <= steps; ++k) dots.push_back(from + (to - from) / steps * k);
  }
  ASSERT_GT(dots.count(), corners.count());
  join(lesson, dots, false);
  lesson.play.tap("Keys/Check");
  EXPECT_TRUE(lesson.verdict());
}

TEST(Twins, AMirrorLineMayRunOverTheWholeBoard) {
  TestLesson lesson(kScenes[0], 1, 12);
  for (int aside : {0, 1}) {
    const List<int> right = findFirst<TwinsLesson>()->answerDots();
    const bool stands = right[0] % kRow == right[1] % kRow;
    const int first = (stands ? right[0] % kRow : right[0] / kRow * kRow) + aside * (stands ? 1 : kRow);
    join(lesson, {first, first + (stands ? kRow * (kRow - 1) : kRow - 1)}, true);
    lesson.play.tap("Keys/Check");
    EXPECT_EQ(lesson.verdict(), aside == 0);
  }
}

// What touches make of the line: dots 1, 2 and 13 lie in a corner of the board.
TEST(Twins, TapsAndDragsJoinDots) {
  struct Touch {
    int from, to = 0;  // 0: a tap; -1: a drag to nowhere
  };
  const struct {
    int difficulty;
    List<Touch> touches;
    List<int> dots;
  } cases[] = {
      {1, {{1}, {2}}, {2}},                                              // a tap only marks one dot
      {1, {{1, 13}}, {1, 13}},     {1, {{1, 13}, {2}}, {2}},             // and takes the line away
      {1, {{1, 13}, {2, -1}}, {}},                                       // as does a drag to nowhere
      {2, {{1}, {1}}, {}},                                               // taken back
      {2, {{1, 13}}, {1, 13}},     {3, {{1}, {13}, {2}, {13}}, {1, 2}},  // out of the middle
      {3, {{1, 25}}, {}},                                                // a drag does nothing
  };
  for (const auto& c : cases) {
    TestLesson lesson(kScenes[0], c.difficulty);
    auto mine = findFirst<JoinedLine>();
    auto place = [&](int dot) { return mine->dots[dot - 1]->position(); };
    for (const Touch& touch : c.touches) {
      if (touch.to == 0)
        lesson.play.tapAt(place(touch.from));
      else
        lesson.play.dragFrom(place(touch.from), touch.to < 0 ? Vec2(0.5, 0) : place(touch.to));
    }
    List<int> dots;
    for (int dot : mine->ends()) dots.push_back(dot + 1);
    EXPECT_EQ(dots, c.dots) << "difficulty " << c.difficulty << ", case " << &c - cases;
  }
}
