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
enum class StorePlace;

/// Describes a change of diamonds for analytics and the counters:
///
///     if (!user.UseDiamond(price, {.exParam = row.ProductKey, .scene = DiamondTransferScene::EnergyPack})) return;
struct UseDiamondExtParameters {
  std::string exParam = "";
  bool notify = true;
  DiamondTransferScene scene = kOtherDiamonds;
  TLog::StoreShowSourceFrom OpenFrom = TLog::kFromNowhere;
  StorePlace SourcePlace{};  ///< for the store, which opens if there are too few
};

/// The player's coins, diamonds and lives. None of them falls below 0.
///
/// `notify` updates the counters on the screen at once. If a picture flies to them first, use a Flight instead.
class UserMoney : public UserPart {
 public:
  static constexpr int kNoOrder = -1;

  using UserPart::UserPart;

  /// A negative `count` takes at most what the player has.
  void AddCoin(int count, bool notify, CoinTransferScene scene, std::string_view exParam = "",
               int fromOrderId = kNoOrder);
  void AddDiamond(int count, const UseDiamondExtParameters& parameters);
  /// Pays with diamonds. If there are too few, offers more of them and returns false.
  bool UseDiamond(int count, const UseDiamondExtParameters& parameters);
  void AddLive(int count, bool notify = true);
  void SetReadyToMinusLive(bool ready);
};

}  // namespace game
