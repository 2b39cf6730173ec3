// A sound in memory, ready to be played.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct SoundData {
  std::string name;
  int rate = 44100;            // samples per second
  std::vector<float> samples;  // one channel; loud ones may pass 1, only the output is limited
  double seconds() const { return static_cast<double>(samples.size()) / rate; }
};
// Shared by all who play it. None: no sound.
using SoundClip = std::shared_ptr<const SoundData>;

// By its path without ending, letter case ignored: soundNamed("Sound/Answer"). Raises an Error when there is none.
SoundClip soundNamed(std::string_view name);
// Begins to read one that will soon be wanted, beside everything else. A missing one is told when it is asked for.
void readSoundAhead(std::string_view name);
SoundClip makeSound(std::string name, int rate, std::vector<float> samples);
// From the bytes of a WAV file with 16-bit samples; its channels become one.
SoundClip soundFromWav(std::string name, std::string_view file);
// 16-bit samples, low byte first: what speech comes in.
std::vector<float> samplesFrom16Bit(std::string_view bytes);
