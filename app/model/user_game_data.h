// The app's one door to what it remembers about its user on this device.
#pragma once
#include "app/model/account.h"

struct UserGameData {
  static constexpr const char *KEY_VERSION = "version", *KEY_LANGUAGECODE = "language";

  // Checked values. "LoginPassword" goes to the device's protected store; where there is none, it lasts until the end of the run
  // and no "LoginID" is kept either, so that the next start is a guest's and not a login that must fail.
  static void SaveStringData(const std::string& key, const std::string& value);
  static void SaveIntData(const std::string& key, int value);
  static std::string GetStringData(const std::string& key, const std::string& defaultValue = "");
  static int GetIntData(const std::string& key, int defaultValue);
  // Unchecked: 0 when there is none.
  static int GetIntData(const std::string& key);
  static void DeleteDataByKey(const std::string& key);
  static void SaveWebSettings(const std::string& settting);
  // Everything on this device, the password too.
  static void DeleteAll();

  static UserDeviceInfo GetUserDeviceInfo();
};
