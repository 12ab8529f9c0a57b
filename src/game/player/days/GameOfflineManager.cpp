/*
 * Keeps the first start, the last stop and the total online seconds in Preferences, and sends the
 * seconds away in an event one second after creation or a return.
 */
#include "game/player/days/GameOfflineManager.h"

#include <algorithm>
#include <string>

#include "engine/base/run/Clock.h"
#include "engine/base/run/DateTime.h"
#include "engine/base/run/PerRun.h"
#include "engine/store/Preferences.h"

namespace game {
namespace {

constexpr auto kForm = "yyyy-MM-dd HH:mm:ss";

engine::Preferences& Saved() {
  return engine::Preferences::Instance();
}

}  // namespace

GameOfflineManager::Events& GameOfflineManager::GetEvents() {
  static engine::PerRun<Events> events;
  return *events;
}

void GameOfflineManager::OnCreated() {
  lastState_ = GameStateEnum::Open;
  Start(Notice());
}

// A return counts only after a pause: a call with false while the state is Open starts no second
// Notice.
void GameOfflineManager::OnPaused(bool paused) {
  if (paused) {
    Stop();
    lastState_ = GameStateEnum::Pause;
  } else if (lastState_ == GameStateEnum::Pause) {
    lastState_ = GameStateEnum::Open;
    Start(Notice());
  }
}

engine::Routine GameOfflineManager::Notice() {
  co_await engine::Seconds(1);
  const engine::DateTime now = engine::DateTime::Now();
  if (!Saved().HasKey(kFirstEnterTime)) Saved().SetString(kFirstEnterTime, now.ToText(kForm));
  const auto stopped = engine::DateTime::TryParse(Saved().GetString(kLastStopTime));
  // Without a readable stop time there is no span, so no event is sent.
  if (!stopped) co_return;
  const int64_t timeSpan = (now.ticks - stopped->ticks) / engine::kTicksPerSecond;
  GetEvents().DispatchEvent(kOfflineTimesNoticeEvent, this, {timeSpan});
}

void GameOfflineManager::Stop() {
  const int seconds = static_cast<int>(engine::Clock::Instance().RealTime());
  Saved().SetString(kLastStopTime, engine::DateTime::Now().ToText(kForm));
  // Takes out what this run added before, then adds the whole run. With 500 saved, a stop at 60
  // seconds gives 560; the next at 100 gives 100 + (560 - 60) = 600.
  Saved().SetInt(kTotalOnlineTimes, seconds + std::max(0, Saved().GetInt(kTotalOnlineTimes) - addedAt_));
  addedAt_ = seconds;
}

}  // namespace game
