#include "engine/sound/speech.h"

#include <algorithm>
#include <cmath>

#include "engine/base/log.h"
#include "engine/platform/audio_device.h"
#include "engine/platform/process.h"
#include "engine/sound/clip.h"
#include "engine/sound/spoken_text.h"

namespace {
struct Voice {
  const char *name, *language, *program;  // the program's own name for it
  const char* speed;                      // words a minute: slow enough for a six-year-old
};
constexpr Voice kVoices[] = {
    {"Seoyeon", "ko", "ko+f2", "140"}, {"Kendra", "en", "en-us+f2", "140"}, {"Conchita", "es", "es+f2", "140"}, {"Mizuki", "ja", "ja+f2", "140"}};

const Voice& voiceNamed(const std::string& name) {
  for (const Voice& voice : kVoices)
    if (name == voice.name) return voice;
  throw Error("no voice '", name, "'");
}

// Speech is played four times as loud as it comes: this keeps it just within range.
std::string quiet16Bit(const std::vector<float>& samples) {
  float peak = 0;
  for (float sample : samples) peak = std::max(peak, std::abs(sample));
  float gain = peak > 0 ? 0.22f * 32767 / peak : 0;
  std::string bytes;
  for (float sample : samples) {
    auto value = static_cast<unsigned>(std::lround(sample * gain));
    bytes += static_cast<char>(value);
    bytes += static_cast<char>(value >> 8);
  }
  return bytes;
}

class EspeakSpeech : public Speech {
 public:
  EspeakSpeech(const std::string& text, const Voice& voice)
      : program_({"espeak-ng", "--stdin", "--stdout", "-b", "1", "-v", voice.program, "-s", voice.speed}, spokenText(text, voice.language)) {}

  bool isReady() override { return !program_.isRunning(); }
  std::optional<std::string> samples() override {
    if (!program_.succeeded() || program_.output.empty()) return {};
    try {
      SoundClip clip = soundFromWav("speech", program_.output);
      std::string bytes = quiet16Bit(resampled(clip->samples, clip->rate, 16000));
      if (!bytes.empty()) return bytes;
    } catch (const Error& e) {
      log(e.what());
    }
    return {};
  }

 private:
  Process program_;
};

class Espeak : public SpeechService {
  std::unique_ptr<Speech> speak(const std::string& text, const std::string& voice) override { return std::make_unique<EspeakSpeech>(text, voiceNamed(voice)); }
};

std::unique_ptr<SpeechService>& current() {
  static std::unique_ptr<SpeechService> service;
  return service;
}
}  // namespace

SpeechService& speechService() {
  if (!current()) current() = std::make_unique<Espeak>();
  return *current();
}
void setSpeechService(std::unique_ptr<SpeechService> service) { current() = std::move(service); }
