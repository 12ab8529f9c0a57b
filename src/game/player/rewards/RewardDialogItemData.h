#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Geometry.h"
#include "game/core/TransferScenes.h"

namespace engine {
class Sprite;
}

namespace game {

enum class RewardType { Energy, Coin, Diamond, Props };

/// One reward, with the reasons that are recorded when it is given. Only the reasons for its own type are used.
struct RewardDialogItemData {
  game::RewardType RewardType = game::RewardType::Energy;
  std::string ConfigId;  ///< "1" for energy, "2" for coins, "3" for diamonds, or an item of the board
  int Num = 0;
  const engine::Sprite* IconSprite = nullptr;  ///< replaces the usual icon
  engine::Vec3 IconInitVect3;                  ///< world position where the icon first appears

  PowerSceneType SourceSceneType = kOtherPower;
  game::CoinTransferScene CoinTransferScene = kOtherCoins;
  game::DiamondTransferScene DiamondTransferScene = kOtherDiamonds;
  int PropsSource = 14;  ///< the board's own number for the source of an item
  TDGetSourceKey ItemGetType = kOtherSource;
  MergeItemPriceType PriceType = MergeItemPriceType::Other;
  float Price = 0;
  std::string exParam;
  bool isShowNum = true;
};
using RewardList = std::vector<RewardDialogItemData>;

}  // namespace game
