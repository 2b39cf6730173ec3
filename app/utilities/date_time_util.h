// Dates and times as texts: local time unless said otherwise.
#pragma once
#include "engine/base/date.h"

// Gives the current time as numbers, texts and dates. The local getters go through local(), which
// takes the shifted clock from GetNow and lets Format write its digits; the UTC ones hand
// Date::now() straight to Format. The shifts leave no mark of the zone on a Date, so a caller must
// know which kind it holds and not shift it twice.
struct DateTimeUtil {
  static std::string GetDayString() { return local("%-d"); }
  static std::string GetMonthString() { return local("%-m"); }
  static std::string GetYearString() { return local("%Y"); }
  static int GetDayInt() { return std::stoi(GetDayString()); }
  static int GetMonthInt() { return std::stoi(GetMonthString()); }
  static int GetYearInt() { return std::stoi(GetYearString()); }
  static std::string GetYearMonthDayString() { return local("%Y/%m/%d"); }
  // One reading of the clock gives both halves, so they belong to the same moment.
  static std::string GetDateAndTimeString() { return local("%Y/%m/%d %H:%M:%S"); }
  static std::string GetNowString() { return local(kDashes); }
  static std::string GetDate() { return GetNowString(); }
  static std::string GetShortDate() { return local("%x"); }
  static std::string GetLongDate() { return local("%A, %d %B %Y"); }

  static Date GetNow() { return ConvertUTCTimeToLocalTime(Date::now()); }
  static Date GetUTCNow() { return Date::now(); }
  static std::string GetUTCShortDate() { return Format(Date::now(), "%x"); }
  static std::string GetUTCLongDate() { return Format(Date::now(), "%A, %d %B %Y"); }
  static std::string GetUTCDate() { return Format(Date::now(), kDashes); }

  // Holds nothing when the text can't be read, so look before using it.
  static std::optional<Date> GetDateTimeFromString(std::string_view time) { return Date::parse(time); }
  static Date ConvertLocalTimeToUTC(Date time);
  static Date ConvertUTCTimeToLocalTime(Date time);
  // Adds 32,400,000 ms: 18:30 becomes 03:30 of the next day.
  static Date ConvertUTCToKoreaTime(Date time) { return {time.milliseconds + 9 * 60 * 60'000}; }  // all year round
  // As "2024-03-01 T 18-30-00"; empty for what is no time.
  static std::string ConvertUtcToKoreaTime(std::string_view time);

  // The date's own digits by the signs of strftime, whatever zone it stands for.
  static std::string Format(Date time, const char* format);

 private:
  static constexpr const char* kDashes = "%Y-%m-%d-%H-%M-%S";
  static std::string local(const char* format) { return Format(GetNow(), format); }
};
