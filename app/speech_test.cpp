// One text at a time is read aloud, by the right voice, and nothing gets stuck.
#include <gtest/gtest.h>

#include "app/polly_controller.h"
#include "engine/play/play.h"
#include "engine/sound/fake_speech.h"

// A text asked for right after another, before the first is heard, is dropped; one asked for while
// a clip plays silences that clip at once.
TEST(PollyController, SpeaksOneTextAtATime) {
  Play play({.language = "en"});
  play.open("Demo");
  FakeSpeech::Talk& talk = FakeSpeech::use();
  Ref<PollyController> polly = PollyController::Instance();
  Ref<AudioSource> speaker = makeObject("Speaker")->add<AudioSource>();
  polly->InitializePolly(speaker);
  polly->PlayTextToSpeech("one");
  polly->PlayTextToSpeech("dropped");
  play.frames(2);
  EXPECT_TRUE(speaker->isPlaying());
  EXPECT_NEAR(speaker->channel.clip()->seconds(), 1, 1e-6);

  talk.ready = false;
  polly->PlayTextToSpeech("two");
  EXPECT_FALSE(speaker->isPlaying());
  // The speaker goes while its text is still on the way, so the late answer must find nobody
  // without an error.
  destroy(speaker);
  talk.ready = true;
  play.frames(2);  // nobody is left to say it

  Ref<AudioSource> other = makeObject("Other")->add<AudioSource>();
  polly->InitializePolly(other);
  // A failed text must leave the controller free again, or "four" would be dropped like the second
  // text.
  talk.fails = true;
  polly->PlayTextToSpeech("three");
  play.frames(2);
  EXPECT_FALSE(other->isPlaying());
  talk.fails = false;
  polly->PlayTextToSpeech("four");
  play.frames(2);
  EXPECT_TRUE(other->isPlaying());
  // "two" and "three" were asked of the service though neither was heard; "dropped" never got that
  // far.
  EXPECT_EQ(talk.texts, (List<std::string>{"one", "two", "three", "four"}));
  EXPECT_EQ(talk.voices[0], "Kendra");
  EXPECT_TRUE(play.errors().empty());
  setSpeechService({});
}
