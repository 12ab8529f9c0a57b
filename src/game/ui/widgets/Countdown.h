#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/scene/Component.h"

namespace game {

/// A label that counts down every second, and calls a function when the time is over:
///
///     PARTS((Countdown, next_))
///     next_->Follow([] { return Power().GetInfinitePowerLeftTime(); }, [this] { Refresh(); });
///
/// It continues while it is hidden, but then makes the call only when it is visible again.
class Countdown : public engine::Component {
 public:
  /// Calls `secondsLeft` every second to find out how much time is left, and `whenOver` once, in a later frame.
  void Follow(std::function<int64_t()> secondsLeft, std::function<void()> whenOver = {});
  /// Stops counting. `whenOver` is not called.
  void Stop();

  /// Sets how the time is written. By default it looks like "5h 10m".
  void SetFormat(std::string (*format)(int64_t seconds)) { format_ = format; }
  /// Returns a text such as "26:00:05".
  static std::string AsClock(int64_t seconds);

  void OnEnabled() override;

 private:
  /// Returns false when no time is left.
  bool Show();
  engine::Routine Count();

  std::string (*format_)(int64_t seconds) = nullptr;
  std::function<int64_t()> secondsLeft_;
  std::function<void()> whenOver_;
  engine::RoutineHandle counting_;
};

}  // namespace game
