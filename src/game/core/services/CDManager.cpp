#include "game/core/services/CDManager.h"

#include <utility>

#include "engine/base/run/Clock.h"

namespace game {
namespace {

double Now() {
  return engine::Clock::Instance().RealTime();
}

}  // namespace

CDManager::Id CDManager::AddCDer(int64_t times, CallBack callBack, int64_t interval, bool rightNow) {
  const Id id = ++serialId_;
  const double now = Now(), seconds = static_cast<double>(interval) / 1000;
  countdowns_[id] = {times, now, now + seconds, seconds, callBack};
  if (times == 0 || !rightNow) return id;
  callBack(times);
  const auto added = countdowns_.find(id);
  if (added != countdowns_.end() && --added->second.LeftTime == 0) countdowns_.erase(added);
  return id;
}

CDManager::CDer* CDManager::GetCDer(Id id) {
  const auto found = countdowns_.find(id);
  return found == countdowns_.end() ? nullptr : &found->second;
}

std::vector<CDManager::Id> CDManager::GetAllCDer() const {
  std::vector<Id> ids;
  for (const auto& [id, countdown] : countdowns_) ids.push_back(id);
  return ids;
}

void CDManager::OnFrame(float) {
  for (const Id id : GetAllCDer()) Check(id);
}

// A callback may remove any countdown, also its own.
void CDManager::Check(Id id) {
  CDer* countdown = GetCDer(id);
  if (!countdown) return;
  const double now = Now(), previous = std::exchange(countdown->LastTime, now);
  // Compares with the previous check, so nothing fires in the very frame in which the app returns.
  if (countdown->EndTime > previous) return;
  countdown->EndTime = now + countdown->Interval;
  const bool isCounted = countdown->LeftTime != 0;
  const CDer called = *countdown;
  called.CallBack(called.LeftTime);
  if (called.CallBackWithObj) called.CallBackWithObj(called.LeftTime, called.obj);
  if (called.CallBackWith2Obj) called.CallBackWith2Obj(called.LeftTime, called.obj, called.obj2);
  countdown = GetCDer(id);
  if (isCounted && countdown && --countdown->LeftTime == 0) RemoveCDer(id);
}

}  // namespace game
