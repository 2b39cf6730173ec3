// The clocks of the running frame. Nothing in the app asks any other clock.
#pragma once
#include <cstdint>

struct Time {
  static inline double now = 0;      // game seconds since the start; stands still at scale 0
  static inline double delta = 0;    // game seconds of this frame
  static inline double scale = 1;    // 0 pauses game waits, tweens and clocks, not the controls; 1 again in the next scene
  static inline double realNow = 0;  // seconds of running, whatever the scale
  static inline double realDelta = 0;
  static inline double missed = 0;  // seconds that a slow device had no frames for: they passed for the child, but not in the game
  static inline std::int64_t frame = 0;
  static constexpr double kStep = 1.0 / 60;
};
