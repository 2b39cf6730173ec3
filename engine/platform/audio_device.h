// The loudspeaker or the microphone of this device.
#pragma once
#include <cstdint>
#include <functional>
#include <vector>

class AudioDevice {
 public:
  enum Kind { Loudspeaker, Microphone };
  // One channel of samples from -1 to 1. A loudspeaker has them filled in, a microphone has them heard; from a thread of its own.
  using Block = std::function<void(float* samples, int count)>;
  AudioDevice(Kind kind, int rate, Block block);
  ~AudioDevice();
  AudioDevice(const AudioDevice&) = delete;
  AudioDevice& operator=(const AudioDevice&) = delete;

  bool isOpen() const { return id_ != 0; }  // not so when nothing is attached

 private:
  Block block_;
  std::uint32_t id_ = 0;
};

// The same sound at another number of samples per second.
std::vector<float> resampled(const std::vector<float>& samples, int from, int to);
