/*
 * Plays a bell in virtual time and checks that it sounds only while its object is shown.
 */
#include "engine/sound/audio_source.h"

#include "engine/scene/test_world.h"

class AudioSourceTest : public WorldTest {};

TEST_F(AudioSourceTest, PlaysWhileItsObjectIsShown) {
  open(R"(<object name="Bell"><AudioSource sound="sound/answer" volume="0.5" playOnShow="true"/></object>)");
  Ref<AudioSource> bell = findFirst<AudioSource>();
  EXPECT_TRUE(bell->isPlaying());
  EXPECT_EQ(bell->channel.volume(), 0.5);
  double length = bell->channel.clip()->seconds();
  // Stops 0.1 s short of the end; the 0.2 s further down lead 0.1 s past it.
  seconds(length - 0.1);
  EXPECT_TRUE(bell->isPlaying());
  seconds(0.2);
  EXPECT_FALSE(bell->isPlaying());  // in virtual time

  bell->play();
  EXPECT_TRUE(bell->isPlaying());
  bell->hide();
  EXPECT_FALSE(bell->isPlaying());
  bell->play();
  EXPECT_FALSE(bell->isPlaying());
  // No play() here: playOnShow starts it again.
  bell->show();
  EXPECT_TRUE(bell->isPlaying());
  EXPECT_TRUE(errors.empty());
}
