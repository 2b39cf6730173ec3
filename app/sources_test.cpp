// What neither compiler nor linker tells of the sources.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <regex>

// Two types of one name are one type to the linker: no warning, and the app crashes.
TEST(Sources, NoTwoTypesShareAName) {
  const std::regex type(R"(^(?:class|struct|union|enum(?: class)?) (\w+)(?: final)?(?: :.*)? \{.*)");
  const std::filesystem::path sources = std::filesystem::path(__FILE__).parent_path().parent_path();
  std::map<std::string, std::string> places;
  for (const char* folder : {"engine", "app", "net", "service", "lesson", "menu", "sandbox", "lessons", "questions", "kinder"})
    for (auto& file : std::filesystem::recursive_directory_iterator(sources / folder)) {
      if (file.path().extension() != ".h" && file.path().extension() != ".cpp") continue;
      std::ifstream in(file.path());
      int insideNamespaces = 0;
      std::smatch found;
      for (std::string line; std::getline(in, line);) {
        if (line.starts_with("namespace")) ++insideNamespaces;
        if (line.starts_with("}  // namespace")) --insideNamespaces;
        if (insideNamespaces || !std::regex_match(line, found, type)) continue;
        auto [before, isNew] = places.emplace(found[1], file.path().string());
        EXPECT_TRUE(isNew) << found[1] << " stands in " << before->second << " and in " << file.path().string();
      }
    }
  EXPECT_GT(places.size(), 500u);
}
