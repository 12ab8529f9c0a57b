#include "game/merge/tools/DoubleEnergyManager.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/core/services/EventManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/player/days/UserLTManager.h"
#include "game/player/profile/UserProxy.h"

namespace game {

void DoubleEnergyManager::OnRegister() {
  BoardNeighbours::Instance().EnergyMultiple = [this] { return IsActive() ? Model().Multiple : 1; };
  BoardNeighbours::Instance().EnergySpent.Add(engine::On<&DoubleEnergyManager::OnEnergyCost>(this));
}

bool DoubleEnergyManager::IsOpened() {
  constexpr int kFirstVersion = 208;
  return UserLTManager::GetActivateVersionInt() >= kFirstVersion &&
         User().MergeLevel() >= DRCommonConfigHelper::DoubleEnergyOpenLv();
}

void DoubleEnergyManager::SetActive(bool active) {
  constexpr int kTwice = 2;
  Model().Multiple = active ? kTwice : 1;
  Model().Status = active ? DoubleEnergyStatus::Opened : DoubleEnergyStatus::Closed;
  active ? TLog::EnergyAssistOpen() : TLog::EnergyAssistClose();
  active ? StartTimer() : StopTimer();
  Save();
  EventManager::Instance().NotifyEvent(EventId::EnergyChanged);
}

// ---- what is told of it

void DoubleEnergyManager::OnEnterMergeGameScene() {
  if (Model().Status == DoubleEnergyStatus::Opened) StartTimer();
}

void DoubleEnergyManager::OnLeaveMergeGameScene() {
  StopTimer();
  Save();
}

void DoubleEnergyManager::StartTimer() {
  if (!since_) since_ = engine::Clock::Instance().RealTime();
}

void DoubleEnergyManager::StopTimer() {
  const std::optional<double> since = std::exchange(since_, std::nullopt);
  if (since) Model().TLogDataCache.CostSeconds += static_cast<float>(engine::Clock::Instance().RealTime() - *since);
}

void DoubleEnergyManager::OnEnergyCost(int cost) {
  constexpr float kOften = 60;
  DoubleEnergyEventTracking& gathered = Model().TLogDataCache;
  gathered.CostEnergy += cost;
  if (since_) {
    StopTimer();
    StartTimer();
  }
  if (gathered.CostSeconds > kOften) {
    TLog::EnergyAssistRegularly(static_cast<int>(gathered.CostSeconds), gathered.CostEnergy);
    gathered = {};
  }
  Save();
}

}  // namespace game
