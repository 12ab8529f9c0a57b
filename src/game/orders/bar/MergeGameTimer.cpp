#include "game/orders/bar/MergeGameTimer.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "game/orders/MergeOrderProxy.h"

namespace game {

void MergeGameTimer::OnEnabled() {
  Orders().Tiny().CountersReset.Add(engine::On<&MergeGameTimer::ResetOrderTimer>(this));
  ResetOrderTimer();
}

void MergeGameTimer::OnDisabled() {
  Orders().Tiny().CountersReset.Remove(engine::On<&MergeGameTimer::ResetOrderTimer>(this));
  StopOrderTimer();
}

void MergeGameTimer::ResetOrderTimer() {
  since_ = engine::Clock::Instance().RealTime();
}

void MergeGameTimer::StopOrderTimer() {
  const std::optional<double> since = std::exchange(since_, std::nullopt);
  const double seconds = since ? engine::Clock::Instance().RealTime() - *since : 0;
  if (seconds >= 1) Orders().Tiny().AddTinyOrderTime(static_cast<int64_t>(seconds));
}

}  // namespace game
