#include "engine/draw/text.h"

#include "engine/draw/fonts.h"

namespace {
// Reads one character and moves on; broken bytes become the sign for "unknown".
char32_t next(std::string_view& text) {
  auto byte = [&](std::size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0u; };
  char32_t first = byte(0);
  std::size_t length = first < 0x80 ? 1 : first >> 5 == 6 ? 2 : first >> 4 == 14 ? 3 : first >> 3 == 30 ? 4 : 0;
  char32_t c = length == 1 ? first : length ? first & (0xFFu >> (length + 1)) : 0xFFFD;
  for (std::size_t i = 1; i < length; ++i) {
    if (byte(i) >> 6 != 2) {
      length = 1, c = 0xFFFD;
      break;
    }
    c = c << 6 | (byte(i) & 63);
  }
  text.remove_prefix(std::max<std::size_t>(length, 1));
  return c;
}

struct Line {
  std::size_t first = 0, end = 0;
  float width = 0;
};
}  // namespace

TextLayout layOut(std::string_view words, const TextStyle& style, Vec2 box) {
  TextLayout out;
  std::vector<Line> lines{{}};
  float x = 0, size = static_cast<float>(style.size);
  std::size_t space = 0;  // the glyph after the last space of this line
  float spaceX = 0, beforeSpace = 0;
  FontSign before;
  while (!words.empty()) {
    char32_t c = next(words);
    if (c == '\n') {
      lines.back() = {lines.back().first, out.glyphs.size(), x};
      lines.push_back({out.glyphs.size(), 0, 0});
      x = 0, space = 0, before = {};
      continue;
    }
    FontSign sign = findSign(c, style.weight);
    if (before.sign) x += kerning(before, sign) * size;
    float wide = advance(sign) * size;
    if (style.wrap && box.x > 0 && c != ' ' && x + wide > box.x && out.glyphs.size() > lines.back().first) {
      // At the last space; inside the word when it is alone on the line.
      std::size_t cut = space > lines.back().first ? space : out.glyphs.size();
      float cutX = space > lines.back().first ? spaceX : x;
      lines.back() = {lines.back().first, cut, space > lines.back().first ? beforeSpace : x};
      lines.push_back({cut, 0, 0});
      for (std::size_t i = cut; i < out.glyphs.size(); ++i) out.glyphs[i].at.x -= cutX;
      x -= cutX, space = 0;
    }
    out.glyphs.push_back({sign.font, sign.sign, {x, 0}, size, style.colour});
    if (c == ' ') beforeSpace = x;
    x += wide;
    if (c == ' ') space = out.glyphs.size(), spaceX = x;
    before = sign;
  }
  lines.back() = {lines.back().first, out.glyphs.size(), x};

  float step = size * static_cast<float>(style.lineStep), high = step * static_cast<float>(lines.size() - 1) + size;
  for (const Line& line : lines) out.size.x = std::max(out.size.x, line.width);
  out.size.y = high;
  auto side = [](Align align) { return align == Align::Start ? -0.5f : align == Align::Middle ? 0.f : 0.5f; };
  float across = side(style.across), top = -side(style.down) * (box.y - high) + high / 2;
  // A capital's middle stands in the middle of its line.
  float y = top - size * 0.85f;
  for (const Line& line : lines) {
    float left = across * box.x - (across + 0.5f) * line.width;
    for (std::size_t i = line.first; i < line.end; ++i) out.glyphs[i].at += Vec2(left, y);
    y -= step;
  }
  return out;
}
