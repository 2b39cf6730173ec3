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
    });
  }
}

TEST(Lesson412, TheBlackLineLiesOnThePaperAndTellsWhatItIs) {
  TestLesson lesson("Geometry-Perpendicularity&Parallel-412", 3);
  for (int question = 0; question < 100; ++question) {
    lesson.questions(1, [] {});
    lesson.play.seconds(2.3);
    const auto& black = at("Board/Quiz")->get<LineVisual>()->points;
    EXPECT_GT(distance(black[0], black[1]), 1.7);
    for (Vec2 end : {at("Board")->toOwn(black[0]), at("Board")->toOwn(black[1])}) EXPECT_TRUE(std::abs(end.x) < 5.6 && std::abs(end.y) < 3.6);
    for (int i = 1; i <= 4; ++i) {
      const auto& line = at(joined("Board/Lines/", i))->get<LineVisual>()->points;
      const Vec2 a = line[1] - line[0], b = black[1] - black[0];
      const double apart = std::abs(std::remainder(std::atan2(cross(a, b), dot(a, b)) / kDegree, 90));
      EXPECT_TRUE(apart < 0.1 || apart > 3) << apart << " degrees from parallel or perpendicular";
    }
  }
}

TEST(Lesson412, TheBlackLineIsDrawnOnceMoreAndGoesWithTheAnswer) {
  TestLesson lesson("Geometry-Perpendicularity&Parallel-412", 2, 9301);
  auto length = [] {
    const auto& line = at("Board/Quiz")->get<LineVisual>()->points;
    return distance(line[0], line[1]);
  };
  lesson.play.seconds(1);
  const double before = length();
  lesson.play.tap("Answers/Again");
  EXPECT_FALSE(lesson.play.shows("Answers/Again"));
  EXPECT_LT(length(), before / 2);
  for (double last = 0, i = 0; i < 18; ++i, last = length()) {  // the first drawing doesn't go on beside it
    lesson.play.seconds(0.1);
    EXPECT_GT(length(), last);
  }
  lesson.play.tap("Answers/Lines/1/Parallel");
  lesson.play.frames(2);
  EXPECT_FALSE(at("Board/Quiz")->isShown());
  EXPECT_TRUE(GameResult::isShowingResult);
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
