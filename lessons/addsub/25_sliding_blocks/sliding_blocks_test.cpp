// Blocks stay on their lines and out of each other; the frame on the missing number is right.
#include "engine/base/numbers.h"
#include "engine/base/random.h"
#include "engine/ui/shapes.h"
#include "lesson/test_lesson.h"

namespace {
constexpr const char* kScene = "AddSub-2digitNumbersB-25";
// The part of a tile that is seen; the tests measure room and overlap by it, not by the cells the
// game keeps.
Rect faceOf(const Ref<SceneObject>& tile) { return tile->child("Face")->worldRect(); }

// first ± second ∓ third = result, with the missing one worked out.
struct Equation {
  int numbers[4] = {}, hidden = 0;
  bool addsFirst = at("Sum/Signs")->child(0)->get<Image>()->picture == "sign:plus";
  Equation() {
    for (int i = 0; i < 4; ++i) {
      const std::string text = at(joined("Sum/", i + 1, "/Number"))->get<Label>()->text;
      if (text == "?") hidden = i;
      numbers[i] = toInt(text);
    }
    // Solves for the second number: 30 − ? + 20 = 40 gives back = 40 − 30 − 20 = −10, and the sign
    // turns it into 10. What toInt makes of the question mark does not matter, since the formula
    // chosen for a hidden number leaves that number out.
    const int sign = addsFirst ? 1 : -1, back = numbers[3] - numbers[0] + sign * numbers[2];
    // The lesson hides the result, the second or the first number but not the third, so the last
    // branch means the second.
    numbers[hidden] = hidden == 3 ? numbers[0] + sign * (numbers[1] - numbers[2]) : hidden == 0 ? numbers[3] - sign * (numbers[1] - numbers[2]) : sign * back;
  }
  int missing() const { return numbers[hidden]; }
};
}  // namespace

TEST(Lesson25, NothingSlidesThroughAnything) {
  TestLesson lesson(kScene, 1, 5);
  Random random(3);
  auto tiles = at("Tiles")->children();
  for (int pushes = 0; pushes < 150; ++pushes) {
    const auto& tile = tiles[static_cast<std::size_t>(random.between(0, 6))];
    Vec2 before = tile->position();
    // Slanted pulls of up to 7.5 cells each way also drag blocks across their line and past the
    // edge of the board.
    lesson.play.dragFrom(before, before + Vec2(random.real(-6, 6), random.real(-6, 6)), 0.1);
    // A released block glides for 0.12 seconds, so after 0.2 it rests in its cells.
    lesson.play.seconds(0.2);
    Vec2 moved = tile->position() - before;
    if (tile->name.starts_with("Block_Hor")) EXPECT_NEAR(moved.y, 0, 0.01);
    if (tile->name.starts_with("Block_Ver")) EXPECT_NEAR(moved.x, 0, 0.01);
    for (const auto& a : tiles) {
      Rect one = faceOf(a);
      // Ten cells of 0.8 reach from -9 to -1 across; the limits leave 0.1 around the board.
      EXPECT_TRUE(one.min.x > -9.1 && one.max.x < -0.9 && one.max.y < 3.4 && one.min.y > -4.8);
      for (const auto& b : tiles) {
        Rect other = faceOf(b);
        if (a != b)
          EXPECT_FALSE(one.min.x < other.max.x && other.min.x < one.max.x && one.min.y < other.max.y && other.min.y < one.max.y) << a->name << " " << b->name;
      }
    }
  }
}

TEST(Lesson25, ABlockThatHasRunIntoSomethingWaitsForTheNextTouch) {
  TestLesson lesson(kScene, 1, 5);
  Ref<SceneObject> block = at("Tiles/Block_Hor_2"), frame = at("Tiles/AnswerBox");
  // Hidden tiles block nothing, so only the frame can stop this block.
  for (const auto& tile : at("Tiles")->children())
    if (tile != frame && tile != block) tile->hide();
  auto pull = [&](const Ref<SceneObject>& tile, double x, double y, double time) {
    lesson.play.dragFrom(tile->position(), {x, y}, time);
    lesson.play.seconds(0.2);
  };
  auto column = [&] { return std::lround((faceOf(block).min.x + 9) / 0.8); };
  const double y = block->position().y;
  // Still just inside the board, whose edge is at -9: a block ignores a finger that is outside.
  pull(block, -8.9, y, 0.5);
  EXPECT_EQ(column(), 0);
  pull(frame, -4.2, y, 0.5);  // its cells are the sixth and the seventh
  // The block is two cells long, so in column 3 it ends where the frame begins. A slow finger
  // passes that point only slightly before the drag breaks off, and the block rounds back to 3.
  pull(block, -1.5, y, 1.5);
  EXPECT_EQ(column(), 3) << "slowly: it stops in front of the frame";
  pull(block, -7.4, y, 0.5);
  EXPECT_EQ(column(), 1);
  // A jump takes the block 0.9 cells too far, to 3.9. That rounds to 4, where the frame lies, so
  // it returns to column 1, where the drag began.
  pull(block, -1.5, y, 0.02);
  EXPECT_EQ(column(), 1) << "at one go: too deep in the frame, so it goes back";
}

TEST(Lesson25, TheFrameMustHoldTheMissingNumber) {
  int right = 0;
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson(kScene, difficulty, 2);
    // With the blocks gone, the frame can reach any cell.
    for (const auto& tile : at("Tiles")->children()) tile->setShown(tile->name == "AnswerBox");
    for (int stage = 1; stage <= 9; ++stage) {
      const Equation sum;
      Ref<SceneObject> frame = at("Tiles/AnswerBox"), goal;
      // A number may stand on the table more than once; the last cell found will do, because the
      // game compares values, not places.
      for (const auto& cell : at("Cells")->children())
        if (cell->get<Label>()->text == std::to_string(sum.missing())) goal = cell;
      ASSERT_TRUE(goal) << sum.missing();
      // Every third stage leaves the frame in its corner, to get a wrong answer.
      if (stage % 3) lesson.play.dragFrom(frame->position(), goal->position());
      lesson.play.seconds(0.3);
      const bool held = std::ranges::any_of(at("Cells")->children(), [&](const auto& cell) {
        return cell->template get<Label>()->text == std::to_string(sum.missing()) && faceOf(frame).holds(cell->position());
      });
      right += held;
      lesson.play.tap("Keys/Check");
      lesson.play.seconds(0.6);
      // The game fills the gap half a second after the check, so the sum had to be read before it.
      EXPECT_EQ(at(joined("Sum/", sum.hidden + 1, "/Number"))->get<Label>()->text, std::to_string(sum.missing()));
      EXPECT_NEAR(lesson.untilSign(), 0.9, 0.1);
      if (!held) {
        lesson.play.until([] { return bool(find("Together")); });
        const int together = toInt(find("Together")->get<Label>()->text), *n = sum.numbers;
        // The card never goes below nought: 20 − 50 + 60 shows 20 + 60 = 80 first.
        EXPECT_EQ(together, sum.addsFirst ? n[0] + n[1] : n[0] < n[1] ? n[0] + n[2] : n[0] - n[1]);
      }
      EXPECT_EQ(lesson.verdict(), held) << sum.missing();
    }
  }
  // Six dragged stages of nine at three difficulties make 18; an untouched frame counts too,
  // should it hold the number.
  EXPECT_GE(right, 18);
}

TEST(Lesson25, BothOrdersOfSignsComeAlikeAndEachMissingNumberStandsOnTheTable) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson(kScene, difficulty, 2);
    int addsFirst = 0, smallerFirst = 0;
    lesson.questions(300, [&] {
      const Equation sum;
      addsFirst += sum.addsFirst;
      // These are the sums where the third number must be added before the second is taken away.
      smallerFirst += !sum.addsFirst && sum.numbers[0] < sum.numbers[1];
      for (int number : sum.numbers) EXPECT_TRUE(number >= 0 && number < 105) << number;
      EXPECT_TRUE(std::ranges::any_of(at("Cells")->children(), [&](const auto& cell) { return toInt(cell->template get<Label>()->text) == sum.missing(); }));
    });
    EXPECT_NEAR(addsFirst, 150, 40);
    EXPECT_GT(smallerFirst, 20);
  }
}

TEST(Lesson25, AQuickSwipeTakesTheFrameAsFar) {
  TestLesson lesson(kScene, 1, 2);
  Ref<SceneObject> frame = at("Tiles/AnswerBox");
  for (const auto& tile : at("Tiles")->children())
    if (tile != frame) tile->hide();
  // Each way is three columns right and two rows down. In 0.02 seconds the finger skips cells, and
  // the frame has to step through them by itself.
  for (double seconds : {0.3, 0.02}) {
    Vec2 before = frame->position(), way{2.4, -1.6};
    lesson.play.dragFrom(before, before + way, seconds);
    lesson.play.seconds(0.3);
    EXPECT_LT(distance(frame->position(), before + way), 0.05) << seconds;
  }
}
