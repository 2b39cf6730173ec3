// Ranges on the number line, as the words ask for them.
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"
#include "lessons/numbers/511_ranges/number_line.h"

namespace {
struct Asked {
  double number;
  bool belongs, upwards;
};
// "37 or more", "less than 12.5"
List<Asked> asked() {
  List<Asked> all;
  std::string text = at("Asked/Text")->get<Label>()->text + ",";
  for (std::size_t comma; (comma = text.find(',')) != std::string::npos; text = text.substr(comma + 1)) {
    std::string one = text.substr(0, comma);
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
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty << " stage " << stage;
    }
  }
}

TEST(Lesson511, ATenthIsHitByAFingerBesideTheMarkersMiddle) {
  TestLesson lesson("Numbers-RangeofNumbers-511", 3, 3);
  lesson.questions(1, [] {});
  Ref<Code_511> line = findFirst<Code_511>();
  const Vec2 grip{0.3, 0.2};
  auto holdAt = [&](int step) {
    lesson.play.hold(Vec2(line->place(step), line->position().y) + grip);
    lesson.play.frames(3);
  };
  holdAt(0);
  EXPECT_EQ(line->markers[0].value, 0);
  for (int step : {10, 20, 30}) holdAt(step);
  lesson.play.seconds(0.5);
  EXPECT_EQ(line->markers[0].value, 30);  // it didn't jump under the finger
  EXPECT_TRUE(lesson.play.shows("PullBubble"));
  // A slow finger goes three times as far for a step.
  for (int i = 1; i <= 30; ++i) {
    lesson.play.hold(Vec2(line->place(30) + i * 0.0141, line->position().y) + grip);
    lesson.play.frames(3);
  }
  lesson.play.lift();
  EXPECT_EQ(line->markers[0].value, 31);
  EXPECT_FALSE(lesson.play.shows("PullBubble"));
}
