// Tables, whole files, and settings that notice a change from outside.
#include <gtest/gtest.h>

#include "engine/data/csv.h"
#include "engine/data/files.h"
#include "engine/data/settings.h"

namespace fs = std::filesystem;

TEST(Csv, readsQuotesAndEveryLineEnd) {
  auto rows = readCsv("\xEF\xBB\xBFKey,한국어,English\r\n\r\nA,\"두, 셋\",\"say \"\"hi\"\"\nagain\"\n\"\"\nB,,5\" wide\r\nlast,\"open");
  ASSERT_EQ(rows.size(), 5u);
  EXPECT_EQ(rows[0][0], "Key");
  EXPECT_EQ(rows[1], (List<std::string>{"A", "두, 셋", "say \"hi\"\nagain"}));
  EXPECT_EQ(rows[2], (List<std::string>{""}));
  EXPECT_EQ(rows[3], (List<std::string>{"B", "", "5\" wide"}));
  EXPECT_EQ(rows[4], (List<std::string>{"last", "open"}));
  EXPECT_TRUE(readCsv("").empty());
}

TEST(Files, areReplacedWhole) {
  fs::path path = dataFolder() / "deep" / "file";
  EXPECT_FALSE(readFile(path));
  writeFile(path, "old");
  writeFile(path, std::string(100000, 'x'), Readers::OwnerOnly);
  EXPECT_EQ(readFile(path)->size(), 100000u);
  EXPECT_EQ(fs::status(path).permissions(), fs::perms::owner_read | fs::perms::owner_write);
  EXPECT_EQ(std::distance(fs::directory_iterator(path.parent_path()), {}), 1);  // no draft left
  EXPECT_THROW(writeFile(path / "below a file", "x"), Error);
}

TEST(Settings, areKeptByKey) {
  EXPECT_EQ(Settings::text("a", "none"), "none");
  Settings::save("a", "텍스트");
  Settings::save("n", -3);
  EXPECT_EQ(Settings::text("a"), "텍스트");
  EXPECT_EQ(Settings::number("a", 7), 7);
  EXPECT_EQ(Settings::number("n"), -3);
  Settings::save("a", 4);
  EXPECT_EQ(Settings::number("a"), 4);
  Settings::remove("a");
  EXPECT_FALSE(Settings::has("a"));
  Settings::removeAll();
  EXPECT_FALSE(Settings::has("n"));
}

TEST(Settings, aFullDiskStopsNobody) {
  fs::path before = dataFolder();
  writeFile(before / "no-folder", "x");
  setDataFolder(before / "no-folder");  // nothing can be written below a file
  int reported = 0;
  onError = [&](const std::string&) { ++reported; };
  Settings::save("a", 1);
  Settings::saveChecked("b", "text");
  Settings::useKeys(Settings::installationKeys());
  onError = nullptr;
  setDataFolder(before);
  EXPECT_EQ(reported, 3);
}

TEST(Settings, checkedValuesNoticeAChange) {
  Settings::useKeys({});
  Settings::saveChecked("early", 1);
  Settings::useKeys(Settings::installationKeys());
  EXPECT_EQ(Settings::checkedNumber("early"), 0);
  Settings::saveChecked("mute", 1);
  Settings::saveChecked("name", "Kim");
  EXPECT_EQ(Settings::checkedNumber("mute"), 1);
  EXPECT_EQ(Settings::checkedText("name"), "Kim");

  std::string text = *readFile(dataFolder() / "settings.json");
  text.replace(text.find("Kim"), 3, "Lee");
  writeFile(dataFolder() / "settings.json", text);
  EXPECT_EQ(Settings::checkedText("name", "none"), "none");
  EXPECT_EQ(Settings::text("name"), "Lee");

  Settings::useKeys({"another key"});
  EXPECT_EQ(Settings::checkedNumber("mute"), 0);
  Settings::useKeys(Settings::installationKeys());  // the same at the next start
  EXPECT_EQ(Settings::checkedNumber("mute"), 1);
}
