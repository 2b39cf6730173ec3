// Every scene there is: it opens, a child can read and touch what it shows in both languages, and wild tapping does no harm.
#include "engine/play/look_check.h"
#include "engine/scene/scene_file.h"
#include "engine/ui/button.h"
#include "lesson/test_lesson.h"

namespace {
// What may be smaller, and why. The text is a part of the fault's line.
const struct {
  const char *scene, *fault, *reason;
} kAllowed[] = {
    {"Gallery", "/Name: letters of 20", "names of pictures, for us who look them up"},
    {"LineBoard", "/LabelTemplate(Clone)/text: letters of 24", "corner numbers, for us who work on a board"},
};

bool allowed(const std::string& scene, const std::string& fault) {
  return std::any_of(std::begin(kAllowed), std::end(kAllowed), [&](auto& a) { return scene == a.scene && fault.find(a.fault) != std::string::npos; });
}
}  // namespace

class EveryScene : public testing::TestWithParam<std::string> {};

TEST_P(EveryScene, CanBeReadTouchedAndTappedAnywhere) {
  const std::string& scene = GetParam();
  for (int run = 0; run < 6 * lessonsIn(scene); ++run) {
    Play play({.difficulty = run % 6 / 2 + 1, .language = run % 2 ? "en" : "ko", .seed = static_cast<std::uint64_t>(run + 1), .lesson = run / 6 + 1});
    const PlayOptions& o = play.options();
    std::string where = joined(scene, " --lesson ", o.lesson, " --difficulty ", o.difficulty, " --language ", o.language, " --seed ", o.seed);
    play.open(scene);
    play.seconds(1);
    for (const std::string& fault : lookFaults()) EXPECT_TRUE(allowed(scene, fault)) << where << ": " << fault;
    // Who waits is shown what to do next: never a key that would only lose the question.
    play.eachFrame = [&] {
      for (const Ref<Button>& key : findAll<Button>())
        if (key->picture == "tick" && key->colour != style::sun) EXPECT_LE(key->object().scale.x, 1) << where << ": a tick with nothing to check breathes";
    };
    play.seconds(5.5);
    play.eachFrame = {};
    play.random(60);
    EXPECT_EQ(play.errors(), std::vector<std::string>()) << where << " --random 60";
  }
}

INSTANTIATE_TEST_SUITE_P(All, EveryScene, testing::ValuesIn(sceneNames()), [](const auto& scene) { return testNameOf(scene.param); });
