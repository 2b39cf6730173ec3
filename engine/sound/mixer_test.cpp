#include "engine/sound/mixer.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/sound/microphone.h"

namespace {
constexpr int kRate = Mixer::kRate;

SoundClip level(float value, int count, int rate = kRate) { return makeSound("level", rate, std::vector<float>(static_cast<std::size_t>(count), value)); }
// Whole turns of a wave, so that its end meets its beginning.
SoundClip wave(int samplesInTurn, int turns, float size = 0.5f) {
  std::vector<float> all;
  for (int i = 0; i < samplesInTurn * turns; ++i) all.push_back(size * std::sin(static_cast<float>(i) * 6.2831853f / static_cast<float>(samplesInTurn)));
  return makeSound("wave", kRate, all);
}
std::vector<float> mixed(Mixer& mixer, int frames) {
  std::vector<float> out(static_cast<std::size_t>(frames));
  mixer.mix(out.data(), frames);
  return out;
}
float biggestJump(const std::vector<float>& samples) {
  float jump = 0;
  for (std::size_t i = 1; i < samples.size(); ++i) jump = std::max(jump, std::abs(samples[i] - samples[i - 1]));
  return jump;
}

TEST(Mixer, AddsChannelsByVolumeAndLimitsTheSum) {
  Mixer mixer;
  AudioChannel a(mixer), b(mixer);
  // Set before play, which takes the volume over at once; set afterwards, the gain would still be
  // on its way down at sample 50.
  b.setVolume(0.5);
  a.play(level(0.25f, 1000));
  b.play(level(0.25f, 100));
  std::vector<float> out = mixed(mixer, 500);
  // 0.25 + 0.5 * 0.25 = 0.375, which lies below the limiter's knee of 0.8 and so comes out
  // unchanged.
  EXPECT_FLOAT_EQ(out[50], 0.375f);
  EXPECT_FLOAT_EQ(out[400], 0.25f);  // b has ended
  EXPECT_TRUE(a.isPlaying());
  EXPECT_FALSE(b.isPlaying());
  EXPECT_FLOAT_EQ(a.latestSamples()[255], 0.25f);
  EXPECT_NEAR(a.level(), 0.25, 1e-5);
  EXPECT_EQ(b.level(), 0);

  a.play(level(4, 1000, 16000));  // as loud as speech may come
  // At a level of 4 the rounding is so close to its end that a float may be exactly 1, hence not
  // "less than".
  for (float sample : mixed(mixer, 500)) EXPECT_LE(std::abs(sample), 1.f);
}

TEST(Mixer, LoopsWithoutASeam) {
  Mixer mixer;
  AudioChannel channel(mixer);
  channel.setLoop(true);
  channel.play(wave(100, 7));
  EXPECT_LT(biggestJump(mixed(mixer, 5000)), 0.033f);  // the wave's own steepest step is 0.0314
  EXPECT_TRUE(channel.isPlaying());
  // The loop is 7 turns of 100 samples, so after 5000 frames it stands at sample 100.
  EXPECT_NEAR(channel.position(), 5000 % 700 / double(kRate), 1e-9);
}

TEST(Mixer, NothingClicks) {
  Mixer mixer;
  AudioChannel other(mixer);
  struct {
    const char* what;
    std::function<void(AudioChannel&)> change;
    bool silentAfter;
  } cases[] = {{"stop", [](AudioChannel& c) { c.stop(); }, true},
               {"mute", [](AudioChannel& c) { c.setMuted(true); }, true},
               {"volume", [](AudioChannel& c) { c.setVolume(0); }, true},
               {"clip taken away", [](AudioChannel& c) { c.setClip({}); }, true},
               {"owner gone", [](AudioChannel& c) { AudioChannel gone(std::move(c)); }, true},
               {"jump", [](AudioChannel& c) { c.setPosition(0.01); }, false}};
  for (auto& [what, change, silentAfter] : cases) {
    SCOPED_TRACE(what);
    // A new channel for each case. The 2000 frames mixed after the change outlast the 384 of a
    // full fade, so a silenced case leaves nothing sounding for the next.
    AudioChannel channel(mixer);
    channel.setLoop(true);
    channel.play(wave(400, 5));
    // 1300 frames are three turns of 400 and a quarter, where the wave stands at 0.5: a hard cut
    // would jump by that much.
    std::vector<float> all = mixed(mixer, 1300);  // a crest of the wave
    change(channel);
    for (float sample : mixed(mixer, 2000)) all.push_back(sample);
    // The wave's own steepest step is about 0.008, and the ramp adds little to it.
    EXPECT_LT(biggestJump(all), 0.02f);
    EXPECT_EQ(all.back() == 0, silentAfter);
  }
}

TEST(Mixer, MutedGoesOnAndPitchIsSpeed) {
  Mixer mixer;
  AudioChannel channel(mixer);
  channel.play(level(0.5f, kRate));
  channel.setMuted(true);
  mixer.advance(0.25);
  EXPECT_TRUE(channel.isPlaying());
  EXPECT_EQ(channel.level(), 0);
  EXPECT_NEAR(channel.position(), 0.25, 1e-9);
  channel.setPitch(2);
  channel.setMuted(false);
  mixer.advance(0.25);
  // A quarter of a second at double speed is half a second of the clip: 0.25 + 0.5.
  EXPECT_NEAR(channel.position(), 0.75, 1e-9);
  EXPECT_NEAR(channel.level(), 0.5, 1e-5);
  // Another 0.4 seconds of the clip would lead to 1.15, beyond its one second.
  mixer.advance(0.2);
  EXPECT_FALSE(channel.isPlaying());
}

TEST(Mixer, EndsInVirtualTimeToTheFrame) {
  Mixer mixer;
  AudioChannel channel(mixer);
  channel.play(level(0.5f, 16000, 16000));
  for (int frame = 0; frame < 59; ++frame) mixer.advance(1.0 / 60);
  // 59 of 60 steps reach about sample 15733 of 16000. The sixtieth may fall short of the end by a
  // rounding error, which skip forgives.
  EXPECT_TRUE(channel.isPlaying());
  mixer.advance(1.0 / 60);
  EXPECT_FALSE(channel.isPlaying());
  channel.play();  // again, from the beginning
  EXPECT_TRUE(channel.isPlaying());
  EXPECT_EQ(channel.position(), 0);
  channel.play(makeSound("empty", 16000, {}));
  EXPECT_FALSE(channel.isPlaying());
}

TEST(SoundClip, ReadsWavAndRefusesTheRest) {
  std::string head("RIFF\x2c\0\0\0WAVEfmt \x10\0\0\0\1\0\2\0\x80\xbb\0\0\0\xee\2\0\4\0\x10\0", 36);
  std::string file = head + std::string("data\xff\xff\xff\x7f\xff\x7f\x01\x80\xff\x7f\xff\x7f", 16);  // two channels, length unknown
  SoundClip clip = soundFromWav("x", file);
  EXPECT_EQ(clip->rate, 48000);
  ASSERT_EQ(clip->samples.size(), 2u);
  EXPECT_FLOAT_EQ(clip->samples[0], 0);
  EXPECT_FLOAT_EQ(clip->samples[1], 1);
  // In turn: nothing at all, a bare beginning, a header without data, data without a format, and a
  // header cut off at 30 bytes.
  for (std::string bad : {std::string(), std::string("RIFF"), head, std::string("RIFF\0\0\0\0WAVEdata\0\0\0\0", 20), head.substr(0, 30)})
    EXPECT_THROW(soundFromWav("x", bad), Error);
  EXPECT_THROW(soundNamed("Sound/No_Such_Sound"), Error);
}

TEST(Microphone, NoneAttachedIsSilenceAndTestsCanBlow) {
  Microphone microphone;
  // Holds just where the tests run without a microphone.
  EXPECT_FALSE(microphone.attached());
  EXPECT_EQ(microphone.level(), 0);
  Microphone::pretend([] { return 0.3; });
  EXPECT_EQ(microphone.level(), 0.3);
  // The pretended level holds for every microphone, so it is taken back before other tests run.
  Microphone::pretend({});
}
}  // namespace
