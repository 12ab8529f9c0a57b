#include "game/debug/bot/GuardedRoutines.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"

namespace game {

engine::RoutineHandle GuardedRoutines::StartSafeCoroutine(std::string name, engine::Routine routine, double maxTime) {
  const double now = engine::Clock::Instance().GameTime();
  engine::RoutineHandle started = owner_.Start(std::move(routine));
  guardedRoutines_.push_back({std::move(name), started, now, maxTime});
  return started;
}

void GuardedRoutines::CheckRoutineTimeouts() {
  constexpr double kPeriod = 1;
  const double now = engine::Clock::Instance().GameTime();
  if (now < lastTimeoutCheck_ + kPeriod) return;
  lastTimeoutCheck_ = now;
  std::erase_if(guardedRoutines_, [](const GuardedRoutine& one) { return !one.coroutine.Running(); });
  for (auto late = guardedRoutines_.rbegin(); late != guardedRoutines_.rend(); ++late) {
    const double used = now - late->beginTime;
    if (used <= late->maxTime) continue;
    late->coroutine.Stop();
    engine::Log::Warning(
        engine::Format("[AutoRunGame] StopCoroutine for Exceed Time! Name: {0}, usedTime: {1:F2}, maxTime: {2}",
                       late->name, used, late->maxTime));
  }
}

}  // namespace game
