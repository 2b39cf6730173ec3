#include "lessons/fractions/pieces/fraction_text.h"

COMPONENT(FractionText)

namespace {
constexpr double kBeside = -1.05, kDigit = 0.25;  // where the whole number stands, and a second digit moves it on; alone it is in the middle
}

void FractionText::write(Fraction f, int wholes) {
  const bool rest = wholes == 0 || (f.numerator > 0 && f.denominator > 0);
  say(rest ? std::to_string(f.numerator) : "", rest ? std::to_string(f.denominator) : "", wholes ? std::to_string(wholes) : "");
}

void FractionText::ask() { say("?", "?"); }

void FractionText::say(const std::string& above, const std::string& below, const std::string& before) {
  num->text = above;
  deno->text = below;
  whole->text = before;
  whole->object().at.x = above.empty() ? 0 : before.size() > 1 ? kBeside - kDigit : kBeside;
  line->setShown(!above.empty());
}
