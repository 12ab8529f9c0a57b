#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/scene/Component.h"

namespace game {

/// A label that counts down second by second, and tells when it is over:
///
///     PARTS((Countdown, next_))
///     next_->Until(stamp, [this] { Refresh(); });
///
/// It also counts while it is hidden, and then tells when it is seen again.
class Countdown : public engine::Component {
 public:
  /// To a moment in Unix seconds. However the clock is set meanwhile, it never takes longer than it does now.
  /// `whenOver` is called once, in a later step.
  void Until(int64_t stamp, std::function<void()> whenOver = {});
  /// Asks each second how many are left.
  void Follow(std::function<int64_t()> secondsLeft, std::function<void()> whenOver = {});
  /// Nobody is told any more.
  void Stop();

  /// "5h 10m", unless it is written in another way.
  void SetFormat(std::string (*format)(int64_t seconds)) { format_ = format; }
  /// "26:00:05".
  static std::string AsClock(int64_t seconds);

  void OnEnabled() override;

 private:
  /// False when nothing is left.
  bool Show();
  engine::Routine Count();

  std::string (*format_)(int64_t seconds) = nullptr;
  std::function<int64_t()> secondsLeft_;
  std::function<void()> whenOver_;
  engine::RoutineHandle counting_;
};

}  // namespace game
