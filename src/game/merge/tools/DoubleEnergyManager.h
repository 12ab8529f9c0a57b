#pragma once

#include "engine/base/run/DateTime.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

enum class DoubleEnergyStatus { Closed, Opened };

/// What the next analytics event reports: the time at the counter with double energy on, and the energy spent on boxes,
/// whether it was on or off.
struct DoubleEnergyEventTracking {
  FIELDS((float, CostSeconds), (int, CostEnergy))
};

struct DoubleEnergySave {
  FIELDS((DoubleEnergyStatus, Status), (engine::DateTime, OpenTime),
         (engine::DateTime, CloseTime),  // only set by older versions
         (DoubleEnergyEventTracking, TLogDataCache), (int, Multiple, 1))
};

/// Double energy: when switched on, boxes cost twice the energy and give items one level higher. Switching it sends
/// EventId::EnergyChanged, so that prices on the screen are updated.
class DoubleEnergyManager : public ModelProxy<DoubleEnergySave> {
 public:
  static constexpr const char* kName = "DoubleEnergySave";
  DoubleEnergyManager() : ModelProxy(kName) {}
  void OnRegister() override;

  /// Returns whether the player has reached the level for double energy.
  static bool IsOpened();
  bool IsActive() const { return Model().Status == DoubleEnergyStatus::Opened && IsOpened(); }
  void SetActive(bool active);

  /// Adds time that the player has spent at the counter.
  void CountTime(float seconds);

 private:
  void OnEnergyCost(int cost);

  float seconds_ = 0;  ///< time since a box last cost energy
};

inline DoubleEnergyManager& DoubleEnergy() {
  return *ProxyManager::Get<DoubleEnergyManager>();
}

}  // namespace game
