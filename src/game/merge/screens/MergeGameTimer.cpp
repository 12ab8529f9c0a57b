#include "game/merge/screens/MergeGameTimer.h"

#include <utility>

#include "game/core/utils/TimeUtils.h"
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
  orderTimer_ = TimeUtils::NowTimeStamp();
  Stop(ticking_);
  ticking_ = Start(Tick());
}

void MergeGameTimer::StopOrderTimer() {
  Stop(ticking_);
  const int64_t since = std::exchange(orderTimer_, 0);
  const int64_t seconds = TimeUtils::NowTimeStamp() - since;
  if (since > 0 && seconds > 0) BoardNeighbours::Instance().SpentAtCounter(seconds);
}

engine::Routine MergeGameTimer::Tick() {
  while (true) {
    co_await engine::Seconds(1);
    BoardNeighbours::Instance().SecondAtCounter();
  }
}

}  // namespace game
