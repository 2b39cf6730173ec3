// The beats are heard, and played again in the same order.
#include "engine/sound/audio_source.h"
#include "engine/ui/image.h"
#include "kinder/suite/music/drum_beat/drum_question.h"
#include "kinder/suite/play/test_suite_game.h"

TEST(DrumBeat, NoInstrumentComesTwiceRunning) {
  for (std::uint64_t seed = 1; seed <= 20; ++seed) {
    Random random(seed);
    DrumQuestion question;
    List<int> all;
    for (int turn = 0; turn < 10; ++turn)
      for (int beat : question.GenerationQ(random, 3 + turn % 3)) all.push_back(beat);
    EXPECT_NE(all[0], 0);
    EXPECT_EQ(std::ranges::adjacent_find(all), all.end());
    EXPECT_EQ(std::set<int>(all.begin(), all.end()), (std::set<int>{0, 1, 2}));
  }
}

namespace {
Ref<SceneObject> instrument(int a) { return find("Instruments")->child(a); }
int places() {
  return static_cast<int>(std::ranges::count_if(find("Beats")->children(), [](const auto& beat) { return beat->isShown(); }));
}

// By the instruments that grow, as a child sees it.
List<int> listen(Play& play) {
  List<int> heard;
  bool on = false;
  while (heard.count() < places()) {
    int grown = -1;
    for (int a = 0; a < 3; ++a)
      if (instrument(a)->scale.x > 1.001) grown = a;
    if (grown >= 0 && !on) heard.push_back(grown);
    on = grown >= 0;
    play.frames(1);
  }
  play.seconds(0.8);
  return heard;
}
}  // namespace

TEST(DrumBeat, TheSameBeatsAreRight) {
  for (const char* scene : {"DrumBeat", "XylophoneBeat"})
    playToTheEnd(scene, [](Play& play, bool right) {
      play.tapAt(instrument(0)->position());  // before they have played it counts for nothing
      play.seconds(0.3);
      List<int> heard = listen(play);
      if (!right) heard.pop_back();
      for (int a : heard) play.tapAt(instrument(a)->position());
      if (right) play.tapAt(instrument(0)->position());  // one too many only sounds
      play.tap("Keys/Check");
    });
}

TEST(DrumBeat, ABarThatAFingerMeetsSpringsWhileTheGamePlays) {
  TestLesson lesson("XylophoneBeat");
  lesson.play.hold({-7, -1});
  lesson.play.hold(instrument(0)->position());
  lesson.play.frames(2);
  double most = 0;
  for (int i = 0; i < 12; ++i, lesson.play.frames(1)) most = std::max<double>(most, instrument(0)->scale.x);
  EXPECT_NEAR(most, 1.5, 0.1);
  lesson.play.hold(instrument(1)->position());
  lesson.play.frames(3);
  EXPECT_EQ(instrument(1)->scale.x, 1) << "one at each touch";
  lesson.play.lift();
}
