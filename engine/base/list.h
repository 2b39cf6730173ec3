// A std::vector whose [] raises an error past its end, so that a wrong index ends one hook and not the app.
#pragma once
#include <vector>

#include "engine/base/error.h"

template <class T>
class List : public std::vector<T> {
 public:
  using std::vector<T>::vector;
  List() = default;
  List(std::vector<T> items) : std::vector<T>(std::move(items)) {}

  decltype(auto) operator[](std::size_t i) { return std::vector<T>::operator[](checked(i)); }
  decltype(auto) operator[](std::size_t i) const { return std::vector<T>::operator[](checked(i)); }
  int count() const { return static_cast<int>(this->size()); }
  bool has(const T& item) const { return find(item) >= 0; }
  // The place of the first equal item, or -1.
  int find(const T& item) const {
    for (std::size_t i = 0; i < this->size(); ++i)
      if (std::vector<T>::operator[](i) == item) return static_cast<int>(i);
    return -1;
  }
  // Removes the first equal item; false when there is none.
  bool remove(const T& item) {
    int i = find(item);
    if (i >= 0) this->erase(this->begin() + i);
    return i >= 0;
  }

 private:
  std::size_t checked(std::size_t i) const {
    if (i >= this->size()) [[unlikely]]
      throw Error("index ", static_cast<std::ptrdiff_t>(i), " in a list of ", this->size());
    return i;
  }
};
