/*
 * Plays ten stages by tapping the button whose picture has the asked shape, whatever its colour.
 * Stage 4 gets a wrong tap on purpose, which leaves 9 right answers.
 */
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "lesson/test_reading.h"

TEST(Lesson18, TenShapesAreFoundAndCounted) {
  TestLesson lesson("Geometry-ShapesB-18");
  auto shapeOf = [](const std::string& picture) { return picture.substr(0, picture.rfind(':')); };
  for (int stage = 1; stage <= 10; ++stage) {
    if (stage > 1) {  // the tapped button flies to the picture
      // Stage 5 waits out the wrong tap, a flight of 1 second; a right one takes 2 + 0.5 + 2.
      EXPECT_NEAR(lesson.untilSign(), stage == 5 ? 1 : 4.5, 0.2);
      lesson.verdict();
    }
    std::string asked = shapeOf(at("Shapes_Asked/shape_qus")->get<Image>()->picture);
    int right = 1;
    while (shapeOf(at(joined("Shapes/", right))->get<Button>()->picture) != asked) ++right;
    lesson.play.tap(joined("Shapes/", stage == 4 ? right % 8 + 1 : right));
  }
  lesson.play.until([] { return bool(find("alertObject")); });  // a guest is asked whether to keep the result
  EXPECT_EQ(lesson.controller()->rightAnswerCount(), 9);
}
