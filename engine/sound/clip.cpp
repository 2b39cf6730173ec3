/*
 * Finds sounds by name and turns WAV files into one channel of float samples. soundNamed() answers
 * from its cache, else from a reading that readSoundAhead() began, else it reads the file itself.
 * Both readings go through readSound(), which gets the path from fileOf() and gives the bytes to
 * soundFromWav(). Names are lowered wherever they are keys, so both ways meet at the same entry.
 */
#include "engine/sound/clip.h"

#include <cstdint>
#include <filesystem>
#include <fstream>
#include <future>
#include <map>

#include "engine/base/error.h"
#include "engine/base/names.h"
#include "engine/base/resources.h"

namespace {
// Low byte first: 44 AC 00 00 in hex gives 44100. Bytes past the end raise out_of_range through
// at().
std::uint32_t number(std::string_view bytes, std::size_t at, std::size_t count) {
  std::uint32_t value = 0;
  for (std::size_t i = 0; i < count; ++i) value |= std::uint32_t{static_cast<unsigned char>(bytes.at(at + i))} << 8 * i;
  return value;
}

std::string fileOf(std::string_view name) {
  std::string wanted = lowered(name) + ".wav";
  for (const char* folder : {"resources/", "made/"})
    if (std::string path = resourcePath(folder + wanted); !path.empty()) return path;
  // A test with resources of its own still hears the app's sounds.
  std::filesystem::path made = madePath("");
  // With an error code a missing folder gives an empty walk, and the search ends in the Error
  // below.
  std::error_code none;
  for (auto& entry : std::filesystem::recursive_directory_iterator(made, none))
    if (lowered(std::filesystem::relative(entry.path(), made).generic_string()) == wanted) return entry.path().string();
  throw Error("no sound '", name, "'");
}
}  // namespace

std::vector<float> samplesFrom16Bit(std::string_view bytes) {
  // An odd last byte is dropped. 32767 becomes 1, and -32768 comes out slightly below -1.
  std::vector<float> samples(bytes.size() / 2);
  for (std::size_t i = 0; i < samples.size(); ++i) {
    auto low = static_cast<unsigned char>(bytes[2 * i]), high = static_cast<unsigned char>(bytes[2 * i + 1]);
    samples[i] = static_cast<float>(static_cast<std::int16_t>(low | high << 8)) / 32767;
  }
  return samples;
}

SoundClip makeSound(std::string name, int rate, std::vector<float> samples) {
  // SoundData::seconds() divides by the rate.
  if (rate <= 0) throw Error("sound '", name, "' at ", rate, " samples per second");
  return std::make_shared<SoundData>(SoundData{std::move(name), rate, std::move(samples)});
}

SoundClip soundFromWav(std::string name, std::string_view file) {
  auto bad = [&](const char* why) { return Error("sound '", name, "' ", why); };
  if (file.size() < 12 || file.substr(0, 4) != "RIFF" || file.substr(8, 4) != "WAVE") throw bad("is no WAV file");
  std::size_t channels = 0;
  int rate = 0;
  for (std::size_t at = 12; at + 8 <= file.size();) {
    std::string_view kind = file.substr(at, 4);
    std::size_t size = number(file, at + 4, 4);
    // A program that writes to a pipe cannot know the length beforehand and gives a huge one.
    std::string_view body = file.substr(at + 8, size);
    if (kind == "fmt ") {
      if (body.size() < 16 || number(body, 0, 2) != 1 || number(body, 14, 2) != 16) throw bad("has no plain 16-bit samples");
      channels = number(body, 2, 2);
      rate = static_cast<int>(number(body, 4, 4));
    }
    if (kind == "data") {
      if (channels == 0) throw bad("has samples before their format");
      std::vector<float> all = samplesFrom16Bit(body);
      if (channels == 1) return makeSound(std::move(name), rate, std::move(all));
      std::vector<float> one(all.size() / channels);
      // The mean of the channels: 0.5 left and 0.25 right give 0.375. Samples left over from an
      // incomplete last group are ignored.
      for (std::size_t i = 0; i < one.size() * channels; ++i) one[i / channels] += all[i] / static_cast<float>(channels);
      return makeSound(std::move(name), rate, std::move(one));
    }
    // Chunks begin at even places: one of 5 bytes takes 8 + 5 + 1 = 14.
    at += 8 + size + size % 2;
  }
  throw bad("holds no samples");
}

static SoundClip readSound(const std::string& name) {
  std::string path = fileOf(name), file(std::filesystem::file_size(path), '\0');  // megabytes: read in one go
  std::ifstream(path, std::ios::binary).read(file.data(), static_cast<std::streamsize>(file.size()));
  return soundFromWav(name, file);
}

static std::map<std::string, std::future<SoundClip>>& soundsAhead() {
  static std::map<std::string, std::future<SoundClip>> all;
  return all;
}

void readSoundAhead(std::string_view name) {
  // The task has its own copy of the name, as the caller's may be gone before it runs. What it
  // throws stays in the future until soundNamed() asks.
  soundsAhead()[lowered(name)] = std::async([name = std::string(name)] { return readSound(name); });
}

SoundClip soundNamed(std::string_view name) {
  static std::map<std::string, SoundClip> known;
  static int knownAt = 0;
  if (knownAt != resourceChanges()) known.clear();
  knownAt = resourceChanges();
  // If reading throws, the entry stays empty and the next call tries again.
  SoundClip& clip = known[lowered(name)];
  if (clip) return clip;
  auto ahead = soundsAhead().extract(lowered(name));
  return clip = ahead ? ahead.mapped().get() : readSound(std::string(name));
}
