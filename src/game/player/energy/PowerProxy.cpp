/*
 * Keeps the player's energy as a list with one token for each point, which remembers when and why
 * it was given. AddPower appends tokens; CostPower removes them through Take and then lets
 * StartRecovery start the clock for restoring. CatchUp turns the time since LastRecoverTime into
 * new points, and SecondsToNext reads the same clock. The time in which boxes are free is kept
 * apart from the tokens, as a start and a length.
 */
#include "game/player/energy/PowerProxy.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Log.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/player/PlayerHooks.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/Sums.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

sys_seconds Now() {
  return TimeUtils::GetTimeStampSeconds();
}

// Older versions saved the end of a free time instead of its start.
bool ConvertOldEnd(PowerModel& model) {
  // A length without a start marks the old form. The conversion sets a start, so it happens only
  // once.
  if (model.InfiniteTime == 0 || model.InfiniteStart != TimeUtils::kNever) return false;
  model.InfiniteStart = Now();
  // InfiniteTime still holds the end here. With an end of 1600 and a present of 1000, 600 seconds
  // are left; an end in the past gives 0.
  model.InfiniteTime = std::max<int64_t>(model.InfiniteTime - engine::NumberOf(model.InfiniteStart), 0);
  return true;
}

void NotifyChanged() {
  EventManager::Instance().NotifyEvent(EventId::EnergyChanged);
}

}  // namespace

void PowerProxy::OnRegister() {
  if (ConvertOldEnd(Model())) Save();
  Facts& facts = Facts::Instance();
  facts.Provide("energy", [this] { return PowerCount(); });
  facts.Provide("total_energy_consum", [this] { return Model().TotalPowerCost; });
  facts.Provide("total_energy_get", [this] { return Model().TotalPowerGet; });
  facts.Provide("energy_cost_acc", [this] { return Model().energy_cost_acc; });
  facts.Provide("energy_get_acc", [this] { return Model().energy_get_acc; });
  facts.Provide("is_infinity_energy_status", [this] { return int{IsInInfinitePowerStatus()}; });
}

int PowerProxy::MaxPower() const {
  constexpr int kDefaultMaxEnergy = 100;
  const UserProxy* user = ProxyManager::Get<UserProxy>();
  // Without a user proxy, or a row for the level, the default applies.
  const DRMergeLevel* row = user ? FindRow<DRMergeLevel>(user->MergeLevel()) : nullptr;
  return row ? row->MaxEnergy : kDefaultMaxEnergy;
}

// ---- adding and spending

void PowerProxy::AddPower(PowerSceneType scene, int count, bool notify, std::string_view exParam) {
  if (count <= 0) return;
  PowerModel& model = Model();
  // Appending keeps the list ordered from oldest to newest, which Take relies on. MaxPower isn't
  // applied here, so a gift can lift the energy above it.
  model.Powers.insert(model.Powers.end(), count, {Now(), scene});
  model.TotalPowerGet = model.energy_get_acc = Sum(model.TotalPowerGet, count);
  TLog::ThinkingEnergyGet(count, scene, exParam);
  TLog::ThinkingUserEnergy(PowerCount());
  TLog::ThinkingUserTotalEnergyGet(model.TotalPowerGet);
  Save();
  if (notify) NotifyChanged();
}

std::optional<PowerSources> PowerProxy::CostPower(CostPowerScene, int count, bool notify, const std::string& boxId,
                                                  const std::string&, bool reverse) {
  // A refused cost changes nothing. A count of 0 is accepted.
  if (count < 0 || count > PowerCount()) {
    engine::Log::Error("体力不足以消耗！");
    return std::nullopt;
  }
  PowerModel& model = Model();
  PowerSources sources;
  Take(count, reverse, sources);
  // Must follow Take, because it compares the reduced energy with the maximum: going from 100 to
  // 99 of 100 starts the clock.
  StartRecovery();
  // Energy spent without a box leaves the list but enters neither BoxCosts nor the total cost.
  if (!boxId.empty()) {
    int& ofBox = model.BoxCosts[boxId];
    ofBox = Sum(ofBox, count);
    model.TotalPowerCost = model.energy_cost_acc = Sum(model.TotalPowerCost, count);
  }
  TLog::EnergyCostNew(count, boxId);
  TLog::ThinkingUserEnergy(PowerCount());
  TLog::ThinkingUserTotalEnergyConsum(model.TotalPowerCost);
  // Taps that cost more, with double energy, don't count
  if (!boxId.empty() && count == 1) PlayerHooks::Instance().PassTaskDone(PassTask::SpendEnergy, count);
  Save();
  if (notify) NotifyChanged();
  return sources;
}

void PowerProxy::Take(int count, bool reverse, PowerSources& sources) {
  std::vector<PowerToken>& powers = Model().Powers;
  // Spends the oldest tokens, or with `reverse` the newest: of five, a count of 2 takes the first
  // two or the last two. The count must not exceed the size of the list.
  const auto first = reverse ? powers.end() - count : powers.begin();
  std::for_each(first, first + count, [&](const PowerToken& token) { ++sources[token.Source]; });
  powers.erase(first, first + count);
}

// ---- free boxes

void PowerProxy::AddInfinitePower(int seconds) {
  // The time left must be worked out before the start moves. If 600 seconds are left and 300 are
  // added, 900 run from now.
  Model().InfiniteTime = GetInfinitePowerLeftTime() + seconds;
  Model().InfiniteStart = Now();
  Model().InfiniteIsOver = false;
  Save();
  NotifyChanged();
}

int64_t PowerProxy::GetInfinitePowerLeftTime() const {
  const PowerModel& model = Model();
  // After the free time was found to be over, a clock set back to before its start doesn't bring
  // it back.
  if (model.InfiniteIsOver && Now() < model.InfiniteStart) return 0;
  return TimeUtils::TimeLeftSince(model.InfiniteStart, model.InfiniteTime);
}

// ---- restoring

void PowerProxy::StartRecovery() {
  // A clock that is already running is left alone, so further spending doesn't delay the next
  // point.
  if (Model().LastRecoverTime == TimeUtils::kNever && PowerCount() < MaxPower()) Model().LastRecoverTime = Now();
}

void PowerProxy::CatchUp() {
  PowerModel& model = Model();
  const bool isOver = !IsInInfinitePowerStatus();
  // Stores the new state and compares it with the old one, so saving and notifying happen only
  // when it changes.
  if (std::exchange(model.InfiniteIsOver, isOver) != isOver) {
    Save();
    NotifyChanged();
  }
  const int missing = MaxPower() - PowerCount();
  if (missing <= 0) {
    // At full energy the clock stops; it is saved only if it was running.
    if (std::exchange(model.LastRecoverTime, TimeUtils::kNever) != TimeUtils::kNever) Save();
    return;
  }
  const sys_seconds began = model.LastRecoverTime;
  model.LastRecoverTime = began == TimeUtils::kNever ? Now() : TimeUtils::Corrected(began);
  const int64_t grown = TimeUtils::TimePassed(model.LastRecoverTime) / kSecondsPerPower;
  if (model.LastRecoverTime != began) Save();
  if (grown == 0) return;
  const std::chrono::seconds restored(grown * kSecondsPerPower);
  // Moves the clock by whole points only, so the rest counts towards the next one. If a point took
  // 120 seconds, 300 would give two points and leave 60. Once all missing points are restored, the
  // clock stops.
  model.LastRecoverTime = grown < missing ? model.LastRecoverTime + restored : TimeUtils::kNever;
  // Comes after the clock is set, because AddPower saves the model with both. Time beyond the
  // maximum gives no points.
  AddPower(PowerSceneType::Recover, static_cast<int>(std::min<int64_t>(grown, missing)), true);
}

std::optional<int64_t> PowerProxy::SecondsToNext() const {
  if (Model().LastRecoverTime == TimeUtils::kNever) return std::nullopt;
  // The limits keep the countdown in range when the clock was set back or a point is overdue.
  return std::clamp<int64_t>(kSecondsPerPower - TimeUtils::SecondsSince(Model().LastRecoverTime), 0, kSecondsPerPower);
}

}  // namespace game
