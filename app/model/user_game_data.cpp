/*
 * Sends the password to the credentials store and everything else to the settings, choosing by
 * key. The two are linked in one point: a login name is kept only if the store says that it lasts.
 */
#include "app/model/user_game_data.h"

#include "engine/data/credentials.h"
#include "engine/data/settings.h"
#include "engine/platform/device.h"

static const std::string loginId = "LoginID", loginPassword = "LoginPassword";

void UserGameData::SaveStringData(const std::string& key, const std::string& value) {
  if (key == loginPassword) {
    credentials().save(key, value);
    // A name saved before the password is blanked here, one saved after it in the other branch, so
    // the order of the two calls does not matter.
    if (!credentials().lasts()) Settings::saveChecked(loginId, "");
  } else {
    Settings::saveChecked(key, key == loginId && !credentials().lasts() ? "" : value);
  }
}

void UserGameData::SaveIntData(const std::string& key, int value) { Settings::saveChecked(key, value); }

std::string UserGameData::GetStringData(const std::string& key, const std::string& defaultValue) {
  if (key != loginPassword) return Settings::checkedText(key, defaultValue);
  std::string password = credentials().read(key);
  // An empty password counts as none, which is why deleting it can be done by saving an empty
  // text.
  return password.empty() ? defaultValue : password;
}

int UserGameData::GetIntData(const std::string& key, int defaultValue) { return Settings::checkedNumber(key, defaultValue); }
int UserGameData::GetIntData(const std::string& key) { return Settings::number(key); }

void UserGameData::DeleteDataByKey(const std::string& key) {
  if (key == loginPassword)
    credentials().save(key, "");
  else
    Settings::remove(key);
}

void UserGameData::SaveWebSettings(const std::string& settting) { Settings::saveChecked("serversettin9s", settting); }

void UserGameData::DeleteAll() {
  Settings::removeAll();
  // The password lies outside the settings and has to be cleared separately.
  credentials().save(loginPassword, "");
}

UserDeviceInfo UserGameData::GetUserDeviceInfo() {
  DeviceFacts device = deviceFacts();
  // The values are matched by position, so their order must follow that of UserDeviceInfo.
  return {device.name, device.uniqueId, device.model, device.type, device.system};
}
