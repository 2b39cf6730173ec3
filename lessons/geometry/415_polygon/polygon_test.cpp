#include "lesson/test_reading.h"

TEST(Lesson415, EachDropLaysOneTriangleAndAGapIsWrong) {
  TestLesson lesson("Geometry-Polygon-415");
  for (bool right : {true, false, true}) {
    const int sides = 360 / static_cast<int>(readNumber(textAt("Board/CentreText")).value_or(1));
    for (int laid = 1; laid < sides - (right ? 0 : 1); ++laid) {
      const Vec2 handle = at("Handle")->position();
      lesson.play.dragFrom(handle, at("Board/Centre")->position() + Vec2(0.5, -laid % 3));  // wherever
      EXPECT_EQ(textAt(joined("Board/Triangles/", laid, "/Angle")), textAt("Board/CentreText"));
      EXPECT_EQ(textAt(joined("Board/Triangles/", laid, "/Length")), textAt("Board/Length"));
      EXPECT_GT(distance(at("Handle")->position(), handle), 1);
    }
    EXPECT_EQ(lesson.play.shows("Handle"), !right);
    lesson.play.tap("Easy/Check");
    EXPECT_EQ(at(joined("Board/Triangles/", sides - 1))->isShown(), right);
    EXPECT_EQ(lesson.verdict(), right) << sides;
  }
}

TEST(Lesson415, ThePolygonIsNamed) {
  TestLesson lesson("Geometry-Polygon-415", 2);
  for (bool right : {true, false, true}) {
    const int sides = 360 / static_cast<int>(readNumber(textAt("Board/CentreText")).value_or(1));
    const std::string name = joined("Names/", sides), word = at(name)->get<Button>()->text;
    lesson.play.tap(right ? name : joined("Names/", sides == 4 ? 5 : 4));
    lesson.play.seconds(0.5);
    EXPECT_EQ(at(name)->get<Button>()->text == word, right);  // red after a wrong answer only
    EXPECT_EQ(lesson.verdict(), right) << sides;
  }
}

TEST(Lesson415, AnAngleIsTyped) {
  TestLesson lesson("Geometry-Polygon-415", 3);
  const std::string keys = "Answer/Pad/Keys", entry = "Answer/Panel/Box";
  for (bool right : {true, false, true, true}) {
    const std::optional<double> base = readNumber(textAt("Board/InnerText")), middle = readNumber(textAt("Board/CentreText"));
    const int asked = static_cast<int>(base ? 180 - 2 * *base : 90 - middle.value_or(0) / 2);
    lesson.play.tap(keys + "/Enter");  // nothing typed
    typeOn(lesson.play, keys, 1234);
    EXPECT_EQ(textAt(entry), "123");
    lesson.play.tap(keys + "/Clear");
    handIn(lesson.play, keys, asked + (right ? 0 : 1));
    lesson.play.tap(keys + "/Clear");  // changes the entry, not the verdict
    EXPECT_EQ(textAt(entry), "");
    EXPECT_EQ(lesson.verdict(), right);
  }
}
