#include "engine/draw/rich_text.h"

#include <charconv>

#include "engine/base/error.h"
#include "engine/base/utf8.h"

namespace {
// The open tags of each kind. They may be closed crosswise: </size> closes the last <size=…>.
struct Open {
  std::vector<float> sizes, rises;
  std::vector<Colour> colours;
  int bold = 0, underlined = 0;
};

// "30", "1.5em" or "80%" of the size around it; false if it is none.
bool readLength(std::string_view text, float size, float& out) {
  double value = 0;
  auto [end, failed] = std::from_chars(text.data(), text.data() + text.size(), value);
  std::string_view unit(end, static_cast<std::size_t>(text.data() + text.size() - end));
  if (failed != std::errc()) return false;
  out = static_cast<float>(value) * (unit == "em" ? size : unit == "%" ? size / 100 : 1);
  return unit.empty() || unit == "em" || unit == "%";
}

template <class T>
bool close(std::vector<T>& open) {
  if (open.size() < 2) return false;  // the first is the style's own
  open.pop_back();
  return true;
}

// False: no tag that we know, so it is text.
bool read(std::string_view tag, Open& open, float& space) {
  auto cut = tag.find('=');
  std::string_view name = tag.substr(0, cut), value = cut == tag.npos ? "" : tag.substr(cut + 1);
  float size = open.sizes.back(), length = 0;
  if (name == "b") return ++open.bold;
  if (name == "/b") return open.bold && open.bold--;
  if (name == "u") return ++open.underlined;
  if (name == "/u") return open.underlined && open.underlined--;
  if (name == "/size") return close(open.sizes);
  if (name == "/voffset") return close(open.rises);
  if (name == "/color") return close(open.colours);
  if (name == "color") try {
      open.colours.push_back(styleColour(value));
      return true;
    } catch (const Error&) {
      return false;
    }
  if (!readLength(value, size, length)) return false;
  if (name == "size" && length > 0) return open.sizes.push_back(length), true;
  if (name == "voffset") return open.rises.push_back(length), true;
  if (name == "space") return space = length, true;
  return false;
}
}  // namespace

std::vector<RichCharacter> readTags(std::string_view words, const TextStyle& style) {
  std::u32string text = characters(words);
  std::vector<RichCharacter> out;
  out.reserve(text.size());
  Open open{{static_cast<float>(style.size)}, {0}, {style.colour}};
  for (std::size_t i = 0; i < text.size(); ++i) {
    RichCharacter c{text[i]};
    if (std::size_t end;
        style.tags && c.sign == '<' && (end = text.find(U'>', i)) != text.npos && read(utf8({text.data() + i + 1, end - i - 1}), open, c.space)) {
      i = end;
      if (c.space == 0) continue;
      c.sign = 0;
    }
    c.size = open.sizes.back(), c.rise = open.rises.back(), c.colour = open.colours.back();
    c.weight = open.bold ? style.weight == Weight::Regular ? Weight::Bold : Weight::ExtraBold : style.weight;
    c.underlined = open.underlined > 0;
    out.push_back(c);
  }
  return out;
}
