#include "lesson/pieces/sector_dial.h"
#include "lesson/test_reading.h"

TEST(Lesson68, EachRowMustHaveItsPieceOfTheCircle) {
  TestLesson lesson("Proportionality-ProportionalCircleGraph-68-제외", 1, 2);
  auto asked = [](int row) { return numberAt(joined("First/Rows/", row, "/Asked")); };
  lesson.questions(200, [&] {
    for (int row = 1; row <= 5; ++row) ASSERT_GE(asked(row), 1);
  });
  for (int swapped : {0, 1}) {  // two rows in each other's place make the same sum
    if (swapped) lesson.questions(1, [] {});
    while (std::abs(asked(1) - asked(2)) < 3) lesson.questions(1, [] {});
    double whole = numbersIn(textAt("First/Rows/1/Filled"))[1];
    for (int row = 1; row <= 5; ++row) {
      int amount = asked(row <= 2 && swapped ? 3 - row : row);
      lesson.play.tap(joined("First/Rows/", row));
      lesson.play.dragFrom({-8.52, -4.4}, {-8.52 + 14.84 * amount / whole, -4.4});
      EXPECT_EQ(numbersIn(textAt(joined("First/Rows/", row, "/Filled")))[0], amount);
    }
    EXPECT_EQ(lesson.verdict(), !swapped);  // the last row that is filled ends the question
  }
}

TEST(Lesson67And68, TheGraphIsDrawnFromTheTableAndTheTableFilledFromTheGraph) {
  struct Case {
    const char *scene, *root;
    int lesson;
  };
  for (auto [scene, root, which] :
       {Case{"Proportionality-ProportionalBarGraph-67", "", 1}, Case{"Proportionality-ProportionalCircleGraph-68-제외", "Second/", 2}})
    for (int difficulty : {1, 2, 3}) {
      TestLesson lesson(scene, difficulty, 3, which);
      std::string r = root;
      Ref<SectorDial> graph = at(r + "Graph")->get<SectorDial>();
      for (bool right : {true, false}) {
        int sum = 0;
        for (int i = 1; i <= 5; ++i) {
          std::string box = joined(r, "Table/Boxes/", i);
          int size = difficulty == 2 ? graph->size(i - 1) : numberAt(box);
          sum += size;
          if (difficulty != 2 && graph->ends().count() < i) graph->mark(sum - (!right && i == 4));
          if (difficulty == 2 && textAt(box) == "?") {
            lesson.play.tap(box);
            typeOn(lesson.play, r + "Table/Keys", size + !right);
          }
        }
        lesson.touched();
        lesson.play.tap(r + (difficulty == 2 ? "Table/Keys/Enter" : "Keys/Check"));
        EXPECT_EQ(lesson.verdict(), right) << scene << " difficulty " << difficulty;
      }
    }
}
