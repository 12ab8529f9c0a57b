#include "game/merge/screens/MergeGameTimer.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "game/merge/board/BoardNeighbours.h"

namespace game {

void MergeGameTimer::OnEnabled() {
  BoardNeighbours::Instance().OrderServed.Add(engine::On<&MergeGameTimer::ResetOrderTimer>(this));
  ResetOrderTimer();
}

void MergeGameTimer::OnDisabled() {
  BoardNeighbours::Instance().OrderServed.Remove(engine::On<&MergeGameTimer::ResetOrderTimer>(this));
  StopOrderTimer();
}

void MergeGameTimer::ResetOrderTimer() {
  since_ = engine::Clock::Instance().RealTime();
}

void MergeGameTimer::StopOrderTimer() {
  const std::optional<double> since = std::exchange(since_, std::nullopt);
  const double seconds = since ? engine::Clock::Instance().RealTime() - *since : 0;
  if (seconds >= 1) BoardNeighbours::Instance().SpentAtCounter(static_cast<int64_t>(seconds));
}

}  // namespace game
