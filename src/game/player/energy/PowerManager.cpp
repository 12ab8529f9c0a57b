/*
 * Drives PowerProxy by two timers: each second Tick restores energy and sends the time to the next
 * point, and each minute Report tells analytics what was used. A pause runs both as well, a return
 * only Tick.
 */
#include "game/player/energy/PowerManager.h"

#include <utility>

#include "game/analytics/events/UserProperties.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/core/services/CDManager.h"
#include "game/core/services/EventManager.h"
#include "game/player/days/UserManager.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

void PowerManager::Init() {
  constexpr int64_t kSecond = 1000, kMinute = 60 * kSecond;
  // Costs of earlier runs count as reported, so the first report holds only what is used from now
  // on.
  reported_ = Power().Model().BoxCosts;
  CDManager::Instance().AddCDer(0, engine::On<&PowerManager::Tick>(this), kSecond);
  CDManager::Instance().AddCDer(0, engine::On<&PowerManager::Report>(this), kMinute);
  Tick(0);
}

void PowerManager::OnPaused(bool paused) {
  if (!ProxyManager::Instance().HasLoaded()) return;
  if (paused) Report(0);
  Tick(0);
}

void PowerManager::Tick(int64_t) {
  PowerProxy* power = ProxyManager::Get<PowerProxy>();
  power->CatchUp();
  const std::optional<int64_t> next = power->SecondsToNext();
  if (next) {
    EventManager::Instance().NotifyEvent(EventId::EnergyRecoveryTick, {*next});
  } else if (recovering_) {
    // Sent without a number, and once: recovering_ is false from the end of this tick until points
    // are due again.
    EventManager::Instance().NotifyEvent(EventId::EnergyRecoveryTick);
  }
  recovering_ = next.has_value();
}

void PowerManager::Report(int64_t) {
  for (const auto& [box, cost] : Power().Model().BoxCosts) {
    // Stores the new cost and yields the old one: with 5 reported and 8 now, 3 is sent.
    const int before = std::exchange(reported_[box], cost);
    if (cost > before) TLog::ThinkingEnergyCost(cost - before, box);
  }
  TLog::ThinkingUserSpaceLattice(Facts::Instance().Get("space_lattice"));
  TLog::ThinkingUserTotalGameDuration(UserManager::Instance().TotalGameTime());
}

}  // namespace game
