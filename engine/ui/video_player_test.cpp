// A film of one second, made on the spot.
#include "engine/ui/video_player.h"

#include "engine/draw/pictures.h"
#include "engine/platform/process.h"
#include "engine/scene/test_world.h"

class VideoPlayerTest : public WorldTest {
 protected:
  void until(const std::function<bool()>& holds) {
    for (int i = 0; !holds() && i < 2000; ++i) {
      usleep(5000);
      world().poll();
      if (!world().busy()) frames(1);
    }
    EXPECT_TRUE(holds());
  }
};

TEST_F(VideoPlayerTest, ShowsAFilmOnceAndEnds) {
  open(R"xml(<image name="Screen" picture="ball"/><object name="Film"><VideoPlayer screen="/Screen" address="film.mp4"/></object>)xml");
  file("film.mp4", "");
  Process maker({"ffmpeg", "-nostdin", "-y", "-loglevel", "error", "-f", "lavfi", "-i", "testsrc=duration=1:size=320x180:rate=15", "-f", "lavfi", "-i",
                 "sine=duration=1", "-c:v", "mpeg4", resourcePath("film.mp4")});
  until([&] { return !maker.isRunning(); });
  ASSERT_TRUE(maker.succeeded());

  Ref<VideoPlayer> film = find("Film")->get<VideoPlayer>();
  Ref<Image> screen = find("Screen")->get<Image>();
  film->play();
  until([&] { return hasPicture(screen->picture); });
  EXPECT_EQ(pictureSize(screen->picture), Vec2(960, 540));
  double began = Time::realNow;
  until([&] { return film->hasEnded(); });
  EXPECT_NEAR(Time::realNow - began, 1, 0.1);
  EXPECT_FALSE(film->isPlaying());
  EXPECT_EQ(screen->picture, "");
}

// Addresses come with the catalogue, from outside.
TEST_F(VideoPlayerTest, OpensOnlyTheWebAndResources) {
  open(R"xml(<object name="Film"><VideoPlayer/></object>)xml");
  Ref<VideoPlayer> film = find("Film")->get<VideoPlayer>();
  for (const char* address : {"", "/etc/passwd", "file:///etc/passwd", "concat:/etc/passwd|/etc/group", "pipe:0", "../../secret.mp4", "-i"}) {
    film->address = address;
    film->play();
    EXPECT_FALSE(film->isPlaying()) << address;
    EXPECT_TRUE(film->hasEnded()) << address;
  }
}
