/*
 * Keeps the latest samples of the device in a ring and tells how loud they are on average. hear()
 * writes and level() reads under the same lock, so a callback from another thread does no harm.
 */
#include "engine/sound/microphone.h"

#include <cmath>

#include "engine/platform/audio_device.h"
#include "engine/sound/mixer.h"

namespace {
std::function<double()>& pretended() {
  static std::function<double()> level;
  return level;
}
}  // namespace

Microphone::Microphone() {
  if (!mixer().hasDevice()) return;  // a scene played without a device neither speaks nor listens
  auto device = std::make_unique<AudioDevice>(AudioDevice::Microphone, 44100, [this](const float* samples, int count) { hear(samples, count); });
  if (device->isOpen()) device_ = std::move(device);
}
Microphone::~Microphone() = default;

void Microphone::hear(const float* samples, int count) {
  std::lock_guard hold(lock_);
  // next_ runs on and the remainder wraps it round, so a new sample replaces the oldest.
  for (int i = 0; i < count; ++i) latest_[next_++ % latest_.size()] = samples[i];
}

double Microphone::level() const {
  // Goes before the ring, so it works without a device.
  if (pretended()) return pretended()();
  std::lock_guard hold(lock_);
  double sum = 0;
  for (float sample : latest_) sum += std::abs(sample);
  return sum / static_cast<double>(latest_.size());
}

void Microphone::pretend(std::function<double()> level) { pretended() = std::move(level); }
