// Every scene there is: it opens, runs, and a child can read and touch what it shows, in both languages.
#include <gtest/gtest.h>

#include "engine/play/look_check.h"
#include "engine/play/play.h"
#include "engine/scene/scene_file.h"

namespace {
// What may be smaller, and why. The text is a part of the fault's line.
const struct {
  const char *scene, *fault, *reason;
} kAllowed[] = {
    {"Gallery", "/Name: letters of 20", "names of pictures, for us who look them up"},
};

bool allowed(const std::string& scene, const std::string& fault) {
  return std::any_of(std::begin(kAllowed), std::end(kAllowed), [&](auto& a) { return scene == a.scene && fault.find(a.fault) != std::string::npos; });
}
}  // namespace

TEST(Scenes, CanBeReadAndTouchedInBothLanguages) {
  for (const std::string& scene : sceneNames()) {
    for (const char* language : {"ko", "en"}) {
      Play play({.language = language});
      play.open(scene);
      play.seconds(1);
      for (const std::string& fault : lookFaults()) EXPECT_TRUE(allowed(scene, fault)) << scene << " (" << language << "): " << fault;
      EXPECT_EQ(play.errors(), std::vector<std::string>()) << scene << " (" << language << ")";
    }
  }
}
