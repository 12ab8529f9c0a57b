#pragma once

#include <stdlib.h>
#include <time.h>

#include <optional>
#include <string>

/// The computer's time zone while this object lives.
class TimeZone {
 public:
  static constexpr auto kEurope = "CET-1CEST,M3.5.0,M10.5.0/3";

  explicit TimeZone(const char* rules = kEurope) {
    if (const char* before = getenv("TZ")) before_ = before;
    Set(rules);
  }
  ~TimeZone() { Set(before_ ? before_->c_str() : nullptr); }
  TimeZone(const TimeZone&) = delete;

  void Set(const char* rules) {
    rules ? setenv("TZ", rules, 1) : unsetenv("TZ");
    tzset();
  }

 private:
  std::optional<std::string> before_;
};
