#pragma once

#include <string>
#include <string_view>

#include "game/core/TransferScenes.h"
#include "game/player/profile/UserPart.h"

namespace game {
namespace TLog {
enum class StoreShowSourceFrom;
inline constexpr StoreShowSourceFrom kFromNowhere{99};
}  // namespace TLog

/// With what a change of diamonds is explained:
///
///     if (!user.UseDiamond(price, {.exParam = row.ProductKey, .scene = DiamondTransferScene::EnergyPack})) return;
struct UseDiamondExtParameters {
  std::string exParam = "";
  bool notify = true;
  DiamondTransferScene scene = kOtherDiamonds;
  TLog::StoreShowSourceFrom OpenFrom = TLog::kFromNowhere;
};

/// The player's coins, diamonds and lives. None falls below 0.
///
/// `notify`: the counters on the screen change at once. Where a picture flies to them first, use a Flight.
class UserMoney : public UserPart {
 public:
  static constexpr int kNoOrder = -1;

  using UserPart::UserPart;

  /// A loss takes what there is.
  void AddCoin(int count, bool notify, CoinTransferScene scene, std::string_view exParam = "",
               int fromOrderId = kNoOrder);
  void AddDiamond(int count, const UseDiamondExtParameters& parameters);
  /// Pays, or leads to where the store sells diamonds and answers false.
  bool UseDiamond(int count, const UseDiamondExtParameters& parameters);
  void AddLive(int count, bool notify = true);
  void SetReadyToMinusLive(bool ready);
};

}  // namespace game
