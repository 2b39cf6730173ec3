// The loading panel is up from a request to its answer, whatever the answer is:
//
//   withLoading([&](auto done) { NetworkData::Login(json, done); }, [](const MaybeText& reply) { … });
#pragma once
#include <utility>

#include "app/dialogs/lumo_ui_panel.h"

template <class Request, class Then>
void withLoading(Request request, Then then) {
  LumoUIPanel::Instance()->ShowLoading();
  auto done = [then = std::move(then)](const auto& answer) {
    LumoUIPanel::Instance()->HideLoadingPanel();
    then(answer);
  };
  try {
    request(done);
  } catch (...) {
    LumoUIPanel::Instance()->HideLoadingPanel();
    throw;
  }
}
