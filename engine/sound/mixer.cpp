/*
 * Adds up the voices of all channels into one stream and lets whatever is cut off die away instead
 * of clicking. A channel's calls change its State under the mixer's lock, and mix reads it under
 * the same lock, perhaps on the device's thread. The mixer keeps plain pointers to the states, so
 * a channel enters itself when built and signs off when destroyed. What is cut while it sounds
 * goes on as a copy in fading_. Positions move on in mix, or in advance while there is no device.
 */
#include "engine/sound/mixer.h"

#include <algorithm>
#include <cmath>

#include "engine/platform/audio_device.h"
#include "engine/scene/world.h"

namespace {
// This is a step of 1/384 a frame, so a fall from 0.5 to 0 takes 192 frames.
constexpr float kRamp = 1.f / (0.008f * Mixer::kRate);  // from silence to full in 8 ms: too slow to click, too fast to notice

// Sounds that add up beyond the device's range are rounded off, which is gentler than cutting.
float limited(float value) {
  // The curve leaves the knee with slope 1, so it has no corner there, and it nears 1 without
  // passing it: 1.0 becomes 0.8 + 0.2 * tanh(1), about 0.95.
  constexpr float knee = 0.8f;
  float size = std::abs(value);
  return size <= knee ? value : std::copysign(knee + (1 - knee) * std::tanh((size - knee) / (1 - knee)), value);
}
}  // namespace

Mixer& mixer() {
  static Mixer* app = new Mixer;  // never destroyed: channels of other static objects may outlive it
  return *app;
}

// --- One sound ---------------------------------------------------------------------------------------------------------------------

double AudioChannel::Voice::step() const { return pitch * clip->rate / Mixer::kRate; }

// Between the clip's samples, on a smooth curve through four of them.
float AudioChannel::Voice::sample(double place) const {
  const std::vector<float>& all = clip->samples;
  auto count = static_cast<std::ptrdiff_t>(all.size());
  auto first = static_cast<std::ptrdiff_t>(std::floor(place));
  auto at = [&](std::ptrdiff_t i) {
    if (i < 0 || i >= count) {
      if (!loop) return 0.f;
      // The remainder of a negative number is negative, hence the second one: in a loop of 700
      // samples, place -1 becomes 699.
      i = (i % count + count) % count;
    }
    return all[static_cast<std::size_t>(i)];
  };
  auto t = static_cast<float>(place - static_cast<double>(first));
  float a = at(first - 1), b = at(first), c = at(first + 1), d = at(first + 2);
  // Gives b at t = 0 and would reach c at t = 1, so neighbouring pieces meet.
  return b + t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a))) / 2;
}

void AudioChannel::Voice::skip(double frames) {
  at += step() * frames;
  auto length = static_cast<double>(clip->samples.size());
  if (at < length - 1e-6) return;  // many short steps sum up to a hair less than one long
  if (loop && length > 0)
    at = std::fmod(at, length);
  else
    playing = false, at = 0;
}

void AudioChannel::Voice::addTo(float* out, int frames) {
  double step = this->step();
  for (int i = 0; i < frames; ++i) {
    // The clamp lets the last step land exactly on the target. Mix needs that: it drops a faded
    // voice once its gain is 0.
    gain += std::clamp(target - gain, -kRamp, kRamp);
    if (gain > 0) out[i] += gain * sample(at + i * step);
  }
  // Moves on even where a gain of 0 added nothing, so a muted sound keeps its time.
  skip(frames);
}

// --- Channels ----------------------------------------------------------------------------------------------------------------------

AudioChannel::AudioChannel(Mixer& mixer) : mixer_(&mixer), state_(std::make_unique<State>()) {
  std::lock_guard hold(mixer_->lock_);
  mixer_->channels_.push_back(state_.get());
}
// The State stays at its address when its owner moves, so the mixer's pointer to it still holds.
AudioChannel::AudioChannel(AudioChannel&&) noexcept = default;
AudioChannel::~AudioChannel() {
  if (!state_) return;
  std::lock_guard hold(mixer_->lock_);
  fadeOut();
  std::erase(mixer_->channels_, state_.get());
}

// The caller must hold the mixer's lock, which can't be taken a second time here. Afterwards the
// channel stands at the beginning, with its clip and settings kept.
void AudioChannel::fadeOut() {
  Voice& v = state_->voice;
  if (v.playing && v.gain > 0) {
    mixer_->fading_.push_back(v);
    mixer_->fading_.back().target = 0;
  }
  v.playing = false;
  v.at = 0;
}

SoundClip AudioChannel::clip() const {
  std::lock_guard hold(mixer_->lock_);
  return state_->voice.clip;
}
void AudioChannel::setClip(SoundClip clip) {
  std::lock_guard hold(mixer_->lock_);
  fadeOut();
  // The swap leaves the old clip in the parameter, which goes after the lock is released, so
  // letting go of it doesn't hold up mix.
  state_->voice.clip.swap(clip);
}
void AudioChannel::play() {
  std::lock_guard hold(mixer_->lock_);
  fadeOut();
  Voice& v = state_->voice;
  v.playing = v.clip && !v.clip->samples.empty();
  v.gain = v.target = state_->gain();  // at once: a clip's own beginning is part of it
}
void AudioChannel::play(SoundClip clip) {
  // Both calls take the lock themselves, so it must not be held here.
  setClip(std::move(clip));
  play();
}
void AudioChannel::stop() {
  std::lock_guard hold(mixer_->lock_);
  fadeOut();
}
bool AudioChannel::isPlaying() const {
  std::lock_guard hold(mixer_->lock_);
  return state_->voice.playing;
}
double AudioChannel::position() const {
  std::lock_guard hold(mixer_->lock_);
  const Voice& v = state_->voice;
  return v.clip ? v.at / v.clip->rate : 0;
}
void AudioChannel::setPosition(double seconds) {
  std::lock_guard hold(mixer_->lock_);
  Voice& v = state_->voice;
  if (!v.clip) return;
  // fadeOut clears this flag and the place, so the flag is remembered first and the place is set
  // afterwards.
  bool playing = v.playing;
  fadeOut();
  v.playing = playing;
  v.gain = 0;  // a cut in the middle of a clip must rise gently
  v.at = std::max(0., seconds) * v.clip->rate;
}

bool AudioChannel::loop() const { return state_->voice.loop; }
void AudioChannel::setLoop(bool loop) {
  std::lock_guard hold(mixer_->lock_);
  state_->voice.loop = loop;
}
double AudioChannel::volume() const { return state_->volume; }
void AudioChannel::setVolume(double volume) {
  std::lock_guard hold(mixer_->lock_);
  state_->volume = std::clamp(volume, 0., 1.);
  // Sets the target alone: addTo brings the gain there in small steps.
  state_->voice.target = state_->gain();
}
bool AudioChannel::muted() const { return state_->muted; }
void AudioChannel::setMuted(bool muted) {
  std::lock_guard hold(mixer_->lock_);
  state_->muted = muted;
  state_->voice.target = state_->gain();
}
double AudioChannel::pitch() const { return state_->voice.pitch; }
void AudioChannel::setPitch(double pitch) {
  std::lock_guard hold(mixer_->lock_);
  // Staying above 0 keeps a clip moving forward, so that it comes to its end.
  state_->voice.pitch = std::clamp(pitch, 0.01, 100.);
}

std::array<float, 256> AudioChannel::latestSamples() const {
  std::array<float, 256> latest{};
  std::lock_guard hold(mixer_->lock_);
  const Voice& v = state_->voice;
  if (!v.playing) return latest;
  for (std::size_t i = 0; i < latest.size(); ++i) {
    // Counts back from the next place to be read: the last entry lies one step behind it, the
    // first 256 steps.
    double place = v.at - static_cast<double>(latest.size() - i) * v.step();
    if (place >= 0 || v.loop) latest[i] = v.target * v.sample(place);
  }
  return latest;
}
double AudioChannel::level() const {
  double sum = 0;
  for (float sample : latestSamples()) sum += std::abs(sample);
  return sum / 256;
}

// --- All together ------------------------------------------------------------------------------------------------------------------

Mixer::Mixer() = default;
// The device calls mix on this object, so it goes while the lock and the lists still stand.
Mixer::~Mixer() { closeDevice(); }

void Mixer::mix(float* out, int frames) {
  std::fill_n(out, frames, 0.f);
  std::lock_guard hold(lock_);
  for (AudioChannel::State* c : channels_)
    if (c->voice.playing) c->voice.addTo(out, frames);
  for (AudioChannel::Voice& v : fading_) v.addTo(out, frames);
  std::erase_if(fading_, [](const AudioChannel::Voice& v) { return v.gain <= 0 || !v.playing; });
  std::transform(out, out + frames, out, limited);
}

void Mixer::advance(double seconds) {
  // With a device, mix moves the voices on; doing it here too would count the time twice.
  if (hasDevice()) return;
  std::lock_guard hold(lock_);
  fading_.clear();
  for (AudioChannel::State* c : channels_) {
    c->voice.gain = c->voice.target;
    if (c->voice.playing) c->voice.skip(seconds * kRate);
  }
}

bool Mixer::openDevice() {
  closeDevice();
  auto device = std::make_unique<AudioDevice>(AudioDevice::Loudspeaker, kRate, [this](float* samples, int count) { mix(samples, count); });
  if (device->isOpen()) device_ = std::move(device);
  return hasDevice();
}
void Mixer::closeDevice() { device_.reset(); }

static FrameCall everyFrame(Phase::Input, [] { mixer().advance(Time::realDelta); });
