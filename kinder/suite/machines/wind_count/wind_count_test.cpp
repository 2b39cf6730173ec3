// The windmill counts at a steady pace from a tap or a breath on, and is judged where it was stopped.
#include "engine/sound/microphone.h"
#include "engine/ui/image.h"
#include "kinder/suite/machines/wind_count/targets.h"
#include "kinder/suite/play/test_suite_game.h"

namespace {
std::string counted() { return find("Count")->child("Number")->get<Label>()->text; }
int asked() { return std::stoi(find("Rod")->get<Image>()->picture.substr(4)); }
}  // namespace

TEST(WindCount, StoppedAtTheRodsNumberIsRight) {
  playToTheEnd("WindCount", [](Play& play, bool right) {
    play.tapAt(find("Pool")->position());
    play.until([&] { return counted() == std::to_string(right ? asked() : asked() - 1) || (!right && asked() == 1); });
    play.tap("Keys/Check");
  });
}

TEST(WindCount, WaitsWhileTheTickIsHeld) {
  TestLesson lesson("WindCount");
  lesson.play.tapAt(find("Pool")->position());
  lesson.play.until([] { return counted() == "2"; });  // as many are asked
  lesson.play.seconds(2.4);
  lesson.play.tapSlowly(at("Keys/Check")->position());
  EXPECT_TRUE(lesson.verdict());
}

TEST(WindCount, ABreathStartsItAndAtTenItStopsByItself) {
  TestLesson lesson("WindCount", 3);
  Microphone::pretend([] { return 0.05; });  // a level of 20
  lesson.play.tap("Keys/Blow");
  lesson.play.until([] { return counted() == "1"; });
  double first = Time::now;
  Microphone::pretend([] { return 0.0; });
  lesson.play.until([] { return counted() == "2"; });
  EXPECT_NEAR(Time::now - first, 2.6, 0.05);
  int right = lesson.controller()->rightAnswerCount();
  lesson.play.until([&] { return lesson.controller()->stageCount == 2; });
  EXPECT_EQ(lesson.controller()->rightAnswerCount(), right);  // ten, where six were asked
  Microphone::pretend([] { return 0.019; });                  // nearly silent
  lesson.play.seconds(5);
  EXPECT_EQ(counted(), "0");
  Microphone::pretend({});
}

TEST(WindCount, TheChildsNumberStaysAndAStrongBreathCountsOnceASecond) {
  EXPECT_NEAR(wind_count::beat(25), 2.5, 1e-9);
  EXPECT_NEAR(wind_count::beat(150), 1, 1e-9);
  EXPECT_NEAR(wind_count::turning(150), 5, 1e-9);
  TestLesson lesson("WindCount");
  lesson.play.tapAt(find("Pool")->position());
  lesson.play.until([] { return counted() == "1"; });
  lesson.play.tap("Keys/Check");  // 2 are asked
  for (int i = 0; i < 5; ++i, lesson.play.seconds(0.5)) EXPECT_EQ(counted(), "1");
}
