// Dates from and to ISO 8601 texts.
#include "engine/base/date.h"

#include <chrono>
#include <cstdio>

using namespace std::chrono;

static constexpr sys_days firstDay{year{1} / January / 1};

Date Date::now() { return {(floor<std::chrono::milliseconds>(system_clock::now()) - firstDay).count()}; }

// Takes `digits` digits from the front of the text.
static bool take(std::string_view& text, int digits, int& value) {
  value = 0;
  for (int i = 0; i < digits; ++i, text.remove_prefix(1)) {
    if (text.empty() || text[0] < '0' || text[0] > '9') return false;
    value = value * 10 + (text[0] - '0');
  }
  return true;
}

static bool take(std::string_view& text, char mark) {
  if (text.empty() || text[0] != mark) return false;
  text.remove_prefix(1);
  return true;
}

std::optional<Date> Date::parse(std::string_view text) {
  int year, month, day, hour = 0, minute = 0, second = 0, fraction = 0, zone = 0;
  if (!take(text, 4, year) || !take(text, '-') || !take(text, 2, month) || !take(text, '-') || !take(text, 2, day)) return {};
  year_month_day date{std::chrono::year{year}, std::chrono::month(unsigned(month)), std::chrono::day(unsigned(day))};
  if (!date.ok() || year < 1) return {};
  if (take(text, 'T') || take(text, ' ')) {
    if (!take(text, 2, hour) || !take(text, ':') || !take(text, 2, minute)) return {};
    if (take(text, ':') && !take(text, 2, second)) return {};
    if (take(text, '.')) {
      int digit, weight = 100;
      while (take(text, 1, digit)) fraction += digit * weight, weight /= 10;
    }
    if (hour > 23 || minute > 59 || second > 59) return {};
    bool east = text.starts_with('+');
    if (east || text.starts_with('-')) {
      int hours, minutes = 0;
      text.remove_prefix(1);
      if (!take(text, 2, hours)) return {};
      take(text, ':');
      if (!text.empty() && !take(text, 2, minutes)) return {};
      zone = (hours * 60 + minutes) * (east ? 1 : -1);
    } else {
      take(text, 'Z');
    }
  }
  if (!text.empty()) return {};
  std::int64_t days = (sys_days{date} - firstDay).count();
  return Date{(((days * 24 + hour) * 60 + minute - zone) * 60 + second) * 1000 + fraction};
}

std::string Date::text() const {
  constexpr std::int64_t day = 24 * 60 * 60 * 1000;
  std::int64_t days = milliseconds >= 0 ? milliseconds / day : (milliseconds - day + 1) / day;
  int rest = int(milliseconds - days * day);
  year_month_day date{firstDay + std::chrono::days{days}};
  char out[40];
  int length = std::snprintf(out, sizeof out, "%04d-%02u-%02uT%02d:%02d:%02d", int(date.year()), unsigned(date.month()), unsigned(date.day()), rest / 3600000,
                             rest / 60000 % 60, rest / 1000 % 60);
  if (rest % 1000) length += std::snprintf(out + length, sizeof out - length, ".%03d", rest % 1000);
  return std::string(out, length) + "Z";
}
