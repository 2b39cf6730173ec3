// One answer of the web service, to wait for inside a routine:
//
//   Reply<MaybeText> reply;
//   NetworkData::GetUserByUID(uid, reply.taker());
//   co_await until([&] { return reply.here(); });
//
// What arrives after the routine has ended changes nothing.
#pragma once
#include <memory>
#include <optional>

template <class T>
class Reply {
 public:
  // To hand to an operation of NetworkData as its callback; for one request.
  auto taker() const {
    return [answer = answer_](const T& value) { answer->emplace(value); };
  }
  bool here() const { return answer_->has_value(); }
  const T& value() const { return answer_->value(); }  // once it is here

 private:
  std::shared_ptr<std::optional<T>> answer_ = std::make_shared<std::optional<T>>();
};
