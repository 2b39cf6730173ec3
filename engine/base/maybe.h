// A record that may be absent, used like std::optional; reading an absent one raises an error instead of undefined behaviour.
#pragma once
#include <optional>

#include "engine/base/error.h"

template <class T>
class Maybe : public std::optional<T> {
 public:
  using std::optional<T>::optional;
  using std::optional<T>::operator=;
  Maybe() = default;
  Maybe(const std::optional<T>& other) : std::optional<T>(other) {}
  Maybe(std::optional<T>&& other) : std::optional<T>(std::move(other)) {}

  T* operator->() { return &checked(); }
  const T* operator->() const { return &const_cast<Maybe*>(this)->checked(); }
  T& operator*() { return checked(); }
  const T& operator*() const { return const_cast<Maybe*>(this)->checked(); }

 private:
  T& checked() {
    if (!this->has_value()) throw Error("used a record that is not there");
    return std::optional<T>::operator*();
  }
};
