// The loading panel is up from a request to its answer, whatever the answer is:
//
//   withLoading([&](auto done) { NetworkData::Login(json, done); }, [](const MaybeText& reply) { … });
//
// Inside a routine, with an answer of net/reply.h:
//
//   co_await loadingUntil([=] { return reply.here(); });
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

inline Routine loadingUntil(std::function<bool()> holds) {
  LumoUIPanel::Instance()->ShowLoading();
  co_await until(std::move(holds));
  LumoUIPanel::Instance()->HideLoadingPanel();
}
