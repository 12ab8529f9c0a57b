#include "game/core/services/CDManager.h"

#include <utility>

#include "engine/base/run/Clock.h"

namespace game {
namespace {

double Now() {
  return engine::Clock::Instance().RealTime();
}

double Seconds(int64_t milliseconds) {
  return static_cast<double>(milliseconds) / 1000;
}

}  // namespace

CDManager::Id CDManager::AddCDer(int64_t times, CallBack callBack, int64_t interval, bool rightNow) {
  const Id id = ++serialId_;
  const double now = Now();
  const auto added = countdowns_[id] =
      std::make_shared<CDer>(CDer{times, now, now + Seconds(interval), interval, callBack});
  if (times == 0 || !rightNow) return id;
  callBack(times);
  if (--added->LeftTime == 0) RemoveCDer(id);
  return id;
}

CDManager::CDer* CDManager::GetCDer(Id id) {
  const auto found = countdowns_.find(id);
  return found == countdowns_.end() ? nullptr : found->second.get();
}

std::vector<CDManager::Id> CDManager::GetAllCDer() const {
  std::vector<Id> ids;
  for (const auto& [id, countdown] : countdowns_) ids.push_back(id);
  return ids;
}

void CDManager::OnFrame(float) {
  for (const Id id : GetAllCDer()) Check(id);
}

void CDManager::Check(Id id) {
  const auto found = countdowns_.find(id);
  if (found == countdowns_.end()) return;
  const std::shared_ptr<CDer> countdown = found->second;  // its callbacks may remove it
  const double now = Now(), previous = std::exchange(countdown->LastTime, now);
  // Compares with the previous check, so nothing fires in the very frame in which the app returns.
  if (countdown->EndTime > previous) return;
  countdown->EndTime = now + Seconds(countdown->Interval);
  const bool isCounted = countdown->LeftTime != 0;
  countdown->CallBack(countdown->LeftTime);
  countdown->CallBackWithObj(countdown->LeftTime, countdown->obj);
  countdown->CallBackWith2Obj(countdown->LeftTime, countdown->obj, countdown->obj2);
  if (isCounted && --countdown->LeftTime == 0) RemoveCDer(id);
}

}  // namespace game
