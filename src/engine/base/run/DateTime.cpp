#include "engine/base/run/DateTime.h"

#include <array>
#include <chrono>
#include <cmath>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Numbers.h"

namespace engine {
namespace {

constexpr int64_t kTicksPerDay = 86400 * kTicksPerSecond;
constexpr int64_t kDayOfUnixEpoch = kTicksOfUnixEpoch / kTicksPerDay;

// Removes `count` digits from the front of the text and returns their value.
std::optional<int> TakeDigits(std::string_view& text, size_t count) {
  if (text.size() < count) return std::nullopt;
  int number = 0;
  for (const char c : text.substr(0, count)) {
    if (c < '0' || c > '9') return std::nullopt;
    number = number * 10 + (c - '0');
  }
  text.remove_prefix(count);
  return number;
}

// Removes a fraction such as ".5" from the text and returns it in ticks.
std::optional<int> TakeFraction(std::string_view& text) {
  constexpr size_t kDigits = 7;
  const size_t digits = text.find_first_not_of("0123456789", 1) == text.npos ? text.size() - 1 : 0;
  if (text[0] != '.' || digits == 0 || digits > kDigits) return std::nullopt;
  std::string all(text.substr(1));
  all.resize(kDigits, '0');
  text = {};
  return Parse<int>(all);
}

std::string Padded(int number, size_t digits) {
  const std::string text = ToText(number);
  return text.size() < digits ? std::string(digits - text.size(), '0') + text : text;
}

}  // namespace

DateTime DateTime::Now() {
  return Clock::Instance().LocalAt(Clock::Instance().UnixMs());
}

DateTime DateTime::Of(const Calendar& c) {
  using namespace std::chrono;
  const sys_days day = year(c.year) / c.month / 1;
  const int64_t days = day.time_since_epoch().count() + c.day - 1 + kDayOfUnixEpoch;
  const int64_t seconds = ((days * 24 + c.hour) * 60 + c.minute) * 60 + c.second;
  return {seconds * kTicksPerSecond + c.tick};
}

std::optional<DateTime> DateTime::TryParse(std::string_view text) {
  struct Part {
    std::string_view before;
    size_t digits;
    int Calendar::*part;
    int least, most;
  };
  static constexpr Part kParts[] = {
      {"", 4, &Calendar::year, 1, 9999}, {"-", 2, &Calendar::month, 1, 12},  {"-", 2, &Calendar::day, 1, 31},
      {"T ", 2, &Calendar::hour, 0, 23}, {":", 2, &Calendar::minute, 0, 59}, {":", 2, &Calendar::second, 0, 59},
  };
  Calendar calendar;
  for (const Part& part : kParts) {
    if (text.empty() && part.part != &Calendar::year && part.part != &Calendar::month && part.part != &Calendar::day)
      break;
    if (!part.before.empty()) {
      if (text.empty() || part.before.find(text[0]) == part.before.npos) return std::nullopt;
      text.remove_prefix(1);
    }
    const std::optional<int> number = TakeDigits(text, part.digits);
    if (!number || *number < part.least || *number > part.most) return std::nullopt;
    calendar.*part.part = *number;
  }
  if (!text.empty()) {
    const std::optional<int> tick = TakeFraction(text);
    if (!tick) return std::nullopt;
    calendar.tick = *tick;
  }
  const DateTime made = Of(calendar);
  if (made.ToCalendar().day != calendar.day) return std::nullopt;
  return made;
}

DateTime::Calendar DateTime::ToCalendar() const {
  using namespace std::chrono;
  const year_month_day date{sys_days{days{ticks / kTicksPerDay - kDayOfUnixEpoch}}};
  const int64_t second = ticks % kTicksPerDay / kTicksPerSecond;
  return {int{date.year()},
          static_cast<int>(unsigned{date.month()}),
          static_cast<int>(unsigned{date.day()}),
          static_cast<int>(second / 3600),
          static_cast<int>(second / 60 % 60),
          static_cast<int>(second % 60),
          static_cast<int>(ticks % kTicksPerSecond)};
}

DateTime DateTime::Date() const {
  return {ticks - ticks % kTicksPerDay};
}

DateTime DateTime::AddSeconds(double seconds) const {
  return {ticks + std::llround(seconds * kTicksPerSecond)};
}

std::string DateTime::ToText(std::string_view form) const {
  const Calendar c = ToCalendar();
  const std::array<std::pair<std::string_view, int>, 7> parts = {{{"yyyy", c.year},
                                                                  {"MM", c.month},
                                                                  {"dd", c.day},
                                                                  {"HH", c.hour},
                                                                  {"mm", c.minute},
                                                                  {"ss", c.second},
                                                                  {"fff", c.tick / 10000}}};
  std::string text;
  while (!form.empty()) {
    size_t taken = 1;
    for (const auto& [letters, number] : parts) {
      if (!form.starts_with(letters)) continue;
      text += Padded(number, letters.size());
      taken = letters.size();
      break;
    }
    if (taken == 1) text += form[0];
    form.remove_prefix(taken);
  }
  return text;
}

std::string DateTime::ToIso() const {
  std::string text = ToText("yyyy-MM-ddTHH:mm:ss");
  if (const int tick = ToCalendar().tick) {
    text += "." + Padded(tick, 7);
    text.erase(text.find_last_not_of('0') + 1);
  }
  return text;
}

}  // namespace engine
