#include "engine/ui/style.h"

#include <charconv>

#include "engine/base/error.h"
#include "engine/base/names.h"

namespace {
struct Named {
  std::string_view name;
  Colour colour;
};
constexpr Named kColours[] = {
    {"ink", style::ink},
    {"softInk", style::softInk},
    {"white", style::white},
    {"paper", style::paper},
    {"sky", style::sky},
    {"meadow", style::meadow},
    {"sea", style::sea},
    {"space", style::space},
    {"wood", style::wood},
    {"sun", style::sun},
    {"right", style::right},
    {"wrong", style::wrong},
    {"chosen", style::chosen},
    {"numbers", style::numbers},
    {"adding", style::adding},
    {"multiplying", style::multiplying},
    {"fractions", style::fractions},
    {"geometry", style::geometry},
    {"measuring", style::measuring},
    {"kindergarten", style::kindergarten},
    {"rod1", style::rods[0]},
    {"rod2", style::rods[1]},
    {"rod3", style::rods[2]},
    {"rod4", style::rods[3]},
    {"rod5", style::rods[4]},
    {"rod6", style::rods[5]},
    {"rod7", style::rods[6]},
    {"rod8", style::rods[7]},
    {"rod9", style::rods[8]},
    {"rod10", style::rods[9]},
    // Toys, in the rods' colours: what a child calls red is the same red everywhere.
    {"red", style::rods[1]},
    {"green", style::rods[5]},
    {"blue", style::rods[8]},
    {"yellow", style::rods[4]},
    {"orange", style::rods[9]},
    {"pink", style::rods[6]},
    {"purple", style::rods[3]},
    {"brown", style::rods[7]},
};
}  // namespace

Colour styleColour(std::string_view name) {
  for (const Named& n : kColours)
    if (sameName(n.name, name)) return n.colour;
  std::uint32_t value = 0;
  const char* last = name.data() + name.size();
  if (name.starts_with('#') && (name.size() == 7 || name.size() == 9)) {
    auto [end, failed] = std::from_chars(name.data() + 1, last, value, 16);
    if (failed == std::errc() && end == last) return name.size() == 7 ? Colour::hex(value) : Colour::hex(value >> 8, (value & 255) / 255.0);
  }
  throw Error("'", name, "' is no colour");
}
