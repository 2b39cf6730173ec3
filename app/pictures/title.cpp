// "title:ko" and "title:en": the app's name as lettering, with the little star between the words.
#include "app/pictures/brush.h"

namespace {
struct Letter {
  std::string_view sign;  // empty: the star
  double lean, lift;
  Colour colour;
};
const Colour kBlue = style::numbers, kRed = style::adding, kGreen = style::right, kPurple = style::multiplying, kRose = Colour::hex(0xC22D6B);
const Letter kKorean[] = {{"별", 5, 0, kBlue}, {"나", -4, 10, kRed}, {"라", 3, 0, kGreen}, {"", 0, 10, {}}, {"수", -3, 6, kPurple}, {"학", 4, 0, kRose}};
const Letter kEnglish[] = {{"S", 5, 0, kBlue},  {"t", -3, 8, kRed},  {"a", 4, 0, kGreen},  {"r", -4, 6, kPurple}, {"l", 3, 0, kRose},
                           {"a", -4, 8, kBlue}, {"n", 4, 0, kRed},   {"d", -3, 6, kGreen}, {"", 0, 8, {}},        {"M", -4, 0, kPurple},
                           {"a", 4, 8, kRose},  {"t", -4, 0, kBlue}, {"h", 4, 4, kRed}};
constexpr double kStar = 170;

void drawTitle(Painter& p, const Matrix& m, const Sketch& s) {
  bool korean = s.word(0, "ko") == "ko";
  std::span<const Letter> letters = korean ? std::span<const Letter>(kKorean) : std::span<const Letter>(kEnglish);
  TextStyle look{.size = korean ? 230.0 : 160.0, .weight = Weight::ExtraBold, .tags = false};
  double gap = korean ? -14 : 4, all = -gap;
  std::vector<double> wide;
  for (const Letter& l : letters) wide.push_back(l.sign.empty() ? kStar : measure(l.sign, look).x), all += wide.back() + gap;

  // All shadows, then all rims, then the signs: no rim cuts into its neighbour.
  enum { Shadow, Rim, Face };
  for (int layer : {Shadow, Rim, Face}) {
    look.rim = layer == Face ? 0 : look.size * 0.09;
    double left = -all / 2;
    for (std::size_t i = 0; i < letters.size(); ++i) {
      const Letter& l = letters[i];
      Vec2 at(left + wide[i] / 2, l.lift - (layer == Shadow ? 16 : 0));
      left += wide[i] + gap;
      if (l.sign.empty()) {
        if (layer == Face) p.picture("star", m * Matrix::placed(at, -5), {kStar + 14, kStar + 14});
        continue;
      }
      look.colour = look.rimColour = layer == Shadow ? Colour::hex(0x8DBBD2) : layer == Rim ? style::white : l.colour;
      p.text(m * Matrix::placed(at, l.lean), l.sign, look);
    }
  }
}
const Drawing title = picture<1240, 300, drawTitle>("title");
}  // namespace
