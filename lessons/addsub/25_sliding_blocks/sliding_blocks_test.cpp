// Blocks stay on their lines and out of each other; the frame on the missing number is right.
#include "engine/base/numbers.h"
#include "engine/base/random.h"
#include "engine/ui/shapes.h"
#include "lesson/test_lesson.h"

namespace {
constexpr const char* kScene = "AddSub-2digitNumbersB-25";
Rect faceOf(const Ref<SceneObject>& tile) { return tile->child("Face")->worldRect(); }
}  // namespace

TEST(Lesson25, NothingSlidesThroughAnything) {
  TestLesson lesson(kScene, 1, 5);
  Random random(3);
  auto tiles = at("Tiles")->children();
  for (int pushes = 0; pushes < 150; ++pushes) {
    const auto& tile = tiles[static_cast<std::size_t>(random.between(0, 6))];
    Vec2 before = tile->position();
    lesson.play.dragFrom(before, before + Vec2(random.real(-6, 6), random.real(-6, 6)), 0.1);
    lesson.play.seconds(0.2);
    Vec2 moved = tile->position() - before;
    if (tile->name.starts_with("Block_Hor")) EXPECT_NEAR(moved.y, 0, 0.01);
    if (tile->name.starts_with("Block_Ver")) EXPECT_NEAR(moved.x, 0, 0.01);
    for (const auto& a : tiles) {
      Rect one = faceOf(a);
      EXPECT_TRUE(one.min.x > -9.1 && one.max.x < -0.9 && one.max.y < 3.4 && one.min.y > -4.8);
      for (const auto& b : tiles) {
        Rect other = faceOf(b);
        if (a != b)
          EXPECT_FALSE(one.min.x < other.max.x && other.min.x < one.max.x && one.min.y < other.max.y && other.min.y < one.max.y) << a->name << " " << b->name;
      }
    }
  }
}

TEST(Lesson25, TheFrameMustHoldTheMissingNumber) {
  int right = 0;
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson(kScene, difficulty, 2);
    for (int stage = 1; stage <= 9; ++stage) {
      int numbers[4], hidden = 0;
      for (int i = 0; i < 4; ++i) {
        std::string text = at(joined("Sum/", i + 1, "/Number"))->get<Label>()->text;
        if (text == "?") hidden = i;
        numbers[i] = text == "?" ? 0 : toInt(text);
      }
      int sign = at("Sum/Signs")->child(0)->get<Image>()->picture == "sign:plus" ? 1 : -1;
      int missing = hidden == 3   ? numbers[0] + sign * (numbers[1] - numbers[2])
                    : hidden == 0 ? numbers[3] - sign * (numbers[1] - numbers[2])
                                  : sign * (numbers[3] - numbers[0]) + numbers[2];
      Ref<SceneObject> frame = at("Tiles/AnswerBox"), goal;
      for (const auto& cell : at("Cells")->children())
        if (cell->get<Label>()->text == std::to_string(missing)) goal = cell;
      ASSERT_TRUE(goal) << missing;
      lesson.play.dragFrom(frame->position(), goal->position());
      lesson.play.seconds(0.3);
      bool held = faceOf(frame).holds(goal->position());
      right += held;
      lesson.play.tap("Keys/Check");
      if (!held) {
        lesson.play.until([] { return GameResult::isShowingResult; });
        numbers[hidden] = missing;
        if (Ref<SceneObject> together = find("Together")) EXPECT_EQ(toInt(together->get<Label>()->text), numbers[0] + sign * numbers[1]);
      }
      EXPECT_TRUE(lesson.verdict() || !held) << missing;
    }
  }
  EXPECT_GT(right, 5);
}

TEST(Lesson25, NoStepGoesBelowNought) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson(kScene, difficulty, 2);
    lesson.questions(300, [&] {
      int numbers[4], hidden = 0;
      for (int i = 0; i < 4; ++i) {
        std::string text = at(joined("Sum/", i + 1, "/Number"))->get<Label>()->text;
        if (text == "?") hidden = i;
        numbers[i] = toInt(text);
      }
      if (at("Sum/Signs")->child(0)->get<Image>()->picture == "sign:plus") return;
      if (hidden == 0) numbers[0] = numbers[3] + numbers[1] - numbers[2];
      if (hidden == 1) numbers[1] = numbers[0] + numbers[2] - numbers[3];
      EXPECT_GE(numbers[0], numbers[1]);
    });
  }
}

TEST(Lesson25, TheFrameGoesToTheMissingNumber) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson(kScene, difficulty, 2);
    Ref<SceneObject> frame = at("Tiles/AnswerBox");
    lesson.play.dragFrom(frame->position(), frame->position() + Vec2(0.8, 0));
    lesson.play.tap("Keys/Check");
    lesson.play.until([] { return GameResult::isShowingResult; });
    int numbers[4];
    for (int i = 0; i < 4; ++i) numbers[i] = toInt(at(joined("Sum/", i + 1, "/Number"))->get<Label>()->text);
    int sign = at("Sum/Signs")->child(0)->get<Image>()->picture == "sign:plus" ? 1 : -1;
    EXPECT_EQ(numbers[0] + sign * (numbers[1] - numbers[2]), numbers[3]);
    int missing = numbers[difficulty == 1 ? 3 : difficulty == 2 ? 1 : 0], held = 0;
    for (const auto& cell : at("Cells")->children()) held += cell->get<Label>()->text == std::to_string(missing) && faceOf(frame).holds(cell->position());
    EXPECT_GE(held, 1);
    EXPECT_FALSE(lesson.verdict());
  }
}

TEST(Lesson25, AQuickSwipeTakesTheFrameAsFar) {
  TestLesson lesson(kScene, 1, 2);
  Ref<SceneObject> frame = at("Tiles/AnswerBox");
  for (const auto& tile : at("Tiles")->children())
    if (tile != frame) tile->hide();
  for (double seconds : {0.3, 0.02}) {
    Vec2 before = frame->position(), way{2.4, -1.6};
    lesson.play.dragFrom(before, before + way, seconds);
    lesson.play.seconds(0.3);
    EXPECT_LT(distance(frame->position(), before + way), 0.05) << seconds;
  }
}
