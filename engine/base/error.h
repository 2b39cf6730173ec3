// What goes wrong is thrown as an Error; the engine catches it at the border of each hook, routine step and handler.
#pragma once
#include <sstream>
#include <stdexcept>
#include <string>

// Joins its arguments into one text: joined("no picture '", name, "'").
template <class... A>
std::string joined(const A&... parts) {
  std::ostringstream out;
  (out << ... << parts);
  return std::move(out).str();
}

class Error : public std::runtime_error {
 public:
  template <class... A>
  explicit Error(const A&... parts) : std::runtime_error(joined(parts...)) {}
};
