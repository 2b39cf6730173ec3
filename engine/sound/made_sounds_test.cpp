// What the build has played from the note scripts: is it fit to be heard?
#include <gtest/gtest.h>

#include <cmath>
#include <filesystem>

#include "engine/base/resources.h"
#include "engine/sound/clip.h"

namespace {
// In decibels below full scale: the loudest fifth of a second.
double loudest(const SoundClip& clip) {
  auto window = static_cast<std::size_t>(clip->rate / 5);
  double most = 0;
  for (std::size_t at = 0; at < clip->samples.size(); at += window) {
    double sum = 0;
    for (std::size_t i = at; i < std::min(at + window, clip->samples.size()); ++i) sum += clip->samples[i] * clip->samples[i];
    most = std::max(most, sum / static_cast<double>(window));
  }
  return 10 * std::log10(most);
}

TEST(MadeSounds, EffectsAreHeardAboveTheMusicAndNothingCracks) {
  std::vector<double> effects, tunes;
  for (auto& file : std::filesystem::directory_iterator(madePath("Sound"))) {
    SCOPED_TRACE(file.path().stem());
    SoundClip clip = soundNamed("Sound/" + file.path().stem().string());
    const std::vector<float>& all = clip->samples;
    float peak = 0, steepest = 0;
    for (std::size_t i = 0; i < all.size(); ++i) {
      peak = std::max(peak, std::abs(all[i]));
      if (i > 0) steepest = std::max(steepest, std::abs(all[i] - all[i - 1]));
    }
    EXPECT_LT(peak, 0.98f);
    if (clip->seconds() > 10) {
      tunes.push_back(loudest(clip));
      EXPECT_LT(std::abs(all.front() - all.back()), steepest / 2);  // it goes round without a click
    } else {
      // What is shorter than the stretch measured is heard better than its mean tells.
      effects.push_back(loudest(clip) + (clip->seconds() < 0.2 ? 10 : 0));
      EXPECT_LT(std::abs(all.front()) + std::abs(all.back()), 0.002f);
    }
  }
  ASSERT_FALSE(effects.empty() || tunes.empty());
  auto [softest, strongest] = std::minmax_element(effects.begin(), effects.end());
  EXPECT_GT(*softest, *std::max_element(tunes.begin(), tunes.end()));
  EXPECT_LT(*strongest - *softest, 8);
}
}  // namespace
