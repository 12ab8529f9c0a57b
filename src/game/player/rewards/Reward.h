#pragma once

#include <string>
#include <vector>

#include "game/core/TransferScenes.h"

namespace game {

enum class RewardType { Energy, Coin, Diamond, Props };

/// Something that the player gets, with the reasons that are recorded when it is granted. Only the reasons for its own
/// type are used.
struct Reward {
  game::RewardType RewardType = game::RewardType::Energy;
  std::string ConfigId;  ///< "1" for energy, "2" for coins, "3" for diamonds, or an item of the board
  int Num = 0;

  PowerSceneType SourceSceneType = kOtherPower;
  game::CoinTransferScene CoinTransferScene = kOtherCoins;
  game::DiamondTransferScene DiamondTransferScene = kOtherDiamonds;
  int PropsSource = 14;  ///< the board's own number for the source of an item
  TDGetSourceKey ItemGetType = kOtherSource;
  MergeItemPriceType PriceType = MergeItemPriceType::Other;
  float Price = 0;
  std::string exParam;
};
using RewardList = std::vector<Reward>;

}  // namespace game
