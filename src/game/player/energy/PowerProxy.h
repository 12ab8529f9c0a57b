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

/// The player's energy. `notify` as in UserProxy.
class PowerProxy : public ModelProxy<PowerModel> {
 public:
  static constexpr const char* kName = "PowerProxy";
  static constexpr int kSecondsPerPower = 90;

  PowerProxy() : ModelProxy(kName) {}
  void OnRegister() override;

  int PowerCount() const { return static_cast<int>(Model().Powers.size()); }
  /// Energy grows back up to here; rewards may give more.
  int MaxPower() const;

  void AddPower(PowerSceneType scene, int count, bool notify, std::string_view exParam = "");
  /// Takes the oldest pieces, or the newest with `reverse`, and tells where they came from. None when there are too
  /// few: then nothing is taken.
  std::optional<PowerSources> CostPower(CostPowerScene scene, int count, bool notify, const std::string& boxId = "",
                                        const std::string& itemId = "", bool reverse = false);

  /// Makes boxes free for some time, or for longer.
  void AddInfinitePower(int seconds);
  bool IsInInfinitePowerStatus() const { return GetInfinitePowerLeftTime() > 0; }
  int64_t GetInfinitePowerLeftTime() const;

  /// Gives what has grown back by now, and notices when a free time is over. Asking twice gives nothing twice.
  void CatchUp();
  /// Seconds to the next piece; none while nothing grows.
  std::optional<int64_t> SecondsToNext() const;

 private:
  void Take(int count, bool reverse, PowerSources& sources);
  void StartRecovery();
};

/// The energy of the present player.
inline PowerProxy& Power() {
  return *ProxyManager::Get<PowerProxy>();
}

}  // namespace game
