#include "engine/ui/shapes.h"
#include "lesson/test_reading.h"

TEST(Lesson412, EachLineCanBeSeen) {
  for (int difficulty : {1, 3}) {
    TestLesson lesson("Geometry-Perpendicularity&Parallel-412", difficulty);
    lesson.questions(2000, [&] {
      std::set<std::string> lines;
      for (int i = 1; i <= difficulty + 1; ++i) {
        const auto& p = at(joined("Board/Lines/", i))->get<LineVisual>()->points;
        lines.insert(joined(p[0].x, " ", p[0].y, " ", p[1].x, " ", p[1].y));
      }
      EXPECT_EQ(static_cast<int>(lines.size()), difficulty + 1);
      Vec2 begins = at("Board")->toOwn(at("Board/Quiz")->get<LineVisual>()->points[0]);
      EXPECT_TRUE(std::abs(begins.x) < 5.6 && std::abs(begins.y) < 3.6) << begins.x << ", " << begins.y;
    });
  }
}

TEST(Lesson412, WhateverIsTrueOfALineIsRight) {
  TestLesson lesson("Geometry-Perpendicularity&Parallel-412", 3);
  for (int stage = 0; stage < 8; ++stage) {
    lesson.play.until([] { return at("Board/Quiz")->isShown(); });
    lesson.play.seconds(1);
    auto way = [](const std::string& line) {
      const auto& p = at("Board/" + line)->get<LineVisual>()->points;
      return (p[1] - p[0]).unit();
    };
    std::string right, wrong;
    for (int line = 1; line <= 4; ++line) {
      double across = std::abs(dot(way(joined("Lines/", line)), way("Quiz"))), along = std::abs(cross(way(joined("Lines/", line)), way("Quiz")));
      (across < 1e-3 ? right : wrong) = joined("Answers/Lines/", line, "/Perpendicular");
      (along < 1e-3 ? right : wrong) = joined("Answers/Lines/", line, "/Parallel");
    }
    lesson.play.tap(stage % 2 == 0 ? right : wrong);
    EXPECT_EQ(lesson.verdict(), stage % 2 == 0) << right << ", not " << wrong;
  }
}
