#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "game/player/energy/PowerModel.h"
#include "game/player/energy/PowerSources.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

/// The player's energy. For `notify`, see UserMoney.
class PowerProxy : public ModelProxy<PowerModel> {
 public:
  static constexpr const char* kName = "PowerProxy";
  static constexpr int kSecondsPerPower = 90;

  PowerProxy() : ModelProxy(kName) {}
  void OnRegister() override;

  int PowerCount() const { return static_cast<int>(Model().Powers.size()); }
  /// Energy is restored up to this number; rewards may exceed it.
  int MaxPower() const;

  void AddPower(PowerSceneType scene, int count, bool notify, std::string_view exParam = "");
  /// Takes the oldest points, or the newest with `reverse`, and returns where they came from. If there are too few,
  /// takes none and returns nullopt.
  std::optional<PowerSources> CostPower(CostPowerScene scene, int count, bool notify, const std::string& boxId = "",
                                        const std::string& itemId = "", bool reverse = false);

  /// Makes boxes free for some time, or extends that time.
  void AddInfinitePower(int seconds);
  bool IsInInfinitePowerStatus() const { return GetInfinitePowerLeftTime() > 0; }
  int64_t GetInfinitePowerLeftTime() const;

  /// Adds the energy that has been restored by now, and notices when a free time is over.
  void CatchUp();
  /// Seconds until the next point; nullopt while no energy is being restored.
  std::optional<int64_t> SecondsToNext() const;

 private:
  void Take(int count, bool reverse, PowerSources& sources);
  void StartRecovery();
};

/// The current player's energy.
inline PowerProxy& Power() {
  return *ProxyManager::Get<PowerProxy>();
}

}  // namespace game
