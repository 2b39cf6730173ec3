#include "sandbox/records/typed_answers.h"

#include <set>
#include <sstream>

#include "engine/base/numbers.h"

namespace {
struct Length {
  int metres = 0, centimetres = 0;
  bool operator==(const Length&) const = default;
  int inCentimetres() const { return metres * 100 + centimetres; }
};

// Each unit once: "3 cm 1 cm" is a sum that nobody has worked out.
std::optional<Length> readLength(std::string_view text, const std::string& withoutUnit) {
  std::istringstream in{std::string(text)};
  Length length;
  std::set<std::string> units;
  for (int number; in >> number;) {
    std::string unit;
    if (!(in >> unit)) unit = withoutUnit;
    if ((unit != "m" && unit != "cm") || !units.insert(unit).second) return {};
    (unit == "m" ? length.metres : length.centimetres) = number;
  }
  return in.eof() && !units.empty() ? std::optional(length) : std::nullopt;
}

template <class Same>
bool compare(std::string_view own, std::string_view wanted, Same same) {
  if (own == wanted) return true;
  const std::string unit = wanted.ends_with(" m") ? "m" : "cm";
  std::optional<Length> mine = readLength(own, unit), its = readLength(wanted, unit);
  return mine && its && same(*mine, *its);
}

// Since the hands stood upright.
std::optional<int> minutesIn(std::string_view text) {
  constexpr int kRound = 12 * 60;
  std::size_t colon = std::min(text.find(':'), text.size());
  std::optional<int> hours = readInt(text.substr(0, colon)), minutes = colon + 1 < text.size() ? readInt(text.substr(colon + 1)) : 0;
  if (hours && *hours >= 100 && colon == text.size()) minutes = *hours % 100, hours = *hours / 100;  // "830"
  if (!hours || !minutes || *hours < 0 || *hours > 24 || *minutes < 0 || *minutes > 59) return {};
  return (*hours * 60 + *minutes) % kRound;
}
}  // namespace

bool isSameNumber(std::string_view own, std::string_view wanted) {
  auto numberIn = [](std::string_view text) { return readNumber(text.substr(std::min(text.find_first_not_of(" ="), text.size()))); };
  std::optional<double> mine = numberIn(own), its = numberIn(wanted);
  return own == wanted || (mine && its && std::abs(*mine - *its) < 1e-6);
}

bool isSameTime(std::string_view own, std::string_view wanted) {
  std::optional<int> mine = minutesIn(own);
  return own == wanted || (mine && mine == minutesIn(wanted));
}

bool isSameLength(std::string_view own, std::string_view wanted) {
  return compare(own, wanted, [](const Length& a, const Length& b) { return a.inCentimetres() == b.inCentimetres(); });
}

bool isSameInUnits(std::string_view own, std::string_view wanted) { return compare(own, wanted, std::equal_to<Length>()); }
