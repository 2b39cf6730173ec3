// Random fingers on every scene, at every difficulty and in both languages: no error, and the way out stays open.
#include <gtest/gtest.h>

#include "engine/play/play.h"
#include "engine/scene/scene_file.h"
#include "lesson/game_controller.h"

class EveryScene : public testing::TestWithParam<std::string> {};

TEST_P(EveryScene, BearsRandomFingers) {
  std::uint64_t seed = 1;
  for (const char* language : {"ko", "en"})
    for (int difficulty : {1, 2, 3}) {
      Play play({.difficulty = difficulty, .language = language, .seed = seed++});
      play.open(GetParam());
      play.random(60);
      EXPECT_TRUE(play.errors().empty()) << "stage '" << GetParam() << "' --difficulty " << difficulty << " --language " << language << " --seed "
                                         << play.options().seed << " --random 60\n"
                                         << play.errors().front();
    }
}

INSTANTIATE_TEST_SUITE_P(All, EveryScene, testing::ValuesIn(sceneNames()), [](const auto& scene) {
  std::string name;
  for (char c : scene.param) name += std::isalnum(static_cast<unsigned char>(c)) ? c : '_';
  return name;
});
