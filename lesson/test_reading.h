// For lesson tests: reads what a child reads, and types as a child types.
#pragma once
#include "engine/base/numbers.h"
#include "lesson/test_lesson.h"

// Of the first label there; else what stands on a button.
inline std::string textAt(const std::string& path) {
  Ref<Worded> words = at(path)->getInChildren<Label>();
  if (!words) words = at(path)->getInChildren<Worded>();
  return words ? words->text : throw Error("no words at '", path, "'");
}
inline int numberAt(const std::string& path) { return toInt(textAt(path)); }
// The whole numbers in a text, in their order.
inline List<int> numbersIn(const std::string& words) {
  List<int> all;
  for (std::size_t i = 0; i < words.size(); ++i)
    if (std::isdigit(static_cast<unsigned char>(words[i]))) {
      std::size_t end = std::min(words.find_first_not_of("0123456789", i), words.size());
      all.push_back(toInt(words.substr(i, end - i)));
      i = end - 1;
    }
  return all;
}
inline void typeOn(Play& play, const std::string& keys, const std::string& text) {
  for (char sign : text) play.tap(keys + "/" + (sign == '.' ? "Point" : std::string(1, sign)));
}
inline void typeOn(Play& play, const std::string& keys, int number) { typeOn(play, keys, std::to_string(number)); }
inline void handIn(Play& play, const std::string& keys, int number) {
  typeOn(play, keys, number);
  play.tap(keys + "/Enter");
}
// Pulls what lies there on and on in that direction, until the child sees that it is enough.
inline void pullUntil(Play& play, Vec2 from, Vec2 direction, const std::function<bool()>& isEnough) {
  const Vec2 step = direction.unit() * 0.03f;
  play.hold(from);
  for (int i = 0; i < 2000 && !isEnough(); ++i) play.hold(from = from + step);
  play.lift();
}
// Gives all ten answers of a lesson at each of these levels, every third one wrong.
inline void playToItsEnd(const std::string& scene, const List<int>& difficulties, const std::function<void(Play&, int difficulty, bool right)>& answer,
                         int which = 1) {
  for (int difficulty : difficulties) {
    TestLesson lesson(scene, difficulty, 4, which);
    for (int stage = 1; stage <= 10; ++stage) {
      const bool right = stage % 3 != 0;
      answer(lesson.play, difficulty, right);
      ASSERT_EQ(lesson.verdict(), right) << scene << " lesson " << which << " difficulty " << difficulty << " stage " << stage;
    }
    EXPECT_EQ(lesson.controller()->rightAnswerCount(), 7);
    EXPECT_TRUE(lesson.controller()->isFinished());
  }
}
// Wherever a finger lets go of a thing, another one still finds it: there, or back at home. `from`: where it is held, seen from its place.
inline void staysInReach(const std::string& scene, int difficulty, const std::string& thing, Vec2 from, const List<Vec2>& ends) {
  for (Vec2 end : ends) {
    TestLesson lesson(scene, difficulty);
    lesson.play.seconds(2);
    lesson.play.dragFrom(at(thing)->position() + from, end);
    lesson.play.seconds(0.5);
    const Vec2 now = at(thing)->position();
    lesson.play.dragFrom(now + from, now + from + Vec2(0.5, 0.5));
    EXPECT_GT(distance(at(thing)->position(), now), 0.3) << scene << end.x;
  }
}
