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
  if (added != countdowns_.end() && --added->second.leftTime == 0) countdowns_.erase(added);
  return id;
}

const CDManager::CDer* CDManager::GetCDer(Id id) const {
  const auto found = countdowns_.find(id);
  return found == countdowns_.end() ? nullptr : &found->second;
}

void CDManager::OnFrame(float) {
  visited_.clear();
  for (const auto& [id, countdown] : countdowns_) visited_.push_back(id);
  for (const Id id : visited_) Check(id);
}

void CDManager::Check(Id id) {
  const auto found = countdowns_.find(id);
  if (found == countdowns_.end()) return;
  CDer& countdown = found->second;
  const double now = Now(), previous = std::exchange(countdown.lastTime, now);
  // Compares with the previous check, so nothing fires in the very frame in which the app returns.
  if (countdown.endTime > previous) return;
  // Stays aligned with the first call, however late this check is.
  const double next = countdown.endTime + countdown.interval;
  countdown.endTime = next > now ? next : now + countdown.interval;
  const int64_t left = countdown.leftTime;
  const CallBack callBack = countdown.callBack;
  callBack(left);
  const auto still = countdowns_.find(id);
  if (left != 0 && still != countdowns_.end() && --still->second.leftTime == 0) countdowns_.erase(still);
}

}  // namespace game
