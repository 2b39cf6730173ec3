// Ratios and shares: every question can be answered, and only the right shares are right.
#include "engine/ui/slider.h"
#include "lesson/pieces/sector_dial.h"
#include "lesson/test_reading.h"

TEST(Lesson65, EveryTotalCanBeSharedInItsRatio) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Proportionality-Ratio-65", difficulty);
    for (int stage = 1; stage <= 14; ++stage) {
      auto n = numbersIn(textAt("Question"));
      ASSERT_EQ(n[0] % (n[1] + n[2]), 0) << textAt("Question");
      at("Bar/Slider")->get<Slider>()->set(n[0] / (n[1] + n[2]) * n[1] + (stage == 3));
      lesson.play.tap("Keys/Check");
      EXPECT_EQ(lesson.verdict(), stage != 3) << textAt("Question");
    }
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
          std::string box = say(r, "Table/Boxes/", i);
          int size = difficulty == 2 ? graph->size(i - 1) : numberAt(box);
          sum += size;
          if (difficulty != 2 && graph->ends().count() < i) graph->mark(sum - (!right && i == 4));
          if (difficulty == 2 && textAt(box) == "?") {
            lesson.play.tap(box);
            typeOn(lesson.play, r + "Table/Keys", size + !right);
          }
        }
        lesson.play.tap(r + (difficulty == 2 ? "Table/Keys/Enter" : "Keys/Check"));
        EXPECT_EQ(lesson.verdict(), right) << scene << " difficulty " << difficulty;
      }
    }
}

TEST(SectorDial, AFingerMarksPiecesOnTheBandAndRoundTheCircle) {
  for (const char* scene : {"Proportionality-ProportionalBarGraph-67", "CircleBoard"}) {
    TestLesson lesson(scene);
    Ref<SectorDial> dial = findFirst<SectorDial>();
    dial->open(100);
    dial->repeats = false;
    Rect all = dial->object().worldRect();
    bool band = dial->band;
    auto place = [&](double share) {
      return band ? Vec2(all.min.x + all.size().x * share, all.max.y) : all.middle() + turned({0, all.size().y * 0.41}, -360 * share);
    };
    lesson.play.dragFrom(place(0), place(0.25));
    lesson.play.dragFrom(place(0.25), place(0.4));
    lesson.play.dragFrom(place(0.4), place(0.1));  // never back
    EXPECT_EQ(dial->ends(), (List<int>{25, 40})) << scene;
  }
}
