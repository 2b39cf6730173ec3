// Plays a note script into a WAV file: render_sounds SOUND_FONT SCRIPT.notes OUT.wav
//
//   tempo 100          beats a minute
//   beats 4            beats between two bar lines
//   loop               goes round without a gap: what rings on after the end is added to the beginning
//   loudness -26       of its louder stretches, in decibels below the greatest level a file can hold
//   phrase hop  C5/2 E5/2 G5 | -*2 C5+E5+G5*2     notes with octave; /2 half a beat, *2 two beats; - a rest; + a chord
//   part music_box 80  hop hop A5*4               an instrument, its strength (to 127), then notes and phrases
//
// Parts begin together. An indented line goes on with the one before; # begins a comment.
#include <fluidsynth.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <iterator>
#include <map>
#include <sstream>
#include <vector>

#include "engine/base/error.h"
#include "tools/plain_sounds.h"

namespace {
using Samples = std::vector<float>;

// Turns a note script into a mono 16-bit WAV file. readScript expands the phrases and parts into
// notes timed in beats, and play makes samples of them: through FluidSynth for the instruments in
// kInstruments, through addPlainSound for other names. After that finish wraps or trims the sound
// and sets its loudness, and write stores it. The order matters: finish works on the samples in
// place and keeps their peaks within what write can store in 16 bits. What the steps find wrong
// they throw, and main prints it and returns 1.
struct Note {
  double at, length;  // beats
  int key;            // 60 is C4
  int strength;
};
struct Part {
  std::string instrument;
  std::vector<Note> notes;
};
struct Script {
  double tempo = 100, loudness = -20;
  int beats = 4;
  bool loop = false;
  std::map<std::string, std::vector<std::string>> phrases;
  std::vector<Part> parts;
  double length = 0;  // beats
};

// Places in the General MIDI list, which the sound font follows.
const std::map<std::string, int> kInstruments{{"piano", 0},    {"celesta", 8}, {"glockenspiel", 9}, {"music_box", 10}, {"vibraphone", 11},
                                              {"marimba", 12}, {"guitar", 24}, {"bass", 32},        {"pizzicato", 45}, {"harp", 46},
                                              {"strings", 49}, {"flute", 73},  {"ocarina", 79}};

// --- Reading -----------------------------------------------------------------------------------------------------------------------

int keyOf(const std::string& name) {
  // A letter's place in this string is its distance from C in semitones (D 2, E 4, F 5, B 11); the
  // blanks stand for the black keys.
  static const std::string letters = "C D EF G A B";
  std::size_t at = name.empty() ? std::string::npos : letters.find(name[0]);
  // The min is for an empty name, where substr(1) would throw an exception of its own instead of
  // the error below.
  std::string rest = name.substr(std::min<std::size_t>(1, name.size()));
  int shift = rest.starts_with('#') ? 1 : rest.starts_with('b') ? -1 : 0;
  if (shift) rest.erase(0, 1);
  // A blank would be found among the letters, so it is refused by itself. The octave must be
  // exactly one digit.
  if (at == std::string::npos || name[0] == ' ' || rest.size() != 1 || !std::isdigit(rest[0])) throw Error("no note or phrase '", name, "'");
  // C4 gives 12 * 5 + 0 = 60; Bb3 gives 12 * 4 + 11 - 1 = 58.
  return 12 * (rest[0] - '0' + 1) + static_cast<int>(at) + shift;
}

// Appends the notes of `words` to `part`. `now` is a reference, so a phrase, played by a call of
// this same function, moves the caller's time on as well. Phrases are looked up before notes and
// must stand in the script above the part that plays them.
void add(Script& script, Part& part, int strength, double& now, const std::vector<std::string>& words) {
  for (const std::string& word : words) {
    if (word == "|") {
      // The remainder is the distance to the nearest bar line, before or after: with 4 beats,
      // 7.9999 passes and 7.5 gives -0.5 and throws. The tolerance takes up the rounding of
      // lengths such as /3.
      if (std::abs(std::remainder(now, script.beats)) > 0.001) throw Error(part.instrument, ": a bar line at beat ", now);
      continue;
    }
    if (auto phrase = script.phrases.find(word); phrase != script.phrases.end()) {
      add(script, part, strength, now, phrase->second);
      continue;
    }
    std::size_t end = std::min(word.find_first_of("*/"), word.size());
    // E5/2 lasts 0.5 beats, G5*2 lasts 2, and a bare G5 lasts 1.
    double length = end == word.size() ? 1 : std::stod(word.substr(end + 1));
    if (end < word.size() && word[end] == '/') length = 1 / length;
    // Put this way round, the test also refuses NaN, which stod can return.
    if (!(length > 0)) throw Error("length of '", word, "'");
    // The first beat of a bar leans a little, what lies between beats is lighter: it breathes.
    double inBar = std::fmod(now + 0.001, script.beats);
    // With 4 beats: beat 4 leaves 0.001 and gets +6, beat 4.5 leaves 0.501 and gets -8, beat 5
    // leaves 1.001 and gets 0. The added 0.001 lets a bar that rounding starts at 3.9999 still
    // count as its first beat.
    int lean = inBar < 0.01 ? 6 : std::fmod(inBar, 1) > 0.1 ? -8 : 0;
    std::istringstream chord(word.substr(0, end));
    // All notes of a chord share one start and length, so the time moves on once, after the loop.
    // A rest adds no note but takes its time.
    for (std::string name; std::getline(chord, name, '+');)
      if (name != "-") part.notes.push_back({now, length, keyOf(name), std::clamp(strength + lean, 1, 127)});
    now += length;
  }
}

Script readScript(const std::string& file) {
  std::ifstream in(file);
  if (!in) throw Error("cannot read it");
  std::vector<std::string> lines;
  for (std::string line; std::getline(in, line);) {
    // The blank after # is part of the mark; without it, sharps such as F#4 would be cut off.
    // Comments go before lines are joined, or they would swallow the continuation.
    if (std::size_t comment = line.find("# "); comment != std::string::npos) line.erase(comment);
    if (line.starts_with(' ') && !lines.empty())
      lines.back() += line;
    else
      lines.push_back(line);
  }
  Script script;
  for (const std::string& line : lines) {
    std::istringstream from(line);
    std::string what, name;
    if (!(from >> what)) continue;
    if (what == "tempo")
      from >> script.tempo;
    else if (what == "beats")
      from >> script.beats;
    else if (what == "loudness")
      from >> script.loudness;
    else if (what == "loop")
      script.loop = true;
    else if (what == "phrase" && from >> name)
      script.phrases[name] = {std::istream_iterator<std::string>(from), {}};
    else if (int strength = 0; what == "part" && from >> name >> strength) {
      double now = 0;
      Part& part = script.parts.emplace_back(Part{name, {}});
      add(script, part, strength, now, {std::istream_iterator<std::string>(from), {}});
      // In a loop, parts of different lengths would drift apart at the seam, so they must agree.
      // Otherwise the longest part sets the length.
      if (script.loop && script.length > 0 && std::abs(now - script.length) > 0.001) throw Error(name, " has ", now, " beats, others ", script.length);
      script.length = std::max(script.length, now);
    } else
      throw Error("not understood: ", line);
    // Reading words up to the end of the line sets fail together with eof, so only fail without
    // eof means text that could not be read.
    if (from.fail() && !from.eof()) throw Error("not understood: ", line);
  }
  return script;
}

// --- Playing -----------------------------------------------------------------------------------------------------------------------

struct Event {
  std::size_t at;  // in samples
  bool on;
  int channel, key, strength;
};

Samples play(const Script& script, const char* font) {
  // Samples in a beat: 60 / 100 * 32000 = 19200 at tempo 100.
  double beat = 60 / script.tempo * kSoundRate;
  Samples out(static_cast<std::size_t>(script.length * beat) + 5 * kSoundRate);  // with room to ring on

  // The synth takes its settings when it is made, so they come first. Its rate must be kSoundRate,
  // because events are placed by counting samples.
  fluid_settings_t* settings = new_fluid_settings();
  fluid_settings_setnum(settings, "synth.sample-rate", kSoundRate);
  fluid_settings_setnum(settings, "synth.gain", 2);
  fluid_settings_setnum(settings, "synth.reverb.room-size", 0.5);
  fluid_settings_setnum(settings, "synth.reverb.level", 0.5);
  fluid_settings_setint(settings, "synth.chorus.active", 0);
  fluid_synth_t* synth = new_fluid_synth(settings);
  if (!synth || fluid_synth_sfload(synth, font, 1) == FLUID_FAILED) throw Error("no sound font '", font, "'");

  std::vector<Event> events;
  int channel = 0;
  for (const Part& part : script.parts) {
    auto instrument = kInstruments.find(part.instrument);
    if (instrument != kInstruments.end()) {
      if (channel == 9) ++channel;  // the drums' own
      // With FluidSynth's usual 16 channels and one of them skipped, the sixteenth part of this
      // kind fails here. Plain sounds take no channel.
      if (fluid_synth_program_change(synth, channel, instrument->second) == FLUID_FAILED) throw Error("too many parts");
    }
    for (const Note& note : part.notes) {
      // The key is let go after 95 % of the length, so that a repeated note is released before it
      // is struck again: at tempo 100 at 18240, with the next beat at 19200.
      auto at = static_cast<std::size_t>(note.at * beat), end = static_cast<std::size_t>((note.at + note.length * 0.95) * beat);
      if (instrument == kInstruments.end()) {
        // Key 69 is A4 with 440 Hz, and twelve keys double the pitch; key 60 gives about 261.6 Hz.
        addPlainSound(out, at, part.instrument, 440 * std::exp2((note.key - 69) / 12.), note.length * beat / kSoundRate, note.strength / 127.f);
      } else {
        events.push_back({at, true, channel, note.key, note.strength});
        events.push_back({end, false, channel, note.key, 0});
      }
    }
    if (instrument != kInstruments.end()) ++channel;
  }
  // The events were gathered part by part, but the synth can only render forwards, so they must be
  // in order of time.
  std::stable_sort(events.begin(), events.end(), [](const Event& a, const Event& b) { return a.at < b.at; });

  Samples left(out.size()), right(out.size());
  std::size_t now = 0;
  // Renders from `now` up to `until`. Called before each event, it makes the event take effect at
  // its own sample.
  auto playUntil = [&](std::size_t until) {
    until = std::min(until, out.size());
    if (until > now) fluid_synth_write_float(synth, static_cast<int>(until - now), left.data() + now, 0, 1, right.data() + now, 0, 1);
    now = std::max(now, until);
  };
  for (const Event& e : events) {
    playUntil(e.at);
    if (e.on)
      fluid_synth_noteon(synth, e.channel, e.key, e.strength);
    else
      fluid_synth_noteoff(synth, e.channel, e.key);
  }
  // Renders what still rings after the last event, to the end of the buffer.
  playUntil(out.size());
  for (std::size_t i = 0; i < out.size(); ++i) out[i] += (left[i] + right[i]) / 2;
  delete_fluid_synth(synth);
  delete_fluid_settings(settings);
  return out;
}

// --- Finishing ---------------------------------------------------------------------------------------------------------------------

// The mean of the louder half of its stretches of 50 ms, so that pauses don't count.
float loudnessOf(const Samples& samples) {
  std::vector<float> stretches;
  // Steps of 32000 / 20 = 1600 samples. The last stretch may be shorter and is divided by its own
  // length.
  for (std::size_t at = 0; at < samples.size(); at += kSoundRate / 20) {
    float sum = 0;
    std::size_t end = std::min(samples.size(), at + kSoundRate / 20);
    for (std::size_t i = at; i < end; ++i) sum += samples[i] * samples[i];
    stretches.push_back(sum / static_cast<float>(end - at));
  }
  std::sort(stretches.rbegin(), stretches.rend());
  // Rounded up, so that a single stretch is kept: 5 become 3, 1 stays 1.
  stretches.resize((stretches.size() + 1) / 2);
  float sum = 0;
  for (float stretch : stretches) sum += stretch;
  return std::sqrt(sum / static_cast<float>(stretches.size()));
}

void finish(const Script& script, Samples& samples) {
  if (script.loop) {
    auto length = static_cast<std::size_t>(script.length * 60 / script.tempo * kSoundRate);
    // The modulo also folds a tail longer than the loop itself, which then goes round several
    // times.
    for (std::size_t i = length; i < samples.size(); ++i) samples[i % length] += samples[i];
    samples.resize(length);
  } else {
    float peak = 0;
    for (float sample : samples) peak = std::max(peak, std::abs(sample));
    while (!samples.empty() && std::abs(samples.back()) < peak / 60) samples.pop_back();
    // At most 4000 samples, an eighth of a second, and never more than a third of a short sound,
    // so that its beginning stays untouched.
    std::size_t fade = std::min<std::size_t>(samples.size() / 3, kSoundRate / 8);  // the last of a sound would hold up the next one
    for (std::size_t i = 0; i < fade; ++i) samples[samples.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
  }
  if (samples.empty()) throw Error("it is silent");
  // -20 dB asks for 0.1; a sound measured at 0.05 gets a gain of 2.
  float gain = std::pow(10.f, static_cast<float>(script.loudness) / 20) / loudnessOf(samples), peak = 0;
  for (float& sample : samples) peak = std::max(peak, std::abs(sample *= gain));
  // The gain follows the mean loudness, so single peaks can still go too high. They are refused
  // rather than clipped.
  if (!(peak < 0.98f)) throw Error("too loud: its peaks reach ", peak, " of what a file can hold");
}

void write(const Samples& samples, const std::string& file) {
  std::string bytes;
  // Appends the lowest byte first, as WAV wants it, whatever the machine's own order: 32000 in
  // four bytes is 00 7D 00 00.
  auto number = [&](std::uint32_t value, int size) {
    for (int i = 0; i < size; ++i) bytes += static_cast<char>(value >> 8 * i);
  };
  auto size = static_cast<std::uint32_t>(samples.size() * 2);
  bytes += "RIFF";
  // Counts what follows this field: 4 bytes for WAVE, 24 for the format chunk, 8 for the head of
  // the data, then the samples.
  number(36 + size, 4);
  bytes += "WAVEfmt ";
  number(16, 4);
  number(1, 2);  // plain samples
  number(1, 2);  // one channel
  number(kSoundRate, 4);
  number(kSoundRate * 2, 4);
  number(2, 2);
  number(16, 2);
  bytes += "data";
  number(size, 4);
  // Negative values wrap round in the unsigned type, and their two low bytes are the 16-bit number
  // wanted: -1 gives FF FF.
  for (float sample : samples) number(static_cast<std::uint32_t>(std::lround(sample * 32767)), 2);
  std::ofstream out(file, std::ios::binary);
  // Without the flush, a full disk might show only when the stream is destroyed, where nobody
  // checks.
  if (!out.write(bytes.data(), static_cast<std::streamsize>(bytes.size())).flush()) throw Error("cannot write '", file, "'");
}
}  // namespace

int main(int argc, char** argv) try {
  if (argc != 4) throw Error("render_sounds SOUND_FONT SCRIPT.notes OUT.wav");
  Script script = readScript(argv[2]);
  Samples samples = play(script, argv[1]);
  finish(script, samples);
  write(samples, argv[3]);
  return 0;
} catch (const std::exception& e) {
  std::fprintf(stderr, "%s: %s\n", argc > 2 ? argv[2] : "", e.what());
  return 1;
}
