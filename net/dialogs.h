// The one-button messages of logging in and signing up.
#pragma once
#include "app/dialogs/lumo_ui_panel.h"
#include "app/localisation/lean_localization.h"

inline void showPhrase(std::string_view key, const std::string& button = "Ok", std::function<void(bool)> pressed = {}) {
  LumoUIPanel::Instance()->ShowAlertWithSingleButton("", GetTranslation(key), button, std::move(pressed));
}
