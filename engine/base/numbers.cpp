// Number texts in both directions, and the small evaluator of arithmetic.
#include "engine/base/numbers.h"

#include <charconv>
#include <cstdio>

double roundEven(double value, int decimals) {
  double scale = std::pow(10.0, decimals);
  return std::nearbyint(value * scale) / scale;
}

// --- Writing -----------------------------------------------------------------------------------------------------------------------

namespace {
struct Format {
  int whole = 1, least = 0, most = 0;  // digits before the point; decimals
  bool thousands = false;
};

// The decimal digits of a number: 0.0123 is "123" with the point at -1.
struct Digits {
  std::string digits;
  int point = 0;

  // Rounds to so many decimals, halves up.
  void round(int decimals) {
    int keep = point + decimals;
    if (keep >= int(digits.size())) return;
    bool up = keep >= 0 && digits[keep] >= '5';
    digits.resize(std::max(keep, 0));
    if (!up) return;
    int i = keep - 1;
    while (i >= 0 && digits[i] == '9') digits[i--] = '0';
    if (i >= 0) {
      ++digits[i];
    } else {
      digits.insert(digits.begin(), '1');
      ++point;
    }
  }
  char at(int place) const { return place >= 0 && place < int(digits.size()) ? digits[place] : '0'; }
};
}  // namespace

static Format readFormat(std::string_view text) {
  Format format;
  if (text.size() == 2 && (text[0] == 'F' || text[0] == 'N') && text[1] >= '0' && text[1] <= '9') {
    format.least = format.most = text[1] - '0';
    format.thousands = text[0] == 'N';
    return format;
  }
  std::size_t point = std::min(text.find('.'), text.size());
  format.whole = int(point);
  for (char c : text.substr(std::min(point + 1, text.size()))) {
    ++format.most;
    if (c == '0') format.least = format.most;
  }
  if (text.find_first_not_of("0.#") != text.npos) throw Error("no number format: '", text, "'");
  return format;
}

// `precision` is how many digits of the number are worth reading.
static std::string write(double value, int precision, std::string_view formatText) {
  if (std::isnan(value)) return "NaN";
  if (std::isinf(value)) return value < 0 ? "-∞" : "∞";
  if (value == std::trunc(value)) precision = 17;
  char text[64];
  std::snprintf(text, sizeof text, "%.*e", precision - 1, std::abs(value));  // "1.234500e+02"
  std::string_view all = text;
  std::size_t e = all.find('e');
  Digits number;
  for (char c : all.substr(0, e))
    if (c >= '0' && c <= '9') number.digits += c;
  number.point = std::atoi(text + e + 1) + 1;

  Format format = formatText.empty() ? Format{1, 0, std::clamp(7 - number.point, 0, 7)} : readFormat(formatText);
  number.round(format.most);
  int decimals = format.most;
  while (decimals > format.least && number.at(number.point + decimals - 1) == '0') --decimals;

  std::string out;
  for (int place = std::min(number.point - format.whole, 0); place < number.point; ++place) {
    out += number.at(place);
    int left = number.point - place - 1;
    if (format.thousands && left > 0 && left % 3 == 0) out += ',';
  }
  if (decimals > 0) out += '.';
  for (int i = 0; i < decimals; ++i) out += number.at(number.point + i);
  bool zero = out.find_first_not_of("0.,") == out.npos;
  return value < 0 && !zero ? "-" + out : out;
}

std::string numberText(int value, std::string_view format) { return format.empty() ? std::to_string(value) : write(value, 15, format); }
std::string numberText(float value, std::string_view format) { return write(value, 7, format); }
std::string numberText(double value, std::string_view format) { return write(value, 15, format); }

std::string clockText(int seconds) { return std::to_string(seconds / 60) + ":" + numberText(seconds % 60, "00"); }

std::string fillPlaces(std::string_view text, const std::vector<std::string>& parts) {
  std::string out;
  while (!text.empty()) {
    std::size_t close = text.find('}');
    std::optional<int> place = text[0] == '{' && close != text.npos ? readInt(text.substr(1, close - 1)) : std::nullopt;
    if (place && *place >= 0 && *place < int(parts.size())) {
      out += parts[*place];
      text.remove_prefix(close + 1);
    } else {
      out += text[0];
      text.remove_prefix(1);
    }
  }
  return out;
}

// --- Reading -----------------------------------------------------------------------------------------------------------------------

static std::string_view trimmed(std::string_view text) {
  constexpr std::string_view blanks = " \t\r\n\v\f";
  std::size_t first = std::min(text.find_first_not_of(blanks), text.size());
  text.remove_prefix(first);
  return text.substr(0, text.find_last_not_of(blanks) + 1);
}

template <class T>
static std::optional<T> readAll(std::string_view text) {
  text = trimmed(text);
  if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
  T value;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  return error == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

std::optional<int> readInt(std::string_view text) { return readAll<int>(text); }

std::optional<double> readNumber(std::string_view text) {
  auto value = readAll<double>(text);
  return value && std::isfinite(*value) ? value : std::nullopt;  // "inf" and "nan" are no numbers to us
}

// --- Arithmetic --------------------------------------------------------------------------------------------------------------------

namespace {
class Arithmetic {
 public:
  explicit Arithmetic(std::string_view text) : left(text) {}

  std::optional<double> value() {
    double result = sum(0);
    skipBlanks();
    return good && left.empty() && !std::isnan(result) ? std::optional(result) : std::nullopt;
  }

 private:
  std::string_view left;
  bool good = true;

  double fail() {
    good = false;
    return 0;
  }
  void skipBlanks() {
    while (left.starts_with(' ')) left.remove_prefix(1);
  }
  bool take(std::string_view sign) {
    skipBlanks();
    if (!left.starts_with(sign)) return false;
    left.remove_prefix(sign.size());
    return true;
  }
  bool takeMinus() { return take("-") || take("−"); }

  double sum(int depth) {
    double total = product(depth);
    while (good) {
      if (take("+"))
        total += product(depth);
      else if (takeMinus())
        total -= product(depth);
      else
        break;
    }
    return total;
  }
  double product(int depth) {
    double total = factor(depth);
    while (good) {
      if (take("*") || take("×"))
        total *= factor(depth);
      else if (take("/") || take("÷"))
        total /= factor(depth);
      else
        break;
    }
    return total;
  }
  double factor(int depth) {
    if (depth > 100) return fail();
    if (takeMinus()) return -factor(depth + 1);
    if (take("+")) return factor(depth + 1);
    if (take("(")) {
      double inner = sum(depth + 1);
      return take(")") ? inner : fail();
    }
    skipBlanks();
    double number;
    auto [end, error] = std::from_chars(left.data(), left.data() + left.size(), number, std::chars_format::fixed);
    if (error != std::errc() || !std::isfinite(number)) return fail();
    left.remove_prefix(end - left.data());
    return number;
  }
};
}  // namespace

std::optional<double> evaluate(std::string_view text) { return Arithmetic(text).value(); }
