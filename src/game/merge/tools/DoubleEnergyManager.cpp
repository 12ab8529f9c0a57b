#include "game/merge/tools/DoubleEnergyManager.h"

#include <utility>

#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/analytics/records/Facts.h"
#include "game/core/services/EventManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/BoardHooks.h"
#include "game/player/profile/UserProxy.h"

namespace game {

void DoubleEnergyManager::OnRegister() {
  BoardHooks::Instance().EnergyMultiple = [this] { return IsActive() ? Model().Multiple : 1; };
  BoardHooks::Instance().EnergySpent.Add(engine::On<&DoubleEnergyManager::OnEnergyCost>(this));
  Facts::Instance().Provide("multi_energy_status", [this] { return Model().Multiple; });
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
  Save();
  EventManager::Instance().NotifyEvent(EventId::EnergyChanged);
}

// ---- analytics

void DoubleEnergyManager::CountTime(float seconds) {
  if (Model().Status == DoubleEnergyStatus::Opened) seconds_ += seconds;
}

void DoubleEnergyManager::OnEnergyCost(int cost) {
  constexpr float kReportSeconds = 60;
  DoubleEnergyEventTracking& pending = Model().TLogDataCache;
  pending.CostEnergy += cost;
  pending.CostSeconds += std::exchange(seconds_, 0);
  if (pending.CostSeconds > kReportSeconds) {
    TLog::EnergyAssistRegularly(static_cast<int>(pending.CostSeconds), pending.CostEnergy);
    pending = {};
  }
  Save();
}

}  // namespace game
