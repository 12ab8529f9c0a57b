/*
 * Compares the day saved in DailyProxy with the clock, at the start, every second and after a
 * pause, and announces a new one through DayChanged.
 */
#include "game/player/days/DailyManager.h"

#include "game/analytics/events/HomeEvents.h"
#include "game/core/services/CDManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/days/DailyProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

void DailyManager::Init() {
  constexpr int64_t kSecond = 1000;
  CheckDay(0);
  CDManager::Instance().AddCDer(0, engine::On<&DailyManager::CheckDay>(this), kSecond);
}

void DailyManager::OnPaused(bool paused) {
  if (!paused && ProxyManager::Instance().HasLoaded()) CheckDay(0);
}

void DailyManager::CheckDay(int64_t) {
  DailyProxy& daily = *ProxyManager::Get<DailyProxy>();
  if (!TimeUtils::IsNewDay(daily.Model().LastDay)) return;
  // Stored before DayChanged is sent, so a listener that leads back here finds the day already
  // noticed and nothing is sent twice.
  daily.Model().LastDay = TimeUtils::GetToday();
  TLog::CrossDay();
  daily.Save();
  DayChanged();
}

void DailyManager::EnterMergeGame() {
  constexpr int kTips = 9;
  // Wraps from 8 to 0, so the number stays within 0 to 8.
  enterMergeTimes_ = (enterMergeTimes_ + 1) % kTips;
}

void DailyManager::EnterFashion() {
  constexpr int kTips = 1;
  enterFashionTimes_ = (enterFashionTimes_ + 1) % kTips;
}

bool DailyManager::CheckNoFirstEnterMerge() {
  DailyProxy& daily = *ProxyManager::Get<DailyProxy>();
  if (!TimeUtils::IsNewDay(daily.Model().FirstMergeDay)) return false;
  daily.Model().FirstMergeDay = TimeUtils::GetToday();
  daily.Save();
  return true;
}

}  // namespace game
