// A moment in universal time, to the millisecond, as records carry it.
#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// A new one is the first moment of the year 1, which stands for "no date".
struct Date {
  std::int64_t milliseconds = 0;

  // The clock on the wall: for stamping records only, never for what moves on the screen.
  static Date now();
  // Reads ISO 8601 ("2024-03-01", "2024-03-01T09:30:00.5Z", "…+09:00"); a text without a zone is universal time.
  static std::optional<Date> parse(std::string_view text);
  // ISO 8601 with the suffix "Z".
  std::string text() const;

  auto operator<=>(const Date&) const = default;
};
