/*
 * Turns a text into 16-bit speech by running an installed program. The service finds the voice by
 * name and builds a ProgramSpeech, which rewrites the text as it is spoken and starts the program
 * at once. When the program has ended, samples() reads the WAV it wrote, brings it to 16000 a
 * second and evens out its loudness. A failed program gives no samples, while an unknown voice
 * throws straight from speak.
 */
#include "engine/sound/speech.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <span>
#include <sstream>

#include "engine/base/log.h"
#include "engine/platform/audio_device.h"
#include "engine/platform/process.h"
#include "engine/sound/clip.h"
#include "engine/sound/spoken_text.h"

namespace {
struct Voice {
  const char *name, *language, *program;  // the last: espeak's own name for it
};
constexpr Voice kVoices[] = {{"Seoyeon", "ko", "ko+f2"}, {"Kendra", "en", "en-us+f2"}, {"Conchita", "es", "es+f2"}, {"Mizuki", "ja", "ja+f2"}};

const Voice& voiceNamed(const std::string& name) {
  for (const Voice& voice : kVoices)
    if (name == voice.name) return voice;
  throw Error("no voice '", name, "'");
}

// How loud its words are, without the pauses: the mean of the louder half of all stretches of a twentieth of a second.
float loudnessOf(std::span<const float> samples, std::size_t rate) {
  std::vector<float> stretches;
  for (std::size_t at = 0; at < samples.size(); at += rate / 20) {
    float sum = 0;
    // The last stretch may be shorter, so its mean is taken over its own length.
    auto part = samples.subspan(at, std::min(rate / 20, samples.size() - at));
    for (float sample : part) sum += sample * sample;
    stretches.push_back(sum / static_cast<float>(part.size()));
  }
  std::ranges::sort(stretches, std::greater());
  // Rounded up, so that a single stretch is kept and five leave three. The sort has put the
  // loudest first.
  stretches.resize((stretches.size() + 1) / 2);
  float sum = 0;
  for (float stretch : stretches) sum += stretch;
  return stretches.empty() ? 0 : std::sqrt(sum / static_cast<float>(stretches.size()));
}

// All voices are equally loud, some way above the music, and begin at once. Speech is played four times as loud as it comes: that stays within
// range.
std::string quiet16Bit(std::span<const float> samples, std::size_t rate) {
  // Played four times as loud, a peak of 0.22 comes to 0.88, still below 1.
  constexpr float kLoud = 0.031f, kMost = 0.22f, kHeard = 1 / 50.f;
  float peak = 0;
  for (float sample : samples) peak = std::max(peak, std::abs(sample));
  // Pure silence can't be scaled, as the gain divides by the peak. The caller takes the empty
  // result for a failure.
  if (peak == 0) return "";
  auto first = std::ranges::find_if(samples, [&](float sample) { return std::abs(sample) > peak * kHeard; }) - samples.begin();
  // Keeps a fiftieth of a second before the first sound that counts, 320 samples at 16000, so that
  // a soft beginning isn't cut off.
  samples = samples.subspan(static_cast<std::size_t>(std::max<std::ptrdiff_t>(0, first - static_cast<std::ptrdiff_t>(rate / 50))));
  // The smaller gain wins. With a peak of 0.5 and a loudness of 0.1, the choice is between 0.44
  // and 0.31, so the peak becomes 0.155.
  const float gain = 32767 * std::min(kMost / peak, kLoud / loudnessOf(samples, rate));
  std::string bytes;
  for (float sample : samples) {
    auto value = static_cast<unsigned>(std::lround(sample * gain));
    bytes += static_cast<char>(value);
    bytes += static_cast<char>(value >> 8);
  }
  return bytes;
}

bool isInstalled(const std::string& program) {
  const char* path = std::getenv("PATH");
  std::istringstream folders(path ? path : "");
  for (std::string folder; std::getline(folders, folder, ':');)
    if (std::error_code none; std::filesystem::exists(std::filesystem::path(folder) / program, none)) return true;
  return false;
}

// Of both programs, flite speaks the clearer English; espeak knows the other languages. Slow enough for a six-year-old.
std::vector<std::string> commandFor(const Voice& voice, const std::string& said) {
  // Looked up once: a program installed later is noticed after a restart.
  static const bool hasFlite = isInstalled("flite");
  if (hasFlite && std::string_view(voice.language) == "en")
    return {"flite", "-voice", "slt", "--setf", "duration_stretch=1.1", "-t", said, "-o", "/dev/stdout"};
  // This one reads the text from its standard input; flite gets it as an argument.
  return {"espeak-ng", "--stdin", "--stdout", "-b", "1", "-v", voice.program, "-s", "140"};
}
std::string saidBy(const Voice& voice, const std::string& text) {
  std::string said = spokenText(text, voice.language);
  return std::string_view(voice.language) == "ko" ? koreanAsItSounds(said) : said;
}

class ProgramSpeech : public Speech {
 public:
  ProgramSpeech(const std::string& text, const Voice& voice) : said_(saidBy(voice, text)), program_(commandFor(voice, said_), said_) {}

  // Also true after a failure, which samples() then tells.
  bool isReady() override { return !program_.isRunning(); }
  std::optional<std::string> samples() override {
    if (!program_.succeeded() || program_.output.empty()) return {};
    try {
      SoundClip clip = soundFromWav("speech", program_.output);
      std::string bytes = quiet16Bit(resampled(clip->samples, clip->rate, 16000), 16000);
      // Without any bytes this falls through to the same empty answer as an error.
      if (!bytes.empty()) return bytes;
    } catch (const Error& e) {
      log(e.what());
    }
    return {};
  }

 private:
  // Must stay before program_: members are built in this order, and the command is made from this
  // text.
  std::string said_;
  Process program_;
};

class Programs : public SpeechService {
  std::unique_ptr<Speech> speak(const std::string& text, const std::string& voice) override { return std::make_unique<ProgramSpeech>(text, voiceNamed(voice)); }
};

std::unique_ptr<SpeechService>& current() {
  static std::unique_ptr<SpeechService> service;
  return service;
}
}  // namespace

SpeechService& speechService() {
  // Made at the first call and again after {} was set, which is how the programs come back.
  if (!current()) current() = std::make_unique<Programs>();
  return *current();
}
void setSpeechService(std::unique_ptr<SpeechService> service) { current() = std::move(service); }
