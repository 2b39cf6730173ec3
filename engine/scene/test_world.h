// For tests: a folder of scene files made on the spot, a fresh world, and a count of the errors that the engine caught.
#pragma once
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/base/resources.h"
#include "engine/scene/world.h"

class WorldTest : public testing::Test {
 protected:
  WorldTest() : folder_(std::filesystem::temp_directory_path() / joined("world-test-", getpid())) {
    std::filesystem::create_directories(folder_);
    onError = [this](const std::string& what) { errors.push_back(what); };
  }
  ~WorldTest() override {
    world().clear();
    onError = nullptr;
    setResourceFolder("");
    std::filesystem::remove_all(folder_);
  }
  void file(const std::string& name, const std::string& text) {
    auto path = folder_ / name;
    std::filesystem::create_directories(path.parent_path());
    std::ofstream(path) << text;
    setResourceFolder(folder_.string());
  }
  // Opens a scene with this content.
  void open(const std::string& content, const std::string& name = "Test") {
    file(name + ".scene.xml", "<scene name=\"" + name + "\">\n" + content + "\n</scene>");
    changeScene(name);
    world().endFrame();
  }
  void frames(int count) {
    for (int i = 0; i < count; ++i) {
      world().step();
      world().endFrame();
    }
  }
  void seconds(double s) { frames(static_cast<int>(std::lround(s * 60))); }

  std::vector<std::string> errors;

 private:
  std::filesystem::path folder_;
};
