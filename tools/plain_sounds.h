// Instruments that no sound font has, made from sines and noise: bell, pop, click, thud, whoosh, croak.
#pragma once
#include <cmath>
#include <string>
#include <vector>

#include "engine/base/error.h"
#include "engine/base/random.h"

constexpr int kSoundRate = 32000;  // samples per second of every file: beyond what a tablet's loudspeaker gives

// Adds one to `out`. Bell, pop, click and thud die away by themselves; whoosh and croak last `seconds`.
inline void addPlainSound(std::vector<float>& out, std::size_t at, const std::string& kind, double pitch, double seconds, float strength) {
  constexpr double kTurn = 6.283185307179586;
  Random random(1);
  auto noise = [&] { return random.real(-1, 1); };
  double phase = 0, low = 0, band = 0;
  // Noise about a pitch: a two-pole filter.
  auto rushing = [&](double frequency, double width) {
    double f = 2 * std::sin(kTurn / 2 * frequency / kSoundRate);
    low += f * band;
    band += f * (noise() - low - width * band);
    return band * width;
  };
  auto tone = [&](double frequency) { return std::sin(kTurn * (phase += frequency / kSoundRate)); };

  auto sound = [&](double t) -> double {
    double part = t / seconds;
    if (kind == "bell") {
      double sum = 0;
      const double partials[][3] = {{1, 1, 3}, {2, 0.5, 5}, {2.76, 0.35, 7}, {5.4, 0.2, 14}};  // pitch, size, how fast it dies
      for (auto& [ratio, size, decay] : partials) sum += size * std::sin(kTurn * pitch * ratio * t) * std::exp(-decay * t);
      return sum * 0.5;
    }
    if (kind == "pop") return tone(pitch * (1 + 18 * t)) * std::exp(-45 * t);
    if (kind == "click") return tone(pitch) * std::exp(-160 * t) + 0.2 * rushing(3 * pitch, 0.6) * std::exp(-400 * t);
    if (kind == "thud") return tone(pitch * (1 + std::exp(-60 * t))) * std::exp(-28 * t) + 0.9 * rushing(9 * pitch, 0.8) * std::exp(-70 * t);
    if (part >= 1) return 0;
    if (kind == "whoosh") return 1.5 * rushing(pitch * (1 + 3 * part), 0.5) * std::pow(std::sin(kTurn / 2 * part), 2);
    if (kind == "croak") {  // a throat that opens some forty times a second, a little higher towards the end
      double open = std::pow(0.5 + 0.5 * std::sin(kTurn * t * (38 + 10 * part)), 3);
      double voice = tone(pitch * (0.9 + 0.35 * part));
      return open * (voice + 0.5 * std::sin(2 * kTurn * phase) + 0.25 * std::sin(3 * kTurn * phase)) * std::sin(kTurn / 2 * std::pow(part, 0.6));
    }
    throw Error("no instrument '", kind, "'");
  };
  for (std::size_t i = 0; at + i < out.size(); ++i) {
    double t = static_cast<double>(i) / kSoundRate, rise = std::min(1., t * 1000);  // within a millisecond, or it cracks
    out[at + i] += strength * static_cast<float>(rise * sound(t));
  }
}
