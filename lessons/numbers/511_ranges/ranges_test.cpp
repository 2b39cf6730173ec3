// Ranges on the number line, as the words ask for them.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"
#include "lessons/numbers/511_ranges/number_line.h"

namespace {
const std::string kBetween(12, ' ');

struct Asked {
  double number;
  bool belongs, upwards;
};
// "37 or more", or "more than 10            less than 12.5"
List<Asked> asked() {
  List<Asked> all;
  std::string text = at("Asked/Text")->get<Label>()->text + kBetween;
  for (std::size_t end; (end = text.find(kBetween)) != std::string::npos; text = text.substr(end + kBetween.size())) {
    std::string one = text.substr(0, end);
    double number = std::stod(one.substr(one.find_first_of("0123456789")));
    all.push_back({number, one.find(" or ") != std::string::npos, one.find("or more") != std::string::npos || one.find("more than") != std::string::npos});
  }
  return all;
}
}  // namespace

TEST(Lesson511, TheRangeThatIsAskedIsRight) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Numbers-RangeofNumbers-511", difficulty, 3);
    GameManager::Instance()->SetCulture("English");
    lesson.questions(1, [] {});
    Ref<Code_511> line = findFirst<Code_511>();
    for (int stage = 1; stage <= 4; ++stage) {
      auto bounds = asked();
      int start = toInt(line->child("Numbers")->child(0)->get<Label>()->text);
      auto place = [&](double number) { return Vec2(-7 + (number - start) * 1.4, line->position().y); };
      auto put = [&](int marker, const Asked& bound) {
        if (distance(line->codeImg[marker]->position(), place(bound.number)) > 0.05)
          lesson.play.dragFrom(line->codeImg[marker]->position(), place(bound.number));
        if (!bound.belongs) lesson.play.tapAt(line->codeImg[marker]->position());
      };
      bool right = stage % 2 == 1;
      // The second marker first: at the left end both would lie on each other.
      if (bounds.count() == 2)
        put(1, bounds[1]);
      else
        lesson.play.dragFrom(line->codeImg[1]->position(), Vec2(bounds[0].upwards ? 8.4 : -8.4, line->position().y));
      put(0, bounds[0]);
      if (!right) lesson.play.dragFrom(line->codeImg[0]->position(), place(start + (bounds[0].number > start + 2 ? 1 : 4)));
      lesson.play.tap("Keys/Submit");
      EXPECT_LT(lesson.untilSign(), 0.1);
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty << " stage " << stage;
    }
  }
}

TEST(Lesson511, AMarkerStandsUnderTheFingerAndAFingerThatNearlyRestsHitsEachTenth) {
  TestLesson lesson("Numbers-RangeofNumbers-511", 3, 3);
  lesson.questions(1, [] {});
  Ref<Code_511> line = findFirst<Code_511>();
  auto holdAt = [&](double step, int frames = 3) {
    lesson.play.hold(Vec2(line->place(step), line->position().y + 0.2));
    lesson.play.frames(frames);
  };
  for (int step : {0, 10, 20, 30}) holdAt(step);
  EXPECT_NEAR(line->markers[0].value, 30, 1);
  EXPECT_TRUE(lesson.play.shows("PullBubble"));
  lesson.play.seconds(0.5);
  const int before = line->markers[0].value;
  for (int i = 1; i <= 30; ++i) holdAt(30 + i * 0.1, 6);  // it goes three times as far for a step
  lesson.play.lift();
  EXPECT_EQ(line->markers[0].value, before + 1);
  EXPECT_FALSE(lesson.play.shows("PullBubble"));
}
