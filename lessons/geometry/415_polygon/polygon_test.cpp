#include "lesson/test_reading.h"

TEST(Lesson415, TrianglesGoOnceRoundThePoint) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Geometry-Polygon-415", difficulty);
    for (bool right : {true, false, true}) {
      auto told = [](const char* label) { return readNumber(textAt(label).substr(0, textAt(label).find("°"))); };
      double base = told("Board/InnerText").value_or(0), middle = told("Board/Angles/1").value_or(180 - 2 * base);
      int sides = static_cast<int>(std::lround(360 / middle));
      if (difficulty == 1) {
        Vec2 centre = at("Board/Centre")->position();
        for (int laid = 1; laid < sides - (right ? 0 : 1); ++laid) {
          Vec2 handle = at("Handle")->position();
          lesson.play.dragFrom(handle, centre + turned(handle - centre, -middle));
          lesson.play.seconds(0.2);
        }
        lesson.play.tap("Easy/Check");
      } else if (difficulty == 2) {
        lesson.play.tap(joined("Names/", right ? sides : sides == 4 ? 5 : 4));
      } else {
        double asked = base > 0 ? middle : (180 - middle) / 2;
        typeOn(lesson.play, "Answer/Keys", static_cast<int>(std::lround(asked)) + (right ? 0 : 1));
        lesson.play.tap("Answer/Keys/Enter");
      }
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty << ", " << sides << " sides";
    }
  }
}
