// From a request to its answer, whatever the answer is:
//
//   withLoading([&](auto done) { NetworkData::Login(json, done); }, [](const MaybeText& reply) { … });
#pragma once
#include <utility>

// The loading panel joins in as soon as there are dialogs.
template <class Request, class Then>
void withLoading(Request request, Then then) {
  request(std::move(then));
}
