// The stored login: where the password goes, and what is left without a protected store.
#include "app/model/user_game_data.h"

#include <gtest/gtest.h>

#include "engine/data/credentials.h"
#include "engine/data/files.h"
#include "engine/data/settings.h"

// The name is saved before the password, so it is already in the settings when the password
// arrives. The keys are set first because both tests read and write checked values.
static void logIn() {
  Settings::useKeys(Settings::installationKeys());
  UserGameData::SaveStringData("LoginID", "kim@school.kr");
  UserGameData::SaveStringData("LoginPassword", "geheim77");
}

TEST(UserGameData, passwordStaysOutOfTheSettings) {
  setCredentials(credentialsInMemory(true));
  logIn();
  EXPECT_EQ(UserGameData::GetStringData("LoginID"), "kim@school.kr");
  EXPECT_EQ(UserGameData::GetStringData("LoginPassword"), "geheim77");
  // The files are searched as raw text, whatever their names.
  for (auto& entry : std::filesystem::directory_iterator(dataFolder())) EXPECT_EQ(readFile(entry)->find("geheim77"), std::string::npos) << entry;
  UserGameData::DeleteAll();
  EXPECT_EQ(UserGameData::GetStringData("LoginID", "none"), "none");
  EXPECT_EQ(UserGameData::GetStringData("LoginPassword", "none"), "none");
}

TEST(UserGameData, nextStartIsAGuestsWithoutAProtectedStore) {
  setCredentials(credentialsInMemory());
  logIn();
  // The name is stored as an empty text, not left out, so the default "none" does not come back.
  EXPECT_EQ(UserGameData::GetStringData("LoginID", "none"), "");
  // Within the same run the password can still be read.
  EXPECT_EQ(UserGameData::GetStringData("LoginPassword"), "geheim77");
}
