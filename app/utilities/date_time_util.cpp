/*
 * Shifts dates between UTC and the device's own zone and writes them as text. The shifts move the
 * millisecond count itself, so Format reads the digits with gmtime_r and adds no zone a second
 * time.
 */
#include "app/utilities/date_time_util.h"

#include <ctime>

// Between the first moment of the year 1, from which dates count, and that of 1970.
static constexpr std::int64_t kTo1970 = 62'135'596'800;

static std::time_t clockOf(Date time) { return static_cast<std::time_t>(time.milliseconds / 1000 - kTo1970); }

Date DateTimeUtil::ConvertUTCTimeToLocalTime(Date time) {
  std::time_t clock = clockOf(time);
  std::tm parts{};
  localtime_r(&clock, &parts);
  return {time.milliseconds + parts.tm_gmtoff * 1000};
}

Date DateTimeUtil::ConvertLocalTimeToUTC(Date time) {
  std::time_t clock = clockOf(time);
  std::tm parts{};
  gmtime_r(&clock, &parts);
  // Minus one lets mktime find out by itself whether summer time holds on that date.
  parts.tm_isdst = -1;
  // mktime works in whole seconds, so the milliseconds are put back here.
  return {(static_cast<std::int64_t>(std::mktime(&parts)) + kTo1970) * 1000 + time.milliseconds % 1000};
}

std::string DateTimeUtil::ConvertUtcToKoreaTime(std::string_view time) {
  auto read = Date::parse(time);
  return read ? Format(ConvertUTCToKoreaTime(*read), "%Y-%m-%d T %H-%M-%S") : "";
}

std::string DateTimeUtil::Format(Date time, const char* format) {
  std::time_t clock = clockOf(time);
  std::tm parts{};
  gmtime_r(&clock, &parts);
  char out[80];
  return {out, std::strftime(out, sizeof out, format, &parts)};
}
