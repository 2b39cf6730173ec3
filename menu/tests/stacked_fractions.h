// Fractions in running text, one number above the other as the lessons write them: "2 2/6" can't be taken for "22/6" then.
#pragma once
#include <regex>

#include "engine/draw/text.h"

// Tags of rich text, for a label or a key. Numbers and the □ of a gap are stacked.
inline std::string withStackedFractions(const std::string& text) {
  static const std::regex fraction("([0-9]+|□)/([0-9]+|□)");
  // In sizes of the small digits, which are 62 % of those beside them.
  auto width = [](const std::string& digits) { return measure(digits, {.size = 100, .weight = Weight::ExtraBold}).x / 100; };
  std::string out;
  auto from = text.cbegin();
  for (std::sregex_iterator found(text.begin(), text.end(), fraction), end; found != end; ++found) {
    const std::string over = (*found)[1], under = (*found)[2];
    const double a = width(over), b = width(under), wide = std::max(a, b) + 0.1;
    auto space = [](double by) { return joined("<space=", by, "em>"); };
    out.append(from, (*found)[0].first);
    out += "<space=0.02em>";  // as large as the rest: it holds the line's height where a fraction stands alone
    out += joined("<voffset=0.5em><size=62%><u>", space((wide - a) / 2), over, space((wide - a) / 2), "</u></size></voffset>",  // its underline is the bar
                  "<voffset=-0.23em><size=62%>", space(-wide + (wide - b) / 2), under, space((wide - b) / 2), "</size></voffset>");
    from = (*found)[0].second;
  }
  return out.append(from, text.cend());
}
