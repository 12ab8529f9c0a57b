#pragma once

#include <chrono>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// A moment in Unix time, to which std::chrono::sys_seconds converts by itself.
using UnixTime = std::chrono::sys_time<std::chrono::milliseconds>;

constexpr int64_t kTicksPerSecond = 10'000'000;
constexpr int64_t kTicksOfUnixEpoch = 621'355'968'000'000'000;

/// A local date and time in ticks of 100 ns since 0001-01-01.
struct DateTime {
  int64_t ticks = 0;

  struct Calendar {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0, tick = 0;
  };

  static DateTime Now();
  static DateTime Of(const Calendar& calendar);
  /// Parses "2024-05-01T20:30:00.5". Everything after the date is optional, and a space may stand for the T.
  static std::optional<DateTime> TryParse(std::string_view text);

  Calendar ToCalendar() const;
  /// Midnight of the same day.
  DateTime Date() const;
  DateTime AddSeconds(double seconds) const;
  DateTime AddDays(double days) const { return AddSeconds(days * 86400); }

  /// Replaces yyyy, MM, dd, HH, mm, ss and fff in `form` and keeps all other characters.
  std::string ToText(std::string_view form) const;
  /// Returns "2024-05-01T20:30:00", followed by fractions of a second if there are any.
  std::string ToIso() const;

  friend constexpr auto operator<=>(const DateTime&, const DateTime&) = default;
};

}  // namespace engine
