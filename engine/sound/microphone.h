// How loud it is around the child: for blowing and clapping. What is heard is measured and dropped at once, never kept.
#pragma once
#include <array>
#include <functional>
#include <memory>
#include <mutex>

class AudioDevice;

// Listens as long as it lives. No microphone is nothing unusual: then it is always silent.
class Microphone {
 public:
  Microphone();
  ~Microphone();

  bool attached() const { return device_ != nullptr; }
  // The mean absolute value of the latest 256 samples, at 44100 a second: 0 in silence, at most 1.
  double level() const;

  // Tests and the stage tool blow with this: what every microphone measures from now on; {} for the real one again.
  static void pretend(std::function<double()> level);

 private:
  void hear(const float* samples, int count);

  mutable std::mutex lock_;
  std::array<float, 256> latest_{};
  std::size_t next_ = 0;
  std::unique_ptr<AudioDevice> device_;  // the last: it must stop before the rest goes
};
