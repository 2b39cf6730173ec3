// Every board in every mode and both languages: it opens, can be read and touched, and wild tapping does no harm.
#include <gtest/gtest.h>

#include <set>

#include "app/behaviours/simple_data_container.h"
#include "engine/base/resources.h"
#include "engine/play/look_check.h"
#include "engine/play/play.h"
#include "engine/scene/scene_file.h"

namespace {
// Each entry joins a board's number to the last part of its resource path: a key with value 4 and
// text "a/b/Rods" gives "4:Rods". A text without a slash is taken whole, as rfind's npos plus one
// is zero. Keys without an xml resource are left out, so they get no test.
std::vector<std::string> boards() {
  std::vector<std::string> all;
  std::unique_ptr<SceneObject> scene = loadScene("vManipulation");
  for (const Ref<SimpleDataContainer>& key : scene->all<SimpleDataContainer>())
    if (!resourcePath(key->Text + ".xml").empty()) all.push_back(joined(key->Value, ":", key->Text.substr(key->Text.rfind('/') + 1)));
  return all;
}
// GoogleTest takes only letters, digits and underscores in a parameter's name, so "4:Rods" becomes
// "4_Rods".
std::string nameOf(const testing::TestParamInfo<std::string>& info) {
  std::string name = info.param;
  std::ranges::replace_if(name, [](unsigned char c) { return !std::isalnum(c); }, '_');
  return name;
}
}  // namespace

class EveryBoard : public testing::TestWithParam<std::string> {};

TEST_P(EveryBoard, WorksInEveryMode) {
  // stoi stops at the colon, so "4:Rods" gives 4. The seed runs from 1 to 8 over the four modes
  // and two languages, and the trace prints it so that a failure can be played again.
  int board = std::stoi(GetParam()), seed = 0;
  for (const char* mode : {"solve", "make", "marking", "free"}) {
    for (const char* language : {"ko", "en"}) {
      Play play({.language = language, .seed = static_cast<std::uint64_t>(++seed), .board = board, .mode = mode});
      std::string where = joined("vManipulation --board ", board, " --mode ", mode, " --language ", language, " --seed ", seed);
      play.open("vManipulation");
      play.seconds(1);
      EXPECT_EQ(lookFaults(), std::vector<std::string>()) << where;
      play.random(40);
      EXPECT_EQ(play.errors(), std::vector<std::string>()) << where << " --random 40";
    }
  }
}

INSTANTIATE_TEST_SUITE_P(All, EveryBoard, testing::ValuesIn(boards()), nameOf);

// Free play's choice of boards, whose names have to fit in both languages.
TEST(BoardPicker, OffersEveryBoard) {
  for (const char* language : {"ko", "en"}) {
    Play play({.language = language, .board = 4});
    play.open("vManipulation");
    play.seconds(1);
    std::set<int> offered;
    for (const char* group : {"Numbers", "Shapes", "Measuring", "Graphs"}) {
      play.tap("Tools");
      play.tap(joined("Picker/Categories/", group));
      play.seconds(1);
      EXPECT_EQ(lookFaults(), std::vector<std::string>()) << group << " in " << language;
      // A number that was already offered, in this group or an earlier one, makes insert return
      // false and fails here.
      for (const Ref<SimpleDataContainer>& key : findAll<SimpleDataContainer>()) EXPECT_TRUE(offered.insert(key->Value).second) << key->Value;
      play.tap("Picker/Close");
    }
    // Together with the largest number below, this leaves no gap: 29 different positive numbers up
    // to 29 are 1 to 29.
    EXPECT_EQ(offered.size(), 29u);
    EXPECT_EQ(*offered.rbegin(), 29);
  }
}
