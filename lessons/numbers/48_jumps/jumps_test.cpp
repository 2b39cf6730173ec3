// The landing place is found by going on as the first jumps do.
#include "engine/ui/button.h"
#include "lesson/pieces/proof.h"
#include "lesson/test_lesson.h"

TEST(Lesson48, TheLandingPlaceOfTheTenthJumpIsRight) {
  for (int difficulty : {1, 3}) {
    TestLesson lesson("Pattern-PatternC-48", difficulty, 3);
    for (int stage = 1; stage <= 3; ++stage) {
      auto dotAt = [](Vec2 place) {
        for (int i = 0; i < 12; ++i)
          if (distance(at(joined("Dots/_", i))->position(), place) < 0.1) return i;
        return -1;
      };
      lesson.play.tapAt(at("Dots/_4")->position());  // while it still jumps nothing is chosen
      EXPECT_NE(at("Keys/Next")->get<Button>()->colour, style::sun);
      lesson.play.until([] { return proof::marks().count() == 4; });
      lesson.play.seconds(0.5);
      EXPECT_NE(at("Keys/Next")->get<Button>()->colour, style::sun);
      int step = dotAt(proof::marks()[0]->get<LineVisual>()->points[1]);
      bool right = stage != 2;
      lesson.play.tapAt(at(joined("Dots/_", (10 * step + (right ? 0 : 1)) % 12))->position());
      lesson.play.tap("Keys/Next");
      EXPECT_EQ(lesson.verdict(), right) << "step " << step;
    }
  }
}
