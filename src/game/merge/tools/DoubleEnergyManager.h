#pragma once

#include "engine/base/run/DateTime.h"
#include "engine/base/text/Json.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

enum class DoubleEnergyStatus { Closed, Opened };

/// What the next record will tell: the time at the counter with the switch on, and what boxes took, also without.
struct DoubleEnergyEventTracking {
  FIELDS((float, CostSeconds), (int, CostEnergy))
};

struct DoubleEnergySave {
  FIELDS((DoubleEnergyStatus, Status), (engine::DateTime, OpenTime),
         (engine::DateTime, CloseTime),  // of older versions
         (DoubleEnergyEventTracking, TLogDataCache), (int, Multiple, 1))
};

/// A switch at the counter: boxes take twice the energy, and give things of the next level. Who looks at prices hears
/// of it as of any change of energy.
class DoubleEnergyManager : public ModelProxy<DoubleEnergySave> {
 public:
  static constexpr const char* kName = "DoubleEnergySave";
  DoubleEnergyManager() : ModelProxy(kName) {}
  void OnRegister() override;

  /// The player has got so far that there is such a switch.
  static bool IsOpened();
  bool IsActive() const { return Model().Status == DoubleEnergyStatus::Opened && IsOpened(); }
  void SetActive(bool active);

  /// The player was at the counter for that long.
  void CountTime(float seconds);

 private:
  void OnEnergyCost(int cost);

  float seconds_ = 0;  ///< since boxes took energy last
};

inline DoubleEnergyManager& DoubleEnergy() {
  return *ProxyManager::Get<DoubleEnergyManager>();
}

}  // namespace game
