// Plays many sounds at once.
//
//   AudioChannel speaker;                       // lives in whoever plays; falls silent with it
//   speaker.play(soundNamed("Sound/Answer"));
//   co_await until([this] { return !speaker.isPlaying(); });
#pragma once
#include <array>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/sound/clip.h"

class AudioDevice;
class Mixer;
Mixer& mixer();  // the app's own

// One clip at a time. Whatever is stopped or changed fades within a few milliseconds: nothing clicks.
class AudioChannel {
 public:
  explicit AudioChannel(Mixer& mixer = ::mixer());
  ~AudioChannel();
  AudioChannel(AudioChannel&&) noexcept;

  SoundClip clip() const;
  void setClip(SoundClip clip);  // ends what was playing
  void play();                   // from the beginning; nothing happens without a clip
  void play(SoundClip clip);
  void stop();
  bool isPlaying() const;   // also while muted
  double position() const;  // in seconds
  void setPosition(double seconds);

  bool loop() const;
  void setLoop(bool loop);
  double volume() const;
  void setVolume(double volume);  // 0 to 1
  bool muted() const;
  void setMuted(bool muted);
  double pitch() const;
  void setPitch(double pitch);  // 2 is an octave higher and twice as fast

  // What it gave out last, and the mean of their absolute values.
  std::array<float, 256> latestSamples() const;
  double level() const;

 private:
  friend class Mixer;
  struct Voice {
    SoundClip clip;
    double at = 0;  // in samples of the clip
    double pitch = 1;
    bool loop = false, playing = false;
    float gain = 0, target = 0;  // gain moves towards target

    double step() const;
    float sample(double at) const;
    void skip(double frames);
    void addTo(float* out, int frames);
  };
  struct State {
    Voice voice;
    double volume = 1;
    bool muted = false;
    float gain() const { return muted ? 0.f : static_cast<float>(volume); }
  };
  void fadeOut();  // leaves what sounds to the mixer, which lets it die away

  Mixer* mixer_;
  std::unique_ptr<State> state_;
};

class Mixer {
 public:
  static constexpr int kRate = 48000;
  Mixer();
  ~Mixer();

  // The next samples, one channel, within -1 to 1. The device calls it from a thread of its own.
  void mix(float* out, int frames);
  // Without a device, this lets time pass: sounds move on and end. Nothing happens with one.
  void advance(double seconds);

  // Plays through the device's loudspeaker from now on; false when there is none.
  bool openDevice();
  void closeDevice();
  bool hasDevice() const { return device_ != nullptr; }

 private:
  friend class AudioChannel;
  mutable std::mutex lock_;
  std::vector<AudioChannel::State*> channels_;
  std::vector<AudioChannel::Voice> fading_;
  std::unique_ptr<AudioDevice> device_;
};
