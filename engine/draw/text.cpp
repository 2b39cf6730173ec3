#include "engine/draw/text.h"

#include "engine/draw/fonts.h"
#include "engine/draw/rich_text.h"

namespace {
constexpr float kAirOfOne = 0.07f;  // the 1 is a stem in the room of a whole digit: without this, 11 reads "1 1"
constexpr float kMiddle = 0.35f;    // from the baseline to half the height of digits and Hangul, in sizes
constexpr float kSignWidth = 0.66f;

bool isSign(char32_t c) { return c == '+' || c == U'−' || c == U'×' || c == U'÷' || c == '='; }
// A hyphen with nothing but space around it, or before a number only, means minus.
bool isMinus(const std::vector<RichCharacter>& all, std::size_t i) {
  auto at = [&](std::size_t k) { return k < all.size() ? all[k].sign : U' '; };
  char32_t before = i ? at(i - 1) : U' ', after = at(i + 1);
  return at(i) == '-' && (before == ' ' || before == '(') && (after == ' ' || (after >= '0' && after <= '9'));
}

struct Line {
  std::size_t first = 0, end = 0;  // characters
  float width = 0, size = 0;       // of its largest character
};

// Where each character stands on its line.
struct Run {
  std::vector<RichCharacter> all;
  std::vector<FontSign> signs;
  std::vector<float> x, wide;
  std::vector<Line> lines;
};

Run breakLines(std::string_view words, const TextStyle& style, float width) {
  Run r;
  r.all = readTags(words, style);
  std::size_t n = r.all.size();
  r.signs.resize(n), r.x.resize(n), r.wide.resize(n);
  for (std::size_t i = 0; i < n; ++i) {
    RichCharacter& c = r.all[i];
    if (isMinus(r.all, i)) c.sign = U'−';
    r.wide[i] = c.space;
    if (!c.sign || c.sign == '\n') continue;
    r.signs[i] = isSign(c.sign) ? FontSign{TextLayout::kBars, c.sign, kSignWidth} : findSign(c.sign, c.weight);
    r.wide[i] = c.size * r.signs[i].advance;
    if (!i || !r.signs[i - 1].sign || c.size != r.all[i - 1].size) continue;
    bool afterOne = r.all[i - 1].sign == '1' && c.sign >= '0' && c.sign <= '9';
    r.wide[i - 1] += (kerning(r.signs[i - 1], r.signs[i]) - (afterOne ? kAirOfOne : 0)) * c.size;
  }
  Line line;
  std::size_t space = 0;  // the last one on this line, plus one
  float x = 0;
  auto end = [&](std::size_t at) {
    line.end = at;
    line.width = 0, line.size = at > line.first ? 0 : static_cast<float>(style.size);
    for (std::size_t i = line.first; i < at; ++i) {
      line.size = std::max(line.size, r.all[i].size);
      if (r.all[i].sign != ' ' && r.all[i].sign != '\n') line.width = std::max(line.width, r.x[i] + r.wide[i]);
    }
    r.lines.push_back(line);
    line = {at};
    space = 0, x = 0;
  };
  for (std::size_t i = 0; i < n; ++i) {
    char32_t c = r.all[i].sign;
    if (style.wrap && width > 0 && c != ' ' && c != '\n' && x + r.wide[i] > width + 0.01f && i > line.first) {
      // Between words; inside one only when it is alone too long.
      std::size_t cut = space ? space : i;
      end(cut);
      for (std::size_t k = cut; k < i; ++k) r.x[k] = x, x += r.wide[k];
    }
    r.x[i] = x;
    x += r.wide[i];
    if (c == ' ') space = i + 1;
    if (c == '\n') end(i + 1);
  }
  end(n);
  return r;
}

// In the middle, lines of like length look best: no last word stands alone. The text takes no more lines for it, and no word is cut.
Run breakEvenly(std::string_view words, const TextStyle& style, float width) {
  Run best = breakLines(words, style, width);
  if (style.across != Align::Middle || !style.wrap || width <= 0 || best.lines.size() < 2) return best;
  float least = width / static_cast<float>(best.lines.size()), most = width;
  while (most - least > width / 50) {
    float tried = (least + most) / 2;
    Run r = breakLines(words, style, tried);
    bool whole = std::all_of(r.lines.begin(), r.lines.end(), [&](const Line& line) {
      return line.width <= tried + 0.01f &&
             (line.end == r.all.size() || line.end == line.first || r.all[line.end - 1].sign == ' ' || r.all[line.end - 1].sign == '\n');
    });
    if (whole && r.lines.size() == best.lines.size())
      best = std::move(r), most = tried;
    else
      least = tried;
  }
  return best;
}
}  // namespace

TextLayout layOut(std::string_view words, const TextStyle& style, Vec2 box) {
  Run r = breakEvenly(words, style, box.x);
  TextLayout out;
  out.rim = static_cast<float>(style.rim), out.shadow = static_cast<float>(style.shadow);
  out.rimColour = style.rimColour, out.shadowColour = style.shadowColour;
  out.glyphs.reserve(r.all.size());
  // A line is as high as its size, and the rest of the step lies between lines.
  float between = style.lineHeight > 0 ? 0 : static_cast<float>(style.lineStep) - 1;
  auto high = [&](const Line& line) { return style.lineHeight > 0 ? static_cast<float>(style.lineHeight) : line.size; };
  for (const Line& line : r.lines) {
    out.size.x = std::max(out.size.x, line.width);
    out.size.y += high(line) + (&line == &r.lines.front() ? 0 : line.size * between);
  }
  auto side = [](Align align) { return align == Align::Start ? -0.5f : align == Align::Middle ? 0.f : 0.5f; };
  float across = side(style.across), top = -side(style.down) * (box.y - out.size.y) + out.size.y / 2;
  for (const Line& line : r.lines) {
    if (&line != &r.lines.front()) top -= line.size * between;
    float left = across * box.x - (across + 0.5f) * line.width, middle = top - high(line) / 2, base = middle - line.size * kMiddle;
    for (std::size_t i = line.first; i < line.end; ++i) {
      const RichCharacter& c = r.all[i];
      Vec2 at{left + r.x[i], base + c.rise};
      out.carets.push_back({at.x, middle});
      if (r.signs[i].sign) out.glyphs.push_back({r.signs[i].font, r.signs[i].sign, at, c.size, c.colour});
      if (!c.underlined) continue;
      float y = at.y - c.size * 0.16f;
      Rect bar{{at.x, y - c.size * 0.035f}, {at.x + r.wide[i], y + c.size * 0.035f}};
      if (i > line.first && r.all[i - 1].underlined && !out.underlines.empty() && out.underlines.back().box.min.y == bar.min.y)
        out.underlines.back().box.max.x = bar.max.x;
      else
        out.underlines.push_back({bar, c.colour});
    }
    if (&line == &r.lines.back()) out.carets.push_back({left + (line.end > line.first ? r.x[line.end - 1] + r.wide[line.end - 1] : 0), middle});
    top -= high(line);
  }
  return out;
}

std::size_t TextLayout::caretNear(Vec2 point) const {
  auto far = [&](Vec2 c) { return std::abs(c.x - point.x) + 1000 * std::abs(c.y - point.y); };  // the right line first
  return static_cast<std::size_t>(std::min_element(carets.begin(), carets.end(), [&](Vec2 a, Vec2 b) { return far(a) < far(b); }) - carets.begin());
}

Vec2 measure(std::string_view words, const TextStyle& style, double width) { return layOut(words, style, Vec2(width, 0)).size; }

TextStyle fitted(std::string_view words, TextStyle style, Vec2 box, double least) {
  auto fits = [&] {
    Run r = breakLines(words, style, box.x);
    float high = 0;
    for (const Line& line : r.lines) {
      if (line.width > box.x + 0.01f) return false;
      high += static_cast<float>(style.lineHeight > 0 ? style.lineHeight : line.size * (&line == &r.lines.front() ? 1 : style.lineStep));
      // A word that had to be cut is a word too wide.
      if (&line != &r.lines.back() && line.end > line.first && r.all[line.end - 1].sign != ' ' && r.all[line.end - 1].sign != '\n') return false;
    }
    return high <= box.y + 0.01f;
  };
  while (style.size > least && !fits()) style.size = std::max(least, style.size * 0.95);
  return style;
}
