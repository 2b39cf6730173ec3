// The test program: every *_test.cpp of the tree, one process for each test.
#include <gtest/gtest.h>
#include <stdlib.h>

#include "engine/data/credentials.h"
#include "engine/data/files.h"

// Each test begins with an empty data folder, and with nobody's key ring.
class OwnFolder : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override {
    folder = testing::TempDir() + "starland-test-XXXXXX";
    if (!mkdtemp(folder.data())) throw Error("no folder for the test's files");
    setDataFolder(folder);
    setCredentials(credentialsInMemory());
  }
  void OnTestEnd(const testing::TestInfo&) override { std::filesystem::remove_all(folder); }

  std::string folder;
};

int main(int argc, char** argv) {
  testing::InitGoogleTest(&argc, argv);
  testing::UnitTest::GetInstance()->listeners().Append(new OwnFolder);
  return RUN_ALL_TESTS();
}
