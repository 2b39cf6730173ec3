#include "lesson/pieces/sector_dial.h"
#include "lesson/test_reading.h"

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
    lesson.play.dragFrom(place(0.4), place(0.1));  // back only where it may
    EXPECT_EQ(dial->ends(), band ? (List<int>{25, 40, 10}) : (List<int>{25, 40})) << scene;
  }
}
